/*
 * Plays a round of spot the difference against a countdown of 40 seconds. Loading begins behind
 * the start panel: a count file tells how many sets exist, a random one goes to the image panel,
 * and the number of differences it reports opens the way for StartMiniGame. Finding them all or
 * running out of time ends in OnDifferenceEndGame, which fixes the time left as the result that
 * EndMiniGame hands to the model.
 */
#include "game/bar/difference/difference_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "engine/base/random.h"
#include "game/bar/mini_game_model.h"
#include "net/web_request_util.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(DifferenceUI, MiniGamePop)

namespace CUI::View {

void DifferenceUI::AddListeners() {
    Listen(EventConstants::DifferenceClickCorrect, Bind<&DifferenceUI::OnDifferenceClickCorrect>(this));
}

void DifferenceUI::InitGame(int) {
    m_MiniGameStartEndPanel->ShowStartPanel(this);
    m_GiveUpButton->onClickCustom = Bind<&DifferenceUI::OnExitButtonClick>(this);
    m_CountdownText->SetText(ToolKit::GetTimeMSString(DIFFERENCE_TOTAL_TIME));
    PreStartMiniGame();
}

// The player may tap the busy sign away and ask again: only the last attempt counts.
void DifferenceUI::PreStartMiniGame() {
    m_Loading.End();
    MsgCenter::ShowLoadingTips();
    WebRequestUtil::Get(DifferenceImgPanel::AddressOf("_count"),
                        {m_Loading, [this](WebRequest& request) { OnCountFile(request); }},
                        {m_Loading, [this] { OnLoadFailed(); }});
}

void DifferenceUI::OnCountFile(WebRequest& request) {
    // An unreadable count falls back to 5 sets, and zero or less is raised to 1, so the range
    // isn't empty. A file with 7 picks a set from 0 to 6.
    const int sets = ParseNumber<int>(TrimBlanks(request.bytes)).value_or(DIFFERENCE_MAX_RANDOM_NUM);
    m_DifferenceImgPanel->Init(Random::Shared().Range(0, std::max(sets, 1)),
                               {m_Loading, [this](int differences) { OnLoaded(differences); }},
                               {m_Loading, [this] { OnLoadFailed(); }});
}

void DifferenceUI::OnLoaded(int differences) {
    m_TotalDifferenceNum = differences;
    m_DifferenceNumText->SetText(std::to_string(differences));
    m_GiveUpButton->Show(false);
    MsgCenter::HideLoadingTips();
}

void DifferenceUI::OnLoadFailed() {
    MsgCenter::HideLoadingTips();
    MsgCenter::ShowToast("照片没能送到，点「开始」再试一次");
    m_GiveUpButton->Show(true);
}

void DifferenceUI::StartMiniGame() {
    // Asks whether a number has arrived, not whether it is above zero. Until then the start panel
    // returns and loading begins afresh.
    if (!m_TotalDifferenceNum) {
        m_MiniGameStartEndPanel->BringBackStartPanel();
        m_GiveUpButton->Show(true);
        return PreStartMiniGame();
    }
    const auto timeUp = [this] {
        ShowTime();
        OnDifferenceEndGame();
    };
    m_TotalCountdown.emplace(DIFFERENCE_TOTAL_TIME * 1000, TimeFormat::SECOND, Bind<&DifferenceUI::ShowTime>(this),
                             Callback<>(this, timeUp), true, 0, TimeCountDownType::MilliSeconds);
    m_SettingButton->SetInteractable(true);
}

void DifferenceUI::ShowTime() {
    // The countdown runs in milliseconds, so GetSeconds yields those: 12400 is shown as 12
    // seconds.
    m_CountdownText->SetText(ToolKit::GetTimeMSString(m_TotalCountdown->GetSeconds() / 1000));
}

void DifferenceUI::Pause(bool pause) {
    if (m_TotalCountdown) m_TotalCountdown->Pause(pause);
}

void DifferenceUI::OnDifferenceClickCorrect() {
    // A running or finished countdown also proves that m_TotalDifferenceNum is set, which the next
    // line relies on. With 5 differences the third find shows 2.
    if (!m_TotalCountdown) return;
    const int left = std::max(*m_TotalDifferenceNum - ++m_FoundDifferenceNum, 0);
    m_DifferenceNumText->SetText(std::to_string(left));
    if (!left) OnDifferenceEndGame();
}

// The last difference may be found in the second after the time was up.
void DifferenceUI::OnDifferenceEndGame() {
    // The first ending wins. A time left of 0 counts as set too, so a late find can't end the game
    // again.
    if (m_LeftTime) return;
    m_LeftTime = m_TotalCountdown->GetSeconds();
    TimeCountDown::ClearMilliSeconds();
    ToolKit::DelayCall(1, Callback<>(this, [this] { m_MiniGameStartEndPanel->ShowEndPanel(this); }));
}

void DifferenceUI::EndMiniGame(const std::vector<int>&) {
    TimeCountDown::ClearMilliSeconds();
    // Closing before the game was over reports 0 milliseconds left.
    DataAccess::miniGameModel->OnMiniGameEnd({m_LeftTime.value_or(0)});
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
