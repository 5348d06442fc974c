#include "game/social/friends/friends_share_ui.h"
#include "tours/tour.h"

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
}

TOUR(FindingFriends) {
    OpenAddressBook(tour).Tap("AddTab").Expect("applyListPool", "荧光棒").Stop("FriendAddUI");
    tour.Tap("recommendListPool/BtnAdd").Stop("FriendApplyPop").Tap("confirmBtn").Expect(Saying("申请已发送"));
    tour.Type("searchInputField", "没这个人").Tap("BtnSearch").Expect("searchEmptyTxt").Wait(1);
    tour.Type("searchInputField", "2100").Tap("BtnSearch").Expect("searchListPool/BtnAdd");
    tour.Tap("applyListPool/PlayerRoleHead").Stop("Applicant").Tap("ItemsGrids" / Saying("聊天"));
    tour.Type("inputField", "你好").Tap("BtnSend").Expect("talkContentRect", "你好");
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
    const auto chosen = std::make_shared<uint64_t>();
    FriendsShareUI::OpenUI([chosen](uint64_t id) { *chosen = id; });
    tour.Expect("ShareBtn").Stop("FriendsShareUI").Tap("ShareBtn").Await("a friend", [=] { return *chosen != 0; });
}
