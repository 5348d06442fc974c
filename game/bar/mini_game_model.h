// Starts the mini-games, and tells whoever started one how it went. What a result is worth is the caller's business.
//
//     DataAccess::miniGameModel->StartAMiniGame(MiniGameModel::kPiano, 133001, Bind<&LessonUI::HandIn>(this), {},
//                                               MiniGameModel::kAnywhere);
#pragma once

#include <string>
#include <vector>

#include "engine/base/callback.h"
#include "net/base_model.h"

namespace CUI::View {
class BaseForms;
}

class MiniGameModel final : public BaseModel {
public:
    // | Game                | At its end          | When it is left     |
    // | piano, whac-a-mole  | score, full score   | the same so far     |
    // | card match          | seconds left        | nothing             |
    // | spot the difference | milliseconds left   | nothing             |
    // | lot                 | nothing             | nobody is told      |
    using Results = std::vector<int>;
    using MiniGameEndAction = eng::Callback<const Results&>;
    using MiniGameExitAction = eng::Callback<const Results&>;

    // Rows of MiniGameCfg.
    static constexpr int kWhacAMole = 131000, kDrawLot = 132000, kPiano = 133000, kCardMatch = 134000,
                         kDifference = 135000, kTowerWhacAMole = 136000;

    // Entrances. A game of the tower's board opens only while the board is shown.
    static constexpr int kAnywhere = 0, kTowerBoard = 1;

    static constexpr int kRestarts = 3;

    // Of the game that was started last.
    int miniGameID = 0;
    int levelID = 1;
    int replayTime = kRestarts;  // that are left, in the games that count them

    void Clear() override;

    // The game's form; none when nothing was opened.
    CUI::View::BaseForms* StartAMiniGame(int miniGameID, int levelID, MiniGameEndAction endAction,
                                         MiniGameExitAction exitAction, int entrance);
    void SetMiniGameEndAction(MiniGameEndAction action) { m_MiniGameEndAction = std::move(action); }

    // For the games. A restart is neither.
    void OnMiniGameEnd(const Results& obj) const { m_MiniGameEndAction(obj); }
    void OnMiniGameExit(const Results& obj) const { m_MiniGameExitAction(obj); }

    // A number as sprite tags. A negative one loses its sign and takes the second ten sprites.
    static std::string NumToTMPStr(const std::string& numStr, bool posiOrNega);

private:
    MiniGameEndAction m_MiniGameEndAction;
    MiniGameExitAction m_MiniGameExitAction;
};
