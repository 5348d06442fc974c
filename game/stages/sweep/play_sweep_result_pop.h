/*
 * Declares the pop that sweeps a stage and the state its steps share. The stage is set by SetInfo,
 * isSequence decides which buttons may be used, and the result list only grows until SetInfo
 * empties it. m_Filled and itemIndex are positions in that list, one for filling rows and one for
 * revealing them.
 */
#pragma once

#include "core/timer_heap.h"
#include "engine/loop/calls.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Sweeps a passed stage, once or on and on, and lists what each time has brought.
class PlaySweepResultPop final : public BasePop {
public:
    // The row is kept by address, so it must outlive the pop; pass a row of the config table, not
    // a temporary.
    void SetInfo(int curSectionId, int specialDropLeft, const PlaySweepModel::SweepStageCfg& row);

private:
    Widget<CustomButton> m_OneBtn{this, "SweepOneBtn"};
    Widget<CustomButton> m_SequenceBtn{this, "SweepSequenceBtn"};
    Widget<Text> m_SpecialLeft{this, "SpecialDropLeftTxt"};
    Widget<Text> m_FreeTimes{this, "SweepFreeTxt"};
    Widget<Text> m_Tickets{this, "SweepTicketTxt"};
    Widget<Text> m_Price{this, "CoinNumTxt"};
    Widget<Image> m_Coin{this, "CoinImg"};
    Widget<CustomToggle> m_AutoFill{this, "ChangerToggle"};
    Widget<ListPool> m_Results{this, "ResultListPool"};
    Widget<ScrollView> m_Scroll{this, "ResultScrollRect"};
    Widget<Node> m_EmptyHint{this, "EmptyHint"};

    void AddListeners() override;
    void InitUI() override;
    void OnHide() override;

    void ShowFreeTimes();
    void ShowTickets();
    void ShowSpecialLeft(int count);
    void OnStageInfo();

    bool CanPay() const;
    void SweepOnce();
    void SwitchSequence();
    void StopSequence();
    void SwitchAutoFill(bool isOn);
    // A running sequence wins over the argument, so late calls can't unlock the button in the
    // middle of it.
    void OneButtonShow(bool isUsable) { m_OneBtn->SetInteractable(isUsable && !isSequence); }
    void SeqButtonShow(bool isUsable) { m_SequenceBtn->SetInteractable(isUsable); }
    void ReleaseButtons();

    void OnResult(const GEvent& event);
    void UpdateRewardResult(bool isMulti);
    void BeginReveal();
    void RevealNext();
    void ScrollToEnd() { m_Scroll->SetPosition({0, 0}); }

    int CurSectionId = 0;
    const PlaySweepModel::SweepStageCfg* curSweepStageCfg = nullptr;
    bool isSequence = false;
    int IsAutoOn = 0;  // money pays when free times and tickets are used up
    // The planned sweep of a sequence, kept so that stopping can cancel it.
    CallId m_NextSweep = 0;

    // Gathers the results of all replies since SetInfo, while the model holds just the last reply.
    std::vector<std::shared_ptr<const Velmark::SweepResult>> stageResultList;
    int m_Filled = 0;   // rows that show theirs already
    int itemIndex = 0;  // the next one to be revealed
    Timer m_Timer;
};

}  // namespace CUI::View
