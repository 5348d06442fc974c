// The form of a mini-game that runs against the clock. It sees to the pause with its three buttons, and calls InitGame
// when it is shown. Its template has these parts of UI/bar/MiniGame.ui:
//
//     PauseButton settingButton at=tr(-16,-12)      // the game switches it on when play starts
//     GamePause settingPopPanel off
//     MiniGameStartEndPanel miniGameStartEndPanel
#pragma once

#include "game/bar/mini_games/mini_game_start_end_panel.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class MiniGamePop : public BasePop, public IMiniGameLogic {
public:
    void ExitMiniGame() override;

protected:
    Widget<MiniGameStartEndPanel> m_MiniGameStartEndPanel{this, "miniGameStartEndPanel"};
    Widget<CustomButton> m_SettingButton{this, "settingButton"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    virtual void Pause(bool pause) = 0;
    virtual bool CountsRestarts() const { return false; }
    virtual void ReportExit();  // to the launcher, before the form closes: without results unless a game has some

    void OnExitButtonClick();
    void GiveUp(const std::string& reason);  // a game that can't be played logs why and is left

private:
    Widget<Node> m_SettingPopPanel{this, "settingPopPanel"};
    Widget<CustomButton> m_RestartButton{this, "restartButton"};
    Widget<CustomButton> m_ExitButton{this, "exitButton"};
    Widget<CustomButton> m_ResumeButton{this, "resumeButton"};
    Widget<Text> m_ReplayLeftNumText{this, "replayLeftNumText"};

    void OnSettingButtonClick();
    void OnResumeButtonClick();
    void OnRestartButtonClick();
};

}  // namespace CUI::View
