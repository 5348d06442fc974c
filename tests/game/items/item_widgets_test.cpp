/*
 * Puts item widgets on the screen, binds them to made-up things and checks the texts and windows
 * that follow presses and taps.
 */
#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "game/items/item_choose_list.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/widgets/box_show_ui.h"
#include "ui/widgets/stuff_item_ui.h"

namespace {

// Places the new node under the normal UI root with the given name, by which the client can then
// find it. T has to be a component of that top node.
template <class T>
T* Show(const std::string& name) {
    eng::Node* made = UiTool::InstantiateObject(name);
    UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true, name);
    return made->Get<T>();
}

ItemInfoPtr Thing(int cid, int count, ThingType type = ThingType::Item) {
    return std::make_shared<ItemInfoBase>(cid, count, type);
}

}  // namespace

TEST(ItemToggle, TellsWhatItIsAsLongAsItIsHeld) {
    TestClient client;
    // What the box contains depends on the player's level. The level is static, so the test clears
    // it at the end.
    PlayerRoleInfo::Level = 1;
    client.Open("BoxShowUI").Form<BoxShowUI>("BoxShowUI")->SetInfo(4001, "新手礼盒");
    client.Wait(0.1);
    client.Down("BoxShowUI/PopFrame/ItemList/View/List/Item1");
    EXPECT_EQ(client.Text("Itembase"), "<color=#f2ac5f>进阶手册</color>");
    client.Up();
    EXPECT_FALSE(client.Shows("ItemTipsUI"));

    client.Down("BoxShowUI/PopFrame/ItemList/View/List/Item2");
    EXPECT_TRUE(client.Shows("ItemTipsUI"));
    // The window closes while the item is still held down, so the tip has to go without a release
    // of the press.
    client.Form<BoxShowUI>("BoxShowUI")->ReleaseSelf();
    client.Wait(0.3);
    EXPECT_FALSE(client.Shows("ItemTipsUI"));
    PlayerRoleInfo::Clear();
}

TEST(ItemToggle, OpensDetailsOfEquipmentAndCards) {
    TestClient client;
    auto* item = Show<ItemToggle>("Item");
    item->Bind(Thing(200101, 1, ThingType::Equip), false);
    EXPECT_FALSE(client.Tap("Item").Shows("ItemDetailUI"));
    EXPECT_FALSE(client.Shows("itemNum"));
    item->Bind(Thing(200101, 1, ThingType::Equip));
    EXPECT_EQ(client.Tap("Item").Text("BaseAttrItem1"), "韧性");
    client.Wait(0.5).Tap("CloseBtn").Wait(0.5);
    // The same widget is bound again, now to debris: the tap must lead to the card's details and
    // no longer to those of the equipment.
    item->Bind(Thing(303001, 1));
    EXPECT_EQ(client.Tap("Item").Text("RoleName"), "何多多");
}

TEST(StuffItemUI, ComparesWhatIsThereWithWhatIsNeeded) {
    TestClient client;
    auto* item = Show<StuffItemUI>("StuffItem");
    item->Bind(Thing(160001, 1));
    // The owned number reaches the widget through a server message, so the refresh has to come
    // after it.
    const auto show = [&](int owned, int needed) {
        Velmark::NTF_PROP_STATUS status;
        status.add_add_props()->mutable_base()->set_cid(160001);
        status.mutable_add_props(0)->mutable_base()->set_type(1);
        status.mutable_add_props(0)->mutable_base()->set_num(owned);
        client.Receive(status);
        item->Refresh(needed);
        return client.Text("itemNum");
    };
    EXPECT_EQ(show(3, 5), "<color=#d46c7f>3/5</color>");
    EXPECT_FALSE(item->IsEnough);
    // Large numbers are shortened to units of ten thousand (万): 120000 becomes 12万 and 100000
    // becomes 10万.
    EXPECT_EQ(show(120000, 100000), "<color=#6F596F>12万/10万</color>");
    EXPECT_TRUE(item->IsEnough);
}

TEST(ItemChooseList, TellsWhichIsChosen) {
    TestClient client;
    // Starts outside the valid indices, so a callback that does not come is told apart from choice
    // 0.
    int chosen = -1;
    Show<ItemChooseList>("ItemChoices")->Init({Thing(160001, 1), Thing(160002, 1)}, [&](int index) { chosen = index; });
    client.Wait(0.2).Tap("ItemChoice1");
    EXPECT_EQ(chosen, 1);
    client.Tap("ItemChoice0");
    EXPECT_EQ(chosen, 0);
}
