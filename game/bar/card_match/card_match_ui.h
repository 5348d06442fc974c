/*
 * Declares the pop-up form of a pair-matching card game, with the cards, the pick in hand and the
 * time left as its own state. The model is a member held by value, so a form and its game state
 * live and die together, and a new form starts with a new model.
 */
#pragma once

#include "game/bar/card_match/card_item.h"
#include "game/bar/card_match/card_match_model.h"
#include "game/bar/mini_games/mini_game_pop.h"

namespace CUI::View {

// The player turns two cards at a time, until all pairs are found or the time is up.
class CardMatchUI final : public MiniGamePop {
public:
    void InitGame(int levelID) override;
    void StartMiniGame() override;
    void EndMiniGame(const std::vector<int>& endResults) override;
    void ExitMiniGame() override;

private:
    Widget<Node> m_Board{this, "cardList"};
    Widget<Text> m_CountdownText{this, "countdownText"};

    void AddListeners() override;
    // Pausing goes straight to the model; the form keeps no pause flag that would have to agree
    // with it.
    void Pause(bool pause) override { m_CardMatchModel.Pause(pause); }

    void PreStartMiniGame();
    void OnPairGen(const GEvent& event);
    void OnCountdownUpdate(const GEvent& event);
    void OnCardClick(const GEvent& event);
    void OnEndGame(const GEvent& event);
    void ShowCardFG(CustomButton* button);
    void CheckPickCardPair();
    void Settle(CardPair pick, bool matches);

    std::vector<Ref<CardItem>> m_CardList;
    CardMatchModel m_CardMatchModel;
    CardPair m_PickCardPair;
    int m_LeftTime = 0;  // seconds
};

}  // namespace CUI::View
