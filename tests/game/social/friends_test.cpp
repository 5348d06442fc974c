/*
 * Checks the friend list, private talks and player profiles, above all when messages arrive late,
 * twice or in the middle of a tap. Most tests open FriendUI on the test server's sample friends,
 * choose a talk with the FriendOpenTalk event and push messages to the client. They then count or
 * read the nodes shown, or take the request that the client sent. Waiting lets answers and layout
 * catch up, and where a test leaves it out, the overlap is what it checks.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "engine/host/device.h"
#include "game/account/player_role_info.h"
#include "game/social/friend_model.h"
#include "game/social/friends/friend_chat_ui.h"
#include "game/social/friends/tree_friend_nodes.h"
#include "game/social/player_interaction_pop.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"

TEST(Friends, TellHowLongTheyHaveBeenAway) {
    constexpr int64_t kNow = 10'000'000;
    // The first value is the time since logout. Subtracting all of kNow gives a logout time of 0,
    // which means online, and -1 puts it in the future and counts as 0 minutes. The others stand
    // on either side of a limit: 3599 seconds are still 59 minutes, 3600 are an hour, and 2592000
    // are 30 days.
    const std::pair<int64_t, const char*> cases[] = {{kNow, "在线"},    {-1, "0分钟前"},      {3599, "59分钟前"},
                                                     {3600, "1小时前"}, {86399, "23小时前"},  {86400, "1天"},
                                                     {2591999, "29天"}, {2592000, "30天以后"}};
    for (const auto& [away, text] : cases)
        EXPECT_EQ(TreeFriendNodeLeaf::OnlineState(kNow - away, kNow), text);
}

TEST(Friends, ThirteenPhrasesOutlastTheLogin) {
    OnlineClient client;
    FriendModel& model = *DataAccess::friendModel;
    // One text more than the 13 that are kept, so "1" drops out. The repeated "5" keeps its place
    // and the sticker is not remembered.
    for (int i = 1; i <= 14; ++i)
        model.CS_FRIEND_TALK(2001, std::to_string(i), FriendModel::kTextMessage);
    model.CS_FRIEND_TALK(2001, "5", FriendModel::kTextMessage);
    model.CS_FRIEND_TALK(2001, "banban1", FriendModel::kStickerMessage);
    client.Settle();  // or the server ends before it has read them
    model.SaveLocalTalk();
    model.Clear();
    // Clear has emptied the list, so what is checked below was read back from storage.
    model.InitData();
    ASSERT_EQ(model.GetMySendTalkInfo().size(), 13u);
    EXPECT_EQ(model.GetMySendTalkInfo().front(), "2");
    EXPECT_EQ(model.GetMySendTalkInfo().back(), "14");
}

TEST(Friends, AConversationShowsOnlyItsOwnMessagesAndEachOnce) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    // Switches five times without waiting and returns to 2002 twice. Only her three messages may
    // remain: none from the others, and none of hers repeated.
    for (const uint64_t id : {2002, 2001, 2002, 2003, 2002})
        EventManager::Send("FriendOpenTalk", DataAccess::friendModel->SFriendInfoDic.at(id));
    client.Wait(1);
    const eng::Node* talk = eng::Node::FindAnywhere("talkContentRect");
    ASSERT_TRUE(talk);
    EXPECT_EQ(talk->ChildCount(), 3);
}

TEST(Friends, AreTappedWhereTheFingerSawThem) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    const auto rows = eng::Node::FindAnywhere("friendTree")->Below<TreeFriendNodeLeaf>();
    // Copies the record of the friend in the first row, so that only her logout time differs in
    // the update.
    Velmark::NTF_FRIEND_UPDATE leaves;
    *leaves.mutable_friend_info() = *rows.at(0)->GetData<FriendRecord>();
    leaves.mutable_friend_info()->set_logout_time(client.server.now);  // which makes her the last one

    // The finger goes down on the first row, the update then moves that row to the end, and the
    // finger lifts where another friend now stands. The tap must open the friend who was there
    // when it began.
    client.Down("TimeTxt");
    NetManager::DispatchProto(ProtoDic::GetProtoIdByProtoType(leaves.GetDescriptor()), leaves.SerializeAsString());
    client.Frame();
    client.Up();
    ASSERT_TRUE(FriendChatUI::OpenFriend());
    EXPECT_EQ(FriendChatUI::OpenFriend()->player_id(), leaves.friend_info().player_id());
}

TEST(Friends, TheTimeStandsOnlyAfterAPause) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    EventManager::Send("FriendOpenTalk", DataAccess::friendModel->SFriendInfoDic.at(2001));
    client.Wait(1);
    std::string shown;
    // The time appears when a message is more than 300 seconds from the one before. 100300 is
    // exactly 300 later and gets none, 100601 is 301 later and gets one. The last lies 602 seconds
    // back, so a jump backwards counts too.
    for (const int seconds : {100000, 100300, 100601, 100602, 100000}) {
        Velmark::NTF_FRIEND_TALK push;
        push.mutable_talk_msg()->set_from_id(2001);
        push.mutable_talk_msg()->set_to_id(PlayerRoleInfo::PlayerId);
        push.mutable_talk_msg()->set_create_time(client.server.now + seconds);
        client.Receive(push);
        const eng::Node* talk = eng::Node::FindAnywhere("talkContentRect");
        // The newest message is the last child of the talk, so its own time label is the one
        // examined.
        shown += talk->Child(talk->ChildCount() - 1)->Find("TimeTxt")->ActiveSelf() ? "+" : "-";
    }
    EXPECT_EQ(shown, "+-+-+");
}

TEST(Friends, MakeRoomForAKeyboardOnlyWhereTheScreenHasOne) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    const eng::Node* layer = eng::Node::FindAnywhere("LayerTrans");
    // The case without a keyboard comes first, so the layer cannot still be raised from the other
    // one.
    for (const bool hasOne : {false, true}) {
        eng::Device::Instance().screenKeyboard = hasOne;
        EventManager::Send("FriendInputShow", 0);
        client.Wait(1);
        EXPECT_EQ(layer->Position().y > 1, hasOne);
    }
}

TEST(Friends, WhoWritesBesidesTheOpenTalkGetsADot) {
    OnlineClient client;
    client.Open("FriendUI").Wait(1);
    EventManager::Send("FriendOpenTalk", DataAccess::friendModel->SFriendInfoDic.at(2001));
    client.Wait(1);
    // The talk with 2001 is open, so only 2003 should be reported as unread. Both messages are
    // addressed to the player and differ in the sender alone.
    for (const uint64_t sender : {2003, 2001}) {
        Velmark::NTF_FRIEND_TALK push;
        push.mutable_talk_msg()->set_from_id(sender);
        push.mutable_talk_msg()->set_to_id(PlayerRoleInfo::PlayerId);
        client.Receive(push);
    }
    EXPECT_EQ(client.Sent<Velmark::CS_FRIEND_UNREAD>().player_id(), 2003u);
}

TEST(Friends, TextsCanBeHeldApart) {
    OnlineClient client;
    FriendModel& model = *DataAccess::friendModel;
    // The question itself starts the wait: the first call allows a text and the second, right
    // after it, does not. A caller should therefore ask once for each text.
    EXPECT_TRUE(model.JudgeCDTime());
    EXPECT_FALSE(model.JudgeCDTime());
    // Moves the clock past the whole wait, after which a text is allowed again.
    client.server.Advance(FriendModel::FriendCD);
    client.Wait(1);
    EXPECT_TRUE(model.JudgeCDTime());
}

TEST(Friends, TheProfileIsThatOfThePlayerOpenedLast) {
    OnlineClient client;
    PlayerInteractionPop::OpenUI(2001);
    client.Wait(1);
    // An answer about another player arrives while the profile of 2001 is open, and must not
    // replace the name.
    Velmark::SC_QUERY_PLAYER late;
    late.mutable_player_cache()->mutable_open_info()->set_player_id(2100);
    client.Receive(late);
    EXPECT_EQ(client.Text("txtName"), "夜班唐小路");
    const auto toggles =
        client.Form<PlayerInteractionPop>("PlayerInteractionPop")->node->Below<PlayerInteractionToggle>();
    ASSERT_EQ(toggles.size(), 2u);
    // The last button offers to delete a friend, so the choice of buttons also still belongs to
    // 2001.
    EXPECT_EQ(toggles.back()->info.labelName, "删除好友");
}

TEST(Friends, ARefusedProfileLeavesNoVeil) {
    OnlineClient client;
    // The refusal is set before the profile is opened, so the only answer is an error. The window
    // must then go away instead of staying over the screen.
    client.server.Refuse<Velmark::CS_QUERY_PLAYER>(ErrorCode::EcParamError);
    PlayerInteractionPop::OpenUI(2001);
    EXPECT_FALSE(client.Wait(1).Shows("PlayerInteractionPop"));
}
