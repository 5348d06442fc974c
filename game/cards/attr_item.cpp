/*
 * Shows one attribute and opens a tip about it while it is pressed. SetUI keeps the attribute and
 * the level, and a press turns them into the tip's text with the help of the config tables.
 * Release and disabling both end in HideTips, which closes the tip once.
 */
#include "game/cards/attr_item.h"

#include <utility>

#include "config/config_service.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/widgets/text_tips.h"

ENG_CLASS(AttrItem, CustomButton)

namespace CUI::View {

void AttrItem::SetUI(const RoleAttr& attr, int lv) {
    m_AttrInfo = attr;
    m_RoleLv = lv;
    if (m_Name) m_Name->SetText(RoleAttr::GetAttrName(static_cast<int>(attr.AttrType)));
    if (m_Val) m_Val->SetText(std::to_string(attr.AttrValue));
    if (m_AttrIcon) m_AttrIcon->SetSprite(SpriteTool::GetRoleAttrIcon(attr.IntAttrType()));
}

std::string AttrItem::GetAttrTipsText(RoleAttrType type, int val) const {
    const auto* full = ConfigService::Instance().WarLevelFullCfgList.GetOne(m_RoleLv);
    // The table's ids count from 1 and the types from 0, so type 3 is looked up as row 4.
    const auto* attr = ConfigService::Instance().FightAttrCfgList.GetOne(static_cast<int>(type) + 1);
    if (!full || !attr) return "";
    // Types up to Attack have no full value to be measured by, so their text is returned without a
    // number.
    if (type <= RoleAttrType::Attack) return attr->Content;
    // The zeros keep the first three places, so that FullDefence stands at index 3 and the type
    // can serve as the index.
    const RoleAttrList caps({0, 0, 0, full->FullDefence, full->FullHit, full->FullDodge, full->FullCritical,
                             full->FullToughness, full->FullStateHit, full->FullStateResist});
    const int cap = caps.GetVal(static_cast<int>(type));
    // The share of the full value in whole percent, rounded toward zero: 250 of 1000 gives 25. The
    // product is taken in 64 bits, as an int would overflow from 21474837 on. A full value of 0
    // gives no text instead of a division by zero.
    return cap != 0 ? Format(attr->Content, int64_t{val} * 100 / cap) : "";
}

void AttrItem::OnPointerDown(PointerEvent& event) {
    CustomButton::OnPointerDown(event);
    // Before the first SetUI there is nothing to explain.
    if (!m_AttrInfo) return;
    m_ShowsTips = true;
    TextTips::OpenTips(node, UINodesManager::UICamera(), GetAttrTipsText(m_AttrInfo->AttrType, m_AttrInfo->AttrValue));
}

void AttrItem::OnPointerUp(PointerEvent& event) {
    CustomButton::OnPointerUp(event);
    HideTips();
}

// The finger's lifting won't reach it any more.
void AttrItem::OnDisable() {
    CustomButton::OnDisable();
    HideTips();
}

void AttrItem::HideTips() {
    // TextTips is shared, so only an item that has opened the tip may close it. Clearing the flag
    // in the same step makes a later call, such as disabling after release, do nothing.
    if (std::exchange(m_ShowsTips, false) && TextTips::Instance) TextTips::Instance->Show(false);
}

}  // namespace CUI::View
