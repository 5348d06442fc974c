#include "config/config_service.h"
#include "game/partners/partner_visit_reward_pop.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "server/partners/partners.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"
#include "ui/framework/ui_manager.h"

using tours::ReadStory;
using tours::ReadUntil;

static Tour& OpenPageOf(Tour& tour, const std::string& id) {
    return tour.Begin().Tap("BtnPartner").Tap("Partner" + id);
}

TOUR(PartnerMap) {
    tour.Begin().Expect("BtnPartner/Redpoint").Tap("BtnPartner").Expect("Bond1002", "宵夜搭子");
    tour.Expect("Partner1004/txtXinLevel", "满")
        .Expect("txtPopNum", "1280/1600")
        .ExpectNo("Partner1008")
        .Stop("PartnerUI");
    tour.Tap("Theirs").Expect("1001_1004", "满级 生死之交").Expect("1007_1008", "?").Stop("BetweenPartners");
    tour.Tap("PopularityBtn").Expect(RowOf("ItemListPool", 0), "+72").Stop("PartnerPopularityPop").Back();
    tour.Tap("Partner1001").Expect("ProcessText", "260/400").Expect("imgXYRedTips").Stop("PartnerRoleUI");
    tour.Tap("DressBtn").Expect(Saying("敬请期待"));
    tour.Tap("ArrowLBtn")
        .Tap("ArrowLBtn")
        .Expect("Page/txtName", "魏一茗")
        .Tap("AppointmentBtn")
        .Expect(Saying("魏一茗没有相约剧情"));
    tour.Stop("WithoutDates");
    for (const char* name : {"许知忆", "秦月照", "罗桉", "宋可可", "安东流"})
        tour.Tap("ArrowRBtn").Expect("Page/txtName", name);
    tour.Expect("ProcessText", "满").Tap("InteractBtn").Tap("BackBtn").Tap("Partner1002").Expect("GiftBtn");
    tour.ExpectNo("PartnerGreetPop").BackTo("MainUI");
}

TOUR(LongBondNames) {
    for (int id = 1001; id <= 1006; ++id)
        server::PartnerOf(tour.Me(), id).set_bondage_name("一起看日出的人");
    tour.Begin().Tap("BtnPartner").ExpectNo("Partner1008");
    for (const int id : {1007, 1008})
        server::MeetPartner(tour.Me(), id);
    tour.Expect("Partner1008").Wait(0.5).Stop("LongBondNames").Tap("Theirs").Expect("1007_1008", "1级 初次见面");
    tour.Tap("Partner1001").Stop("LongBondName");
}

TOUR(FirstPartners) {
    tour.BeginNew().Command("setlevel 9").Expect("UpgradeGrowUI").Wait(2).BackTo("MainUI");
    tour.Expect("BtnPartner/Redpoint")
        .Tap("BtnPartner")
        .Expect("Partner1003")
        .ExpectNo("Partner1004")
        .Stop("FirstThree");
    tour.Tap("Partner1001").Tap("GiftBtn").Expect("goEmpty").Stop("NoGifts").Back();
    tour.PassTime(120).Wait(1).ExpectNo("PartnerVisitPop").Tap("BackBtn").Tap("BackBtn").Expect("GiftGo");
    ReadStory(tour).Expect("RewardsUI");
}

TOUR(PartnerGifts) {
    for (int gift = 811001; gift <= 811004; ++gift)
        server::Give(tour.Me(), {server::Thing(ThingType::Item, gift, 2)});
    OpenPageOf(tour, "1003").Tap("GiftBtn").Expect(RowOf("ItemPool", 1) / "imgXin");
    tour.ExpectNo(RowOf("ItemPool", 2) / "imgXin").Expect("txtXin", "宋可可的好感度：+60").Stop("PartnerGiftPop");
    tour.Tap("SendBtn").Expect("LevelValueTxt", "2级→3级").Stop("PartnerCommisionCompletePop");
    tour.Tap("ChangeRelationBtn").Type("nameInput", "对戏搭档").Tap("ConfirmBtn").ExpectNo("PartnerNameModifyPop");
    tour.Back()
        .Expect("ChatTipTxt", "引起了我的注意")
        .Back()
        .Expect("GiftTxt", "9/10")
        .Expect("BondageName", "对戏搭档");
    tour.StopNow("Pleased");

    tour.Tap("GiftBtn").Tap(RowOf("ItemPool", 1)).Tap("Max").Expect("NumText", "9").Tap("SendBtn");
    tour.Expect("LevelValueTxt", "3级→4级").ExpectNo("PropertiesGrowUI").Back();
    tour.Expect("PropertiesGrowUI").StopNow("MorePopular").Wait(2).BackTo("PartnerRoleUI");
    tour.Tap("GiftBtn").Expect("NumText", "0").Tap("SendBtn").Expect(Saying("没有送礼次数啦！"));
    tour.Back().PassTimeTo(0, 1).Expect("GiftTxt", "10/10");
    tour.Tap("ArrowRBtn").Tap("GiftBtn").Tap("SendBtn").Expect(Saying("亲密度已满，无需赠送！")).Back();

    tour.Tap("ArrowRBtn")
        .Tap("GiftBtn")
        .Tap(RowWith("ItemPool", "17"))
        .Tap("Max")
        .Tap("SendBtn")
        .Expect("ConfirmTop")
        .Stop("Overflow");
    tour.Tap("ConfirmBtn").Expect("LevelValueTxt", "5级→6级").Back().Expect("ChatTipTxt", "后背交给你");
}

static Tour& ReadToAnswers(Tour& tour) {
    return ReadUntil(tour.Tap("ChatBtn"), "ChooseBtn1");
}

TOUR(PartnerChats) {
    OpenPageOf(tour, "1001").Tap("InteractBtn").Expect("ChatBtn", "剩余次数:3").Stop("PartnerGreetPop");
    tours::ReadUntilLine(tour.Tap("ChatBtn"), "副歌").Stop("ChatStory");
    ReadUntil(tour, "ChooseBtn1").Stop("Answers").Tap("ChooseBtn3").Expect("NewGuideWeakUI").Stop("Gauge");
    tour.Tap("AnalyzeBtn").Wait(0.5).StopNow("Scanning").Expect("TipTxt3_2", "建议选择：你慢慢写").Stop("Advice");
    tour.Tap("QuitBtn").ExpectNo("ChooseBtn3").ExpectNo("ExtraBtn").Tap("ChooseBtn2");
    ReadStory(tour).Expect("txtAddBondage", "羁绊值+20").Expect("ChatBtn", "剩余次数:2").StopNow("Gain");

    ReadToAnswers(tour).Tap("ChooseBtn3").Tap("AnalyzeBtn").Tap("QuitBtn").Stop("HiddenAnswer").Tap("ExtraBtn");
    ReadStory(tour).Expect("txtAddBondage", "羁绊值+35");

    ReadToAnswers(tour);
    server::PartnerOf(tour.Me(), 1001).set_correct_chat_option(4);
    tour.Tap("ChooseBtn3").Tap("AnalyzeBtn").Expect("TipTxt3_1", "扫描失败!").Stop("ScanFailed");
    ReadStory(tour.Tap("QuitBtn").Tap("ChooseBtn1")).Expect("ChatBtn", "剩余次数:0");
    tour.Tap("ChatBtn").Expect("ChatTipTxt", "嗓子想歇一歇");
    tour.Tap("CloseRBtn").Expect("InteractTxt", "9/12").Expect("ProcessText", "325/400");
    tour.BackTo("PartnerUI").Expect("txtPopNum", "1345/1600");
}

TOUR(PartnerCommission) {
    OpenPageOf(tour, "1002").Expect("InteractPoint").Tap("InteractBtn").Expect("AuthorizeBtn", "一句歌词的旅行");
    ReadStory(tour.Tap("AuthorizeBtn")).Tap("CancelBtn");
    ReadStory(tour.Tap("AuthorizeBtn")).Tap("ConfirmBtn").Expect("AutorizeTxt", "快去找宋可可吧!").StopNow("Taken");
    tour.Tap("CloseRBtn").ExpectNo("InteractPoint").Tap("ArrowRBtn").Expect("InteractPoint").Tap("InteractBtn");
    ReadStory(tour.Tap("AuthorizedBtn")).Expect("AutorizeTxt", "快去找安东流吧!");
    tour.Tap("CloseRBtn").Tap("ArrowRBtn").Tap("InteractBtn");
    ReadStory(tour.Tap("AuthorizedBtn")).Expect("RewardsUI").Wait(1).Back();
    tour.Expect("IntimacyTxt", "罗桉&宋可可亲密度").Stop("PairBond").BackTo("PartnerUI");
    tour.Tap("Theirs").Expect("1002_1003", "2级 点头之交");
    tour.BackTo("MainUI").Tap("Btn_Daliy").Expect(RowWith("ItemsGrids", "包在我身上") / "CustomGetBtn");
    tour.Tap(RowWith("ItemsGrids", "一点心意") / "CustomGoBtn").Expect("PartnerUI");
}

TOUR(PartnerDates) {
    const auto second = RowOf("ItemsGrids", 1);
    OpenPageOf(tour, "1001").Tap("AppointmentBtn").Expect(second / "imgRed").Stop("PartnerPlotPop");
    tour.ExpectNo(RowOf("ItemsGrids", 2) / "imgRed")
        .Tap(RowOf("ItemsGrids", 2))
        .Expect(Saying("好感度5级时解锁最后一圈"))
        .ExpectNo("PlotUI");
    tours::ReadUntilLine(tour.Tap(second), "馄饨").ExpectNo("SkipBtn").Stop("Date");
    ReadStory(tour).Expect("RewardsUI").Wait(1).Back().ExpectNo(second / "imgRed");
    tour.Tap(second).Tap("SkipBtn").Wait(1).ExpectNo("RewardsUI").Back().Expect("GiftBtn").ExpectNo("imgXYRedTips");
}

TOUR(PartnerProfile) {
    OpenPageOf(tour, "1001").Tap("RecordBtn").Expect("txtWeight", "49kg").Expect("txtLike3", "羁绊度5级");
    tour.Expect(RowOf("itemList", 0), "点头之交")
        .Stop("PartnerPriInfoPop")
        .Tap("btnLike3")
        .Expect(Saying("羁绊度5级开启"));
    tour.Tap("btnNickName").Stop("PartnerNameModifyPop").Type("nameInput", "小月亮").Tap("ConfirmBtn");
    tour.Expect("btnNickName", "昵称:小月亮").Tap("btnRelation").Type("nameInput", "笔友").Tap("ConfirmBtn");
    tour.Expect("btnRelation", "笔友").ExpectNo("imgRedRelation").Back().Expect("txtNickName", "小月亮");
    tour.Tap("ArrowLBtn").Tap("RecordBtn").Tap("btnRelation").Expect(Saying("羁绊度3级开放修改亲密度名称"));
    tour.Stop("Stranger");
}

TOUR(PartnerVisits) {
    tour.Begin().Command("visit 102").Expect("GiftGo");
    tours::ReadUntilLine(tour, "唱片").Stop("PartnerVisitPop");
    ReadStory(tour).Expect("RewardsUI").Wait(1).Back().Command("visit 105");
    ReadStory(tour).Stop("Challenge").Tap("cancelBtn").ExpectNo("PartnerVisitPop").Command("visit 106");
    ReadStory(tours::ReadUntilLine(tour, "分我一半").Stop("Duel"))
        .Tap("confirmBtn")
        .Expect("FightBeforePop")
        .Tap("CustomBtn1")
        .Await("skipBtn", 30);
    tour.Command("visit 104").Wait(1).ExpectNo("PartnerVisitPop");
    tours::SkipBattle(tour);
    tour.Tap(tour.Shows("CloseMainBtn") ? "CloseMainBtn" : "FightResultUI/CloseBtn").Await("GiftGo", 30);
}

TOUR(PartnerVisitReward) {
    tour.Begin().Open("PartnerVisitRewardPop");
    ItemList::Records gifts;
    gifts.Add(server::Thing(ThingType::Item, 160016, 2));
    UIManager::Instance().OpenUI<PartnerVisitRewardPop>()->SetGiftInfo(
        ConfigService::Instance().PartnerVisitCfgList.GetOne(1), &gifts, 20);
    tour.Expect(Saying("秦月照的礼物"))
        .Stop("PartnerVisitRewardPop")
        .Tap("ConfirmBtn")
        .ExpectNo("PartnerVisitRewardPop");
}
