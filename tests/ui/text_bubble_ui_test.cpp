/*
 * Plays texts in a talk bubble one after the other and checks that a new one keeps it open,
 * whatever the earlier text had pending.
 */
#include "ui/widgets/text_bubble_ui.h"

#include <gtest/gtest.h>

#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

TEST(TextBubbleUI, StaysForANewText) {
    TestClient client;
    eng::Node* made = UiTool::InstantiateObject("TalkBubble");
    UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
    auto* bubble = made->Get<TextBubbleUI>();
    const auto* group = made->Get<eng::Group>();
    int ended = 0;
    bubble->OnContentEndAct = [&] { ++ended; };
    EXPECT_EQ(group->alpha, 0);

    bubble->SetStyle(2);
    bubble->PlayContent("开门营业");
    client.Run(2.5);
    EXPECT_EQ(client.Text("TalkContent"), "开门营业");
    EXPECT_EQ(ended, 1);
    bubble->PlayContent("今天也请多多关照呀，老板");
    client.Run(0.1);
    bubble->PlayContent(std::string(300, 'a'));  // takes 15 s
    client.Run(5);
    // The second text was replaced after 0.1 s and counts as ended then; the long third one is
    // still running.
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(group->alpha, 1);
    bubble->PlayContent("完");
    // The last text keeps the bubble up for about three seconds before it fades out.
    client.Run(2.9);
    EXPECT_EQ(group->alpha, 1);
    client.Run(0.5);
    EXPECT_EQ(group->alpha, 0);
}
