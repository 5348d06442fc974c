/*
 * Plays recorded battles to their end and checks what remains: hit points, figures, counters,
 * forms and the speed of the clock. The records come from Duel and are bent where a test needs it,
 * or are the game's own exhibitions. Watch starts one, Until and ToResult carry it forward, and
 * Leave makes room for the next on the same client. Errors that a record is bound to cause are
 * announced before the replay reaches them. Later tests cut in halfway with a skip, a second
 * record or a return to the start.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/core_plugins.h"
#include "core/event_constants.h"
#include "engine/loop/clock.h"
#include "game/account/player_role_info.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tests/game/battle/battle_client.h"

namespace battle {

TEST(Exhibitions, EndAsTheyAreWritten) {
    // Each list holds the hit points by fighter, whose ids count from 1. In the first exhibition
    // fighter 3 alone is left, with 40; in the second 1, 3 and 4 have 375 each.
    const std::vector<int> hpAtTheEnd[] = {{0, 0, 40, 0, 0, 0, 0, 0}, {375, 0, 375, 375, 0, 0, 0, 0, 0}};
    BattleClient client;
    for (const int index : {1, 2}) {
        PlayerRoleInfo::Sex = index;
        // A fresh counter for each pass, so the check after Leave proves that the callback ran
        // exactly once for this exhibition.
        int ends = 0;
        client.fights.OpenFgithShow(index, [&ends] { ++ends; });
        client.ToStage();
        EXPECT_EQ(client.fights.WarInfo->battles(0).instructions_size(), index == 1 ? 32 : 22);
        EXPECT_FALSE(client.Shows("skipBtn"));
        client.ToResult();
        int id = 0;
        for (const int hp : hpAtTheEnd[index - 1]) {
            const FightRole& fighter = client.Fighter(++id);
            EXPECT_EQ(fighter.hp, hp) << id;
            // Whoever has no hit points left must also be gone from the stage.
            EXPECT_EQ(fighter.node->ActiveSelf(), hp > 0) << id;
        }
        client.Leave();
        EXPECT_EQ(ends, 1);
        EXPECT_TRUE(client.Shows("MainUI"));
    }
}

// The server's answer to a won main stage, after the player had come up to the one before.
static void WinMainStage(BattleClient& client, int stage, const Velmark::StageResult& result) {
    // For stage 10005 this says 10004, so the status that follows is a step forward. The reply
    // with the battle comes last.
    Velmark::NTF_MAIN_STAGE_LIST before;
    before.set_current_main_stage(stage - 1);
    Velmark::NTF_MAIN_STAGE_STATUS after;
    after.set_main_stage_id(stage);
    Velmark::SC_CHALLENGE_MAIN_STAGE reply;
    reply.set_main_stage_id(stage);
    *reply.mutable_stage_result() = result;
    client.Receive(before).Receive(after).Receive(reply);
}

TEST(Replay, PlaysAllWavesOfTheLastMainStageAndThenAnotherMode) {
    BattleClient client;
    std::vector<int> passed;
    EventManager::AddListener(EventConstants::MainStagePassNtf,
                              [&](const GEvent& event) { passed.push_back(event.GetData<int>(0)); });
    // Nothing follows the last stage, so a model that moved on after the victory would look for a
    // row that the table does not have.
    const int last = Velmark::Core::XProto::ConfigService::Instance().MainStageCfgList.GetLast()->Id;
    client.fights.IsNormalSpeed = false;
    for (int line = 0; line < 2; ++line)
        client.ExpectError("no this role");  // who speaks in this stage is not in the duel
    WinMainStage(client, last, Duel(2));
    EXPECT_EQ(passed, std::vector{last});

    // Well into the second wave, so that the checks below see what the first has left on the
    // stage.
    client.Until([&] { return client.fights.battleIndex == 1; }).Wait(1.5);
    ASSERT_TRUE(client.fights.curStageCfg);
    EXPECT_EQ(client.fights.curStageCfg->StageID, last);
    EXPECT_TRUE(client.Fighter(kRival).node->ActiveInTree());  // on the slot of one who has just died
    EXPECT_EQ(client.Fighter(kRival).hp, kFullHp);
    // Two fighters, two bars. Those of the first wave have to be gone, or there would be four.
    EXPECT_EQ(FightManager::Instance->headerBarAllGo->ChildCount(), 2);
    client.ToResult();
    EXPECT_EQ(client.Fighter(kRival).hp, 0);
    client.Leave();
    // The battle was played fast, yet the clock must be back to normal outside it.
    EXPECT_EQ(eng::Clock::Scale(), 1);

    const std::string time = client.Text("textTime");
    // A little over a minute is sure to change a label that shows minutes.
    client.Wait(61);
    EXPECT_NE(client.Text("textTime"), time);
    // Watch plays in a different mode, so nothing of the main stage may get in the way of this
    // battle.
    client.Watch(Duel()).ToResult().Leave();
}

TEST(Replay, NothingOfAWaveReachesTheNext) {
    constexpr int kCloseUpSkill = 162011, kBackRow = 5;
    Velmark::StageResult result = Duel(2);
    Velmark::WarBattleInfo& first = *result.mutable_war_info()->mutable_battles(0);
    first.mutable_fighters(0)->set_ultimate_skill_id(kCloseUpSkill);
    // Instruction 2 is the hero's blow, so the first wave ends with a close-up. The skill is also
    // entered as the fighter's own ultimate, so that the action finds it there.
    first.mutable_instructions(2)->mutable_action()->set_skill_id(kCloseUpSkill);
    result.mutable_war_info()->mutable_battles(1)->mutable_fighters(0)->set_pos(kBackRow);

    BattleClient client;
    client.Watch(result).Until([&] { return client.fights.battleIndex == 1; }).Wait(0.2);
    // Looked at 0.2 seconds into the second wave, when an effect that outlasted the first would
    // still be seen.
    const eng::Node* curtain = FightInit::Instance->node->Find("EffectLayer/normal_e_deth");
    ASSERT_TRUE(curtain);
    EXPECT_FALSE(curtain->ActiveSelf());
    const eng::Node* slot = FightManager::Instance->GetFightRoleByName("Team_4")->node;
    const eng::Vec3 home = slot->Position();
    // The count runs on over the waves: two waves of four instructions end at 8, so 7 lies late in
    // the second. If the close-up of the first wave moved the slot afterwards, it would no longer
    // be at home.
    client.Until([&] { return client.fights.instructionNum == 7; });
    EXPECT_EQ(slot->Position(), home);
}

// None of the sample skills has these.
TEST(Replay, PlaysPoisonTriggersImmunityAndAFatalRebound) {
    constexpr int kAsleep = 320003;
    Velmark::StageResult result = Duel();
    Velmark::WarBattleInfo& wave = *result.mutable_war_info()->mutable_battles(0);
    // Leaves the beginning alone. The steps below take the place of both blows and of the end, so
    // this record also stops without an end of battle.
    wave.mutable_instructions()->DeleteSubrange(1, 3);
    const int victim = AddFighter(wave, 1, 2, 4001, kHeroSkill).wid();
    Velmark::WarRoundBegin& round = *AddStep(wave, ::FIGHTEVENT::FeRoundBegin).mutable_round_begin();
    round.add_shows()->set_target(kHero);
    round.add_status()->set_who(kHero);
    round.mutable_status(0)->set_hp(900);
    // No hit points are set, so the field reads 0 and the newcomer dies as the round begins.
    round.add_status()->set_who(victim);
    Velmark::WarTriggerPassiveSkill& passive =
        *AddStep(wave, ::FIGHTEVENT::FeTriggerPassiveskill).mutable_passive_skill();
    passive.set_who(kHero);
    passive.set_passive_skill_id(240011);
    Velmark::WarTriggerBuff& trigger = *AddStep(wave, ::FIGHTEVENT::FeTriggerBuff).mutable_buff();
    trigger.set_who(kHero);
    trigger.set_buff_id(kAsleep);
    // The hero already stands at 900 from the round's beginning, so the blow that she is immune to
    // leaves her there.
    Velmark::WarAction& blow = AddBlow(wave, kRival, kRivalSkill, kHero, 900);
    blow.mutable_shows(0)->set_show_type(static_cast<int>(::DamageType::DamageImmune));
    blow.add_shows()->set_target(kRival);
    blow.mutable_shows(1)->set_show_type(static_cast<int>(::DamageType::DamageRebounce));
    // Again a status without hit points, this time for the one who strikes: the rebound brings the
    // rival to 0, and the figure must leave the stage.
    blow.add_status()->set_who(kRival);

    BattleClient client;
    // The first number can only come from the round's beginning, so both changes of hit points are
    // checked before the blow.
    client.Watch(result).Until([&] { return client.Shows("BloodNum"); });
    EXPECT_EQ(client.Fighter(kHero).hp, 900);
    EXPECT_FALSE(client.Fighter(victim).GetEntity()->IsAlive);
    client.Until([&] { return client.Shows("FeedbackGo"); });
    EXPECT_EQ(client.Text("FeedbackName"), "免疫");
    client.ToResult();
    EXPECT_FALSE(client.Fighter(kRival).node->ActiveSelf());
}

TEST(Replay, ReachesTheResultOfABrokenRecord) {
    using Wave = Velmark::WarBattleInfo;
    // Being static, it can be used in the rows below without a capture, and lambdas without
    // captures are what turns into the plain function pointer of the table.
    static const auto blow = [](Wave& wave) { return wave.mutable_instructions(1)->mutable_action(); };
    // Every row spoils one thing in the first wave and names the errors it must log, if any. Where
    // the rival's blow still counts the hero ends at 700, otherwise unhurt. An action without a
    // body reads as actor 0, hence the same error as for that actor.
    const struct {
        const char* what;
        void (*spoil)(Wave&);
        std::vector<std::string> errors = {};
        int heroHp = 700;
    } cases[] = {
        {"card", [](Wave& w) { AddFighter(w, 1, 2, 77, 0); }, {"no this role: 77"}},
        {"camp", [](Wave& w) { AddFighter(w, 3, 2, 4001, 0); }},
        {"no slot", [](Wave& w) { AddFighter(w, 2, 6, 91000, 0); }},
        {"taken slot", [](Wave& w) { AddFighter(w, 2, 1, 91000, 0); }},
        {"no actor", [](Wave& w) { blow(w)->set_actor(0); }, {"未找到此角色id：0"}},
        {"strange actor", [](Wave& w) { blow(w)->set_actor(9); }, {"未找到此角色id：9"}},
        {"strange skill", [](Wave& w) { blow(w)->set_skill_id(kHeroSkill); }},
        {"skill row",
         [](Wave& w) {
             // The fighter gets the id as well, so that the action fits its owner. The row above
             // is different: there the action names the other fighter's skill.
             w.mutable_fighters(1)->set_base_skill_id(5);
             blow(w)->set_skill_id(5);
         }},
        {"no target", [](Wave& w) { blow(w)->clear_shows(); }, {"无命中"}, kFullHp},
        {"no status", [](Wave& w) { blow(w)->clear_status(); }, {}, kFullHp},
        {"no body", [](Wave& w) { w.mutable_instructions(1)->clear_action(); }, {"未找到此角色id：0"}, kFullHp},
        {"code 0", [](Wave& w) { w.mutable_instructions(0)->set_fight_event(0); }, {"InstructionStatus.UNKNOWN"}},
        {"code 9", [](Wave& w) { w.mutable_instructions(0)->set_fight_event(9); }},
        {"no end", [](Wave& w) { w.mutable_instructions()->RemoveLast(); }},
    };
    BattleClient client;
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        Velmark::StageResult result = Duel();
        each.spoil(*result.mutable_war_info()->mutable_battles(0));
        for (const std::string& error : each.errors)
            client.ExpectError(error);
        client.Watch(result).ToResult();
        EXPECT_EQ(client.Fighter(kHero).hp, each.heroHp);
        // In all the rows the rival falls, so the hero's blow was still played after the spoilt
        // part.
        EXPECT_FALSE(client.Fighter(kRival).node->ActiveSelf());
        client.Leave();
    }

    Velmark::StageResult nobody = Duel();
    nobody.mutable_war_info()->mutable_battles(0)->clear_fighters();
    // Takes out both blows and keeps the beginning and the end, since nobody is there to strike.
    nobody.mutable_war_info()->mutable_battles(0)->mutable_instructions()->DeleteSubrange(1, 2);
    client.Watch(nobody).ToResult().Leave();
}

// Gives a cell of a table another text for a while.
class Spoiled {
public:
    // The tables hand out constant rows, hence the cast. m_Cell must be declared before m_Before,
    // because the old text is taken out through it.
    Spoiled(const std::string& cell, const char* text)
        : m_Cell(const_cast<std::string&>(cell)), m_Before(std::exchange(m_Cell, text)) {}
    // The tables are shared by all tests, and a destructor puts the text back even when a failed
    // ASSERT leaves the test early.
    ~Spoiled() { m_Cell = m_Before; }

private:
    // Points into the row itself, which has to stay in its place while this object lives.
    std::string& m_Cell;
    std::string m_Before;
};

TEST(Replay, GoesOnWithoutFigureOrAnimation) {
    BattleClient client;
    auto& tables = Velmark::Core::XProto::ConfigService::Instance();
    // Both cells are changed before Watch, since the figures are fetched while the battle loads.
    const Spoiled figure(tables.CardCfgList.GetOne(4001)->SpineName, "nobody");
    const Spoiled animation(tables.SkillCfgList.GetOne(kRivalSkill)->SkillAction, "juggle");
    client.ExpectError("ab load fail");  // behind the loading screen
    client.ExpectError("ab load fail");
    client.ExpectError("no animation juggle");
    client.Watch(Duel());
    client.ToResult();
    EXPECT_EQ(client.Fighter(kHero).hp, 700);
    EXPECT_EQ(client.Fighter(kRival).hp, 0);
}

TEST(Replay, GoesOnWithoutTheEffectThatEndsAnAction) {
    BattleClient client;
    auto& tables = Velmark::Core::XProto::ConfigService::Instance();
    const auto* effect = tables.FightEffectCfgList.GetOne(tables.SkillCfgList.GetOne(kRivalSkill)->SkillHitEffect[0]);
    Velmark::StageResult result = Duel();
    // Removes the hero's blow, so the action whose effect is missing is the last before the end.
    result.mutable_war_info()->mutable_battles(0)->mutable_instructions()->DeleteSubrange(2, 1);
    client.Watch(result);
    // Changed only after Watch, so the battle is set up with the good name and the failure comes
    // when the blow asks for its effect.
    const Spoiled name(effect->EffectName, "hit_nothing");
    client.ExpectError("找不到指定的特效");
    client.ExpectError("no this effect :hit_nothing");
    client.ToResult();
    EXPECT_EQ(client.Fighter(kHero).hp, 700);
}

TEST(Replay, CompletesAnActionThatDoesNotEnd) {
    BattleClient client;
    // The cast is needed because a std::function does not turn into a bool by itself in a return.
    // The callback is set while an action runs, and clearing it takes away the way to report the
    // end.
    client.Watch(Duel()).Until([&] { return static_cast<bool>(client.fights.skillCompleteCB); });
    client.fights.skillCompleteCB = nullptr;
    client.ExpectError("did not end");
    client.ToResult();
    // The rival is down, so the hero's blow followed the action that had to be completed from
    // outside.
    EXPECT_EQ(client.Fighter(kRival).hp, 0);
}

TEST(Replay, SkipsToTheResultFromAnyMoment) {
    BattleClient client;
    client.fights.IsNormalSpeed = false;
    // Four stages of a battle: just loaded, early in the first wave, at the start of the second,
    // and in the middle of an action with its callback still open.
    const std::function<bool()> moments[] = {
        [&] { return FightInit::Instance && !client.Shows("LoadingScenePop"); },
        [&] { return client.fights.instructionNum == 2; },
        [&] { return client.fights.battleIndex == 1; },
        [&] { return client.fights.instructionNum == 7 && client.fights.skillCompleteCB; },
    };
    for (const auto& moment : moments) {
        client.fights.PlayClimbFight(Duel(2));
        client.Until(moment).fights.SkipBattle(true);
        // A second skip while the first is under way must change nothing.
        client.fights.SkipBattle(true);
        client.Wait(2.2);
        EXPECT_TRUE(client.Shows("FightResultUI"));
        client.Wait(3);
        EXPECT_FALSE(client.Shows("FightMainUI"));
        // The battles start fast, so a skip also has to bring the clock back to normal.
        EXPECT_EQ(eng::Clock::Scale(), 1);
        client.Leave();
    }
}

TEST(Replay, KeepsItsRecordWhenAnotherComesAndPlaysOneThatComesAsItLeaves) {
    BattleClient client;
    // The duel is still playing when two more results arrive, one by a direct call and one from
    // the server. Neither may replace its mode, its result or its single wave.
    client.Watch(Duel()).fights.IconInstanceFight(Duel(3));
    Velmark::StageResult lost;
    lost.set_war_result(2);
    WinMainStage(client, 10005, lost);
    client.ToResult();
    EXPECT_EQ(client.fights.curFightMode, FightMode::PlayClimb);
    EXPECT_EQ(client.fights.StageResult->war_result(), 1);
    EXPECT_EQ(client.fights.GetBattleCount(), 1);

    // Imitates leaving: the flag is cleared and the unloading is asked for twice. The next battle
    // follows at once, without waiting for the scene to go.
    client.fights.IsFightingStatus = false;
    EventManager::Send(EventConstants::Fight_Unload_Scene);
    EventManager::Send(EventConstants::Fight_Unload_Scene);
    client.Watch(Duel(2)).ToResult();
    // Two waves of four instructions: the new battle was played to its end.
    EXPECT_EQ(client.fights.instructionNum, 8);
}

TEST(Replay, TakesPushesWhileTheInterfaceIsOff) {
    BattleClient client;
    client.Watch(Duel());
    Velmark::CS_GM command;
    command.set_command("setlevel 60");
    NetManager::Instance->SendMessage(command);
    // The level is read well after the battle, so the test leaves open when the answer takes
    // effect but not that it may be lost.
    client.ToResult().Leave().Wait(5);
    EXPECT_EQ(PlayerRoleInfo::Level, 60);
}

TEST(Replay, EndsWhenTheSceneIsMissingOrThePlayerIsSentAway) {
    BattleClient client;
    client.fights.SceneMap = "moon";
    client.ExpectError("ab load fail");
    client.ExpectError("the battle scene moon does not load");
    client.fights.PlayClimbFight(Duel());
    client.Wait(1);
    // The flag and the loading form must both be cleared, or the player would be stuck behind the
    // form and no further battle would be taken.
    EXPECT_FALSE(client.fights.IsFightingStatus);
    EXPECT_FALSE(client.Shows("LoadingScenePop"));

    client.Watch(Duel()).Wait(2);
    CorePlugins::Instance().BackGameStart();
    client.Run(2);
    EXPECT_FALSE(FightInit::Instance);
    EXPECT_TRUE(client.Shows("GameBeginUI"));
}

TEST(Replay, LeavesNoStageWhenThePlayerIsSentAwayAsItComes) {
    BattleClient client;
    client.fights.PlayClimbFight(Duel());
    // Goes frame by frame to the moment when loading is complete but the stage has not yet been
    // shown. The limit of 1000 frames, about 33 seconds, keeps a stuck loading from running
    // forever.
    for (int frame = 0; !client.Text("LoadingScenePop").ends_with("100%"); ++frame) {
        ASSERT_LT(frame, 1000);
        client.Run(1.0 / 30);
    }
    CorePlugins::Instance().BackGameStart();
    // Gives a scene that is still on its way the time to arrive, so that a stage built too late
    // would be noticed.
    client.Wait(1);
    EXPECT_FALSE(FightInit::Instance);
}

}  // namespace battle
