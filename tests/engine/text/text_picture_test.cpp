/*
 * Draws two labels on a canvas at different screen sizes and counts the pixels close to the
 * expected colours. A pixel partly covered by a glyph blends with what is behind it and can fall
 * outside the narrow tolerance, so the count reflects how much of the strokes is fully covered.
 * The helpers build a label and count a colour in the captured screen.
 */
#include <gtest/gtest.h>

#include "engine/test/test_app.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"

using namespace eng;

namespace {

constexpr Rgba kInk{0x5E, 0x3A, 0x5C}, kRose{0xD4, 0x6C, 0x7F}, kPlum{0x4A, 0x1F, 0x4E};
constexpr Rgba kTop{255, 231, 166}, kBottom{255, 157, 186};

// Every letter from one colour at the top to another at the bottom.
struct Gradient : MeshEffect {
    void Change(Mesh& mesh) override {
        for (size_t i = 0; i < mesh.vertices.size(); ++i)
            mesh.vertices[i].color = i % 4 < 2 ? kTop : kBottom;
    }
};

Text* Show(Canvas* canvas, const char* text, float size, float y, Rgba color) {
    auto* label = Node::Create("Label", canvas->node)->Add<Text>();
    label->node->SetSize({500, 120});
    label->node->SetAnchoredPosition({0, y});
    label->align = Align::Center;
    label->size = size;
    label->SetColor(Color::FromBytes(color.r, color.g, color.b));
    label->SetText(text);
    return label;
}

int CountNear(const Texture& picture, Rgba color) {
    const auto close = [](int a, int b) { return std::abs(a - b) < 4; };
    const auto pixels = picture.Pixels();
    return static_cast<int>(std::count_if(pixels.begin(), pixels.end(), [&](Rgba pixel) {
        return close(pixel.r, color.r) && close(pixel.g, color.g) && close(pixel.b, color.b);
    }));
}

}  // namespace

TEST(TextPicture, IsSharpAtEveryScreenSize) {
    TestApp app;
    auto* canvas = Node::Create("Canvas")->Add<Canvas>();
    Show(canvas, "今夜<color=#D46C7F>有光</color>，开门营业！ 12,800", 30, 60, kInk)->bold = true;
    Text* title = Show(canvas, "星光大道 Lv.36", 48, -60, kInk);
    title->node->Add<Outline>()->SetColor(Color::FromBytes(kPlum.r, kPlum.g, kPlum.b));
    title->node->Add<Gradient>();

    const auto count = [&](int width, int height, Rgba color) {
        // The new size has to be drawn by a frame before the screen is captured.
        app.Resize(width, height);
        app.Frame();
        return CountNear(*Screen::Capture(), color);
    };
    // Each part must be visible: ink and the rose tag from the first label, plum from the outline,
    // the other two from the gradient.
    for (const Rgba color : {kInk, kRose, kPlum, kTop, kBottom})
        EXPECT_GT(count(1280, 720, color), 20);
    // Glyphs are drawn anew, not stretched: strokes of half a pixel become full ones.
    EXPECT_GT(count(2340, 1080, kRose), 2 * count(1280, 720, kRose));
}
