/*
 * Goes through the forms around the cards: changing and ordering them, promotion, the gallery,
 * remodelling, the display of a new card and the look at another player's. Where a tour needs a
 * special state, it changes the player's data before the game begins, or sends a command while it
 * runs. Many steps first try what must be refused or absent, then fulfil the condition and expect
 * the opposite, so their order matters.
 */
#include <algorithm>

#include "game/cards/other_formation_ui.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/items/items.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"
#include "ui/framework/ui_manager.h"

TOUR(ChangingACard) {
    tour.Begin().Tap("BtnRole").Tap(RowOf("RoleList", 4)).Tap("SwitchBtn").Expect("OnBtn_6201").ExpectNo("OnBtn_6303");
    tour.Tap("On_Off").Expect("OnBtn_6303", "已加入").Stop("RolesFormationUI");
    // The 28 is the level of 夏初宜 herself, which Remodelling expects too, so the row has to show
    // the card that came in.
    tour.Tap("OnBtn_6001").ExpectNo("RolesFormationUI").Expect("RoleName", "夏初宜").Expect(RowOf("RoleList", 4), "28");
}

TOUR(FirstIdol) {
    // The game already runs when ComeTo is called, so the new task reaches the client before the
    // taps below.
    tours::ComeTo(tour.BeginNew(), 1002, 10001);
    tour.Command("addprop 3 1").Tap("BtnTaskOver");
    tour.Expect("UpgradeGrowUI").Wait(2).Back().Expect("RoleDisplayPop", "何多多").Wait(1).Stop("FirstIdol");
    tour.BackTo("MainUI").Command("setlevel 5").Expect("UpgradeGrowUI").BackTo("MainUI");
    tour.Tap("BtnRole").Tap(RowOf("RoleList", 1)).Tap("OnBtn_3001").Expect("RoleName", "何多多");
    // Two of five places are taken, and the drag goes from one card to the place of the other.
    tour.Tap("FormationBtn").Expect("CurMembers", "2/5").Drag("ChangeFormationItem1", "Place2");
    tour.Expect(Saying("换阵成功")).Stop("SmallFormation");
}

TOUR(Formation) {
    tour.Begin().Tap("BtnRole").Tap("FormationBtn").Expect("CurMembers", "出场人数 5/5").Stop("ChangeFormationUI");
    tour.Drag("ChangeFormationItem0", "Place2").Expect(Saying("换阵成功")).Back().Expect("RolesUI");
}

TOUR(Promotion) {
    // The twelve pieces are for the StuffCompBtn step. They cover this promotion, while the next
    // one, at the end of the tour, has to report a lack of material.
    server::Give(tour.Me(), {server::Thing(ThingType::Item, 160006, 12)});
    tour.Begin().Tap("BtnRole").Tap("PromotionBtn").ExpectNo("PlotCompBtn").Stop("PlayerPromotionUI");
    tour.Tap("AttrDetailBtn").Stop("AttrsDetailTipsUI").Back();
    // The first try has to fail, as the battle and the material are still open. The story is
    // already done for this player, which is why PlotCompBtn is missing above.
    tour.Tap("PromotionBtn").Expect(Saying("尚未完成所有蜕变任务"));
    tours::SkipBattle(tour.Tap("BattleCompBtn")).Tap(Saying("收工")).Expect("StuffCompBtn").ExpectNo("BattleCompBtn");
    tour.Tap("StuffCompBtn").Tap(Saying("确定")).Expect("StuffCompLabel", "已提交道具").ExpectNo("Item1");
    tour.Tap("PromotionBtn").Expect("PromotionSuccessUI").Wait(3).Stop("PromotionSuccessUI").Back();
    // The form has moved on to the next promotion, with another story and its own material.
    tour.Expect("PlotCompLabel", "今夜有光").Tap("StuffCompBtn").Expect(Saying("材料不足")).Stop("NextPromotion");
}

TOUR(PromotionStory) {
    // Only the first two stories stay marked as watched, so the promotion asks for one, and
    // PlotCompBtn appears, which the tour above expects to be missing. After the story the button
    // has to be gone and the battle is next.
    tour.Me().Get<Velmark::NTF_PLOT_REVIEW_LIST>().mutable_plot_review_id()->Truncate(2);
    tour.Begin().Tap("BtnRole").Tap("PromotionBtn").Expect("PlotCompLabel", "第一张专辑").Stop("StoryToWatch");
    tour.Tap("PlotCompBtn").Expect("PlotReviewUI").Tap("TargetNextBtn").Tap("Entry1/btn");
    tours::ReadStory(tour).BackTo("PlayerPromotionUI").Expect("BattleCompBtn").ExpectNo("PlotCompBtn");
}

TOUR(Gallery) {
    tour.Begin()
        .Tap("BtnRole")
        .Tap("RolesBookBtn")
        .Expect("ColProgress", "总收集进度:17/29")
        .Wait(1)
        .Stop("VelmarkersUI");
    // The drag starts on a card's picture. It has to scroll the list and must not count as a tap
    // that opens the card.
    tour.DragBy(RowOf("ItemsGrids", 6) / "roleimg", {0, 150}).ExpectNo("CardDetailUI");
    tour.Tap("FilterTabs/5").Tap(RowWith("ItemsGrids", "林见溪") / "roleimg").Expect("CountLabel", "拥有: 34");
    // The finger stays down during the stop, since the description of the skill is there for as
    // long as it is held.
    tour.Stop("CardDetailUI").Hold("SkillItem1").Stop("SkillOfDetail").Release();
    tour.Tap("AttrsMaxLv").Expect("Label2", "满级(60级)属性").Stop("AttrsDetailPreviewUI").Back();
    tour.Tap("SkillMaxLv").Stop("SkillDetailPreviewUI").Back();
    tour.Tap("GrowthTab").Expect("AwakenList", "【进修5】").Stop("CardGrowth").Back();
    // The second card is the counterpart to the first: it has a skill, but neither the preview of
    // the highest skill level nor any awakening, and the form has to do without both.
    tour.Tap("FilterTabs/2").Tap(RowWith("ItemsGrids", "季风") / "roleimg").Expect("SkillItem0").ExpectNo("SkillMaxLv");
    tour.Tap("GrowthTab").Expect("NoAwaken").Stop("PlainCard");
}

TOUR(Remodelling) {
    tour.Begin().Tap("Btn_Remodel").Stop("RemodelNobody").Tap("ChooseBtn1").Stop("RoleChooseUI");
    tour.Tap(RowWith("ItemsGrids", "夏初宜") / "ChooseBtn").Expect("rolelevel", "28").Stop("RoleRemodelUI");
    // After the remodelling the form is back at InitPanel, ready for another choice.
    tour.Tap("RemodelBtn").Tap(Saying("确定")).Expect(Saying("重塑成功")).Expect("InitPanel");
}

TOUR(NewCard) {
    // The first stop comes half a second in, while the card is still arriving, the second when it
    // has settled.
    tour.Begin().Command("addrole 6103").Expect("RoleDisplayPop").Wait(0.5).StopNow("NewCardComes");
    tour.Wait(1).Stop("RoleDisplayPop").Back().ExpectNo("RoleDisplayPop");
}

TOUR(RecruitedCard) {
    tour.NotOn({"loss"}, "the burst that the tap cuts short is over by then");
    tour.Begin().Tap("Btn_RecruitCards").Tap("SpecialOneBtn").Expect("EffectOpenBtn").Wait(1).Touch("EffectOpenBtn");
    // The picture is taken 0.2 seconds after the display opens, in the middle of the burst, and
    // the touch that follows cuts it short.
    tour.Expect("RoleDisplayPop").Wait(0.2).StopNow("Burst").Touch("RoleDisplayPop/CloseBtn");
    tour.Expect("DescName").Wait(1.2).Back().Expect("RecruitResultUI");
}

TOUR(AnotherPlayer) {
    const auto players = tour.Begin().Server().MadeUpPlayers();
    // The found player is used at once, so there has to be a made-up one above level 40.
    server::Player& other =
        **std::ranges::find_if(players, [](server::Player* each) { return server::LevelOf(*each) > 40; });
    // The refusal leaves the form with the cached data that SetData hands over, so it has to open
    // without cards. Leaving the cards tab and coming back then brings them.
    tour.Server().Refuse<Velmark::CS_QUERY_PLAYER>(ErrorCode::EcParamError);
    UIManager::Instance().OpenUI<OtherFormationUI>()->SetData(other.Id(), server::CacheOf(other));
    tour.Expect("signatureText").ExpectNo("item4").Stop("WithoutCards").Tap("PartnersTab").Tap("CardsTab");
    tour.Expect("item4").Stop("OtherFormationUI");
    tour.Tap("VideosTab").Expect("collectionLabelText", "作品收集").Stop("OtherVideos");
    tour.Tap("PartnersTab").Expect("collectionLabelText", "总羁绊").Tap("CardsTab");
    tour.Tap("item4/totalButton").Stop("OtherCardsDetailPop");
    tour.Tap("equipSlot2/totalButton").Expect("SuitAttrList", "(5/5)").Stop("OtherCardsEquipDetailPop");
}
