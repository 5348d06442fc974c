/*
 * Shows one thing as a cell and decides what touching it does. Bind copies the look into the
 * widgets and settles the kind of touch: holding opens the tips on pointer down and hides them on
 * pointer up, while the tap kinds open a detail form on pointer up. Both need m_IsTips and are
 * dropped while scrolling.
 */
#include "game/items/item_toggle.h"

#include "game/cards/card_detail_ui.h"
#include "game/items/item_detail_ui.h"
#include "game/items/item_prop_manager.h"
#include "game/items/item_tips_ui.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(ItemToggle, CustomToggle)

namespace CUI::View {

void ItemToggle::OnCreate() {
    CustomToggle::OnCreate();
    m_ScrollR = node->InParents<ScrollView>();
}

void ItemToggle::Bind(const ItemInfoPtr& info, bool istips, int tipstype) {
    // Null leaves the cell with its former contents.
    if (!info) return;
    ID = info->ID;
    ItemInfo = info;
    m_IsTips = istips;
    m_TipsType = tipstype;
    // The thing can overrule the caller: equipment bound with kHoldForTips still gets
    // kTapForDetails.
    if (info->Type == ThingType::Debris && info->SubType == 0) m_TipsType = kTapForCard;
    if (info->Type == ThingType::Equip) m_TipsType = kTapForDetails;
    ShowNum(info->ShowCount());
    SetCount(info->Count());
    SetIcon(info->Icon);
    SetName(info->QualityName());
    SetQuality(info->Quality);
}

void ItemToggle::Refresh() {
    const int count = ItemPropManager::Instance().GetItemCount(ID);
    // The object is shared, so its stored count changes for everyone who holds it.
    if (ItemInfo) ItemInfo->RefreshCount(count);
    SetCount(count);
}

void ItemToggle::SetCount(int count) {
    // Number and name are checked before use, so a cell can do without them.
    if (m_NumberText) UiExt::SetNumTxt(m_NumberText.Get(), count);
}
void ItemToggle::ShowNum(bool isShow) {
    if (m_NumberText) m_NumberText->node->SetActive(isShow);
}
void ItemToggle::SetIcon(int icon) {
    SpriteTool::SetSpriteByCfg(icon, m_Icon.Get());
}
void ItemToggle::SetName(const std::string& name) {
    if (m_NameText) m_NameText->SetText(name);
}
void ItemToggle::SetQuality(int quality) {
    SpriteTool::SetItemQualityFrame(quality, m_QualityBg.Get());
}

void ItemToggle::OnPointerDown(PointerEvent& event) {
    CustomToggle::OnPointerDown(event);
    if (!m_IsTips || m_TipsType != kHoldForTips || IsScrolling()) return;
    // Set only if the tips did open, so a later release doesn't hide tips that this cell never
    // showed.
    m_ShowsTips = ItemTipsUI::OpenTipsUI(ItemInfo, node, UINodesManager::UICamera()) != nullptr;
}

void ItemToggle::OnPointerUp(PointerEvent& event) {
    CustomToggle::OnPointerUp(event);
    // Comes before the early return, so the tips go away even when the press has turned into a
    // scroll.
    if (std::exchange(m_ShowsTips, false)) ItemTipsUI::HideTips();
    if (!m_IsTips || IsScrolling()) return;
    if (m_TipsType == kTapForDetails) ItemDetailUI::OpenUI(ItemInfo);
    if (m_TipsType == kTapForCard) CardDetailUI::OpenUI(ID, CardDetailUI::kOfDebris);
}

// Its form may close under the finger.
void ItemToggle::OnDisable() {
    // The exchange clears the flag, so whichever of release and disable comes first hides the
    // tips, and the other does nothing.
    if (std::exchange(m_ShowsTips, false)) ItemTipsUI::HideTips();
    CustomToggle::OnDisable();
}

}  // namespace CUI::View
