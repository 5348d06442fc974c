/*
 * Switches one full screen between the board and a chapter and keeps three things on it in step
 * with the player's clock: the stages in special hours, the recovery countdown and a rolling
 * notice. OnDisplay brings them all up to date, and events repeat the first two later. A notice
 * goes round from OnFrame through a delayed SetShow to ShowNotice, until its hours are over.
 * OnHide stops the timer and the delayed call before ReleaseSelf, since both call back into this
 * object.
 */
#include "game/stages/sweep/play_sweep_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/loop/clock.h"
#include "game/account/player_info_model.h"
#include "game/stages/sweep/play_sweep_buy_pop.h"
#include "proto/common_types.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PlaySweepUI, BaseFullScreen)

namespace CUI::View {

void PlaySweepUI::AddListeners() {
    Listen(EventConstants::PlaySweepHouseEnter, Bind<&PlaySweepUI::EnterChapter>(this));
    Listen(EventConstants::PlaySweepSectionClose, Bind<&PlaySweepUI::BackToBoard>(this));
    Listen(EventConstants::PlaySweepBackUpdate, Bind<&PlaySweepUI::SetRecoverInfo>(this));
    Listen(EventConstants::Event_ServerTimeTick, Bind<&PlaySweepUI::WatchSpecialHours>(this));
}

void PlaySweepUI::InitUI() {
    BaseFullScreen::InitUI();
    m_AddTimeBtn->onClickCustom = Callback<>([] {
        if (auto* pop = UIManager::Instance().OpenUI<PlaySweepBuyPop>()) pop->SetInfo();
    });
}

void PlaySweepUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_Board->Enable(true);
    m_Chapter->Enable(false, 0);
    SetNoticeInfo();
    SetRecoverInfo();
    WatchSpecialHours();
    // The flag is cleared as it is read, so one request leads to one jump and the next display
    // stays on the board.
    if (std::exchange(DataAccess::playSweepModel->IsChatPlaySweeep, false)) m_Board->GoPlaySweepSectionUI();
}

void PlaySweepUI::AskServer() {
    // The chapter's node alone decides: while it is active the chapter is asked, otherwise the
    // board is, whatever state the board is in.
    m_Chapter->node->ActiveSelf() ? m_Chapter->AskServer() : m_Board->AskServer();
}

void PlaySweepUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
    ResetHandle();
    ReleaseSelf();
}

void PlaySweepUI::EnterChapter(const GEvent& event) {
    m_Board->Enable(false);
    BackgroudUI::Instance()->Show(true);
    BackgroudUI::Instance()->node->ToFirst();
    m_Chapter->Enable(true, event.GetData<int>(0));
}

void PlaySweepUI::BackToBoard() {
    if (HeaderUI::Instance) HeaderUI::Instance->Show(true);
    m_Board->Enable(true);
    m_Chapter->Enable(false, 0);
    AskAgain();
}

// The marks of special drops come and go with their hours. The server's clock may be a little behind.
void PlaySweepUI::WatchSpecialHours() {
    constexpr double kBehind = 2;  // seconds
    // Taking two seconds off makes the change late rather than early: when the player's clock
    // reads 12:00:02, the stages are looked up for 12:00:00.
    const DateTime now = DataAccess::playerInfoModel->GetNowTime().AddSeconds(-kBehind);
    // The new set is stored before the comparison, so a change is acted on once and the following
    // ticks find both sets equal.
    const PlaySweepModel::Stages before = std::exchange(m_SpecialStages, PlaySweepModel::StagesInSpecialHours(now));
    if (m_SpecialStages != before) AskAgain();
}

void PlaySweepUI::SetRecoverInfo() {
    const auto& info = DataAccess::playSweepModel->PlayerSweepInfo;
    // Without the player's info the texts and nodes stay as they were.
    if (!info) return;
    m_FreeTimes->SetText(std::to_string(info->free_challenge_times()));
    const bool isRecovering = DataAccess::playerInfoModel->GetTimestamp() < info->recovery_ts();
    m_RecoverTip->SetActive(!isRecovering);
    m_RecoverTime->SetActive(isRecovering);
    if (isRecovering) RecoverTimeUpdate(info->recovery_ts());
}

void PlaySweepUI::RecoverTimeUpdate(uint64_t recoveryTs) {
    ResetHandle();
    const auto tick = [this, recoveryTs] {
        // The rest is worked out anew from the clock on each tick, so late or lost ticks add no
        // drift. One second past the end gives -1 after the cast, which SetCountDown takes as
        // finished.
        SetCountDown(static_cast<int>(recoveryTs - DataAccess::playerInfoModel->GetTimestamp()));
    };
    m_Timer.Start(0, 1000, {this, tick});
}

void PlaySweepUI::SetCountDown(int seconds) {
    if (seconds > 0) return m_RecoverTimeTxt->SetText(ToolKit::GetTimeMSString(seconds));
    // Zero or less only ends the ticking. The tip and the countdown change places in
    // SetRecoverInfo.
    m_Timer.Stop();
}

void PlaySweepUI::ResetHandle() {
    m_Timer.Stop();
    // The handle is emptied as it is handed over, so a second reset doesn't pass the same one
    // again.
    ToolKit::StopDelayCall(std::exchange(delayStr, {}));
}

// The first row of a kind has the hours of them all.
void PlaySweepUI::SetNoticeInfo() {
    m_NoticeBg->SetActive(false);
    std::vector<int> kinds;
    for (const SweepTipCfg& row : ConfigService::Instance().SweepTipCfgList) {
        if (std::ranges::count(kinds, row.Kind) > 0) continue;
        if (IsNeedShow(row)) return SetLabaInfo(row.Kind);
        // A kind whose first row is out of its hours is remembered, so its later rows are skipped
        // without looking at their own hours.
        kinds.push_back(row.Kind);
    }
}

bool PlaySweepUI::IsNeedShow(const SweepTipCfg& row) {
    const DateTime now = DataAccess::playerInfoModel->GetNowTime();
    const auto today = [&](const auto& time) {
        // Element 0 is the hour and element 1 the minute: 21 and 30 give 75600 + 1800 = 77400
        // seconds after midnight. Start and end both fall on today's date, so the start must not
        // be later than the end.
        return now.Date().AddSeconds(time.Get(0) * 3600.0 + time.Get(1) * 60.0);
    };
    // This is written for each row that is tested, also for one that fails. SetNoticeInfo stops at
    // the first match, so the end that remains belongs to the kind being shown.
    m_NoticeEnd = today(row.EndTime);
    return today(row.StartTime) <= now && now <= m_NoticeEnd;
}

void PlaySweepUI::SetLabaInfo(int kind) {
    noticeStrList.clear();
    for (const SweepTipCfg& row : ConfigService::Instance().SweepTipCfgList) {
        // Pointers into the config list are kept, so its rows must stay in place while the notice
        // runs. The row that matched is among them, so the list is not empty when ShowNotice
        // divides by its size.
        if (row.Kind == kind) noticeStrList.push_back(&row);
    }
    ShowNotice(0);
}

void PlaySweepUI::ShowNotice(size_t index) {
    // The remainder leads from the last text back to the first: with three texts, index 3 becomes
    // 0.
    noticeIndex = index % noticeStrList.size();
    IsNotice = true;
    hitTime = 0;
    m_NoticeBg->SetActive(true);
    m_Notice->SetText(noticeStrList[noticeIndex]->Content);
}

void PlaySweepUI::OnFrame() {
    if (!IsNotice) return;
    const SweepTipCfg& row = *noticeStrList[noticeIndex];
    hitTime += Clock::Delta();
    if (hitTime < static_cast<float>(row.Duration)) return;
    // This keeps OnFrame idle during the pause. Otherwise the time would go on counting and a new
    // delayed call would start on each frame.
    IsNotice = false;
    m_Notice->SetText("");
    m_NoticeBg->SetActive(false);
    delayStr = ToolKit::DelayCall(static_cast<float>(row.Interval), Bind<&PlaySweepUI::SetShow>(this));
}

void PlaySweepUI::SetShow() {
    // The hours are checked only between two texts, so one that is up when they end still gets its
    // full duration. After that nothing is scheduled and the round stops.
    if (!IsEndShow()) ShowNotice(noticeIndex + 1);
}

bool PlaySweepUI::IsEndShow() const {
    return DataAccess::playerInfoModel->GetNowTime() > m_NoticeEnd;
}

}  // namespace CUI::View
