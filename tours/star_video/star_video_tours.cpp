/*
 * Follows works from getting them in the shop, from fragments or by a battle, through activating,
 * writing and advertising, to raising their stars, and also looks at the works of other players.
 * OpenWork opens a work by name from the list behind BtnMovie, so that list must be showing.
 * Several tours pick works whose state suits them, such as one never advertised or one with all
 * its stars. Numbers checked late in a tour depend on everything chosen before.
 */
#include <algorithm>

#include "core/data_access.h"
#include "game/cards/other_formation_ui.h"
#include "game/star_video/star_video_chapter_pops.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/items/items.h"
#include "tours/battle/watching.h"
#include "tours/items/bag.h"
#include "tours/social/links.h"
#include "tours/tour.h"
#include "ui/framework/ui_manager.h"

// The check of the title makes sure that the right work is open before the tour changes anything
// in it.
static Tour& OpenWork(Tour& tour, const std::string& name) {
    return tour.Tap(RowWith("ItemsGrids", name) / "totalButton").Expect("StarVideoBeginCreatUI/titleText", name);
}

// Looks for 确定 inside ConfirmTop alone, so the same word elsewhere on the screen is not tapped by
// mistake.
static Tour& AgreeAboutWork(Tour& tour) {
    return tour.Tap(tours::Target("ConfirmTop") / Saying("确定"));
}

TOUR(GettingWorks) {
    // Ends by leaving the shop, since the news of the work is awaited after that.
    const auto buy = [&](const char* name) {
        tour.Tap("Btn_Shop1").Tap(Saying("星光小铺")).Tap(RowWith("BasicShopItemsGrids", name)).Stop("Shop");
        tour.Tap("BuyBtn").Expect("RewardsUI").Wait(0.5).BackTo("ShopUI").Back();
    };
    tour.Begin();
    buy("《月光点唱机》");
    tour.Expect("txtDesc", "新的作品题材").Wait(1).Stop("StarVideoGetBlankPop");
    tour.Tap("btn")
        .Expect("StarVideoBeginCreatUI/titleText", "月光点唱机")
        .ExpectNo("StarVideoGetBlankPop")
        .BackTo("MainUI");
    // The player has this work already, as other tours open it without buying it, so the purchase
    // turns into ten fragments.
    buy("《末班电车》");
    tour.Expect("txtDesc", "恭喜您获得了电影作品《末班电车》碎片*10!").Stop("StarVideoGetBlankDebrisPop").Tap("btn");
    tour.Command("addwork 10").Expect("StarVideoGetBlankPop", "初雪圆舞曲");
}

TOUR(Composing) {
    tour.Begin().Command("addprop 813009 60").Tap("BackpackBtn").Tap("TabNav/Fragment");
    tours::ChooseThing(tour, 813009).Stop("DebrisInTheBag").Tap("FunctionBtn2").Tap(Saying("确定"));
    tour.Expect("RewardsUI", "帽子戏法").Wait(1).Stop("Composed").BackTo("BackpackUI");
    // The work is owned by now, so composing it a second time is refused.
    tours::ChooseThing(tour, 813009).Tap("FunctionBtn2").Tap(Saying("确定")).Expect(Saying("当前已拥有该作品"));
    // The news of the work waits until the bag is closed.
    tour.Back().Expect("StarVideoGetBlankPop", "帽子戏法").Back().Tap("BtnMovie").Expect("ItemsGrids", "帽子戏法");
}

TOUR(Activating) {
    tour.Begin()
        .Expect("BtnMovie/Redpoint")
        .Tap("BtnMovie")
        .Expect(RowOf("ItemsGrids", 0), "青荷记")
        .Stop("StarVideoMainUI");
    tour.Tap("Tab5").Expect("NoItems").Stop("NoWorks").Tap("Tab2");
    OpenWork(tour, "青荷记").ExpectNo("certificateButton").Expect("activateMoneyConsume", "15000").Stop("NotActivated");
    // The refusal is spent on the first tap, and the second tap below goes through.
    tour.Server().Refuse<Velmark::CS_AVWORKS_ACTIVATE>(ErrorCode::EcFeeNotenough);
    // Without waiting for the answers, ExpectNo could pass before the refusal has arrived and
    // would prove nothing.
    tour.Tap("activateButton").Wait(1).AwaitAnswers().ExpectNo("upgradeButton");
    tour.Touch("activateButton")
        .Expect("PropertiesGrowUI", "激活成功")
        .Expect("PowGrowUI")
        .Wait(0.4)
        .StopNow("Activated");
    tour.Expect("upgradeButton").Back().Expect("StarVideoMainUI").ExpectNo("lockPanel");
    tour.Back().Expect("MainUI").ExpectNo("BottomTipUI").ExpectNo("BackgroudUI");
}

TOUR(Writing) {
    OpenWork(tour.Begin().Tap("BtnMovie"), "末班电车")
        .Expect("chapTitleText", "第1章:雨下得刚刚好")
        .Stop("StarVideoBeginCreatUI");
    // Rows count from 0, so row 3 is the fourth chapter. It stays selected, and it is the one
    // renamed further down.
    tour.Tap(RowOf("chapTabBar", 3)).Expect("chapTitleText", "第4章:终点站");
    tour.Tap("editTitleButton").Type("nameInput", "开往昨天的电车").Stop("StarVideoNameModifyPop").Tap("ConfirmBtn");
    tour.Expect("titleText", "开往昨天的电车");
    tour.Tap("editBriefButton")
        .Stop("StarVideoBriefModifyPop")
        .Type("briefInput", "请带好随身的心事。")
        .Tap("ConfirmBtn");
    tour.Expect("briefText", "请带好随身的心事。");
    tour.Tap("editChapButton")
        .Stop("StarVideoPlotChangeChaptersPop")
        .Type("chapterName", "第七盏路灯")
        .Tap("CustomBtn");
    tour.Expect("chapTitleText", "第七盏路灯")
        .Tap(RowOf("chapTabBar", 1))
        .Expect("chapTitleText", "第2章:十年前的车票");
    tour.Tap("certificateButton")
        .Expect("TextTime", "2067年09月")
        .Expect("TextType", "都市 治愈")
        .Stop("StarVideoCertificatePop");
    tour.Back().Back().Expect("ItemsGrids", "开往昨天的电车");

    tour.Open("StarVideoPlotChaptersPop");
    // Opening the pop by name gives it no work, so one is handed over here. front() needs the
    // player to have a work of type 1, and the name expected below shows that it is the one just
    // edited.
    UIManager::Instance().OpenUI<StarVideoPlotChaptersPop>()->InitData(
        DataAccess::starVideoModel->GetAVListByType(1).front());
    tour.Expect("chapterName", "第七盏路灯").Stop("StarVideoPlotChaptersPop");
    tour.Tap("CustomBtn").Expect("StarVideoPlotChangeChaptersPop").ExpectNo("StarVideoPlotChaptersPop");
}

TOUR(LongestTexts) {
    // Counts characters, not bytes: letters(12) is 36 bytes in UTF-8. The count is a copy, so the
    // loop may use it up, and zero or less gives an empty text.
    const auto letters = [](int count) {
        std::string text;
        while (count-- > 0)
            text += "影";
        return text;
    };
    OpenWork(tour.Begin().Tap("BtnMovie"), "末班电车");
    tour.Tap("editTitleButton").Type("nameInput", "MOONWALK WOMAN").Tap("ConfirmBtn");
    tour.Tap("editBriefButton").Type("briefInput", letters(80)).Tap("ConfirmBtn");
    tour.Tap("editChapButton").Type("chapterName", letters(12)).Type("chapterBrief", letters(80)).Stop("LongChapter");
    tour.Tap("CustomBtn").Expect("chapTitleText", letters(12)).Stop("LongTexts");
    tour.Tap("certificateButton").Stop("LongCertificate").Back().Tap("upgradeButton").Stop("LongName");
}

TOUR(Advertising) {
    OpenWork(tour.Begin().Tap("BtnMovie"), "雾港来信").Expect("advertisingRedTip").Tap("advertisingButton");
    tour.Expect("attrName1", "???").Stop("NeverAdvertised").Tap("DoBtn").Expect("attrName2", " + ");
    tour.Tap("ConfirmBtn").Expect("attrName1", " + ").Wait(2).Back().ExpectNo("advertisingRedTip").Back();

    OpenWork(tour, "楼下奶茶店").Tap("advertisingButton").Stop("StarVideoChangeAttrsPop");
    // This work has a result waiting already, so it can be confirmed without DoBtn. It is weaker
    // than the present one, hence the question.
    tour.Tap("ConfirmBtn").Expect(Saying("弱一些"));
    // After the weaker result is accepted, a further one is thrown away with CancelBtn, so the
    // value must still be + 12.
    AgreeAboutWork(tour).Expect("attrName1", "感染 + 12").Tap("DoBtn").Tap("CancelBtn").Expect("DoBtn");
    tour.Expect("attrName1", "感染 + 12").ExpectNo("PowGrowUI").Back().Back();
    OpenWork(tour, "斑斑的一天").Tap("advertisingButton").Expect("imgFull1").Stop("FullHeat").Back();
    tour.Tap("upgradeButton").Expect("maxStarLevelTipTextObject").ExpectNo("useButton").Stop("AllStars");
}

TOUR(Inviting) {
    OpenWork(tour.Begin().Tap("BtnMovie"), "雾港来信").Tap("upgradeButton").ExpectNo("upgradeTab");
    tour.Tap("useButton").Expect(Saying("未选择道具"));
    tour.Tap("invitationItems1/addButton").Tap("invitationItems2/addButton").Tap("useButton");
    tour.Expect("curDiscussionLevelText", "80").Expect("discussionExplanationListPool", "+60").Wait(2);
    // Holding the button goes on adding until Release, so the number chosen climbs to 6 without
    // single taps.
    tour.Hold("invitationItems1/addButton", 2).Release().Expect("invitationItems1/selectedNumText", "6").Stop("Chosen");
    tour.Touch("useButton").Expect("PropertiesGrowUI", "升星成功").Wait(0.4).StopNow("FirstStar");
    tour.Expect("starLevelStars1").Expect("maxDiscussionLevelText", "/400");
    tour.Tap("autofillButton")
        .Expect("invitationItems3/selectedNumText", "1")
        .Tap("useButton")
        .Expect("starLevelStars2");
    // upgradeTab, absent at the start of the tour, is there after the second star. The addButton
    // that used to choose an item now opens its details instead.
    tour.Expect("upgradeTab").Tap("invitationItems3/addButton").Expect("ItemDetailUI", "热搜位");
}

TOUR(SpendingDebris) {
    OpenWork(tour.Begin().Tap("BtnMovie"), "末班电车").Tap("upgradeButton");
    tour.Tap("invitationItems1/addButton").Tap("invitationItems2/addButton").Stop("StarVideoUpgradeUI");
    // The fragments can't be used until the discussion is full, so the tour returns to inviting
    // first.
    tour.Tap("upgradeTab").Expect("unavailTipTextObject").Tap("inviteTab");
    tour.Tap("invitationItems3/addButton")
        .Hold("invitationItems2/addButton")
        .Release()
        .Tap("invitationItems2/subButton");
    tour.Tap("invitationItems1/addButton").Tap("invitationItems2/addButton").Tap("useButton");
    // The items chosen give 20 more than there is room for. Once that is agreed to, the level
    // stops at its limit of 800.
    tour.Expect(Saying("此处消耗溢出20关注度"));
    AgreeAboutWork(tour).Expect("curDiscussionLevelText", "800").Wait(2).Tap("upgradeTab").Stop("DebrisSlots");

    // Taking one fragment off leaves 5, one too few, so the next attempt is refused. The gap is
    // then filled from the other row of the list.
    tour.Tap("upgradeItems2/button").Expect("Title", "N级满星作品碎片").Tap("itemListPool/subButton");
    tour.Stop("StarVideoUpgradeItemSelectPop").Tap("confirmButton").Expect("upgradeItems2/curNumText", "5");
    tour.Tap("useButton").Expect(Saying("升星所需碎片不足")).Tap("upgradeItems2/button");
    tour.Hold(RowOf("itemListPool", 1) / "addButton").Release().Tap("confirmButton").Tap("useButton");
    tour.Expect("starLevelStars4").Expect("debrisNumText", "X3");
    // The two counts show that the mixture chosen by hand was spent, and not fragments of one
    // kind. They are awaited because the server may still be answering.
    tour.Await("the chosen debris is spent",
               [&] { return server::CountOf(tour.Me(), 813001) == 1 && server::CountOf(tour.Me(), 813008) == 6; });
}

TOUR(WorksOfOthers) {
    tour.Begin().Tap("ChatBG").Expect("talkContentRect", "登记证书").Stop("LinkInChat");
    tours::TapLink(tour, RowWith("talkContentRect", "登记证书") / "imageText")
        .Expect("TextName", "月光点唱机")
        .Expect("TextYear", "2026")
        .Stop("LinkedCertificate");
    tour.BackTo("MainUI");

    // Kept in a variable because find_if on a temporary vector gives no iterator that can be used.
    const auto players = tour.Server().MadeUpPlayers();
    // The result is used at once, so one of these players must be above level 40.
    server::Player& other =
        **std::ranges::find_if(players, [](server::Player* each) { return server::LevelOf(*each) > 40; });
    // The screen gets the other player's data straight from the server's side, so no chat or list
    // has to lead there.
    UIManager::Instance().OpenUI<OtherFormationUI>()->SetData(other.Id(), server::CacheOf(other));
    tour.Expect("item4").Tap("VideosTab").Expect("collectionAmountText", "40%").Stop("OthersWorks");
    tour.Tap("videosListPool/totalButton").Expect("chapTitleText", "第1章").Stop("StarVideoBeginCreatOfOthersPop");
    tour.Back().ExpectNo("BackgroudUI");
}

TOUR(Winning) {
    // Brings the player to the right point before Begin, so that BtnTaskGo leads to the battle
    // that wins the work.
    tours::ComeTo(tour, 1023, 10023);
    tour.Begin().Tap("BtnTaskGo").Tap("CustomBtn1");
    tours::SkipBattle(tour).StopNow("Won").Tap("CloseMainBtn").BackTo("StarVideoGetBlankPop");
    // The work won is new, so its news leads to a page that still offers activateButton.
    tour.Expect("StarVideoGetBlankPop", "初雪圆舞曲").Wait(1).Stop("WonWork").Tap("btn").Expect("activateButton");
}
