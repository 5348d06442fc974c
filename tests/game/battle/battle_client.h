// Battles in tests: records of a few lines, and a client that watches them.
//
//     BattleClient client;
//     client.Watch(Duel()).ToResult();
//     EXPECT_EQ(client.Fighter(kRival).hp, 0);
#pragma once

#include <functional>

#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "tests/online_client.h"

namespace battle {

constexpr int kHero = 1, kRival = 2;  // the ids in a duel
constexpr int kHeroSkill = 140010, kRivalSkill = 132010;
constexpr int kFullHp = 1000;

Velmark::WarInstruction& AddStep(Velmark::WarBattleInfo& wave, ::FIGHTEVENT event);
Velmark::WarFighterInfo& AddFighter(Velmark::WarBattleInfo& wave, int camp, int pos, int card,
                                    int skill);  // the next id
Velmark::WarAction& AddBlow(Velmark::WarBattleInfo& wave, int actor, int skill, int target, int hpLeft);

// In each wave: its begin, the rival leaves the hero 700, the hero fells the rival, its end.
Velmark::StageResult Duel(int waves = 1);

class BattleClient : public OnlineClient {
public:
    explicit BattleClient(const std::string& account = "32");  // on the main screen

    FightModel& fights;

    BattleClient& Watch(const Velmark::StageResult& result);                       // until the fighters stand
    BattleClient& Until(const std::function<bool()>& isSo, double seconds = 240);  // a failure when it doesn't come
    BattleClient& ToStage();
    BattleClient& ToResult();
    BattleClient& Leave();  // by the result's button, until the stage is gone

    static FightRole& Fighter(int id);
};

}  // namespace battle
