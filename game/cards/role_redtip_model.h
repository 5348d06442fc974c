// The red dots of the player's cards, and the checks behind them, which the growth pages share.
#pragma once

#include <vector>

#include "config/rows/cards.h"
#include "proto/messages_fwd.h"

class RoleBase;

class RoleRedtipModel {
public:
    static void Refresh();  // both, in this order: the cards' dots read those of their equipment
    static void RefreshEquipSlots();
    static void RefreshRoleSlots();

    static int FirstToUpgrade();            // the position of a card that can rise a level, 0 when there is none
    static bool IsCanSelectRole(int slot);  // a card could take this empty position
    static bool IsCanUpgrade(int epLv);     // an equipment slot of this level can be strengthened

    // Plans the items for the next level, or for the player's level when fast. They need not be enough.
    enum UpgradeLimit { kCanUpgrade, kAtPlayerLevel, kNoExpItems };
    static UpgradeLimit TryUpgradeRole(bool isfast, const RoleBase& roleinfo,
                                       std::vector<Velmark::ItemBaseInfo>& consume);

    // Both answer one of these, or else the level or breakthrough level that the step needs.
    static constexpr int kNoStep = -1;
    static constexpr int kReady = 0;
    static constexpr int kItemShort = 1;
    static int TryBreakthRole(const Velmark::Core::Model::CardBreakthroughCfg* breakthroughCfg, int level,
                              int cardStuff);
    static int TryAwakenRole(const Velmark::Core::Model::CardAwakenCfg* awakenCfg, int breakLevel);

private:
    static int64_t CalculDeltaExp(int curLv, int maxLv, int curExp, int upid);
    static void TryCalcuConsume(std::vector<Velmark::ItemBaseInfo>& consumeList, int stuffId, int64_t& deltaExp);
};
