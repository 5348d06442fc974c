/*
 * Runs two kinds of rows: one where the player picks how many of an invitation item to use, and
 * one that shows a comment with its gains. Plus and minus move the choice by one through
 * SetSelectedNum, which limits it to what the bag holds, redraws the row and sends the change in
 * degree. Listeners thus get differences and not totals.
 */
#include "game/star_video/star_video_invitation_item.h"

#include <algorithm>
#include <utility>

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/items/item_detail_ui.h"
#include "game/items/item_prop_manager.h"

ENG_CLASS(StarVideoInvitationItem, eng::Component)
ENG_CLASS(StarVideoDiscussionExplanationItem, eng::Component)

namespace CUI::View {

void StarVideoInvitationItem::SetData(const Row& row) {
    constexpr bool kWithTips = false;
    globalMaxFlag = false;
    m_Row = &row;
    m_SelectedNum = 0;
    // Redraws directly and not through SetSelectedNum, so binding a row sends no event. m_Row must
    // be set by now, as the added degree is computed from it.
    RefreshSelectedNumAndAdditionNum();
    m_Item->Bind(OwnedOrEmptyItem(row.ItemID, ThingType::Item), kWithTips);
    m_Kind->SetText(row.ItemName);
    m_Add->onLongPressInterval = Bind<&StarVideoInvitationItem::OnAddButtonLongPressInterval>(this);
    m_Sub->onLongPressInterval = Bind<&StarVideoInvitationItem::OnSubButtonLongPressInterval>(this);
}

void StarVideoInvitationItem::SetSelectedNum(int count) {
    if (!m_Row) return;
    // With 3 in the bag a count of 5 becomes 3; a negative count passes through and is refused
    // below.
    const int chosen = std::min(ItemPropManager::Instance().GetItemCount(m_Row->ItemID), count);
    if (chosen < 0) return Log::Error("数量不可小于0");
    const int old = std::exchange(m_SelectedNum, chosen);
    RefreshSelectedNumAndAdditionNum();
    // With an AddDiscDegree of 10, going from 2 to 5 sends 30 and going from 5 to 3 sends -20.
    EventManager::Send(EventConstants::StarVideo_InviteItemSelected, (chosen - old) * m_Row->AddDiscDegree);
}

void StarVideoInvitationItem::RefreshSelectedNumAndAdditionNum() {
    // Stops the repeat of a finger still held on minus, as nothing is left to take.
    if (m_SelectedNum == 0) m_Sub->LetGo();
    m_BottomPanel->SetActive(m_SelectedNum != 0);
    m_AdditionIcon->SetActive(m_SelectedNum != 0);
    m_SelectedText->SetText(std::to_string(m_SelectedNum));
    m_AdditionText->SetText(std::to_string(GetDiscussionAdditionNum()));
}

void StarVideoInvitationItem::OnAddButtonLongPressInterval() {
    Log::Info("addButton click");
    if (globalMaxFlag) return Log::Info("global max");
    const int owned = ItemPropManager::Instance().GetItemCount(m_Row->ItemID);
    if (owned == 0) return ItemDetailUI::OpenUI(OwnedOrEmptyItem(m_Row->ItemID, ThingType::Item));
    if (m_SelectedNum != owned) SetSelectedNum(m_SelectedNum + 1);
}

void StarVideoInvitationItem::OnSubButtonLongPressInterval() {
    Log::Info("subButton click");
    if (m_SelectedNum > 0) SetSelectedNum(m_SelectedNum - 1);
}

void StarVideoDiscussionExplanationItem::SetData(const DiscussExplanationItemModel& data) {
    const std::vector<RoleAttr> gains = data.attrAdditionList.GetNonNegativeList();
    // Surplus gains are logged and then dropped, as the loop runs over the widgets.
    if (gains.size() > m_Gains.Size()) Log::Error("提升属性不应大于5");
    m_Username->SetText(Format("{0}:", data.fakeUsername));
    m_Content->SetText(data.fakeCommentContent);
    m_AdditionPanel->SetActive(data.discussionAdditionNum != 0);
    m_Addition->SetText(Format("+{0}", data.discussionAdditionNum));
    for (size_t index = 0; index < m_Gains.Size(); ++index) {
        // With 2 gains, the panels at 0 and 1 show and the later ones are hidden, along with what
        // a reused row showed there before.
        m_Gains[index]->SetActive(index < gains.size());
        if (index >= gains.size()) continue;
        m_GainNames[index]->SetText(RoleAttr::GetAttrName(static_cast<int>(gains[index].AttrType)));
        m_GainValues[index]->SetText(Format("+{0}", gains[index].AttrValue));
    }
}

}  // namespace CUI::View
