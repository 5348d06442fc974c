/*
 * Works through the pages of RolesUI, from attributes and skills to levels, breakthrough and
 * awakening, and the level-up of the player. Cards are reached by their row in RoleList, so the
 * tours rely on which card stands where and at what level. Several go up to a limit and then one
 * step beyond it, to see the step refused with its message.
 */
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tours/tour.h"

TOUR(Attributes) {
    // Row 0, the player's own card, is open at first. It has no UpgradeTab, since its level is the
    // player's.
    tour.Begin().Tap("BtnRole").Expect("RoleLv", "32").ExpectNo("UpgradeTab").Stop("OwnCard");
    tour.Tap(RowOf("RoleList", 2)).Expect("RoleName", "温晴").Stop("RolesUI");
    // The tip lives as long as the finger is down, so the stop comes before Release.
    tour.Hold("Attr4").Expect("TextTips", "%").Stop("AttributeTip").Release().ExpectNo("TextTips");
    tour.Hold("SkillItem1").Stop("SkillTips").Release().ExpectNo("SkillTips");
    tour.Tap("BaseInfos").Stop("Story");
    tour.Tap("SwitchShowToggle").Expect(Saying("功能暂未开放,敬请期待"));
    // BottomTipUI belongs to the equipment page and has to go when the tab changes.
    tour.Tap("EquipTab").Expect("BottomTipUI").Tap("RoleTab").ExpectNo("BottomTipUI").Back().Expect("BtnRole");
}

TOUR(LockedPositions) {
    tour.BeginNew().Open("RolesUI").Tap(RowOf("RoleList", 4)).Expect(Saying("25级开放")).StopNow("LockedPositions");
}

TOUR(CardWithoutSkills) {
    // AwakenTab is opened before the switch on purpose: the page is showing when a card that has
    // no awakening takes the place, and it has to close by itself. The same tab must then refuse
    // to open, and still work for another card at the end of the tour.
    tour.Begin().Command("addrole 3201").BackTo("MainUI").Tap("BtnRole").Tap(RowOf("RoleList", 4)).Tap("AwakenTab");
    tour.Tap("SwitchBtn").Tap("OnBtn_3201").Expect("NoSkillLabel", "本角色无大招和被动技能").ExpectNo("Page_Awaken");
    tour.Tap("AwakenTab").Expect(Saying("SR及以上品质角色拥有进修")).ExpectNo("Page_Awaken").Stop("CardWithoutSkills");
    tour.Tap("BreakthroughTab").Expect("BklvBf", "无").Stop("FirstBreakthrough");
    // The page is open while the items arrive and has to count them at once: 64 and 6 make 70.
    tour.Expect("Item1", "64").Command("addprop 160004 6").Expect("Item1", "70");
    tour.Tap("FormationBtn").Expect("SortList", "消耗 0").Back();
    tour.Tap(RowOf("RoleList", 2)).Tap("AwakenTab").Expect("Page_Awaken");
}

TOUR(LevelUp) {
    tour.Begin()
        .Tap("BtnRole")
        .Tap(RowOf("RoleList", 3))
        .Tap("UpgradeTab")
        .Expect("LvBf", "30")
        .Stop("Page_RoleUpgrade");
    // The picture has to come 0.3 seconds after the touch, while the scores are in the air.
    tour.Touch("NormalUpgradeBtn").Expect("PropertiesGrowUI").Wait(0.3).StopNow("ScoresFly").Expect("LvBf", "31");
    // The player is at level 32, and a card can't go above that. The fast upgrade therefore gets
    // from 31 to 32 and no further, and one more upgrade is refused.
    tour.Tap("FastUpgradeBtn").Expect("LvBf", "32").Expect(RowOf("RoleList", 3), "32");
    tour.Tap("NormalUpgradeBtn").Expect(Saying("艺人的等级不能超过老板，先提升自己吧"));
}

TOUR(BreakthroughAndAwakening) {
    auto& card = server::CardOf(tour.Me(), 103);
    // Level 25 is enough for one breakthrough from frame 3. The next one asks for 26, so the
    // second tap has to be refused although fifty of each material were given.
    card.set_level(25);
    card.set_breakthrough(3);
    tour.Begin();
    for (const int item : {160006, 160008, 160009, 306102})
        server::Give(tour.Me(), {server::Thing(ThingType::Item, item, 50)});
    tour.Tap("BtnRole").Tap(RowOf("RoleList", 2)).Tap("BreakthroughTab").Stop("Page_Breakthrough");
    tour.Tap("BreakthBtn").Tap(Saying("确定")).Expect("BreakthroughSuccessUI", "框+1").Wait(3);
    tour.Stop("BreakthroughSuccessUI").Back().Tap("BreakthBtn").Expect(Saying("需要达到26级"));
    tour.Tap("AwakenTab").Stop("Page_Awaken");
    tour.Tap("AwakenBtn").Tap(Saying("确定")).Expect("AwakenSuccessUI").Wait(3).Stop("AwakenSuccessUI").Back();
}

TOUR(ChoosingSkills) {
    tour.Begin().Tap("BtnRole").Expect("SkillItem1/SkillName");
    tour.Tap("ChangeSkillBtn").Stop("ChooseSkillUI").Tap("ConfirmBtn").Expect(Saying("技能未发生更改"));
    // The name is kept before the choice is made and has to appear in the card's own skill slot
    // afterwards. Row 0 must hold a skill other than the one in use, or the confirmation would be
    // answered as above, with nothing changed.
    const std::string other = tour.TextOf(RowOf("SkList", 0) / "Name");
    tour.Tap(RowOf("SkList", 0) / "SelectToggle").Tap("PassiveTab").Tap("ConfirmBtn");
    tour.Expect(Saying("更改技能成功")).Expect("SkillItem1/SkillName", other);
}

TOUR(OwnLevelUp) {
    tour.Begin().Command("setlevel 34").Expect("UpgradeGrowUI").ExpectNo(Saying("点一下继续"));
    // The hint to go on is missing at first and comes later, so its absence is checked before it
    // is awaited.
    tour.Expect(Saying("点一下继续")).Stop("UpgradeGrowUI");
    tour.Back().ExpectNo("UpgradeGrowUI");
}
