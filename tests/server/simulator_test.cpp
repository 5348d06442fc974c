/*
 * Replays the records of simulated battles and checks that they agree with themselves and with the
 * outcome. CheckWave goes through one wave and hands the hit points on in a map, so the waves of a
 * battle must be passed in order with the same map. Further tests carry a battle on from the waves
 * that were left, and compare the outcomes on the main stages with the recommended power.
 */
#include "server/battle/simulator.h"

#include <set>

#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

// Follows a wave as the client does, and leaves the hit points at its end.
void CheckWave(const WarBattleInfo& wave, std::map<int, int>& hp) {
    std::map<int, const WarFighterInfo*> fighters;
    for (const WarFighterInfo& fighter : wave.fighters()) {
        ASSERT_TRUE(fighter.wid() > 0 && fighter.hp() > 0 && fighters.emplace(fighter.wid(), &fighter).second);
        // The own camp enters the next wave with what it had left. On the first wave the map is
        // empty and nothing is compared.
        if (fighter.camp() == 1 && hp.contains(fighter.wid())) {
            ASSERT_EQ(fighter.hp(), hp[fighter.wid()]);
        }
        hp[fighter.wid()] = fighter.hp();
    }
    ASSERT_TRUE(wave.instructions(0).has_battle_begin() && wave.instructions().rbegin()->has_battle_end());
    // Fighters held back by a buff with an Action; they may not act until the next round begins.
    std::set<int> idle;
    for (const WarInstruction& step : wave.instructions()) {
        // An instruction without a change_star reads as 0, so all can be checked alike.
        ASSERT_TRUE(step.change_star().star() >= 0 && step.change_star().star() <= 8);
        if (step.has_round_begin()) idle.clear();
        if (!step.has_action()) continue;
        const WarAction& action = step.action();
        const WarFighterInfo& actor = *fighters.at(action.actor());
        ASSERT_TRUE(hp[actor.wid()] > 0 && !idle.contains(actor.wid()));
        ASSERT_THAT(action.skill_id(), testing::AnyOf(actor.base_skill_id(), actor.ultimate_skill_id()));
        ASSERT_FALSE(action.shows().empty()) << action.skill_id();
        for (const WarShow& show : action.shows()) {
            // A treatment adds and all else takes away, within 0 and max_hp: with 100 of 120, a
            // treatment of 50 gives 120 and a blow of 150 gives 0.
            const int change = DamageType::DamageTreat == show.show_type() ? show.hp() : -show.hp();
            hp[show.target()] = std::clamp(hp[show.target()] + change, 0, fighters.at(show.target())->max_hp());
            ASSERT_EQ(std::ranges::count(action.status(), show.target(), &WarFighterStatus::who), 1);
        }
        // Compared after all shows are counted, as a status tells the state at the end of the
        // action.
        for (const WarFighterStatus& status : action.status()) {
            ASSERT_EQ(status.hp(), hp[status.who()]);
            for (const WarBuffStatus& buff : status.buff_list()) {
                if (!ConfigService::Instance().BuffCfgList.GetOne(buff.buff_id())->Action.empty())
                    idle.insert(status.who());
            }
        }
    }
}

TEST(Simulator, RecordsOfAllCardsAddUp) {
    OnlineClient client;
    server::Player& player = client.server.PlayerOf("32");
    std::vector<server::Fighter> cards;
    for (const auto& row : ConfigService::Instance().CardCfgList)
        cards.push_back(server::FighterOf(player, server::NewCard(row, 1), 1));
    eng::Random random(1);
    const auto side = [&](int count) {
        server::Side drawn;
        for (int pos = 1; pos <= count; ++pos)
            drawn.emplace_back(cards[random.Range(0, static_cast<int>(cards.size()))]).pos = pos;
        return drawn;
    };
    for (int seed = 0; seed < 200; ++seed) {
        const server::Side own = side(5);
        const std::vector<server::Side> waves{side(3), side(4)};
        const server::Outcome outcome = server::Fight(own, waves, seed);
        ASSERT_EQ(outcome.result.SerializeAsString(), server::Fight(own, waves, seed).result.SerializeAsString());
        std::map<int, int> hp;
        for (const WarBattleInfo& wave : outcome.result.war_info().battles())
            ASSERT_NO_FATAL_FAILURE(CheckWave(wave, hp)) << seed;
        // A battle lost early ends with the wave it was lost in, so the last record decides: won
        // means that no one of camp 2 still has hit points.
        const auto& last = outcome.result.war_info().battles().rbegin()->fighters();
        EXPECT_EQ(outcome.won,
                  std::ranges::none_of(last, [&](auto& one) { return one.camp() == 2 && hp[one.wid()] > 0; }));
    }
}

TEST(Simulator, ALateBattleGoesOnFromWhatWasLeft) {
    OnlineClient client;
    const server::Side own = server::SideOf(client.server.PlayerOf("32"), {1, 3});
    ASSERT_EQ(own.size(), 2u);
    const server::Outcome first = server::Fight(own, server::WavesOf(10030), 1, 1);
    EXPECT_FALSE(first.won);
    const server::Outcome second = server::Fight(own, first.waves, 2, 1);
    int lost = 0;
    // An enemy of 1000 that enters with 700 adds 300; the sum must be the damage of the first
    // fight.
    for (const WarFighterInfo& fighter : second.result.war_info().battles(0).fighters())
        lost += fighter.camp() == 2 ? fighter.max_hp() - fighter.hp() : 0;
    EXPECT_GT(lost, 0);
    EXPECT_EQ(lost, first.damage);
}

TEST(Simulator, TheRecommendedPowerAboutWins) {
    OnlineClient client;
    int strong = 0, strongWins = 0, weak = 0, weakWins = 0;
    for (int id = 2001; id <= 2250; id += 10) {
        server::Player& player = *client.server.FindPlayer(id);
        const int power = server::PowerOf(player);
        for (const auto& stage : ConfigService::Instance().MainStageCfgList) {
            const bool won = server::Fight(server::SideOf(player), server::WavesOf(stage.StageID), id).won;
            // With a recommendation of 1000, a power from 1000 up is strong and one below 500
            // weak; those between aren't counted.
            if (power >= stage.RecommendFightPower) ++strong, strongWins += won;
            if (power < stage.RecommendFightPower / 2) ++weak, weakWins += won;
        }
    }
    // The bounds are rounded down: of 30 strong fights 29 must be won, as 2850 / 100 is 28. If no
    // fight falls into a group, 0 against 0 fails too.
    EXPECT_GT(strongWins, strong * 95 / 100);
    EXPECT_LT(weakWins, weak * 5 / 100);
}

}  // namespace
