/*
 * Feeds made-up results into the fight model and made-up buff lists into a snapshot, and reads
 * their state without playing a battle. The first test sends the same results through every way
 * in, some as server messages and some as direct calls, and clears the model in between. The
 * second steps through one wave, so its answers depend on how far it has come. The third gives one
 * snapshot several lists in a row, each judged against the one before.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/battle/scene/buff_snapshot.h"
#include "proto/game_message.pb.h"
#include "tests/game/battle/battle_client.h"

namespace battle {

// Fits any reply that has a stage_result. The result is copied in, so the caller can use it again
// for the next entry.
template <class Reply>
static Reply ReplyWith(const Velmark::StageResult& result) {
    Reply reply;
    *reply.mutable_stage_result() = result;
    return reply;
}

TEST(FightModel, EachEntryTakesItsModeAndDrops) {
    using namespace Velmark;
    using Result = const StageResult&;
    TestClient client;
    FightModel& fights = *DataAccess::fightModel;
    const struct {
        FightMode mode;
        std::function<void(Result)> enter;
        // The won result carries one item, which is the usual count. The rows for Movie and Fans
        // set 0, as these modes leave it out of ItemsResult.
        size_t drops = 1;
    } entries[] = {
        {FightMode::Main, [&](Result r) { client.Receive(ReplyWith<SC_CHALLENGE_MAIN_STAGE>(r)); }},
        {FightMode::Guild, [&](Result r) { client.Receive(ReplyWith<SC_GUILD_CHALLENGE_STAGE>(r)); }},
        {FightMode::GradePromote, [&](Result r) { fights.GradeStageFight(ReplyWith<SC_GRADE_CHALLENGE>(r)); }},
        {FightMode::GradeArena, [&](Result r) { fights.GradeArenaFight(ReplyWith<SC_GRADE_CHALLENGE_ARENA>(r)); }},
        {FightMode::PlaySweep, [&](Result r) { fights.PlaySweepFight(ReplyWith<SC_SWEEP_CHALLENGE_STAGE>(r)); }},
        {FightMode::ExpInstance, [&](Result r) { fights.ExpInstanceFight(ReplyWith<SC_TAKE_LESSON>(r)); }},
        {FightMode::PlayClimb, [&](Result r) { fights.PlayClimbFight(r); }},
        {FightMode::Promition, [&](Result r) { fights.PromotionFight(ReplyWith<SC_ROLE_QUALITY_CHALLENGE>(r)); }},
        {FightMode::IconInstance, [&](Result r) { fights.IconInstanceFight(r); }},
        {FightMode::Audition, [&](Result r) { fights.AuditionFight(ReplyWith<SC_FSHOW_AUDITION_CHALLENGE>(r)); }},
        {FightMode::Movie, [&](Result r) { fights.StarVideoFight(ReplyWith<SC_AVWORKS_HANDLE_EVENT>(r)); }, 0},
        {FightMode::Fans, [&](Result r) { fights.FansPopularityFight(ReplyWith<SC_FANS_POPULARITY_STAGE>(r)); }, 0},
    };
    StageResult won = Duel(), withoutWaves;
    won.add_items()->set_cid(1);
    // Calling mutable_war_info creates the part without any battles, which differs from a result
    // that has no such part. Both have to be refused.
    withoutWaves.mutable_war_info();
    for (const auto& entry : entries) {
        SCOPED_TRACE(static_cast<int>(entry.mode));
        for (const StageResult& empty : {StageResult(), withoutWaves}) {
            entry.enter(empty);
            EXPECT_FALSE(fights.IsFightingStatus);
        }
        entry.enter(won);
        EXPECT_TRUE(fights.IsFightingStatus);
        EXPECT_EQ(fights.curFightMode, entry.mode);
        EXPECT_EQ(fights.ItemsResult.size(), entry.drops);
        EXPECT_EQ(fights.isPvp, entry.mode == FightMode::GradeArena);
        EXPECT_EQ(fights.IsOpenDialogue, entry.mode == FightMode::Main);
        // The loading form and the fight must be gone before the next entry, because a model that
        // is still fighting does not take another battle.
        UIManager::Instance().ReleaseUI("LoadingScenePop");
        fights.Clear();
    }
}

TEST(FightModel, SetsUpAWaveAndTellsWhatIsToCome) {
    TestClient client;
    FightModel& fights = *DataAccess::fightModel;
    Velmark::StageResult result = Duel();
    auto& wave = *result.mutable_war_info()->mutable_battles(0);
    // The hero moves to position 4 and a newcomer joins at 2. The newcomer is added later but is
    // expected first in fightInfoMy, so the list goes by position.
    wave.mutable_fighters(0)->set_pos(4);
    wave.mutable_fighters(0)->set_name("阿星");
    AddFighter(wave, 1, 2, 4001, 130021).set_ultimate_skill_id(140011);
    // Twelve more blows make the record longer than the forecast, which stops at ten.
    for (int i = 0; i < 12; ++i)
        AddBlow(wave, 3, kHeroSkill, kRival, 1);
    auto& action = *wave.mutable_instructions(1)->mutable_action();
    // The hero already has the hit of this blow, so type 3 makes two shows. The rival is the
    // actor; of the two added for it, type 1 is left out and type 7 is told.
    for (const auto& [target, type] : {std::pair{kHero, 3}, {kRival, 1}, {kRival, 7}}) {
        auto& show = *action.add_shows();
        show.set_target(target);
        show.set_show_type(type);
    }
    fights.PlayClimbFight(result);

    ASSERT_EQ(fights.fightInfoMy.size(), 2u);
    EXPECT_EQ(fights.fightInfoMy[0].warFighterInfo->name(), fights.fightInfoMy[0].cardCfgInfo->Name);
    EXPECT_FALSE(fights.fightInfoMy[0].skillCfgInfo.contains(140011));
    EXPECT_EQ(fights.fightInfoMy[1].warFighterInfo->name(), "阿星");

    // Two steps lead past the beginning to the rival's blow, so the forecast opens with the
    // hero's.
    fights.DoNextInstruction();
    fights.DoNextInstruction();
    const HeadList next = *fights.GetRoleListByFightSpeed();
    EXPECT_EQ(next.size(), 10u);
    EXPECT_EQ(next[0], (HeadSpeedInfo{kHero, kHeroSkill}));

    EXPECT_TRUE(fights.GetWarActionShow(kHero).empty());  // its skill has not begun
    // There is no stage here to begin the skill, so it is set by hand. Until then the shows of the
    // action are held back.
    fights.currentSkill = fights.GetSkillById(kRivalSkill);
    EXPECT_EQ(fights.GetWarActionShow(kHero).size(), 2u);
    ASSERT_EQ(fights.GetWarActionShow(kRival).size(), 1u);
    EXPECT_EQ(fights.GetWarActionShow(kRival)[0]->show_type(), 7);
}

TEST(BuffSnapshot, TellsWhatEachListChanges) {
    using Buffs = BuffSnapshot::Buffs;
    // Fighter 2 goes from {5, 5} to {5, 7}: 7 is added, but the lost second 5 is not told, since a
    // 5 remains. In the third step the fighter is missing from the list altogether, which removes
    // both 5 and 7.
    const struct {
        Buffs list, added, removed;
    } steps[] = {
        {{{2, {5, 5}}, {1, {6}}}, {{2, {5, 5}}, {1, {6}}}, {}},
        {{{2, {5, 7}}, {1, {}}}, {{2, {7}}}, {{1, {6}}}},
        {{{1, {6}}}, {{1, {6}}}, {{2, {5, 7}}}},
        {{}, {}, {{1, {6}}}},
    };
    // One snapshot serves all the steps, since it has to remember the list before.
    BuffSnapshot snapshot;
    for (const auto& step : steps) {
        Velmark::WarRoundEnd round;
        for (const auto& [who, ids] : step.list) {
            auto& status = *round.add_status();
            status.set_who(who);
            for (const int id : ids)
                status.add_buff_list()->set_buff_id(id);
        }
        // The view points into a round that is gone before the next Take, which still has to
        // compare with what it held.
        snapshot.Take({round.status().data(), step.list.size()});
        EXPECT_EQ(snapshot.addDic, step.added);
        EXPECT_EQ(snapshot.reduceDic, step.removed);
    }
}

}  // namespace battle
