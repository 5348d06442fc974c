// What account 32 meets next: neither too easy nor out of reach, and work that pays.
#include <algorithm>

#include "config/config_service.h"
#include "config/gig_terms.h"
#include "server/account/people.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "server/grade/ladders.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

constexpr int kFinale = 10030;

struct SampleAccount : testing::Test, OnlineClient {
    // Counts the wins in 20 fights with the seeds 0 to 19, so a run gives the same number each
    // time. The account's side is built anew for each fight; a test that changes the cards
    // therefore sees the change in its next call.
    int Wins(const std::vector<server::Side>& opponents, const std::vector<int>& positions = {}) {
        int wins = 0;
        for (int seed = 0; seed < 20; ++seed)
            wins += server::Fight(server::SideOf(me, positions), opponents, seed).won;
        return wins;
    }

    server::Player& me = server.PlayerOf("32");
    const ConfigService& tables = ConfigService::Instance();
};

}  // namespace

TEST_F(SampleAccount, MeetsItsEqualsEverywhere) {
    constexpr int kDancing = 2;
    const int level = server::LevelOf(me);
    // The list of courses counts from 0, so entry 1 is read as the course with CourseID 2.
    const auto* lesson = tables.CourseLessonCfgList.Find([&](const auto& row) {
        return row.CourseID == kDancing && row.CourseLevel == me.Get<NTF_COURSE_INFO>().courses(1).course_level();
    });
    // What the account would face next: one beyond the stage reached in the main line and in the
    // films, but the current floor itself in the tower. Entry 2 of place_info goes with place 3,
    // as it counts from 0. The rows are used without a check for null, so each must exist in the
    // tables.
    const std::pair<const char*, int> stages[] = {
        {"main line", tables.MainStageCfgList.GetOne(me.Get<NTF_MAIN_STAGE_LIST>().current_main_stage() + 1)->StageID},
        {"tower", tables.TowerFloorCfgList.GetOne(me.Get<PlayerTowerInfo>().map_info().cur_floor())->StageID},
        {"film", tables.SweepStageCfgList.GetOne(me.Get<PlayerSweepInfo>().finish_sweep_stage_id() + 1)->StageID},
        {"lesson",
         tables.CourseFightCfgList.Find([=](const auto& row) { return row.RandomID == lesson->RandomID; })->StageID},
        {"interview", GigTerms::LevelRow(3, me.Get<SC_PLACE_INFO>().place_info(2).job_level())->StageID},
        {"first interview", tables.PlaceCfgList.GetOne(4)->StageID},
        {"audition", tables.FactionShowStageCfgList
                         .Find([=](const auto& row) { return row.LowerLevel <= level && level <= row.UpperLevel; })
                         ->StageID},
        {"boss", tables.GuildStageCfgList.GetOne(1)->StageID}};
    int won = 0, lost = 0;
    for (const auto& [name, id] : stages) {
        const auto* stage = tables.StagesCfgList.Find([=](const auto& row) { return row.StageID == id; });
        // The recommended power may differ from the account's by a tenth: with a power of 20000,
        // from 18000 to 22000.
        EXPECT_NEAR(1.0 * stage->RecommendFightPower / server::PowerOf(me), 1, 0.1) << name;
        const int wins = Wins(server::WavesOf(id));
        // More than 12 wins of 20 count as won, all else as lost, so the eight stages split into
        // two groups. At least 3 and 2 are asked for below, which leaves three free to go either
        // way.
        won += wins > 12;
        lost += wins <= 12;
    }
    EXPECT_GE(won, 3);
    EXPECT_GE(lost, 2);
}

TEST_F(SampleAccount, OwesTheSkillsThatTheNextFramesPromise) {
    for (const RoleInfo& card : me.Get<NTF_ROLE_LIST>().role_list()) {
        const auto& row = server::RowOf(card);
        int ultimate = 1, passive = 1;
        for (const auto& step : tables.CardBreakthroughCfgList) {
            // Only steps of the card's own BreakID up to its breakthrough count. Since the largest
            // value is kept, the order of the rows doesn't matter: 0, 2 and 3 give level 3, which
            // is entry 2 of the skill array.
            if (step.BreakID != row.BreakID || step.BreakLevel > card.breakthrough()) continue;
            ultimate = std::max(ultimate, step.UpUltimateSkill);
            passive = std::max(passive, step.UpPassiveSkill);
        }
        EXPECT_EQ(card.ultimate_skill_level(), ultimate) << row.Name;
        EXPECT_EQ(card.using_ultimate_skill(), row.SkillUltilate[ultimate - 1]) << row.Name;
        EXPECT_EQ(card.passive_skill_level(), passive) << row.Name;
        EXPECT_EQ(card.using_passive_skill(), row.Passiveness[passive - 1]) << row.Name;
    }
}

TEST_F(SampleAccount, IsSureOfNoneOfTheLastStages) {
    const int reached = me.Get<NTF_MAIN_STAGE_LIST>().current_main_stage();
    for (const auto& stage : tables.MainStageCfgList) {
        if (stage.Id <= reached || stage.Id > kFinale) continue;
        const int wins = Wins(server::WavesOf(stage.StageID));
        // Between 3 and 17 wins of 20 pass, so each of these stages can be both won and lost.
        EXPECT_TRUE(wins > 2 && wins < 18) << stage.Name << ": " << wins;
    }
}

TEST_F(SampleAccount, HasAnEncoreForSomeDays) {
    // Changes all cards of the account for good, and Wins then reads them. The check of the
    // unchanged account must therefore come before the first call.
    const auto winsWith = [&](int level, int frame, int stage) {
        for (RoleInfo& card : *me.Get<NTF_ROLE_LIST>().mutable_role_list()) {
            card.set_level(level);
            card.set_breakthrough(frame);
        }
        return Wins(server::WavesOf(tables.MainStageCfgList.GetOne(stage)->StageID));
    };
    const int last = tables.MainStageCfgList.GetLast()->Id;
    EXPECT_LT(Wins(server::WavesOf(tables.MainStageCfgList.GetOne(kFinale + 1)->StageID)), 5);
    EXPECT_GT(winsWith(38, 5, kFinale + 1), 10);
    EXPECT_LT(winsWith(44, 6, last - 1), 5);
    EXPECT_LT(winsWith(50, 7, last), 5);
    EXPECT_GT(winsWith(60, 9, last), 10);
}

TEST_F(SampleAccount, WinsInTheTowerWithTheRightThree) {
    const int floor = me.Get<PlayerTowerInfo>().map_info().cur_floor();
    const auto* rival = tables.TowerEventCfgList.Find(
        [=](const auto& row) { return row.RoleLimit == 3 && row.LowerFloor <= floor && floor <= row.UpperFloor; });
    std::vector<int> wins;
    // Position 1 is always in, joined by two of 2 to 5, which makes six trios. The worst must win
    // less than half of its fights and the best more.
    for (int second = 2; second <= 4; ++second) {
        for (int third = second + 1; third <= 5; ++third)
            wins.push_back(Wins(server::WavesOf(rival->EventParam), {1, second, third}));
    }
    EXPECT_LT(std::ranges::min(wins), 10) << testing::PrintToString(wins);
    EXPECT_GT(std::ranges::max(wins), 10) << testing::PrintToString(wins);
}

TEST_F(SampleAccount, ClimbsALadderByAndBy) {
    const auto& ranks = server::LadderOf(server, server::GradeOf(me)).rank_players();
    const int rank = server::RankOf(me);
    // Ranks count from 1 and the list from 0.
    const auto winsAgainst = [&](int other) { return Wins({server::SideOf(*server.FindPlayer(ranks[other - 1]))}); };
    EXPECT_EQ(rank, ranks.size() / 2);
    EXPECT_GT(winsAgainst(rank - 1), 10);
    for (RoleInfo& card : *me.Get<NTF_ROLE_LIST>().mutable_role_list())
        card.set_level(44);  // as an evening's training makes them
    // With rank 10, the trained cards must mostly beat rank 6 and still mostly lose to rank 5.
    EXPECT_GT(winsAgainst(rank - 4), 10);
    EXPECT_LT(winsAgainst(rank / 2), 10);
}

TEST_F(SampleAccount, EarnsMoreWithAGigThanByWaiting) {
    const int idle = tables.MainStageCfgList.GetOne(me.Get<NTF_MAIN_STAGE_LIST>().current_main_stage())->IdlePlayCoin;
    for (const PlaceInfo& place : me.Get<SC_PLACE_INFO>().place_info()) {
        // A place whose job level is still 0 is reckoned with the row of level 1.
        const auto& level = *GigTerms::LevelRow(place.place_id(), std::max(place.job_level(), 1));
        // A full crew, each with the bonus for kOneTag; its pay must beat the idle coins of the
        // job's whole time.
        const std::vector<float> crew(level.WorkerNum, GigTerms::Bonus(level, GigTerms::kOneTag));
        for (const auto& job : tables.PlaceJobCfgList) {
            if (job.GroupID != level.GroupID) continue;
            EXPECT_GT(GigTerms::Pay(GigTerms::Rate(crew), level.RewardNum), idle * job.Time) << job.Name;
        }
    }
}
