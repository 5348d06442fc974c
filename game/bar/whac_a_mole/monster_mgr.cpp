/*
 * Draws each wave by weighted chance. ReadConf takes over the weights, ids and bounds of one conf
 * and has to run before SpawnMonster. That draws the holes, gives each a kind through
 * GetIndexOfProbability and sends the wave out, returning those that count towards clearing it.
 */
#include "game/bar/whac_a_mole/monster_mgr.h"

#include <numeric>

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/tool_kit.h"
#include "engine/base/random.h"

void MonsterMgr::ReadConf(const Velmark::Core::Model::MoleGameCfg& conf) {
    constexpr int kStoredFactor = 10000;
    // Integer division: a stored 250000 becomes a weight of 25.
    m_MonsterPercentageArr = {conf.Monster1Percentage / kStoredFactor, conf.Monster2Percentage / kStoredFactor,
                              conf.Monster3Percentage / kStoredFactor, conf.BombPercentage / kStoredFactor};
    m_TotalPercentage = std::reduce(m_MonsterPercentageArr.begin(), m_MonsterPercentageArr.end());
    m_MonsterIDArr = {conf.Monster1ID, conf.Monster2ID, conf.Monster3ID, conf.BombID};
    m_MonsterMaxNumPerWave = conf.MonsterMaxNumPerWave;
    m_MonsterMinNumPerWave = conf.MonsterMinNumPerWave;
}

std::vector<int> MonsterMgr::SpawnMonster(int moleNum) const {
    // The upper bound is exclusive, hence the + 1: bounds of 2 and 4 give 2, 3 or 4.
    const int count = eng::Random::Shared().Range(m_MonsterMinNumPerWave, m_MonsterMaxNumPerWave + 1);
    const auto holes = std::make_shared<HolesByKind>();
    std::vector<int> toClear;
    for (const int hole : ToolKit::GetRandomIndicesOfNum(moleNum, count)) {
        const size_t kind = GetIndexOfProbability();
        (*holes)[kind].push_back(hole);
        if (kind != kBomb) toClear.push_back(hole);
    }
    EventManager::Send(EventConstants::WhacAMoleSpawn, holes, std::make_shared<MonsterIDs>(m_MonsterIDArr));
    return toClear;
}

size_t MonsterMgr::GetIndexOfProbability() const {
    // With weights 50, 30, 10, 10 a draw of 85 falls to 35, 5, then -5, which is kind 2. A draw of
    // 95 is still 5 after three kinds and so a bomb.
    int drawn = eng::Random::Shared().Range(0, m_TotalPercentage);
    for (size_t kind = 0; kind < kBomb; ++kind) {
        drawn -= m_MonsterPercentageArr[kind];
        if (drawn < 0) return kind;
    }
    return kBomb;
}
