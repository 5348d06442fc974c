#include "game/cards/attrs_detail_preview_ui.h"
#include "game/cards/attrs_detail_tips_ui.h"
#include "game/cards/role_choose_ui.h"
#include "game/cards/skill_detail_preview_ui.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tours/tour.h"
#include "ui/framework/ui_nodes_manager.h"

TOUR(Attributes) {
    tour.Begin().Tap("BtnRole").Expect("RoleLv", "32").ExpectNo("UpgradeTab").Stop("OwnCard");
    tour.Tap(RowOf("RoleList", 2)).Expect("RoleName", "温晴").Stop("RolesUI");
    tour.Hold("Attr4").Expect("TextTips", "%").Stop("AttributeTip").Release().ExpectNo("TextTips");
    tour.Hold("SkillItem1").Stop("SkillTips").Release().ExpectNo("SkillTips");
    tour.Tap("BaseInfos").Stop("Story");
    tour.Tap("SwitchShowToggle").Expect(Saying("功能暂未开放,敬请期待"));
    tour.Tap("EquipTab").Expect("BottomTipUI").Tap("RoleTab").ExpectNo("BottomTipUI").Back().Expect("BtnRole");
}

TOUR(LockedPositions) {
    tour.BeginNew().Open("RolesUI").Tap(RowOf("RoleList", 4)).Expect(Saying("25级开放")).StopNow("LockedPositions");
}

TOUR(LevelUp) {
    tour.Begin()
        .Tap("BtnRole")
        .Tap(RowOf("RoleList", 4))
        .Tap("UpgradeTab")
        .Expect("LvBf", "30")
        .Stop("Page_RoleUpgrade");
    tour.Touch("NormalUpgradeBtn").Expect("PropertiesGrowUI").Wait(0.3).StopNow("ScoresFly").Expect("LvBf", "31");
    tour.Tap("FastUpgradeBtn").Expect("LvBf", "32").Expect(RowOf("RoleList", 4), "32");
    tour.Tap("NormalUpgradeBtn").Expect(Saying("艺人的等级不能超过老板，先提升自己吧"));
}

TOUR(BreakthroughAndAwakening) {
    tour.Begin();
    for (const int item : {160006, 160008, 160009, 306102})
        server::Give(tour.Me(), {server::Thing(ThingType::Item, item, 50)});
    tour.Tap("BtnRole").Tap(RowOf("RoleList", 2)).Tap("BreakthroughTab").Stop("Page_Breakthrough");
    tour.Tap("BreakthBtn").Tap(Saying("确定")).Expect("BreakthroughSuccessUI", "框+1").Wait(3);
    tour.Stop("BreakthroughSuccessUI").Back().Tap("BreakthBtn").Expect(Saying("需要达到38级"));
    tour.Tap("AwakenTab").Stop("Page_Awaken");
    tour.Tap("AwakenBtn").Tap(Saying("确定")).Expect("AwakenSuccessUI").Wait(3).Stop("AwakenSuccessUI").Back();
}

TOUR(ChoosingSkills) {
    tour.Begin().Tap("BtnRole").Expect("SkillItem1/SkillName");
    tour.Tap("ChangeSkillBtn").Stop("ChooseSkillUI").Tap("ConfirmBtn").Expect(Saying("技能未发生更改"));
    const std::string other = tour.TextOf(RowOf("SkList", 0) / "Name");
    tour.Tap(RowOf("SkList", 0) / "SelectToggle").Tap("PassiveTab").Tap("ConfirmBtn");
    tour.Expect(Saying("更改技能成功")).Expect("SkillItem1/SkillName", other);
}

TOUR(OwnLevelUp) {
    tour.Begin().Command("setlevel 34").Expect("UpgradeGrowUI").Wait(2).Stop("UpgradeGrowUI");
    tour.Back().ExpectNo("UpgradeGrowUI");
}

TOUR(Previews) {
    tour.Begin().Tap("BtnRole");
    AttrsDetailPreviewUI::OpenUI(6102);
    tour.Expect("Label2", "满级(60级)属性").Stop("AttrsDetailPreviewUI").Back();
    SkillDetailPreviewUI::OpenUI(6102);
    tour.Stop("SkillDetailPreviewUI").Back();
    AttrsDetailPreviewUI2::OpenUI(200101);
    tour.Stop("AttrsDetailPreviewUI2").Back();
    RoleChooseUI::OpenUI({});
    tour.Stop("RoleChooseUI").Tap(RowOf("ItemsGrids", 0) / "ChooseBtn").ExpectNo("RoleChooseUI");
    AttrsDetailTipsUI::ShowTips(tour.Find("PowValue"), UINodesManager::UICamera(),
                                {{"体能", 9600, 648}, {"节奏", 318, 0}, {"唱功", 1284, 86}});
    tour.Stop("AttrsDetailTipsUI").Back().ExpectNo("AttrsDetailTipsUI");
}
