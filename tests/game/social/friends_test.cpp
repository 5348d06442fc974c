#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/social/friend_model.h"
#include "game/social/friends/tree_friend_nodes.h"
#include "game/social/player_interaction_pop.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"

TEST(Friends, TellHowLongTheyHaveBeenAway) {
    constexpr int64_t kNow = 10'000'000;
    const std::pair<int64_t, const char*> cases[] = {{kNow, "在线"},    {-1, "0分钟前"},      {3599, "59分钟前"},
                                                     {3600, "1小时前"}, {86399, "23小时前"},  {86400, "1天"},
                                                     {2591999, "29天"}, {2592000, "30天以后"}};
    for (const auto& [away, text] : cases)
        EXPECT_EQ(TreeFriendNodeLeaf::OnlineState(kNow - away, kNow), text);
}

TEST(Friends, ThirteenPhrasesOutlastTheLogin) {
    OnlineClient client;
    FriendModel& model = *DataAccess::friendModel;
    for (int i = 1; i <= 14; ++i)
        model.CS_FRIEND_TALK(2001, std::to_string(i), FriendModel::kTextMessage);
    model.CS_FRIEND_TALK(2001, "5", FriendModel::kTextMessage);
    model.CS_FRIEND_TALK(2001, "banban1", FriendModel::kStickerMessage);
    model.SaveLocalTalk();
    model.Clear();
    model.InitData();
    ASSERT_EQ(model.GetMySendTalkInfo().size(), 13u);
    EXPECT_EQ(model.GetMySendTalkInfo().front(), "2");
    EXPECT_EQ(model.GetMySendTalkInfo().back(), "14");
}

TEST(Friends, AConversationShowsOnlyItsOwnMessagesAndEachOnce) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    for (const uint64_t id : {2002, 2001, 2002, 2003, 2002})
        EventManager::Send("FriendOpenTalk", DataAccess::friendModel->SFriendInfoDic.at(id));
    client.Wait(1);
    const eng::Node* talk = eng::Node::FindAnywhere("talkContentRect");
    ASSERT_TRUE(talk);
    EXPECT_EQ(talk->ChildCount(), 3);
}

TEST(Friends, TheProfileIsThatOfThePlayerOpenedLast) {
    OnlineClient client;
    PlayerInteractionPop::OpenUI(2001);
    client.Wait(1);
    Velmark::SC_QUERY_PLAYER late;
    late.mutable_player_cache()->mutable_open_info()->set_player_id(2100);
    client.Receive(late);
    EXPECT_EQ(client.Text("txtName"), "夜班唐小路");
    const auto toggles =
        client.Form<PlayerInteractionPop>("PlayerInteractionPop")->node->Below<PlayerInteractionToggle>();
    ASSERT_EQ(toggles.size(), 2u);
    EXPECT_EQ(toggles.back()->info.labelName, "删除好友");
}
