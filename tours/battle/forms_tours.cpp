// The forms before and after a battle.
#include "config/config_service.h"
#include "core/data_access.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/grade/grade_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "proto/game_message.pb.h"
#include "server/battle/simulator.h"
#include "server/items/items.h"
#include "tours/battle/watching.h"
#include "tours/tour.h"
#include "ui/framework/ui_manager.h"

using namespace Velmark;

// The stage given is the last one won, so the form offers the one after it: 10012 brings up stage
// 13. ComeTo runs before Begin, so the game starts with these lists already in place.
static void BeginBehindStage(Tour& tour, int stage) {
    tours::ComeTo(tour, 1020, stage);
    tour.Begin().Tap("BtnTaskGo").Expect("FightBeforePop");
}

TOUR(FiveFights) {
    BeginBehindStage(tour, 10012);
    tour.Wait(0.5).Stop("BeforeFiveFights").Touch("CustomBtn5").Wait(1.2).StopNow("FiveFights");
    // Five fights from stage 13 on end with 17, and the form moves on to 18.
    tour.Expect("FightTimesTxt", "5关").Expect("StageTxt", "17").Stop("FiveFightResultPop");
    tour.Tap("CustomBtn").Expect("StageNum", "关卡18");

    // The fourth from here waits for a task.
    const std::string earnings = tour.Tap("CustomBtn5").Expect("FightTimesTxt", "3关").TextOf("ResCount1");
    tour.Expect("ReasonTxt", "主线任务").Stop("ThreeFights");
    tour.Tap("CustomBtn").Expect("StageNum", "关卡21").Expect("NeedsTask").Stop("NeedsTask");
    tour.Tap("CustomBtn5").Expect(Saying("请先完成主线任务并领取奖励"));
    tour.BackTo("MainUI").Expect("txtCoin", earnings);
}

TOUR(FiveFightsLost) {
    // Without fans and works, and with the cards at level 1, the first of the five fights is
    // already lost. The form therefore still shows stage 20, the one after 10019.
    tour.Me().Get<PlayerFansInfo>().set_fans(0);
    tour.Me().Get<NTF_AVWORKS_WORKS_LIST>().Clear();
    for (RoleInfo& card : *tour.Me().Get<NTF_ROLE_LIST>().mutable_role_list())
        card.set_level(1);
    BeginBehindStage(tour, 10019);
    tour.Tap("CustomBtn5").Expect("FiveFightLosePop").Stop("FiveFightLosePop");
    tour.Tap("FiveFightLosePop/ConfirmBtn").Expect("StageNum", "关卡20");
}

TOUR(Encore) {
    constexpr int kHighestLevel = 60, kHighestFrame = 9, kWideAwake = 3;
    // The battle of stage 38 has to be won: after a defeat the main screen keeps BtnTaskGo, as in
    // TooStrongAStage, and the tap on BtnTaskOver below would have no button. So the cards are
    // raised before the game begins.
    for (RoleInfo& card : *tour.Me().Get<NTF_ROLE_LIST>().mutable_role_list()) {
        card.set_level(kHighestLevel);
        card.set_breakthrough(kHighestFrame);
        card.set_awaken(kWideAwake);
    }
    tours::ComeTo(tour, 1053, 10037);
    tour.Begin().Tap("BtnTaskGo").Expect("StageNum", "关卡38").Wait(0.5).Stop("BeforeEncore");
    tours::WatchBattle(tour.Tap("CustomBtn1")).Tap("FightResultUI/CloseBtn").Tap("BtnTaskOver");
    tour.Wait(1).BackTo("MainUI").Expect("TaskClaimed").Stop("BehindTheLastTask");
}

TOUR(OtherStages) {
    const auto open = [] { return UIManager::Instance().OpenUI<FightBeforePop>(); };
    tour.Begin();
    // The form is opened directly, without the screens that lead to it, and filled by the setter
    // for the kind of stage. Back closes it after each look, before the next one is opened.
    open()->SetExpInstance(30201, {20005}, {}, 3, 2, 5);
    tour.Wait(0.6).Stop("BeforeLesson").Back();
    open()->SetPanelInfo(FightMode::Audition, 20003);
    tour.Wait(0.6).Stop("BeforeAudition").Back();
    // With the last row of the table as the current main stage there is no next one to offer, so
    // the form has to show its closing text and no CustomBtn1.
    DataAccess::fightModel->CurMainStageId = Core::XProto::ConfigService::Instance().MainStageCfgList.GetLast()->Id;
    open()->SetPanelInfo(FightMode::Main);
    tour.Expect("StageName", "全部关卡已通关").ExpectNo("CustomBtn1").Stop("NoStageLeft").Back();
}

TOUR(Results) {
    tour.Begin();
    FightModel& fights = *DataAccess::fightModel;
    // One battle is simulated here and its outcome is played under five modes, so what differs
    // between the results comes from the mode and the fields set for it, not from the fight.
    server::Outcome outcome = server::FightStage(tour.Me(), 10019);
    // The drops of stage 20019 are joined by one each of items 1 to 7, which gives the result's
    // list at least seven entries.
    auto drops = server::Drop(tour.Me(), 20019);
    for (int item = 1; item <= 7; ++item)
        drops.push_back(server::Thing(ThingType::Item, item, 1));
    outcome.List(drops);
    // Plays the outcome in the given mode, skips to the result and closes it by the button that
    // this mode has. isPvp follows from the mode, so the extra stop at TwoPlayers comes for
    // GradeArena alone.
    const auto show = [&](FightMode mode, const std::string& name, const std::string& button) {
        fights.PlayClimbFight(outcome.result);
        fights.curFightMode = mode;
        fights.isPvp = mode == FightMode::GradeArena;
        fights.DamageResult = fights.AuditionDamage = outcome.damage;
        fights.AuditionScore = 9260;
        tour.Await("Turns", 30).Wait(2);
        if (fights.isPvp) tour.StopNow("TwoPlayers");
        tour.Touch("skipBtn").Expect("FightResultUI").Wait(2).StopNow(name);
        if (tour.Shows("Stub/itemIcon")) tour.Touch("Stub/itemIcon");  // must open nothing
        // The next call starts another battle, so this one waits until the stage of the old one is
        // no longer loaded.
        tour.Tap("FightResultUI/" + button).Await("the stage to go", [&] { return fights.LoadedScene().empty(); });
        tour.ExpectNo("ItemDetailUI");
    };

    auto opponent = std::make_shared<GradeArenaInfo>();
    opponent->set_player_name("芋圆不加糖");
    opponent->set_level(34);
    opponent->set_sex(1);
    opponent->set_rank(3);
    opponent->set_grade(3);
    // The opponent and the rank before the challenge belong to the arena and have to be in the
    // model before its battle is shown. The lesson's indexes are likewise set just ahead of its
    // own call.
    DataAccess::gradeModel->CurFightArenaRoleInfo = opponent;
    DataAccess::gradeModel->BeforeChallengeRank = 10;
    show(FightMode::GradeArena, "ArenaWon", "CloseBtn");
    DataAccess::expInstanceModel->CurIndex = DataAccess::expInstanceModel->HardLevel = 2;
    DataAccess::expInstanceModel->AllIndex = 5;
    show(FightMode::ExpInstance, "LessonWon", "CloseExpInstanceBtn");
    show(FightMode::Audition, "AuditionScore", "CloseBtn");
    show(FightMode::Promition, "PromotionWon", "CloseBtn");
    // show holds the outcome by reference and plays what is in it at the time of the call. The
    // change to a defeat therefore touches the guild battle alone, and has to stay behind the
    // other four.
    outcome.result.set_war_result(static_cast<int>(WarResultType::WarResultLose));
    show(FightMode::Guild, "GuildLost", "CloseBtn");
}
