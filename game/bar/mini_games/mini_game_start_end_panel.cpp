/*
 * Wires the veils around a mini-game: the start action waits for a tap on the start button, while
 * the end action runs as soon as the end panel is up.
 */
#include "game/bar/mini_games/mini_game_start_end_panel.h"

#include "core/tool_kit.h"

ENG_CLASS(MiniGameStartEndPanel, eng::Component)

namespace CUI::View {

// The game is the panel's own form, so it lives as long as the panel does.
void MiniGameStartEndPanel::ShowStartPanel(IMiniGameLogic* miniGame) {
    ShowStartPanel([miniGame] { miniGame->StartMiniGame(); });
}

void MiniGameStartEndPanel::ShowStartPanel(const Callback<>& clickStartAction) {
    m_StartButton->onClickCustom = Callback<>(this, [this, clickStartAction] {
        // Hiding it after the action would undo a BringBackStartPanel made by the action.
        m_StartPanel->SetActive(false);
        clickStartAction();
    });
}

void MiniGameStartEndPanel::ShowEndPanel(IMiniGameLogic* miniGame) {
    // The action runs at once and only wires the button; EndMiniGame, with no results, waits for
    // the tap.
    ShowEndPanel(
        [this, miniGame] { m_EndButton->onClickCustom = Callback<>(this, [miniGame] { miniGame->EndMiniGame({}); }); });
}

void MiniGameStartEndPanel::ShowEndPanel(const Callback<>& action) {
    constexpr int kGameOverSound = 34;
    constexpr float kBlockedSeconds = 1;
    ToolKit::PlayUISound(kGameOverSound);
    m_EndPanel->SetActive(true);
    m_EndButtonClickMask->SetActive(true);
    ToolKit::DelayCall(kBlockedSeconds, Callback<>(this, [this] { m_EndButtonClickMask->SetActive(false); }));
    action();
}

}  // namespace CUI::View
