/*
 * Plays gigs from the interview through choosing people and waiting to the pay, and then the
 * upgrades and the record of a place. Every tour enters through ToGigs. Where a place has to be in
 * a certain state, GigPlace edits the player's own SC_PLACE_INFO, before the step that opens the
 * screen showing it. Interviews are battles and go through SkipBattle.
 */
#include "proto/game_message.pb.h"
#include "tours/battle/watching.h"
#include "tours/tour.h"

static Tour& ToGigs(Tour& tour) {
    return tour.Begin().Tap("BtnCity").Tap("BtnIconInstance2").Expect("IconInstanceUI");
}

// Ids count from 1 and the list from 0, so id 3 is entry 2, which must already exist. The result
// refers to the player's data, so setters called on it take effect in place.
static Velmark::PlaceInfo& GigPlace(Tour& tour, int id) {
    return *tour.Me().Get<Velmark::SC_PLACE_INFO>().mutable_place_info(id - 1);
}

TOUR(GigFromInterviewToPay) {
    ToGigs(tour).Stop("IconInstanceUI");
    tour.Tap("itemUIs4/btnSelf").Expect(Saying("请先通过一场面试才能接通告"));
    tour.Tap("itemUIs4/btnInteview").ExpectNo("CustomBtn5").Stop("GigInterview").Tap("CustomBtn1");
    tours::SkipBattle(tour).Stop("GigInterviewPassed").Tap("CloseIconInstanceBtn");

    tour.Expect("txtUsePeo", "0/2").Tap("btnConfirm").Expect(Saying("没有全部选择"));
    // Selecting all fills both places, so a third person is turned away. Taking row 0 out gives
    // 1/2 and makes room for row 2 on the next line.
    tour.Tap("btnSelectAll").Tap(RowOf("listPool", 2)).Expect(Saying("可选已经达到上限"));
    tour.Tap(RowOf("listPool", 0)).Expect("txtUsePeo", "1/2").Tap(RowOf("listPool", 2));
    tour.Expect("txtCurRate", "X1.4").Expect("txtReward2", "70000").Stop("IconInstanceBuilderUI");
    tour.Tap("btnConfirm").Expect(Saying("安排成功!")).Expect("itemUIs4/goTime");

    // Rows count from 0, so this is the third slot, the one that brings the schedule to 3/3. The
    // same target serves before and after the pay, when the slot has to be free again.
    const auto slot = RowOf("ItemGridsPool", 2);
    tour.Tap("itemUIs4/btnSelf").Expect("txtSchedule", "3/3").Expect(slot, "70000(X1.4)");
    tour.Tap(slot / "btnTime").Expect("ConfirmTop", "是否花费30钻石").Stop("GigSpeedUp").Tap("ConfirmBtn");
    tour.ExpectNo(slot / "GoTime").Tap(slot / "btnGetRemuneration").Expect("RewardsUI", "70000");
    tour.BackTo("IconInstanceSchedulePop").Expect(slot, "空闲中");
}

TOUR(GigSchedule) {
    ToGigs(tour).Tap("BtnTongGao").Expect("txtSchedule", "2/3").Stop("IconInstanceSchedulePop");
    tour.Tap(RowOf("ItemGridsPool", 1) / "btnGetRemuneration").Expect(Saying("通告还没有结束"));
    // Row 3 is the fourth slot and still closed. Opening it for 300 raises the total from 3 to 4
    // and leaves the two busy slots alone, hence 2/4.
    tour.Tap(RowOf("ItemGridsPool", 3) / "btnOpen").Expect("Content", "300").Stop("IconOpenPosConfirmTop");
    tour.Tap("ConfirmBtn").Expect("txtSchedule", "2/4");
    tour.Tap(RowOf("ItemGridsPool", 0) / "btnGetRemuneration").Expect("RewardsUI").ExpectNo("AlertTop");
    tour.BackTo("IconInstanceSchedulePop").Expect("txtSchedule", "1/4");
    // An hour finishes the one gig left, so no countdown remains and its place reports 收工了.
    tour.PassTime(3600).ExpectNo("GoTime").Back().Expect("itemUIs2", "收工了");
    tour.Tap("itemUIs2/Bubble").Expect("IconInstanceSchedulePop").Back();
    tour.Tap("itemUIs3/btnSelf").Tap("btnSelectAll").Tap("btnConfirm").Expect("AlertTop").Stop("GigEvent");
}

TOUR(GigUpgrade) {
    ToGigs(tour).Tap("itemUIs3/btnUpgrade").Stop("IconInstanceUpgradePop");
    // The upgrade is refused until the interview is passed, and the third condition is itself the
    // way to that interview.
    tour.Tap("imgButtom/btnUpgrade").Expect(Saying("未通过面试")).Tap("btnCondi3").Tap("CustomBtn1");
    tours::SkipBattle(tour).Tap("CloseIconInstanceBtn").Expect("IconInstanceBuilderUI");
    tour.Back().Expect("itemUIs3/ui_tonggao_tishi").Stop("GigReadyToUpgrade").Tap("itemUIs3/btnUpgrade");
    tour.Tap("imgButtom/btnUpgrade").Expect(Saying("升级成功!")).Expect("textLevel1", "2级 替班主播");
    tour.Tap("imgButtom/btnUpgrade").Expect(Saying("完成通告次数不够"));
    tour.Tap("btnCondi2").Expect("txtReward1", "35000").Back();

    // At a place that works, the way to more gigs shows who is there.
    tour.Tap("itemUIs2/btnUpgrade").Tap("btnCondi2").Expect("txtCurRate", "X1.7").ExpectNo("btnConfirm");
    // These people are at work, so a tap on a row must leave the rate at X1.7, unlike the same tap
    // while a gig is being put together.
    tour.Tap(RowOf("listPool", 0)).Expect("txtCurRate", "X1.7").Stop("GigAtWork");

    // Ten finished gigs meet the condition on their number, which leaves the interview as what
    // still holds the upgrade back.
    GigPlace(tour, 2).set_finish_job_times(10);
    tour.Back().Expect("itemUIs2/goTime").Expect("itemUIs2/InterviewTip2").Tap("itemUIs2/btnUpgrade");
    // The tour leaves for the city before the interview is marked as passed, so that the screen
    // opens afresh with the new state.
    tour.Expect("btnCondi3/ConditionTip3").Stop("InterviewWaits").BackTo("PVEInstanceUI");
    GigPlace(tour, 2).set_pass_interview(1);
    tour.Tap("BtnIconInstance2").Expect("itemUIs2/ui_tonggao_tishi").Tap("itemUIs2/btnUpgrade");
    tour.Tap("imgButtom/btnUpgrade").Expect("textLevel1", "3级 固定班底");
}

TOUR(GigTopLevel) {
    // Set before ToGigs begins the visit: level 5, with one reward entry for each of the levels 2
    // to 5.
    GigPlace(tour, 3).set_job_level(5);
    for (int level = 2; level <= 5; ++level)
        GigPlace(tour, 3).add_reward_status()->set_level(level);
    ToGigs(tour).Tap("itemUIs3/btnUpgrade").ExpectNo("imgButtom").Stop("GigTopLevel").Back();
    tour.Tap("BtnRecord").Tap(RowOf("Company3", 5)).Expect("nextLevelUnavailText", "已达到满级");
}

TOUR(GigRecord) {
    ToGigs(tour).Tap("BtnRecord").Expect("unlockInfoText", "6/20").Stop("IconInstanceTuJianPop");
    tour.Tap(RowOf("Company1", 4)).Expect(Saying("该身份待开放，敬请期待"));
    // The count is not cut off at the goal: 11 gigs show as 11/9.
    tour.Tap(RowOf("Company1", 3)).Expect("finishText1", "完成9次（11/9）").Stop("IconInstanceTuJianDetailPop");
    tour.Tap("finishGetButton1").Expect("RewardsUI").BackTo("IconInstanceTuJianDetailPop");
    tour.Expect("finishAlreadyGetImg1").Tap("nextLevelButton").Expect("IconInstanceUpgradePop");
    tour.BackTo("IconInstanceTuJianPop").ExpectNo(RowOf("Company1", 3) / "redTip");
    tour.Tap(RowOf("Company1", 2)).Expect("finishText2", "（16/16）").Stop("GigRecordOfPastLevel");
}
