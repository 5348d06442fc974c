/*
 * Keeps a running total and a combo and sends their new values out as events.
 */
#include "game/bar/whac_a_mole/score_counter.h"

#include <algorithm>

#include "core/event_constants.h"
#include "core/event_manager.h"

static bool IsAnyMoleLeft(const std::vector<bool>& holes) {
    return std::find(holes.begin(), holes.end(), true) != holes.end();
}

void ScoreCounter::Score(int score, int comboCoef, int hitTime) {
    // Gains alone are multiplied, and by the same factor however long the combo: with a factor of
    // 2, 10 becomes 20 at combo 1 as at combo 5, while -5 stays -5.
    if (score >= 0 && m_Combo >= 1) score *= comboCoef;
    // The total stops at zero: 3 and -5 give 0, yet the event still carries the -5.
    m_TotalScore = std::max(m_TotalScore + score, 0);
    EventManager::Send(EventConstants::WhacAMoleScoreUpdate, m_TotalScore, score, hitTime);
}

void ScoreCounter::CheckCombo(const std::vector<bool>& validMolePosArr) {
    if (IsAnyMoleLeft(validMolePosArr)) return;
    ++m_Combo;
    EventManager::Send(EventConstants::WhacAMoleComboUpdate, m_Combo);
}

void ScoreCounter::CheckComboWhenWaveEnd(const std::vector<bool>& molePosArr) {
    if (!IsAnyMoleLeft(molePosArr)) return;
    m_Combo = 0;
    EventManager::Send(EventConstants::WhacAMoleComboUpdate, m_Combo);
}
