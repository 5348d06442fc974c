/*
 * Sweeps one stage and lists what comes back. SetInfo has to come first, since the event listeners
 * do nothing while no stage is set. SweepOnce sends a request, and the reply reaches OnResult as
 * an event, which adds the new rows and, in a sequence, plans the next SweepOnce. The sequence is
 * thus paced by the replies. The buttons are locked when a request goes out and released once the
 * rows stand.
 */
#include "game/stages/sweep/play_sweep_result_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/items/backpack_model.h"
#include "game/items/item_prop_manager.h"
#include "game/stages/sweep/play_sweep_result_item.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlaySweepResultPop, BasePop)

namespace CUI::View {

constexpr float kSequenceSeconds = 1;
constexpr int kRevealedRows = 5;

void PlaySweepResultPop::AddListeners() {
    Listen(EventConstants::PlaySweepResultUpdate, Bind<&PlaySweepResultPop::OnResult>(this));
    Listen(EventConstants::PlaySweepBackUpdate, Bind<&PlaySweepResultPop::ShowFreeTimes>(this));
    Listen(BackpackModel::Event_PropUpdate, Bind<&PlaySweepResultPop::ShowTickets>(this));
    Listen(EventConstants::PlaySweepGetStageInfo, Bind<&PlaySweepResultPop::OnStageInfo>(this));
}

void PlaySweepResultPop::InitUI() {
    BasePop::InitUI();
    m_OneBtn->onClickCustom = Bind<&PlaySweepResultPop::SweepOnce>(this);
    m_SequenceBtn->onClickCustom = Bind<&PlaySweepResultPop::SwitchSequence>(this);
    m_AutoFill->onValueChanged.Add(Bind<&PlaySweepResultPop::SwitchAutoFill>(this));
    // A new pop starts with payment by money off, so the player has to agree to it again.
    m_AutoFill->Set(false);
}

// Another screen has covered it. It is made anew for the next stage, so that nothing goes on or stays locked.
void PlaySweepResultPop::OnHide() {
    BasePop::OnHide();
    ReleaseSelf();
}

void PlaySweepResultPop::SetInfo(int curSectionId, int specialDropLeft, const PlaySweepModel::SweepStageCfg& row) {
    m_Results->Clear();
    stageResultList.clear();
    // Goes back to 0 together with stageResultList, as it counts the entries of that list which
    // already have a filled row.
    m_Filled = 0;
    // Set before the Show calls below, some of which return at once without a stage.
    curSweepStageCfg = &row;
    CurSectionId = curSectionId;
    ShowFreeTimes();
    ShowSpecialLeft(specialDropLeft);
    ShowTickets();
    m_Coin->SetSprite(SpriteTool::GetItemMiniIcon(row.CurrencyType));
    m_Price->SetText(Format("{0}/次", row.Price));
}

void PlaySweepResultPop::ShowFreeTimes() {
    PlaySweepModel& sweeps = *DataAccess::playSweepModel;
    if (!sweeps.PlayerSweepInfo || !curSweepStageCfg) return;
    m_FreeTimes->SetText(Format("剩余拍摄场次：{0}", sweeps.PlayerSweepInfo->free_challenge_times()));
    // Progress has changed, so the special drops left may have too. The answer comes back through
    // OnStageInfo.
    sweeps.CS_GET_SWEEP_STAGE_INFO({curSweepStageCfg});
}

void PlaySweepResultPop::ShowTickets() {
    if (!curSweepStageCfg) return;
    m_Tickets->SetText(Format("剩余{0}", ItemPropManager::Instance().GetItemCount(curSweepStageCfg->ConsumeID)));
}

void PlaySweepResultPop::ShowSpecialLeft(int count) {
    m_SpecialLeft->SetText(Format("关卡特殊掉落剩余：{0}", count));
}

void PlaySweepResultPop::OnStageInfo() {
    const auto& reply = DataAccess::playSweepModel->GetSweepStageInfo;
    if (!reply || !curSweepStageCfg) return;
    const auto& stages = reply->stage_info();
    // The answer may be to a question from another screen; if this stage isn't in it, the count
    // shown stays.
    const auto own = std::ranges::find(stages, curSweepStageCfg->SweepID, &Velmark::SweepStageInfo::sweep_id);
    if (own != stages.end()) ShowSpecialLeft(own->special_drop_times());
}

// Callers must have checked PlayerSweepInfo and curSweepStageCfg, as both are read unchecked here.
// A free time or a ticket is enough; money counts only with IsAutoOn. At a price of 50, holding 49
// is refused and 50 will do.
bool PlaySweepResultPop::CanPay() const {
    constexpr int kTicket = 160017;
    const ItemPropManager& items = ItemPropManager::Instance();
    if (DataAccess::playSweepModel->PlayerSweepInfo->free_challenge_times() >= 1 || items.GetItemCount(kTicket) >= 1)
        return true;
    return IsAutoOn && items.GetItemCount(curSweepStageCfg->CurrencyType) >= curSweepStageCfg->Price;
}

void PlaySweepResultPop::SweepOnce() {
    if (!DataAccess::playSweepModel->PlayerSweepInfo || !curSweepStageCfg) return;
    if (CanPay()) {
        DataAccess::playSweepModel->CS_SWEEP_STAGE(CurSectionId, 0, IsAutoOn);
        OneButtonShow(false);
    } else {
        MsgCenter::ShowToast("可拍摄次数不足");
        if (isSequence) StopSequence();
    }
    // In a sequence this button stays usable, since it is what stops the sequence.
    if (!isSequence) SeqButtonShow(false);
}

void PlaySweepResultPop::SwitchSequence() {
    if (isSequence) return StopSequence();
    if (!DataAccess::playSweepModel->PlayerSweepInfo || !curSweepStageCfg) return;
    if (!CanPay()) return MsgCenter::ShowToast("可拍摄次数不足");
    // Must be set before SweepOnce, which would otherwise lock the sequence button.
    isSequence = true;
    m_SequenceBtn->SetLabel("停止");
    SweepOnce();
}

// Cancels the planned sweep, but not a request already sent, whose reply is still listed. The
// single button returns a second later; if a new sequence has begun by then, OneButtonShow keeps
// it locked.
void PlaySweepResultPop::StopSequence() {
    isSequence = false;
    Cancel(m_NextSweep);
    m_SequenceBtn->SetLabel("连续拍摄");
    After(kSequenceSeconds, {this, [this] { OneButtonShow(true); }});
}

void PlaySweepResultPop::SwitchAutoFill(bool isOn) {
    constexpr int kQuestion = 301003;
    // Stays 0 while the question is open, so no money can be offered before the player has agreed.
    // Declining puts the toggle back.
    IsAutoOn = 0;
    if (!isOn) return;
    MsgCenter::ShowConfirm(kQuestion, {this, [this](const Value&) { m_AutoFill->Set(false); }}, {},
                           {this, [this](const Value&) { IsAutoOn = 1; }});
}

void PlaySweepResultPop::ReleaseButtons() {
    OneButtonShow(true);
    if (!isSequence) SeqButtonShow(true);
}

void PlaySweepResultPop::OnResult(const GEvent& event) {
    if (!curSweepStageCfg) return;
    UpdateRewardResult(event.GetData<int>(0) == 1);
    ShowTickets();
}

void PlaySweepResultPop::UpdateRewardResult(bool isMulti) {
    constexpr float kSettleSeconds = 0.1f;
    const auto& results = DataAccess::playSweepModel->SweepResultList;
    stageResultList.insert(stageResultList.end(), results.begin(), results.end());
    if (stageResultList.empty()) return;

    m_EmptyHint->SetActive(false);
    const int count = static_cast<int>(stageResultList.size());
    m_Results->Create(count, [this, count, isMulti](int index) {
        auto* row = m_Results->GetItemComponent<PlaySweepResultItem>(index);
        // Rows filled earlier are left alone: with three shown and one more result, count is 4,
        // m_Filled is 3 and only index 3 is filled. This relies on rows being made in ascending
        // order.
        if (index == m_Filled) row->SetInfo(m_Filled++, stageResultList[static_cast<size_t>(index)]->items());
        // With ten results of a multiple sweep, rows 6 to 9 are hidden and row 5 stays visible,
        // where BeginReveal starts. Below five results nothing is hidden.
        if (isMulti && count >= kRevealedRows && index > count - kRevealedRows) row->node->SetActive(false);
        // The last row sets off what follows, after a short wait. A multiple sweep leaves
        // scrolling and the release of the buttons to the reveal.
        if (index + 1 < count) return;
        After(kSettleSeconds, {this, [this, isMulti] {
                                   if (isMulti) return BeginReveal();
                                   ScrollToEnd();
                                   ReleaseButtons();
                               }});
    });
    // Drops a sweep that is still planned, so that no two are pending at once.
    Cancel(m_NextSweep);
    if (isSequence) m_NextSweep = After(kSequenceSeconds, Bind<&PlaySweepResultPop::SweepOnce>(this));
}

void PlaySweepResultPop::BeginReveal() {
    constexpr int kRevealMilliseconds = 500;
    // Ten results start at row 5, three results at row 0.
    itemIndex = std::max(static_cast<int>(stageResultList.size()) - kRevealedRows, 0);
    m_Timer.Start(0, kRevealMilliseconds, Bind<&PlaySweepResultPop::RevealNext>(this));
}

void PlaySweepResultPop::RevealNext() {
    constexpr float kReleaseSeconds = 0.5f;
    // The index moves on even if the row has no component, so the timer still reaches its end.
    if (auto* row = m_Results->GetItemComponent<PlaySweepResultItem>(itemIndex++)) row->node->SetActive(true);
    ScrollToEnd();
    if (itemIndex < std::ssize(stageResultList)) return;
    m_Timer.Stop();
    After(kReleaseSeconds, Bind<&PlaySweepResultPop::ReleaseButtons>(this));
}

}  // namespace CUI::View
