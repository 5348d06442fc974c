/*
 * Walks a test player through the friends' address book, the chat, applications, deletion and
 * sharing, checking the screen after each step. Most tours start from OpenAddressBook and run as
 * one chain on the same Tour, so a step relies on the screen that the step before it left open.
 * Refusals are registered with the tour's server before the taps that meet them, and talk from a
 * friend is made up inside the tour.
 */
#include "game/social/friends/friends_share_ui.h"
#include "proto/game_message.pb.h"
#include "tours/social/links.h"
#include "tours/tour.h"

// The text after the slash is the number of friends, so callers start from six. Later checks build
// on that: "/5" after a deletion, "/6" where the server refuses.
static Tour& OpenAddressBook(Tour& tour) {
    return tour.Begin().Tap("EntranceBtn3").Expect("lblOnlineCount", "/6");
}

TOUR(FriendTalk) {
    OpenAddressBook(tour).Wait(1).Stop("FriendUI");
    tour.Tap("friendTree" / Saying("夜班唐小路")).Expect("talkContentRect", "首映礼");
    tour.Type("inputField", "今晚公演，给你留前排").Tap("BtnSend").Expect("talkContentRect", "给你留前排");
    tour.Tap("BtnFace").Stop("FriendFaces").Tap("BtnFace").PassTime(5).Stop("FriendTalk");
    tour.PassTime(12 * 3600).Expect("talkContentRect", "给你留前排");
    tour.Tap("RecentTab").Expect("recentTree", "最近聊天").Stop("FriendRecent");
    tour.Type("searchInputField", "唐").Tap("BtnSearch").Expect("searchListPool", "夜班唐小路").Stop("FriendSearch");
    // The search for 琴房 is matched by part of a name, so RowWith picks the button in the row of
    // 三号琴房 rather than the first one found.
    tour.Type("searchInputField", "琴房").Tap("BtnSearch").Tap(RowWith("searchListPool", "三号琴房") / "BtnAdd");
    tour.Expect("nothingSaid", "三号琴房").Tap("BtnSearchClose").Tap("AllTab").Stop("FriendFound");
}

TOUR(LongTalk) {
    // Puts the message into the player's stored SC_FRIEND_GETTALK and pushes it as well, so the
    // history and the live talk agree. The tour's last step reopens the talk and still looks for
    // one of these lines.
    const auto hear = [&](const std::string& text) {
        Velmark::NTF_FRIEND_TALK push;
        push.mutable_talk_msg()->set_from_id(2001);
        push.mutable_talk_msg()->set_to_id(tour.Me().Id());
        push.mutable_talk_msg()->set_create_time(tour.Server().now);
        push.mutable_talk_msg()->set_talk_msg(text);
        *tour.Me().Get<Velmark::SC_FRIEND_GETTALK>().add_talk_msg() = push.talk_msg();
        tour.Me().Send(push);
    };
    OpenAddressBook(tour).Expect("friendTree/Redpoint").Tap("friendTree" / Saying("夜班唐小路"));
    tour.ExpectNo("friendTree/Redpoint").Type("inputField", "老地方见").Tap("BtnSend");
    tour.Tap("BtnFace").Tap("FaceTab2").Tap(RowOf("Phrases", 0)).Expect("inputField", "老地方见");
    tour.Tap("FaceTab1").Tap(RowOf("Stickers", 2)).Expect("FriendChatMyItem/imgFace").ExpectNo("faceContentUI");
    tour.PassTime(10).Wait(1);  // for what she says
    for (int line = 0; line < 55; ++line)
        hear("再说一句");
    // The talk is still at its end here, so 55 new lines raise no unread tip. The drag moves it
    // away from the end, and just the two messages heard afterwards are counted, hence 未读消息2条.
    tour.Wait(1).AwaitAnswers().ExpectNo("UnReadTipGo").DragBy("talkScroll", {0, -200});
    // Ten characters repeated ten times give one message of 100 characters, which has to wrap in
    // its bubble.
    std::string longest;
    for (int part = 0; part < 10; ++part)
        longest += "今晚的场子真的很热闹";
    hear(longest);
    hear("<a href=Module=GameBeginUI|Id=100015>[什么是咖位]</a>");
    tour.Expect("UnReadTxt", "未读消息2条").Stop("FriendUnread").Tap("BtnUnRead").ExpectNo("UnReadTipGo");
    // The link covers only part of the text, so TapLink looks for a spot that the link itself
    // accepts.
    tours::TapLink(tour.Stop("FriendLongText"), RowWith("talkContentRect", "什么是咖位") / "imageText");
    tour.Expect("HelpUI").Back().Tap("AddTab").Tap("FriendTab").Expect("chatEmptyTxt").AwaitAnswers();
    tour.Tap("friendTree" / Saying("夜班唐小路")).Expect("talkContentRect", "什么是咖位");
}

TOUR(RefusedByFriends) {
    // All three refusals must stand before the taps below. The friend then still offers 删除好友, the
    // applicant stays in the list and the count stays at six.
    tour.Server().Refuse<Velmark::CS_FRIEND_DEL>(ErrorCode::EcFriendNotFriendship);
    tour.Server().Refuse<Velmark::CS_FRIEND_APPLY>(ErrorCode::EcFriendRepeatedApply);
    tour.Server().Refuse<Velmark::CS_FRIEND_EXAMINE>(ErrorCode::EcFail);
    OpenAddressBook(tour).Tap("friendTree/PlayerRoleHead").Tap(Saying("删除好友")).Tap(Saying("确定"));
    tour.Expect("ItemsGrids", "删除好友").Back().Expect("lblOnlineCount", "/6").Tap("AddTab");
    tour.Tap("recommendListPool/BtnAdd").Tap("confirmBtn").Tap("BtnOnekeyAgree").Expect("applyListPool", "荧光棒");
    // FindingFriends passes the same ten seconds and sees its count rise; here it must not.
    tour.PassTime(10).Tap("FriendTab").Wait(1).Expect("lblOnlineCount", "/6");
}

TOUR(FirstApplication) {
    tour.BeginNew().Command("setlevel 6").Expect(Saying("向我发送了好友请求")).BackTo("MainUI");
    // An empty callback is enough, since nobody is online and the tour shares nothing.
    FriendsShareUI::OpenUI({});
    tour.Expect("nobodyOnline").Stop("NobodyOnline").Back();
    tour.Tap("EntranceBtn3").Expect("noContacts").Stop("NoFriendsYet");
    tour.Tap("AddTab").Tap("BtnAgree").Tap("FriendTab").Expect("lblOnlineCount", "/1");
}

TOUR(FindingFriends) {
    OpenAddressBook(tour).Tap("AddTab").Expect("applyListPool", "荧光棒").Stop("FriendAddUI");
    tour.Tap("recommendListPool/BtnAdd").Stop("FriendApplyPop").Tap("confirmBtn").Expect(Saying("申请已发送"));
    tour.Type("searchInputField", "没这个人").Tap("BtnSearch").Expect("searchEmptyTxt").Wait(1);
    tour.Type("searchInputField", "2100").Tap("BtnSearch").Expect("searchListPool/BtnAdd");
    tour.Tap("applyListPool/PlayerRoleHead").Stop("Applicant").Tap("ItemsGrids" / Saying("聊天"));
    tour.Type("inputField", "你好").Tap("BtnSend").Expect("talkContentRect", "你好");
    // Agreeing settles one application and the refusal of all settles the rest, so the list ends
    // empty.
    tour.Tap("AddTab").Tap("BtnAgree").Tap("BtnOnekeyRefuse").Expect("applyEmpty");
    tour.PassTime(10).Tap("FriendTab").Expect("lblOnlineCount", "/8");
}

TOUR(DeletingAFriend) {
    OpenAddressBook(tour).Tap("friendTree/PlayerRoleHead").Stop("PlayerInteractionPop");
    tour.Tap(Saying("查看阵容")).Expect("OtherFormationUI").Tap("OtherFormationUI/CloseBtn");
    tour.Tap(Saying("删除好友")).Tap(Saying("确定")).Expect("ItemsGrids", "添加好友").Expect("lblOnlineCount", "/5");
    tour.Open("FriendDeletePop").Stop("FriendDeletePop");
}

TOUR(SharingWithFriends) {
    tour.Begin();
    // The callback and the awaited condition each hold a copy of this pointer, so the number
    // outlives whichever ends first. It starts at zero, which the condition reads as nobody chosen
    // yet.
    const auto chosen = std::make_shared<uint64_t>();
    FriendsShareUI::OpenUI([chosen](uint64_t id) { *chosen = id; });
    tour.Expect("ShareBtn").Stop("FriendsShareUI").Tap("ShareBtn").Await("a friend", [=] { return *chosen != 0; });
}
