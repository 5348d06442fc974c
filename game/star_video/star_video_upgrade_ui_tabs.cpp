// The two tabs of the upgrade screen: choosing and using invitations, and debris.
#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/items/item_prop_manager.h"
#include "game/star_video/star_video_upgrade_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

// OnTabSelected takes any other toggle id for the debris tab.
constexpr int kInvitationTab = 0;

void StarVideoUpgradeUI::RefreshTabBar() {
    m_Tabs->SetAllTogglesOff();
    m_Tabs->node->SetActive(!IsAtLimit());
    m_LimitHint->SetActive(IsAtLimit());
    // No tab is switched on at the limit, so OnTabSelected does not decide about these parts and
    // they are hidden here.
    if (IsAtLimit()) {
        for (const auto* part : {&m_Buttons, &m_NotYetHint, &m_InvitationArea, &m_UpgradeArea})
            (*part)->SetActive(false);
        return;
    }
    // One slot with a cost above zero is enough to offer the tab, while costs of zero throughout
    // leave only the invitations. RefreshUpgradePanel relies on this.
    m_UpgradeTab->SetActive(std::ranges::max(m_Costs) > 0);
    m_Tabs->SetToggleOn(kInvitationTab);
}

void StarVideoUpgradeUI::OnTabSelected(CustomToggle* toggle) {
    if (!m_Work) return;
    m_IsUpgradeTab = toggle->ToggleId() != kInvitationTab;
    m_InvitationArea->SetActive(!m_IsUpgradeTab);
    m_UpgradeArea->SetActive(m_IsUpgradeTab);
    // Invitations can be used at any degree, debris only when the degree is full: at 60 of 100 the
    // upgrade tab shows the hint in place of the buttons.
    const bool isUsable = !m_IsUpgradeTab || Degree() == m_Total;
    m_Buttons->SetActive(isUsable);
    m_NotYetHint->SetActive(!isUsable);

    // The preview is also the trough of the bar, so it stays and only shrinks to nothing.
    constexpr int kWithoutLabel = -1;
    m_PreviewBar->SetValue(m_IsUpgradeTab ? 0 : Degree(), m_Total, kWithoutLabel);
    m_IsUpgradeTab ? RefreshUpgradePanel() : RefreshInvitationPanel();
}

void StarVideoUpgradeUI::RefreshInvitationPanel() {
    for (size_t kind = 0; kind < m_Invitations.Size(); ++kind) {
        // A kind is the position of its row in the table, and the same index finds its widget.
        // Widgets beyond the last row are hidden.
        const auto* row = ConfigService::Instance().AVWorksDiscConsumeCfgList.GetAt(static_cast<int>(kind));
        m_Invitations[kind]->node->SetActive(row != nullptr);
        if (row) m_Invitations[kind]->SetData(*row);
    }
    // The preview restarts from the real degree before the flags are set, so a work that is
    // already full flags its items at once.
    m_PreviewDegree = Degree();
    CheckGlobalMaxFlag();
}

void StarVideoUpgradeUI::RefreshUpgradePanel() {
    if (std::ranges::max(m_Costs) <= 0) return Log::Error("如果不需要碎片，不应进入当前语句");
    for (size_t slot = 0; slot < m_Costs.size(); ++slot) {
        m_Slots[slot]->node->SetActive(m_Costs[slot] > 0);
        if (m_Costs[slot] > 0) m_Slots[slot]->SetData(m_Row->TransInto, static_cast<int>(slot), m_Costs[slot]);
    }
}

// Some servers tell only behind their reply what has been spent. What the player chooses meanwhile stays.
void StarVideoUpgradeUI::RefreshStock() {
    if (!IsVisible() || !m_Work) return;
    m_Debris.RefreshDebris(*m_Row);
    // A preview equal to the real degree means that nothing is chosen. With a degree of 30 and an
    // invitation worth 10 chosen the preview is 40, and the panel is left alone.
    if (!IsAtLimit() && !m_IsUpgradeTab && m_PreviewDegree == Degree()) RefreshInvitationPanel();
}

void StarVideoUpgradeUI::CheckGlobalMaxFlag() {
    for (size_t kind = 0; kind < m_Invitations.Size(); ++kind)
        m_Invitations[kind]->SetGlobalMaxFlag(m_PreviewDegree >= m_Total);
}

void StarVideoUpgradeUI::OnSelectedInvitationItem(const GEvent& event) {
    constexpr float kPreviewSeconds = 0.5f;
    // The event brings a change, not a sum. The sum may pass the total and only the bar is capped:
    // 90 plus 30 of 100 is kept as 120 and drawn as 100, so taking 10 back would leave 110, still
    // full.
    m_PreviewDegree += event.GetData<int>(0);
    m_PreviewBar->PlayProgressTween(static_cast<int>(std::min<int64_t>(m_PreviewDegree, m_Total)), m_Total,
                                    kPreviewSeconds, {});
    CheckGlobalMaxFlag();
}

void StarVideoUpgradeUI::OnUpgradeSelectPopConfirm(const GEvent& event) {
    const auto slot = static_cast<size_t>(event.GetData<int>(0));
    // Slot 0 takes no choice, as in OnAutofillButtonClick and UseDebris, which also start at 1. A
    // negative number turns into a huge one by the cast and fails the upper bound.
    if (slot > 0 && slot < m_Slots.Size())
        m_Slots[slot]->SetItemInfoList(*event.GetData<std::shared_ptr<DebrisChoice>>(1));
}

// Goes greedily from the last kind to the first and rounds down, so a rest may stay open. For a
// need of 95 and stocks of 5 worth 10, 2 worth 30 and 1 worth 100, it takes none of the last, 2 of
// the middle (35 left) and 3 of the first, which leaves 5.
std::vector<int> StarVideoUpgradeUI::AutofillCounts(const std::vector<Stock>& stocks, int need) {
    std::vector<int> counts(stocks.size());
    for (size_t kind = stocks.size(); kind-- > 0;) {
        const Stock& stock = stocks[kind];
        // The count stays 0, and the division below never meets a zero.
        if (stock.owned <= 0 || stock.degreeEach <= 0) continue;
        counts[kind] = std::min(stock.owned, need / stock.degreeEach);
        need -= counts[kind] * stock.degreeEach;
    }
    return counts;
}

void StarVideoUpgradeUI::OnAutofillButtonClick() {
    if (!m_Work) return;
    if (m_IsUpgradeTab) {
        for (size_t slot = 1; slot < m_Costs.size(); ++slot) {
            if (m_Costs[slot] > 0) m_Slots[slot]->AutoSelect();
        }
        return;
    }
    std::vector<Stock> stocks;
    for (const auto& row : ConfigService::Instance().AVWorksDiscConsumeCfgList) {
        // Stocks follow the order of the table and stop at the number of widgets, so each index in
        // the counts has its invitation item.
        if (stocks.size() < m_Invitations.Size())
            stocks.push_back({ItemPropManager::Instance().GetItemCount(row.ItemID), row.AddDiscDegree});
    }
    // Also true when there are no stocks at all, since none_of holds for an empty range.
    if (std::ranges::none_of(stocks, &Stock::owned)) return MsgCenter::ShowToast("道具不足");
    const std::vector<int> counts = AutofillCounts(stocks, m_Total - Degree());
    for (size_t kind = 0; kind < counts.size(); ++kind)
        m_Invitations[kind]->SetSelectedNum(counts[kind]);
}

void StarVideoUpgradeUI::OnUseButtonClick() {
    if (m_Work) m_IsUpgradeTab ? UseDebris() : UseInvitations();
}

// The server takes the work's own debris by itself.
void StarVideoUpgradeUI::UseDebris() {
    std::vector<Velmark::ItemBaseInfo> debris;
    for (size_t slot = 1; slot < m_Costs.size(); ++slot) {
        if (m_Costs[slot] <= 0) continue;
        // One incomplete slot ends the whole attempt before anything is sent.
        if (!m_Slots[slot]->isValid()) return MsgCenter::ShowToast("升星所需碎片不足");
        std::ranges::copy(m_Slots[slot]->GetItemInfoList(), std::back_inserter(debris));
    }
    DataAccess::starVideoModel->CsAvworksUpgradeStar(m_Work->uuid(), debris);
}

void StarVideoUpgradeUI::UseInvitations() {
    int64_t added = 0;
    for (size_t kind = 0; kind < m_Invitations.Size(); ++kind)
        added += m_Invitations[kind]->GetDiscussionAdditionNum();
    if (added <= 0) return MsgCenter::ShowToast(Degree() == m_Total ? "快去进行口碑升星吧" : "未选择道具");
    // At 80 of 100, adding 20 gives 0 and is sent at once, while adding 30 gives 10 and asks the
    // player first.
    const int64_t overflow = Degree() + added - m_Total;
    Log::Info("diff:{0}", overflow);
    if (overflow < 1) return InviteDiscuss();
    const auto goOn = [this](const Value&) {
        // The degree is read again because it may have become full while the question was open.
        Degree() == m_Total ? MsgCenter::ShowToast("已经满关注度，无需继续提升") : InviteDiscuss();
    };
    MsgCenter::ShowConfirm(Format("此处消耗溢出{0}关注度，是否继续？", overflow), {}, {}, {this, goOn});
}

void StarVideoUpgradeUI::InviteDiscuss() {
    for (size_t kind = 0; kind < m_Invitations.Size(); ++kind) {
        // Each chosen kind goes out as its own request, numbered from 1: three of the first kind
        // are sent as kind 1, count 3.
        if (const int count = m_Invitations[kind]->GetSelectedNum(); count > 0)
            DataAccess::starVideoModel->CsAvworksInviteDiscuss(m_Work->uuid(), static_cast<int>(kind) + 1, count);
    }
}

}  // namespace CUI::View
