#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "tests/game/battle/battle_client.h"

namespace battle {

TEST(Exhibitions, EndAsTheyAreWritten) {
    const std::vector<int> hpAtTheEnd[] = {{0, 0, 40, 0, 0, 0, 0, 0}, {375, 0, 375, 375, 0, 0, 0, 0, 0}};
    BattleClient client;
    for (const int index : {1, 2}) {
        PlayerRoleInfo::Sex = index;
        int ends = 0;
        client.fights.OpenFgithShow(index, [&ends] { ++ends; });
        client.ToStage();
        client.Wait(1);
        if (getenv("SHOT")) client.Png(getenv("SHOT"));
        EXPECT_EQ(client.fights.WarInfo->battles(0).instructions_size(), index == 1 ? 32 : 22);
        EXPECT_FALSE(client.Shows("skipBtn"));
        client.ToResult();
        int id = 0;
        for (const int hp : hpAtTheEnd[index - 1]) {
            const FightRole& fighter = client.Fighter(++id);
            EXPECT_EQ(fighter.hp, hp) << id;
            EXPECT_EQ(fighter.node->ActiveSelf(), hp > 0) << id;
        }
        client.Leave();
        EXPECT_EQ(ends, 1);
        EXPECT_TRUE(client.Shows("MainUI"));
    }
}

}  // namespace battle
