/*
 * Checks two windows that show gains. RewardsUI queues drops, from direct calls as well as from a
 * received message, and goes on to the next with each tap on its close button. PropertiesGrowUI
 * closes by itself, and a newer call takes the place of the one on show.
 */
#include "ui/widgets/rewards_ui.h"

#include <gtest/gtest.h>

#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/widgets/properties_grow_ui.h"

namespace {

Velmark::NTF_DROP_INFO Drop(int cid, int num) {
    Velmark::NTF_DROP_INFO drop;
    // Two entries of the same thing are to be shown as one sum: 3 and 3 give 6, and twice 50000
    // gives 100000, shown as 10万.
    for (int i = 0; i < 2; ++i) {
        auto* item = drop.add_items();
        item->set_cid(cid);
        item->set_type(1);
        item->set_num(num);
    }
    return drop;
}

}  // namespace

TEST(RewardsUI, ShowsOneDropAfterTheOther) {
    TestClient client;
    std::string closed;
    RewardsUI::OpenUI(Drop(160001, 3).items());
    client.Frame();
    // A press this soon after opening must not close the window, so the first drop is still shown
    // below.
    client.Down("CloseBtn");  // the tap that brought them
    client.Up();
    RewardsUI::OpenUI(Drop(160002, 1).items(), [&] { closed = "2"; });
    client.Receive(Drop(160003, 50000));
    EXPECT_EQ(client.Text("itemNum"), "6");
    client.Tap("CloseBtn");
    EXPECT_EQ(client.Text("itemNum"), "2");
    EXPECT_EQ(closed, "");
    client.Tap("CloseBtn");
    EXPECT_EQ(client.Text("itemNum"), "10万");
    EXPECT_EQ(closed, "2");
    client.Tap("CloseBtn");
    EXPECT_FALSE(client.Shows("RewardsUI"));
}

TEST(PropertiesGrowUI, GoesByItself) {
    TestClient client;
    std::string ended;
    // With no changes nothing opens, and the callback isn't called either: its text would show up
    // in the later comparisons.
    PropertiesGrowUI::OpenUI(AttrChangeFlag::Dress, {}, [&] { ended += "none"; });
    EXPECT_FALSE(client.Shows("PropertiesGrowUI"));
    PropertiesGrowUI::OpenUI(AttrChangeFlag::Dress, {{RoleAttrType::Hp, 5}}, [&] { ended += "1"; });
    client.Run(0.5);
    EXPECT_EQ(client.Text("Title"), "穿戴成功");
    // Replacing the running window ends it at once, callback included. The new one gets its full
    // time, between 1.1 and 1.3 s from here.
    PropertiesGrowUI::OpenUI(AttrChangeFlag::Intensify, {{RoleAttrType::Hp, -5}}, [&] { ended += "2"; });
    EXPECT_EQ(ended, "1");
    client.Run(1.1);
    EXPECT_EQ(client.Text("Value"), "<color=#FF6D93>-5</color>");
    client.Run(0.2);
    EXPECT_EQ(ended, "12");
    EXPECT_FALSE(client.Shows("PropertiesGrowUI"));
}
