#pragma once

#include "engine/scene/widget.h"
#include "game/bar/mini_games/mini_game_logic.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/names.h"

namespace CUI::View {

// The veils before and after a mini-game. The game's template says whether the first one is shown.
class MiniGameStartEndPanel final : public Component {
public:
    void ShowStartPanel(IMiniGameLogic* miniGame);
    void ShowStartPanel(const Callback<>& clickStartAction);  // runs when the button has hidden the panel
    void BringBackStartPanel() { m_StartPanel->SetActive(true); }

    // Its button takes no taps for a second: the player's finger is still at the game.
    void ShowEndPanel(IMiniGameLogic* miniGame);
    void ShowEndPanel(const Callback<>& action);

private:
    Widget<Node> m_StartPanel{this, "startPanel"};
    Widget<CustomButton> m_StartButton{this, "startButton"};
    Widget<Node> m_EndPanel{this, "endPanel"};
    Widget<Node> m_EndButtonClickMask{this, "endButtonClickMask"};
    Widget<CustomButton> m_EndButton{this, "endButton"};
};

}  // namespace CUI::View
