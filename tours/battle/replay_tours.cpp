/*
 * Fights main stages and exhibitions from the task button to the result, with stops at the moments
 * worth seeing. ComeTo first sets the task and the last stage won. AwaitBlow then watches the
 * fight model to catch a skill in the act, and the steps shared with other tours bring the battle
 * to its end. Back on the main screen, BtnTaskOver tells a victory and BtnTaskGo a defeat.
 */
#include "core/data_access.h"
#include "engine/loop/clock.h"
#include "game/battle/fight_model.h"
#include "tours/battle/watching.h"

namespace {

constexpr double kAWave = 300;  // seconds

// Until someone is hit by a skill of that kind, and its numbers are up.
Tour& AwaitBlow(Tour& tour, bool isUltimate) {
    const FightModel& fights = *DataAccess::fightModel;
    // skillCompleteCB is set while a skill runs. It is asked first, so currentSkill is not touched
    // between two skills.
    const auto runs = [&] {
        return fights.skillCompleteCB && (fights.currentSkill->IsUltimateSkill == 1) == isUltimate;
    };
    // The extra wait shrinks as the clock runs faster: 0.3 at a scale of 1, 0.15 at a scale of 2.
    return tour
        .Await(
            "a blow", [&] { return runs() && tour.Shows("BloodNum"); }, kAWave)
        .Wait(0.3 / eng::Clock::Scale());
}

}  // namespace

TOUR(MainStages) {
    tours::ComeTo(tour, 1020, 10018);
    tour.Begin().Tap("BtnTaskGo").Expect("FightBeforePop").Touch("CustomBtn1");
    tour.Expect("LoadingScenePop", "%").Wait(1).StopNow("LoadingScenePop");
    tour.Expect("roundTxt", "1/").Expect("nameTxt2").Wait(2.2).StopNow("Stage");
    tour.Await("SkillChangeShow", kAWave).Wait(0.5).StopNow("SkillChangeShow");
    AwaitBlow(tour, true).StopNow("Ultimate");
    AwaitBlow(tour, false).StopNow("Blow");
    tour.Tap("plusSpeedBtn").Expect("plusNum", "X2");
    // battleIndex counts from 0 and roundTxt from 1, so index 1 is the wave shown as 2.
    tour.Await(
        "the second wave", [] { return DataAccess::fightModel->battleIndex == 1; }, kAWave);
    tour.Expect("roundTxt", "2/").Wait(1).StopNow("SecondWave");
    tours::WatchBattle(tour).Expect("MainWin").StopNow("FightResultUI");

    tour.Tap("nextStageBtn").Expect("StageNum", "20").Tap("CustomBtn1");
    // The coins are read from the result before it closes, to be found again in txtCoin.
    const std::string earnings = tours::SkipBattle(tour).TextOf("ExpGo/coinTxt");
    tour.Tap("CloseBtn").BackTo("MainUI").Expect("BtnTaskOver").Expect("txtCoin", earnings);
    const std::string time = tour.TextOf("textTime");
    // A clock that shows minutes changes within 60 seconds, and one more is allowed.
    tour.Await(
        "the next minute", [&] { return tour.TextOf("textTime") != time; }, 61);
}

TOUR(TooStrongAStage) {
    // BeginNew comes first here, so ComeTo changes a game that is already running and waits until
    // the client knows the task.
    tours::ComeTo(tour.BeginNew(), 1011, 10007);
    tour.Tap("BtnTaskGo").Tap("CustomBtn1");
    tours::WatchBattle(tour).Expect("MainLose").Expect("SadFace").StopNow("Lost");
    tour.Tap("CloseBtn").BackTo("MainUI").Expect("BtnTaskGo");
}

TOUR(FirstStage) {
    tours::ComeTo(tour.BeginNew(), 1002, 0);
    tour.Tap("BtnTaskGo").Tap("CustomBtn1").Expect("FightPlotPop").Wait(1.5).StopNow("FightPlotPop");
    tours::WatchBattle(tour).Tap("CloseMainBtn").BackTo("MainUI").Expect("BtnTaskOver");
}

static void WatchExhibition(Tour& tour, const std::string& name) {
    tour.Begin().Tap("BtnTaskGo").Expect("FightShowPlotPop").Wait(1.5).ExpectNo("skipBtn").StopNow(name + "Talk");
    AwaitBlow(tour, true).StopNow(name);
    // The 1.6 seconds match kLocked in watching.cpp, after which the result's buttons can be used.
    tour.Await("FightResultUI", kAWave).Wait(1.6).StopNow(name + "Result");
    tour.Tap("CloseBtn").BackTo("MainUI").Expect("BtnTaskOver");
}

TOUR(FirstExhibition) {
    tours::ComeTo(tour, 1004, 10003);
    WatchExhibition(tour, "FirstExhibition");
}

TOUR(SecondExhibition) {
    tours::ComeTo(tour, 1019, 10015);
    WatchExhibition(tour, "SecondExhibition");
}
