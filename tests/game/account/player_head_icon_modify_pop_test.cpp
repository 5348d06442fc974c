/*
 * Gives the player one card at the start and another one later, and then goes through the choice
 * of a head: the order of the offer, the refusal of a locked head, and the request for an unlocked
 * one. The red dot that came with the new card goes once the server confirms the change.
 */
#include "game/account/player_head_icon_modify_pop.h"

#include <gtest/gtest.h>

#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

TEST(PlayerHeadIconModifyPop, OffersHeadsOfThePlayersCards) {
    TestClient client;
    NTF_ROLE_LIST cards;
    RoleInfo& own = *cards.add_role_list();
    own.set_uuid(1);
    own.set_cid(1002);
    own.set_is_player(1);
    client.Receive(cards);
    NTF_ROLE_STATUS change;
    RoleInfo& gained = *change.add_new_roles();
    gained.set_uuid(2);
    gained.set_cid(3201);
    client.Receive(change);
    client.Wait(0.5).Form<BaseForms>("RoleDisplayPop")->ReleaseSelf();  // it presents the new card
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::MainPlayerIcon));

    client.Open("PlayerHeadIconModifyPop");
    std::string ids;
    for (const auto* item : eng::Node::FindAnywhere("ItemsGrids")->Below<PlayerHeadIconItem>())
        ids += std::to_string(item->GetID()) + " ";
    // Head 107 is unlocked and therefore stands before the locked 103.
    EXPECT_EQ(ids.substr(0, 24), "1 2 3 6 7 8 107 103 104 ");

    client.Tap("PlayerHeadIconItem7").Tap("ConfirmBtn");  // of a card that the player doesn't have
    EXPECT_EQ(client.Text("Item1"), "您还没有获得这名伙伴，伙伴加入之后就能解锁啦！");
    // Items count from 0, so item 6 is head 107.
    client.Tap("PlayerHeadIconItem6").Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_MODIFY_HEAD_ID>().head_id(), 107);

    SC_MODIFY_HEAD_ID changed;
    changed.set_head_id(107);
    // The pop-up stays until this answer.
    client.Receive(changed);
    EXPECT_FALSE(client.Shows("PlayerHeadIconModifyPop"));
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::MainPlayerIcon));
}
