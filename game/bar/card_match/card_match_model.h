#pragma once

#include <optional>
#include <vector>

#include "ui/widgets/time_count_down.h"

// Two places on the board.
struct CardPair {
    int first = -1;
    int second = -1;
};

// One game of card match: which cards belong together, how many are found, and the time. It tells its form by events.
class CardMatchModel {
public:
    static constexpr int CARDMATCH_TOTAL_TIME = 40;  // seconds

    void Init(int cardNum);
    std::vector<CardPair> GenCardPairList() const;

    void StartGame();
    void PickCorrectCardPair();
    void Pause(bool pause);
    void EndGame();  // once
    void ExitGame();

private:
    void TellTime() const;

    int m_CardNum = 0;
    int m_CorrectCardNum = 0;
    bool m_IsOver = false;
    std::optional<TimeCountDown> m_TotalCountdown;
};
