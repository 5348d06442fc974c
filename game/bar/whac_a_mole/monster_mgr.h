// Draws the waves of whac-a-mole: how many come, out of which holes, and of which kinds.
#pragma once

#include <array>
#include <vector>

#include "config/config_service.h"

class MonsterMgr {
public:
    static constexpr size_t kKinds = 4, kBomb = 3;

    // WhacAMoleSpawn carries a shared_ptr to each.
    using HolesByKind = std::array<std::vector<int>, kKinds>;
    using MonsterIDs = std::array<int, kKinds>;

    void ReadConf(const Velmark::Core::Model::MoleGameCfg& moleGameCfg);
    std::vector<int> SpawnMonster(int moleNum) const;  // the holes that are to be cleared: all but those of bombs
    size_t GetIndexOfProbability() const;

private:
    int m_MonsterMaxNumPerWave = 0;
    int m_MonsterMinNumPerWave = 0;
    MonsterIDs m_MonsterIDArr{};
    int m_TotalPercentage = 0;
    std::array<int, kKinds> m_MonsterPercentageArr{};
};
