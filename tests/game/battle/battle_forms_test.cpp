// The forms before, in and after a battle.
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/loop/clock.h"
#include "game/account/player_role_info.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/battle/hud/blood_num.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/scene/fight_init.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "tests/game/battle/battle_client.h"
#include "ui/framework/link_navigation.h"
#include "ui/overlays/msg_center.h"

using namespace battle;

namespace {

// The pointer from OpenUI is dereferenced at once, so this helper suits tests in which the form is
// sure to open. It is called anew for each showing instead of keeping a reference.
FightBeforePop& OpenBill() {
    return *UIManager::Instance().OpenUI<FightBeforePop>();
}

// Both callbacks raise the same counter, so its values add up over the test: 0 after the form was
// stopped and then closed, 1 after the second showing was left to itself.
TEST(FightBeforePop, ALessonStartsByItselfUnlessItIsStoppedOrClosed) {
    BattleClient client;
    int started = 0;
    OpenBill().SetExpInstance(
        30100, {20001}, [&] { ++started; }, 2, 1, 5);
    client.Wait(0.5).Tap("autoBtn");
    EXPECT_EQ(client.Text("CustomBtn1"), "挑战(2)");
    client.Tap("handleBtn").Wait(3);
    EXPECT_EQ(client.Text("CustomBtn1"), "挑战");
    // Three seconds are longer than the 2 on the label, so a countdown that outlived its form
    // would have raised the counter by now.
    client.Tap("autoBtn").Tap("FightBeforePop/PopFrame/CloseBtn").Wait(3);
    EXPECT_EQ(started, 0);

    OpenBill().SetExpInstance(
        30100, {20001}, [&] { ++started; }, 2, 2, 5);
    // Another form covers this one for four seconds, which must hold back the start. It comes
    // within five seconds after the return, and once.
    client.Wait(0.5).Tap("PromoteBtn").Wait(4);
    EXPECT_EQ(started, 0);  // the player looks at her cards meanwhile
    client.Tap("BackBtn").Wait(5);
    EXPECT_EQ(started, 1);
    EXPECT_EQ(client.fights.SceneMap, "street");
    EXPECT_FALSE(client.Shows("FightBeforePop"));
}

TEST(FightBeforePop, StaysWithItsBattleWhateverIsFoughtMeanwhile) {
    BattleClient client;
    OpenBill().SetPanelInfo(FightMode::Audition, 20003, 0, [] {});
    client.Wait(0.5).Tap("PromoteBtn");
    // Watch plays its duel in another mode, PlayClimb, so a form that read its battle from the
    // model on its return would no longer show the audition title.
    client.Watch(Duel()).ToResult().Leave().Tap("BackBtn").Wait(0.5);
    EXPECT_TRUE(client.Shows("AuditionTittleTxt") && !client.Shows("StageName") && !client.Shows("CustomBtn5"));

    // The link brings up the same form for the main stages. The labels must change places, with
    // nothing left of the audition.
    LinkNavigation::UILink(Link::MainStages);
    EXPECT_TRUE(client.Wait(0.5).Shows("CustomBtn5") && !client.Shows("AuditionTittleTxt"));
    EXPECT_EQ(client.Text("StageNum"), "关卡29");
}

TEST(FightBeforePop, WaitsForTheBattleUnlessAnotherFormComesFirst) {
    BattleClient client;
    for (const auto& [mode, waits] :
         {std::pair{FightMode::Guild, true}, {FightMode::GradePromote, false}, {FightMode::PlayClimb, false}}) {
        OpenBill().SetPanelInfo(mode, 30100, 20001, [] {});
        client.Wait(0.5).Tap("CustomBtn1");
        EXPECT_EQ(client.Shows("LoadingTips"), waits);
        // Nothing in the loop ends the wait for the battle, so the tips are taken down by hand.
        // Left over from Guild, they would spoil the next pass, which expects none.
        MsgCenter::HideLoadingTips();
    }
}

TEST(FightBeforePop, BehindTheLastStageItOnlyCloses) {
    BattleClient client;
    client.fights.CurMainStageId = 10038;
    LinkNavigation::UILink(Link::MainStages);
    EXPECT_FALSE(client.Wait(0.5).Shows("CustomBtn1"));
    EXPECT_FALSE(client.Tap("CloseBtn").Wait(2).Shows("FightBeforePop") || client.Shows("LoadingTips"));
    // Take gives null when no such message was sent, so this proves that no challenge went out
    // from a form with nothing to challenge.
    EXPECT_FALSE(client.server.Take(Velmark::CS_CHALLENGE_MAIN_STAGE::descriptor()));
}

TEST(FightBeforePop, PointsOnlyAtAChallengeThatIsTaken) {
    BattleClient client;
    // The level is the same in both passes, so the stage alone decides: 10028 gets the pointer,
    // 10037 gets NeedsTask instead.
    PlayerRoleInfo::Level = 10;
    for (const auto& [stage, isTaken] : {std::pair{10028, true}, {10037, false}}) {
        client.fights.CurMainStageId = stage;
        LinkNavigation::UILink(Link::MainStages);
        // Going to another form and back makes the check fall on the form's return to the front,
        // not on its first opening.
        client.Wait(0.5).Tap("PromoteBtn").Tap("BackBtn").Wait(0.5);
        EXPECT_EQ(client.Shows("NeedsTask"), !isTaken);
        EXPECT_EQ(NewGuideWeakUI::IsInUse(), isTaken);
    }
}

// Plays one battle per row and leaves it by the button named there. A single client goes through
// them all, so whatever one way out leaves behind meets the next row.
TEST(FightResultUI, EveryModeHasItsSectionAndItsWayOut) {
    struct Case {
        FightMode mode;
        bool won;
        const char *section, *button;
    };
    BattleClient client;
    DataAccess::expInstanceModel->AllIndex = 3;
    int gigsResumed = 0;
    // The listener is tied to this local, which is declared after the counter and therefore
    // destroyed before it.
    const eng::Lifetime listening;
    EventManager::AddListener(EventConstants::FightResultIconInstance,
                              {listening, [&](const GEvent&) { ++gigsResumed; }});
    using enum FightMode;
    // The won GradePromote has to stay last, because the check for RewardPageGo after the loop
    // looks at the screen that its button leaves.
    for (const auto& [mode, won, section, button] :
         std::initializer_list<Case>{{Main, false, "MainLose", "CloseBtn"},
                                     {GradeArena, false, "GradeArenaLose", "CloseBtn"},
                                     {GradePromote, false, "GradePromoteLoseText", "CloseBtn"},
                                     {Guild, true, "GuildWin", "CloseBtn"},
                                     {PlaySweep, true, "SweepWin", "CloseBtn"},
                                     {Movie, false, "SweepLose", "CloseBtn"},
                                     {ExpInstance, true, "ExpInstanceWin", "nextExpInstanceBtn"},
                                     {IconInstance, true, "IconWin", "CloseIconInstanceBtn"},
                                     {IconInstance, false, "IconLose", "nextIconBtn"},
                                     {GradePromote, true, "GradePromoteWinText", "GradePromoteRewardBtn"}}) {
        SCOPED_TRACE(section);
        Velmark::StageResult result = Duel();
        // A war_result of 1 is a victory and 2 a defeat, as the check of winResultImg below
        // confirms.
        result.set_war_result(won ? 1 : 2);
        // Watch begins the replay in its own mode, so the mode of the row is put in afterwards,
        // before the result form is built from it.
        client.Watch(result).fights.curFightMode = mode;
        client.Tap("skipBtn");
        client.ToResult().Tap(button);  // too early
        // The section still stands 1.6 seconds after the early tap, which shows that the tap was
        // ignored. The second tap is the one that leaves.
        EXPECT_TRUE(client.Wait(1.6).Shows(section));
        EXPECT_EQ(client.Shows("winResultImg"), won);
        client.Tap(button);
        client.Until([&] { return client.fights.LoadedScene().empty(); }, 5);
        EXPECT_FALSE(client.Wait(0.5).Shows("LoadingTips"));
        // Compared both ways: the lesson has to ask for the next one, and a request after another
        // mode fails the test as well.
        EXPECT_EQ(client.server.Take(Velmark::CS_GET_LESSON::descriptor()) != nullptr, mode == ExpInstance);
    }
    // Two rows are IconInstance, one won and one lost, and each sends the event once, whichever of
    // the two buttons is used.
    EXPECT_EQ(gigsResumed, 2);
    EXPECT_TRUE(client.Shows("RewardPageGo"));
}

TEST(FightMainUI, ShowsTurnsStarsAndWavesAndKeepsItsSpeed) {
    BattleClient client;
    client.Watch(Duel(2));
    EXPECT_EQ(client.Text("nameTxt2"), "假唱冠军");
    EXPECT_TRUE(client.Shows("2") && !client.Shows("3"));
    EXPECT_EQ(client.Text("mpCountText"), "6/8");
    // Nine is more than the eight beside it, and the label shows the number as it was sent instead
    // of cutting it to the limit.
    EventManager::Send(EventConstants::UPDATE_FIGHT_STAR, 9);
    EXPECT_EQ(client.Text("mpCountText"), "9/8");

    client.Tap("plusSpeedBtn");
    EXPECT_EQ(eng::Clock::Scale(), 2);
    client.Until([&] { return client.Text("roundTxt") == "2/2"; }).ToResult();
    // The result runs at normal speed, but the player's choice is kept apart from the clock: the
    // next battle starts at X2 without another tap.
    EXPECT_EQ(eng::Clock::Scale(), 1);
    client.Leave().Watch(Duel());
    EXPECT_EQ(client.Text("plusNum"), "X2");
    EXPECT_EQ(eng::Clock::Scale(), 2);
}

TEST(HeadBar, ShowsTheBuffsThatItKnowsAndHasRoomFor) {
    BattleClient client;
    client.fights.CsGmChallegeState();
    HeadBar& bar = *client.ToStage().Fighter(1).headBar;
    // Replaces the fighter's buffs by the given ids and counts the images that then stand below
    // BuffBg. Icons that stayed from an earlier call would raise the count.
    const auto icons = [&](std::initializer_list<int> ids) {
        std::vector<Velmark::WarBuffStatus> buffs;
        for (const int id : ids)
            buffs.emplace_back().set_buff_id(id);
        bar.UpdateBuffIcon(buffs);
        return bar.BloodGo->Find("BuffBg")->Below<eng::Image>().size();
    };
    EXPECT_EQ(client.fights.fightInfoEnermy.size(), 5u);
    EXPECT_EQ(icons({310001, 310002, 310003, 320001, 320002}), 4u);
    EXPECT_EQ(icons({310001, 7, 310003}), 1u);

    // The second message comes 0.7 seconds after the first and is looked for another 0.7 seconds
    // later, so the end of the first must not hide it.
    bar.ShowFeedback(true, "闪避");
    client.Wait(0.7);
    bar.ShowFeedback(true, "免疫");
    EXPECT_TRUE(client.Wait(0.7).Shows("FeedbackGo"));
}

TEST(FightPlotPop, PassesOverASpeakerWhoIsNotThere) {
    BattleClient client;
    client.ExpectError("no this role: 5");
    Velmark::Core::Model::StageDialogueCfg absent{}, rival{};
    absent.Speaker = 5;
    rival.Speaker = 91000;
    rival.Content = "来吧";
    client.Watch(Duel());
    // Outside the Main mode the model does not open a dialogue by itself, so the flag and the
    // lines are put in by hand after Watch.
    client.fights.IsOpenDialogue = true;
    // The list holds pointers to the two locals, which therefore have to live until the dialogue
    // is over.
    client.fights.stageDialogueCfgList = {&absent, &rival};
    client.Until([&] { return client.Shows("FightPlotPop"); }).Wait(1);
    EXPECT_EQ(client.Text("m_dialogTxt"), "来吧");
    EXPECT_TRUE(client.Shows("m_roleImageR") && !client.Shows("m_roleImageL"));
    // The fight waits behind the dialogue: the hero is unhurt while the rival talks and drops to
    // 700 once the battle goes on.
    EXPECT_EQ(client.Fighter(kHero).hp, kFullHp);
    EXPECT_EQ(client.ToResult().Fighter(kHero).hp, 700);
}

// Checks the tables alone, without a battle. Speakers up to 9999 are passed over; a higher one,
// such as 91000, must be among the five monsters of each wave that uses the line, or her figure
// would be missing when she talks.
TEST(FightPlotPop, FindsEveryRivalWhoTalksOnHerStage) {
    constexpr int kLastCard = 9999;
    const auto& tables = Velmark::Core::XProto::ConfigService::Instance();
    for (const auto& wave : tables.StagesCfgList) {
        const std::set<int> rivals{wave.Monster1, wave.Monster2, wave.Monster3, wave.Monster4, wave.Monster5};
        for (const auto& line : tables.StageDialogueCfgList) {
            if (line.Speaker <= kLastCard || std::ranges::count(wave.DialogueID, line.DialogueID) == 0) continue;
            EXPECT_TRUE(rivals.contains(line.Speaker)) << wave.StageName << ": " << line.Content;
        }
    }
}

TEST(BloodNum, StandsOverItsFighterAndIsUsedAgain) {
    BattleClient client;
    client.Watch(Duel());
    const CameraManager& cameras = *FightInit::Instance->cameraManager;
    eng::Node* slot = client.Fighter(kRival).node;
    const int children = slot->ChildCount();
    // Two thousand million has ten digits but may take no more than seven, so with the one extra
    // image there are 7 + 1 = 8. Zero still needs its digit and gives 1 + 1 = 2.
    for (const auto& [value, digits] : {std::pair{-2'000'000'000, 7u}, {0, 1u}}) {
        cameras.bloodNumCtrl->PlayBloodNum(slot, value, DamageTypeC::Crit, 0, 3.3f);
        const auto numbers = cameras.bloodNumCtrl->node->Below<BloodNum>(true);
        // In the second pass too there is a single number, so the first one was used again and no
        // other was made.
        ASSERT_EQ(numbers.size(), 1u);
        EXPECT_EQ(numbers[0]->node->Below<eng::Image>().size(), digits + 1);
        // The number and the fighter are seen by different cameras, so they can be compared only
        // on the screen, here to within 2 across.
        EXPECT_NEAR(cameras.cameraFightUI->WorldToScreen(numbers[0]->node->Position()).x,
                    cameras.cameraRole->WorldToScreen(slot->Position()).x, 2);
        client.Wait(0.68);
        // When its time is over the number must leave nothing behind on the slot, or the children
        // would pile up with every hit.
        EXPECT_EQ(slot->ChildCount(), children);
    }
}

}  // namespace
