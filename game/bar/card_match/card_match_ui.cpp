/*
 * Plays the card match on the board: gathers the cards, compares two picks at a time and shows the
 * time. CardMatchModel deals and keeps the score, and its events come back to the handlers here. A
 * press turns a card, whose click event leads to OnCardClick, CheckPickCardPair and, after a short
 * look, Settle. StartMiniGame starts the clock, after the start panel has been shown.
 */
#include "game/bar/card_match/card_match_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/bar/mini_game_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"

ENG_CLASS(CardMatchUI, MiniGamePop)

namespace CUI::View {

constexpr int kCardPictures = 20;
// Limits a board to 12 cards. OnPairGen asks for this many pictures, and a seventh pair would read
// past them.
constexpr int kMostPairs = 6;

void CardMatchUI::AddListeners() {
    Listen(EventConstants::CardMatchPairGen, Bind<&CardMatchUI::OnPairGen>(this));
    Listen(EventConstants::CardMatchCountdownUpdate, Bind<&CardMatchUI::OnCountdownUpdate>(this));
    Listen(EventConstants::CardMatchCardClick, Bind<&CardMatchUI::OnCardClick>(this));
    Listen(EventConstants::CardMatchEndGame, Bind<&CardMatchUI::OnEndGame>(this));
}

void CardMatchUI::InitGame(int) {
    PreStartMiniGame();
    m_MiniGameStartEndPanel->ShowStartPanel(this);
}

void CardMatchUI::PreStartMiniGame() {
    const std::vector<CardItem*> cards = m_Board->Below<CardItem>(true);
    const int cardNum = static_cast<int>(cards.size());
    if (cardNum % 2) return GiveUp("牌数有误，需要是偶数");
    if (cardNum > 2 * kMostPairs) return GiveUp(Format("the card match has no pictures for {0} cards", cardNum));
    m_CardList.assign(cards.begin(), cards.end());
    for (int i = 0; i < cardNum; ++i) {
        cards[i]->Init(i);
        auto* button = cards[i]->node->Get<CustomButton>();
        button->onPressDown = Bind<&CardMatchUI::ShowCardFG>(this);
        button->IsNormalSound = false;
    }
    // Comes last, because the event it sends leads to OnPairGen, which needs m_CardList filled.
    m_CardMatchModel.Init(cardNum);
}

void CardMatchUI::OnPairGen(const GEvent& event) {
    const auto pairs = event.GetData<std::shared_ptr<std::vector<CardPair>>>(0);
    const std::vector<int> pictures = ToolKit::GetRandomIndicesOfNum(kCardPictures, kMostPairs);
    for (int k = 0; k < std::ssize(*pairs); ++k) {
        Log::Info("card pairs gen {0}", k);
        // Both cards get the pair's number k as well as its picture; the number is what
        // CheckPickCardPair compares.
        m_CardList[(*pairs)[k].first]->ModiCardFG(k, pictures[k]);
        m_CardList[(*pairs)[k].second]->ModiCardFG(k, pictures[k]);
    }
}

void CardMatchUI::StartMiniGame() {
    m_CardMatchModel.StartGame();
    m_SettingButton->SetInteractable(true);
}

void CardMatchUI::OnCountdownUpdate(const GEvent& event) {
    const int seconds = event.GetData<int>(0);
    Log::Info("second:{0}", seconds);
    m_CountdownText->SetText(ToolKit::GetTimeMSString(seconds));
}

void CardMatchUI::ShowCardFG(CustomButton* button) {
    button->node->Get<CardItem>()->ShowCardFG();
}

void CardMatchUI::OnCardClick(const GEvent& event) {
    const int index = event.GetData<int>(0);
    // Below 0 means that no card is picked yet, so this one waits for its partner.
    if (m_PickCardPair.first < 0) {
        m_PickCardPair.first = index;
        return;
    }
    // Locks the whole board until Settle, so no further card can start to turn while the two are
    // looked at.
    for (const auto& card : m_CardList)
        card->ModiClickable(false);
    m_PickCardPair.second = index;
    CheckPickCardPair();
}

// A card that was turning meanwhile begins the next pick before this one is settled.
void CardMatchUI::CheckPickCardPair() {
    constexpr float kLookSeconds = 0.35f;
    const CardPair pick = std::exchange(m_PickCardPair, {});
    const bool matches = m_CardList[pick.first]->PairIndex() == m_CardList[pick.second]->PairIndex();
    if (matches) {
        m_CardList[pick.first]->ShowEffect();
        m_CardList[pick.second]->ShowEffect();
        SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_CARD_1_1);
    }
    // Carries its own copy of the pick, as m_PickCardPair may hold the next one by then.
    ToolKit::DelayCall(kLookSeconds, Callback<>(this, [this, pick, matches] { Settle(pick, matches); }));
}

void CardMatchUI::Settle(CardPair pick, bool matches) {
    for (const int index : {pick.first, pick.second})
        matches ? m_CardList[index]->node->SetActive(false) : m_CardList[index]->ShowCardBG();
    for (const auto& card : m_CardList)
        card->ModiClickable(!card->IsFaceUp());
    // Left to the end, since the last pair ends the game from inside this call.
    if (matches) m_CardMatchModel.PickCorrectCardPair();
}

void CardMatchUI::OnEndGame(const GEvent& event) {
    // Stored for EndMiniGame, which reports it as the result.
    m_LeftTime = event.GetData<int>(0);
    m_MiniGameStartEndPanel->ShowEndPanel(this);
}

void CardMatchUI::EndMiniGame(const std::vector<int>&) {
    OnClickCloseBtn(nullptr);
    DataAccess::miniGameModel->OnMiniGameEnd({m_LeftTime});
}

void CardMatchUI::ExitMiniGame() {
    // Stops the clock and closes without reporting a result, unlike EndMiniGame.
    m_CardMatchModel.ExitGame();
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
