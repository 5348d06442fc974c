/*
 * Plays through the social feed on the game's phone: liking, commenting, reposting, publishing,
 * answering and following, and the ways into the feed from a task and from the fan club. OpenFeed
 * brings most of the tours to a filled home list, and from there each tour is a chain of taps and
 * expectations. Later steps rest on what earlier ones changed, such as a post that has been
 * answered, so the order within a tour matters. Rows are named either by position or by a text
 * they hold.
 */
#include "tours/battle/watching.h"
#include "tours/fans/news.h"
#include "tours/tour.h"

// Waits for a known post, not just for the tab, so callers start with rows they can touch. It
// hands back the same tour for further chaining.
static Tour& OpenFeed(Tour& tour) {
    return tour.Begin().Tap("BtnPhone").Tap("WeiboTab").Expect("HomePostList", "收工").Wait(1);
}

TOUR(Feed) {
    // Made before the feed is open, so these describe positions and hold no nodes. A post that
    // moves in the list is no longer the one they mean.
    const auto first = RowOf("HomePostList", 0), second = RowOf("HomePostList", 1);
    OpenFeed(tour).Stop("WeiboPage");
    tour.Tap(first / "WeiboPic0").Wait(1).Stop("LargeSizePicUI").Back();
    tour.Tap(second / "LikeBtn").Expect(second / "LikeBtn", "327").StopNow("Like");
    tour.Tap(second / "ComBtn").Stop("ChooseComment").Tap(Saying("明天继续。"));
    // The text looked for is not the chosen line 明天继续。, so the row has to show more than an echo
    // of the player's own words.
    tour.Expect(second, "我都行").Stop("Commented");
    tour.Tap(first / "MoreBtn").Expect("CommentList", "手酸").Tap("PhoneCommentsPop/Actions/CommentBtn");
    tour.Tap(Saying("嗓子还好吗？"))
        .Expect("Actions/CommentBtn", "已评论")
        .DragBy("PhoneCommentsPop/ContentTxt", {0, 200});
    tour.Stop("PhoneCommentsPop").Back();
    tour.Tap(first / "RepostBtn").Tap("Selection1").Stop("WeiboRepostPop").Tap(Saying("与有荣焉")).Tap("ConfirmBtn");
    tours::CloseFansNews(tour).Expect(first, "一起吃过夜宵").Stop("Reposted");
    // Only one repost was made in this tour, by position; a new row at the top would push the
    // others down by one.
    tour.Tap(second / "RepostBtn").Expect(Saying("本动态已转发过,不可重复转发"));
}

TOUR(FeedToItsEnd) {
    OpenFeed(tour);
    // Stops at the first sight of the last post. The cap of 30 drags ends the loop when the post
    // never comes, and the steps below then fail instead of the tour hanging.
    for (int drags = 0; drags < 30 && !tour.Shows(RowWith("HomePostList", "来了个新老板")); ++drags)
        tour.DragBy("HomeContent", {0, 260});
    tour.Tap(RowWith("HomePostList", "排队转发") / "LikeBtn").Stop("RepostChain");
    tour.Expect("HomePostList", "来了个新老板")
        .Tap("BaikeBtn")
        .Expect("FansManagerUI")
        .Back()
        .Expect("HomePostList", "收工");
}

TOUR(Publishing) {
    const auto mine = RowOf("MyPostList", 0);
    OpenFeed(tour).Expect("EditBtn/Redpoint").Tap("EditBtn").Tap("Selection2").Tap(RowWith("List/col", "方晴晴"));
    tour.Expect("WeiboPostPop/ContentTxt", "@方晴晴").Stop("WeiboPostPop").Tap("ConfirmBtn");
    tours::CloseFansNews(tour.PassTime(5));
    tour.Tap("HomeRoleInfo").Expect(mine, "再来一条").Tap(mine / "ReplyBtn").Tap(Saying("已经推荐给全公司了。"));
    // An answered post loses its button, so it can't be answered twice. The comment further down
    // behaves differently: its button stays and changes its label to 已回复.
    tour.Expect(mine, "已经推荐").ExpectNo(mine / "ReplyBtn").Stop("MyPosts");
    tour.Tap("NewsTab").Expect("MsgPostList1", "收工").Wait(1).Stop("Mentions");
    const auto comment = RowWith("MsgPostList2", "从七个人到七百个人");
    tour.Tap("MsgTab2").Wait(1).Stop("Comments").Tap(comment / "ReplyBtn").Tap(Saying("那个座位永远是你的。"));
    tour.Expect(comment / "ReplyBtn", "已回复").Stop("Answered");
    tour.Tap("MsgTab3").Expect("MsgPostList3", "等2万人").Stop("Likes");
    // Three posts go out in this tour: the one with the mention above, this one and the next. Only
    // then may the red point vanish, and the fourth tap on EditBtn finds nothing to publish.
    tours::CloseFansNews(tour.Tap("EditBtn").Tap("ConfirmBtn"));
    tour.Tap("EditBtn")
        .Tap("ConfirmBtn")
        .ExpectNo("EditBtn/Redpoint")
        .Tap("EditBtn")
        .Expect(Saying("当前没有可发布动态"));
}

TOUR(TaskOfThePost) {
    tours::ComeTo(tour.Begin(), 1024, 10025);
    tour.Expect("MainUI", "在圈子发布")
        .Tap("BtnTaskGo")
        .Tap("EditBtn")
        .Tap("ConfirmBtn")
        .Expect(Saying("发布成功！"))
        .Back();
    // Publishing fulfils the task, so back on the main screen BtnTaskOver has to appear where
    // BtnTaskGo was used before.
    tour.Expect("BtnTaskOver");
}

TOUR(Follows) {
    // The wording is that of ControlComplaint in tours/sight.cpp, "is covered by " and the path of
    // the covering node. Renaming a node on that path changes the text.
    tour.Allow("is covered by UIRoot/UICanvas/MyPhoneUI/Phone/Image/Pages/WeiboPage/MidPanel");  // pages over the feed
    OpenFeed(tour).Tap("HomeRoleInfo/Fans").Expect("WeiboFollowPop/Caption", "以下展示核心粉丝").Stop("WeiboFollowPop");
    tour.Tap("WeiboFollowPop/BackBtn").Tap("HomeRoleInfo/Follow").Expect("WeiboFollowPop/Caption", "全部关注10");
    tour.Type("SearchInput", "安").Tap("SearchSwitch").Expect("WeiboFollowPop/Caption", "搜索结果1").Stop("Search");
    tour.Tap("FollowItem0/RoleIcon")
        .Expect("WeiboRolePop", "互相关注")
        .Expect("WeiboRolePop", "伴奏")
        .Stop("WeiboRolePop");
    // SearchSwitch works both ways: one tap searches, the next drops the search and brings back
    // the full count of 10.
    tour.Tap("WeiboRolePop/BackBtn").Tap("SearchSwitch").Expect("WeiboFollowPop/Caption", "全部关注10");
    tour.Type("SearchInput", "谁也不是").Tap("SearchSwitch").Expect("NoRoles").Stop("NobodyFound").Tap("SearchSwitch");
    tour.Tap(RowWith("ContentList", "圈内老瓜农") / "RoleIcon").Stop("LongName").Tap("MyPhoneUI/CloseBtn");
    // The phone was closed with pages still open over the feed; opened again, it must not bring
    // them back.
    tour.Tap("BtnPhone").Tap("WeiboTab").ExpectNo("WeiboRolePop").ExpectNo("WeiboFollowPop");
}

TOUR(FollowNews) {
    tour.Begin().Command("setlevel 35").Expect("UpgradeGrowUI").BackTo("MainUI").Tap("BtnPhone");
    for (int taps = 0; taps < 4; ++taps)
        tour.TapAt({0.3f, 0.5f});
    tour.Tap("Selection2").TapAt({0.3f, 0.5f}).Tap("PhoneChatRewardLine/Content").Expect("RewardsUI").Back();
    tour.TapAt({0.3f, 0.5f}).ExpectNo("MainPhoneChatUI").Tap("BtnPhone");
    tour.Expect("WeiboChangeUI", "第七排左边").Stop("WeiboChangeUI").Tap("WeiboChangeUI/CloseBtn");
    // The form shows one change at a time: closing the first brings up the second, and closing
    // that one ends it. Opening the phone again below must not repeat them.
    tour.Expect("WeiboChangeUI", "圈内老瓜农")
        .Stop("Unfollowed")
        .Tap("WeiboChangeUI/CloseBtn")
        .ExpectNo("WeiboChangeUI");
    tour.Back().Tap("BtnPhone").Expect("ChatPage").ExpectNo("WeiboChangeUI");
}

TOUR(FromTheFanClub) {
    tour.Begin().Tap("BtnFans").Tap("Club").Tap("BtnToHY").Expect("HomePostList", "收工").Back().Expect("BtnToHY");
}
