// The score of a game of whac-a-mole, and its combo: how often in a row the field was cleared.
#pragma once

#include <vector>

class ScoreCounter {
public:
    void Score(int score, int comboCoef, int hitTime);
    void CheckCombo(const std::vector<bool>& validMolePosArr);  // after every hit
    void CheckComboWhenWaveEnd(const std::vector<bool>& molePosArr);
    int GetTotalScore() const { return m_TotalScore; }

private:
    int m_TotalScore = 0;
    int m_Combo = 0;
};
