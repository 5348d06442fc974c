#pragma once

#include "core/date_time.h"
#include "core/timer_heap.h"
#include "game/stages/sweep/play_sweep_house.h"
#include "game/stages/sweep/play_sweep_section.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The screen of the sweeps: the board of the chapters or one of them, with the free times and a rolling notice.
class PlaySweepUI final : public BaseFullScreen {
    Widget<PlaySweepHouse> m_Board{this, "PlaySweepHouseUI"};
    Widget<PlaySweepSection> m_Chapter{this, "PlaySweepSectionUI"};
    Widget<Text> m_Notice{this, "LabaTxt"};
    Widget<Node> m_NoticeBg{this, "LabaImg"};
    Widget<Text> m_FreeTimes{this, "ChallengeTimeTxt"};
    Widget<Node> m_RecoverTip{this, "RecoverTipGo"};
    Widget<Node> m_RecoverTime{this, "RecoverTimeGo"};
    Widget<Text> m_RecoverTimeTxt{this, "RecoverTimeTxt"};
    Widget<CustomButton> m_AddTimeBtn{this, "ChallengeAddTimeBtn"};

    using SweepTipCfg = Velmark::Core::Model::SweepTipCfg;

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnFrame() override;
    void OnHide() override;

    void EnterChapter(const GEvent& event);
    void BackToBoard();

    void WatchSpecialHours();
    void SetRecoverInfo();
    void RecoverTimeUpdate(uint64_t recoveryTs);
    void SetCountDown(int seconds);
    void ResetHandle();

    void SetNoticeInfo();
    bool IsNeedShow(const SweepTipCfg& row);
    void SetLabaInfo(int kind);
    void ShowNotice(size_t index);
    void SetShow();
    bool IsEndShow() const;

    Timer m_Timer;
    PlaySweepModel::Stages m_SpecialStages;  // in their special hours when they were last looked at

    std::vector<const SweepTipCfg*> noticeStrList;  // the texts that take turns
    size_t noticeIndex = 0;
    bool IsNotice = false;  // one of them is shown
    float hitTime = 0;      // for so many seconds
    DateTime m_NoticeEnd;
    std::string delayStr;  // the pause between two
};

}  // namespace CUI::View
