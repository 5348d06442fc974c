/*
 * Runs one game: deals the pairs, counts down the time and counts the cards found. Init sends the
 * pairs, StartGame starts the clock, and the game ends when time runs out or the last pair is
 * found. Nothing here sets m_IsOver back, so a model serves one game.
 */
#include "game/bar/card_match/card_match_model.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/tool_kit.h"

void CardMatchModel::Init(int cardNum) {
    m_CardNum = cardNum;
    EventManager::Send(EventConstants::CardMatchPairGen, std::make_shared<std::vector<CardPair>>(GenCardPairList()));
    EventManager::Send(EventConstants::CardMatchCountdownUpdate, CARDMATCH_TOTAL_TIME);
}

std::vector<CardPair> CardMatchModel::GenCardPairList() const {
    const std::vector<int> shuffled = ToolKit::GetRandomIndicesOfNum(m_CardNum, m_CardNum);
    std::vector<CardPair> pairs;
    // Neighbours in the shuffled list become pairs: 3, 0, 2, 1 gives (3, 0) and (2, 1).
    for (size_t i = 0; i + 1 < shuffled.size(); i += 2)
        pairs.push_back({shuffled[i], shuffled[i + 1]});
    return pairs;
}

void CardMatchModel::StartGame() {
    Log::Info("?");
    const auto timeUp = [this] {
        TellTime();
        EndGame();
    };
    m_TotalCountdown.emplace(CARDMATCH_TOTAL_TIME * 1000, TimeFormat::SECOND,
                             eng::Bind<&CardMatchModel::TellTime>(this), timeUp, true, 0,
                             TimeCountDownType::MilliSeconds);
}

void CardMatchModel::TellTime() const {
    // The countdown holds milliseconds, so 40000 is sent as 40. It must exist by now, as it isn't
    // tested here.
    EventManager::Send(EventConstants::CardMatchCountdownUpdate, m_TotalCountdown->GetSeconds() / 1000);
}

void CardMatchModel::PickCorrectCardPair() {
    m_CorrectCardNum += 2;
    if (m_CorrectCardNum >= m_CardNum) EndGame();
}

void CardMatchModel::Pause(bool pause) {
    if (m_TotalCountdown) m_TotalCountdown->Pause(pause);
}

// The time may run out while the last pair is being looked at.
void CardMatchModel::EndGame() {
    // Before StartGame this returns without setting m_IsOver, so the later game can still end.
    if (!m_TotalCountdown || std::exchange(m_IsOver, true)) return;
    TimeCountDown::ClearMilliSeconds();
    EventManager::Send(EventConstants::CardMatchEndGame, m_TotalCountdown->GetSeconds() / 1000);
}

void CardMatchModel::ExitGame() {
    TimeCountDown::ClearMilliSeconds();
}
