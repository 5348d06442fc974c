/*
 * Shows the climb model's SweepResultList as rows and brings in the last ones one at a time.
 * UpdateSweepResult creates the rows and hides the late ones; after a short pause a timer reveals
 * them, and then the confirm button is unlocked. One timer and one delayed call drive all this,
 * and StopReveal ends both before a new run and when the pop hides.
 */
#include "game/stages/tower/play_climb_sweep_pop.h"

#include "core/data_access.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/stages/tower/play_climb_model.h"
#include "proto/common_types.pb.h"

ENG_CLASS(PlayClimbSweepPop, BasePop)
ENG_CLASS(PlayClimbSweepItem, eng::Component)

namespace CUI::View {

constexpr int kRevealedEntries = 5;  // the first of them is shown from the start

void PlayClimbSweepPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PlayClimbSweepPop::OnClickCloseBtn>(this);
    ButtonShow(false);
}

void PlayClimbSweepPop::OnHide() {
    BasePop::OnHide();
    m_ResultListPool->Clear();
    // The list belongs to the model and would otherwise outlive the pop.
    DataAccess::playClimbModel->SweepResultList.clear();
    StopReveal();
}

void PlayClimbSweepPop::UpdateSweepResult(bool isMultiSweep) {
    constexpr float kSettleSeconds = 0.05f;
    const auto& entries = DataAccess::playClimbModel->SweepResultList;
    if (entries.empty()) return;
    StopReveal();
    m_Count = static_cast<int>(entries.size());

    const Callback<> settled(this, [this, isMultiSweep] {
        if (isMultiSweep) return UpdateResultScroll();
        ScrollToEnd();
        ButtonShow(true);
    });
    // The lambda holds its own copy of the entries, so rows can still be filled after the model's
    // list was cleared.
    m_ResultListPool->Create(m_Count, [this, entries, isMultiSweep, settled](int index) {
        auto* item = m_ResultListPool->GetItemComponent<PlayClimbSweepItem>(index);
        item->SetInfo(entries[static_cast<size_t>(index)]);
        // With 8 entries, rows 4 to 7 are hidden and row 3 stays visible. With fewer than 5
        // nothing is hidden.
        if (isMultiSweep && m_Count >= kRevealedEntries && index > m_Count - kRevealedEntries)
            item->node->SetActive(false);
        // The pause starts with the last row, so scrolling and revealing begin only when all rows
        // exist.
        if (index + 1 == m_Count) m_DelayStr = ToolKit::DelayCall(kSettleSeconds, settled);
    });
}

void PlayClimbSweepPop::UpdateResultScroll() {
    constexpr int kPauseMilliseconds = 500;
    // Matches the hiding above: 8 entries start at row 3, which is already visible, and 4 entries
    // start at row 0, not at -1.
    m_ItemIndex = std::max(m_Count - kRevealedEntries, 0);
    m_Timer.Start(0, kPauseMilliseconds, Bind<&PlayClimbSweepPop::ShowItem>(this));
}

void PlayClimbSweepPop::ShowItem() {
    constexpr float kLastPause = 0.5f;
    if (m_ItemIndex < m_Count) {
        if (auto* item = m_ResultListPool->GetItemComponent<PlayClimbSweepItem>(m_ItemIndex++))
            item->node->SetActive(true);
    } else {
        // Reached one tick after the last row. StopReveal has to come before the new delayed call
        // is stored, or it would cancel that call too.
        StopReveal();
        m_DelayStr = ToolKit::DelayCall(kLastPause, Callback<>(this, [this] { ButtonShow(true); }));
    }
    ScrollToEnd();
}

void PlayClimbSweepPop::StopReveal() {
    m_Timer.Stop();
    // The handle is emptied as it is handed over, so a second call finds nothing to cancel.
    if (!m_DelayStr.empty()) ToolKit::StopDelayCall(std::exchange(m_DelayStr, {}));
}

void PlayClimbSweepItem::SetInfo(const Velmark::TowerSweepInfo& info) {
    m_NameTxt->SetText(info.floor() < 1 ? "扫荡结果" : Format("第{0}层", info.floor()));
    m_RewardItemList->Init(info.items());
}

}  // namespace CUI::View
