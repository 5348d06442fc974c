#include "proto/game_message.pb.h"
#include "server/partners/partners.h"
#include "tours/battle/watching.h"
#include "tours/fans/news.h"
#include "tours/tour.h"

// Taps beside the phone until that has come.
static Tour& ChatUntil(Tour& tour, const tours::Target& target) {
    for (int taps = 0; taps < 12 && !tour.Shows(target); ++taps)
        tour.TapAt({0.3f, 0.5f});
    return tour.Expect(target);
}

static const tours::Target kEndOfTopic = Saying("--点击对话框结束本话题--");

TOUR(Topic) {
    tour.Begin().Command("addtopic 812001").Wait(0.1).StopNow("PhoneShakes");
    tour.Tap("BtnPhone").Expect("MainPhoneChatUI", "已添加你为好友");
    ChatUntil(tour, "Selection3").Stop("MainPhoneChatUI").Tap("Selection3");
    ChatUntil(tour, "Selection3").Tap("Selection3");
    ChatUntil(tour, "PickLabel").Expect("SourceLabel", "来自斑斑的心意").Stop("TopicReward");
    tour.TapAt({0.3f, 0.5f}).Expect(Saying("请先领取聊天话题奖励"));
    tour.Tap("PhoneChatRewardLine/Content").Expect("RewardsUI").Back().Expect(kEndOfTopic).Stop("TopicEnd");
    tour.TapAt({0.3f, 0.5f}).ExpectNo("MainPhoneChatUI").Tap("BtnPhone").Expect("MyPhoneUI");
}

TOUR(SeveralTopics) {
    tour.Begin().Command("addtopic 812008").Command("addtopic 812005");
    tour.Tap("BtnPhone").Stop("PhoneSelectionPop").Tap(Saying("假胡子失踪案")).Expect("MsgList", "小夜灯全员群(12)");
    ChatUntil(tour, "Selection2").Stop("GroupTopic").Tap("Selection1");
    ChatUntil(tour, "PickLabel").Tap("PhoneChatRewardLine/Content").Expect("RewardsUI").Back();
    tour.TapAt({0.3f, 0.5f}).ExpectNo("MainPhoneChatUI").Tap("BtnPhone").Expect("MsgList", "收音机");
}

TOUR(TaskOfTheChat) {
    tours::ComeTo(tour.Begin(), 1012, 10010);
    tour.Command("addtopic 812008").Tap("BtnTaskGo").Expect(Saying("点击手机查看短信消息")).Stop("HintAtThePhone");
    ChatUntil(tour.Tap("BtnPhone").ExpectNo(Saying("点击手机查看短信消息")), kEndOfTopic);
    tour.TapAt({0.3f, 0.5f}).ExpectNo("MainPhoneChatUI").Tap("BtnTaskOver").Expect("RewardsUI");
}

TOUR(TopicOfAPartner) {
    server::PartnerOf(tour.Me(), 1001).set_bondage(390);  // ten below her next level
    ChatUntil(tour.Begin().Command("addtopic 812003").Tap("BtnPhone"), "Selection1").Tap("Selection1");
    ChatUntil(tour, "PickLabel").Tap("PhoneChatRewardLine/Content");
    const auto readNews = [&] { tours::CloseFansNews(tour.Expect("FansAddDelPop", "秦月照")); };  // she follows her now
    tour.Await("gifts or news", [&] { return tour.Shows("RewardsUI") || tour.Shows("FansAddDelPop"); });
    const bool isNewsFirst = tour.Shows("FansAddDelPop");  // a slow line may bring either
    if (isNewsFirst) readNews();
    tour.Expect("RewardsUI").Back();
    if (!isNewsFirst) readNews();
    tour.Expect("PartnerCommisionCompletePop", "秦月照").Stop("BondByChat").Back().Expect(kEndOfTopic);
    tour.TapAt({0.3f, 0.5f}).ExpectNo("MainPhoneChatUI").Tap("BtnPartner").Tap("Partner1001").Stop("BondAfterChat");
}

TOUR(PastChats) {
    tour.Begin().Tap("BtnPhone").Expect("ContactName", "小夜灯全员群").Expect("MsgList", "安可曲").Stop("ChatPage");
    tour.Tap("IntroBtn").Expect("HelpUI", "布丁").Stop("GroupNotice").Back();
    tour.Tap("MembersBtn").Expect("ChatGroupDetailPop", "群成员(12)").Expect("More").Stop("ChatGroupDetailPop").Back();
    tour.Tap(RowWith("ContactList", "秦月照")).Expect("MsgList", "记得给它浇水").Stop("Contact");
    tour.Tap("HistoryBtn").Stop("History").Tap(Saying("两千零一封")).Expect("MsgList", "像个蘑菇");
    tour.Tap(RowWith("ContactList", "后援会")).Tap("MembersBtn").Expect("ChatGroupDetailPop", "群成员(91)");
    tour.ExpectNo("More").Back().Back().Expect("MainUI");
}

TOUR(NewPhone) {
    tour.BeginNew().Command("setlevel 3").Expect("UpgradeGrowUI").BackTo("MainUI");
    tour.Tap("BtnPhone").Expect("NoChats").Stop("NoChats").Tap("WeiboTab").Expect("HomePostList", "方晴晴");
    tour.Stop("NewFeed").Tap("MineTab").Expect("NoPosts").Tap("NewsTab").Expect("NoMessages").Stop("NoMessages");
}
