/*
 * Wires the pause panel of a timed mini-game and closes or reopens its form. OnDisplay takes the
 * level from MiniGameModel and passes it to InitGame, so a restart just closes the form and opens
 * the same template again. The exit button and GiveUp report to the model before closing; a
 * restart goes through ExitMiniGame alone.
 */
#include "game/bar/mini_games/mini_game_pop.h"

#include "core/data_access.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/bar/mini_game_model.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/time_count_down.h"

ENG_CLASS(MiniGamePop, BasePop)

namespace CUI::View {

void MiniGamePop::InitUI() {
    BasePop::InitUI();
    m_SettingButton->onClickCustom = Bind<&MiniGamePop::OnSettingButtonClick>(this);
    m_ResumeButton->onClickCustom = Bind<&MiniGamePop::OnResumeButtonClick>(this);
    m_RestartButton->onClickCustom = Bind<&MiniGamePop::OnRestartButtonClick>(this);
    m_ExitButton->onClickCustom = Bind<&MiniGamePop::OnExitButtonClick>(this);
    m_SettingButton->SetInteractable(false);
}

void MiniGamePop::OnDisplay() {
    BasePop::OnDisplay();
    const MiniGameModel& launcher = *DataAccess::miniGameModel;
    m_ReplayLeftNumText->node->SetActive(CountsRestarts());
    m_ReplayLeftNumText->SetText(Format("本场游戏剩余重新再来次数：{0}", launcher.replayTime));
    InitGame(launcher.levelID);
}

void MiniGamePop::OnHide() {
    BasePop::OnHide();
    Pause(true);
}

void MiniGamePop::OnSettingButtonClick() {
    m_SettingPopPanel->SetActive(true);
    Pause(true);
}

void MiniGamePop::OnResumeButtonClick() {
    m_SettingPopPanel->SetActive(false);
    Pause(false);
}

// The caller hears nothing of it: a lesson would hand in the abandoned score.
void MiniGamePop::OnRestartButtonClick() {
    if (CountsRestarts()) {
        // The count lives in the model because a restart closes the form. StartAMiniGame sets it
        // to 3 and isn't called here, so three restarts pass and the fourth tap gets the toast.
        int& restartsLeft = DataAccess::miniGameModel->replayTime;
        if (restartsLeft <= 0) return MsgCenter::ShowToast("本场游戏的重来次数已经用尽了哦~");
        --restartsLeft;
    }
    ExitMiniGame();
    UIManager::Instance().OpenUI(TemplateName);
}

void MiniGamePop::OnExitButtonClick() {
    ReportExit();
    ExitMiniGame();
}

void MiniGamePop::ReportExit() {
    DataAccess::miniGameModel->OnMiniGameExit({});
}

void MiniGamePop::ExitMiniGame() {
    TimeCountDown::ClearMilliSeconds();
    OnClickCloseBtn(nullptr);
}

// Not at once, since the form may still be opening.
void MiniGamePop::GiveUp(const std::string& reason) {
    Log::Error("{0}", reason);
    // Goes the way of the exit button, so the caller is told through ReportExit as well.
    AfterFrames(1, Bind<&MiniGamePop::OnExitButtonClick>(this));
}

}  // namespace CUI::View
