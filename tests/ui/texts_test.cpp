// Texts that fit themselves into their place.
#include <gtest/gtest.h>

#include "engine/gfx/material.h"
#include "tests/test_client.h"
#include "ui/controls/custom_image.h"
#include "ui/controls/ui_gray.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/texts/auto_scroll_text.h"
#include "ui/texts/custom_text.h"
#include "ui/texts/gradient_ui.h"
#include "ui/texts/txt_content_limit.h"

namespace {

// Each test adds the components it needs to the text node, which sits in a frame of 200 by 40.
struct Texts : testing::Test {
    TestClient client;
    eng::Node* frame = eng::Node::Create("Frame", UINodesManager::NormalUIRoot());
    eng::Node* node = eng::Node::Create("Text", frame);

    Texts() { frame->SetSize({200, 40}); }
};

}  // namespace

TEST_F(Texts, AreCutAtTheirLimit) {
    auto* text = node->Add<OmitText>();
    // The limit is ten characters, not bytes: each of these takes three bytes in UTF-8. Exactly
    // ten stay whole, and the eleventh is replaced by three dots.
    const std::pair<const char*, const char*> cases[] = {{"一二三四五六七八九十", "一二三四五六七八九十"},
                                                         {"一二三四五六七八九十一", "一二三四五六七八九十..."},
                                                         {"", ""}};
    for (const auto& [content, shown] : cases) {
        text->SetText(content);
        EXPECT_EQ(text->GetText(), shown);
    }
}

TEST_F(Texts, GrowUpToTheirWidth) {
    auto* text = node->Add<CustomText>();
    auto* limit = node->Add<TxtContentLimit>();
    float told = 0;
    text->OnDimensionChanged = [&](const eng::Node* rect) { told = rect->Width(); };
    text->SetText("一二三四五");
    client.Frame();
    // Below the limit the node is as wide as its text wants to be.
    EXPECT_EQ(node->Width(), text->PreferredWidth());
    const float line = node->Height();
    // Fifteen characters are too wide for one line. The width stops at MaxWidth, the listener is
    // told that width, and the text wraps, which shows in the height.
    text->SetText("一二三四五六七八九十一二三四五");
    client.Frame();
    EXPECT_EQ(node->Width(), limit->MaxWidth);
    EXPECT_EQ(told, limit->MaxWidth);
    EXPECT_GT(node->Height(), line * 1.5f);
}

TEST_F(Texts, ScrollWhenTheyDoNotFit) {
    // With anchor and pivot at the left, the position's x is the distance of the text's left edge
    // from that of the frame.
    node->SetAnchors({0, 0.5f}, {0, 0.5f});
    node->SetPivot({0, 0.5f});
    auto* text = node->Add<eng::Text>();
    text->wrap = false;
    auto* scroll = node->Add<AutoScrollText>();
    scroll->ParentRect = frame;
    text->SetText("一二三");
    scroll->Play();
    client.Run(1);
    // A text that fits doesn't move and rests 10 from the edge.
    EXPECT_EQ(node->AnchoredPosition().x, 10);

    text->SetText("一二三四五六七八九十一二三四五六七八九十");
    // The long text starts 10 beyond the frame's right edge, at 210, and runs to -way. Half of the
    // run takes way / 200 seconds: a text 390 wide has a way of 400 and after 2 s stands at (210 -
    // 400) / 2 = -95.
    const float way = text->PreferredWidth() + 10;
    scroll->Play();
    EXPECT_EQ(node->AnchoredPosition().x, 210);
    client.Run(way / 200);
    EXPECT_NEAR(node->AnchoredPosition().x, (210 - way) / 2, 10);
    // The second half and a little more bring the text round to the right side again.
    client.Run(way / 200 + 0.1);
    EXPECT_GT(node->AnchoredPosition().x, 150);
    scroll->Stop();
    client.Run(1);
    EXPECT_EQ(node->AnchoredPosition().x, 10);
}

TEST_F(Texts, AreColouredFromTopToBottom) {
    auto* text = node->Add<eng::Text>();
    auto* gradient = node->Add<GradientUI>();
    gradient->topColor = {1, 0, 0, 1};
    text->SetText("安可");
    const auto colors = [&] {
        std::string reds;
        for (const eng::Vertex& vertex : text->GetMesh().vertices)
            reds += std::to_string(vertex.color.r) + " ";
        return reds;
    };
    // Each character has four vertices, the upper two first. They take the red of the top colour,
    // while the lower two have none.
    EXPECT_EQ(colors(), "255 255 0 0 255 255 0 0 ");
    // Without the gradient the mesh must go back to the text's own colour, so the mesh can't be
    // kept from before.
    gradient->SetEnabled(false);
    EXPECT_EQ(colors(), "255 255 255 255 255 255 255 255 ");
}

TEST_F(Texts, AndPicturesTurnGreyAndBack) {
    auto* image = node->Add<CustomImage>();
    image->LinkRectTransform = frame;
    node->SetSize({30, 20});
    // The linked frame takes over the size of the image, down from 200 by 40.
    EXPECT_EQ(frame->Size(), eng::Vec2(30, 20));
    // The image is red because white would already pass as grey.
    image->SetColor({1, 0, 0, 1});
    const auto isGrey = [&] {
        const eng::Rgba color = image->GetMesh().vertices[0].color;
        return color.r == color.g && color.g == color.b;
    };
    EXPECT_FALSE(isGrey());
    UIGray::SetUIGray(image);
    EXPECT_TRUE(isGrey());
    UIGray::Recovery(image);
    EXPECT_FALSE(isGrey());
}
