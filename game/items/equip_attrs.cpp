/*
 * Fills the rows for a piece's two base attributes and for the bonuses of its suit. Callers fetch
 * the bonus rows with SuitRows and pass them on with the number of pieces worn, which decides what
 * is lit up. Both kinds of row end in one helper that takes attribute types from 1, while names
 * are looked up from 0.
 */
#include "game/items/equip_attrs.h"

#include "config/config_service.h"
#include "game/cards/role_attr.h"
#include "game/items/items_tool.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(EquipAttrs, UIBaseBehaviour)

namespace CUI::View {

constexpr int kSuitHelp = 100044;

// The type is used for the icon only; label and value arrive as finished text, and a template
// without one of those children simply skips it.
static void FillAttrRow(const Node* item, int attrType, const std::string& label, const std::string& value) {
    constexpr int kColoredIcon = 2;
    SpriteTool::SetAttrMiniIcon(attrType, UiExt::GetChildComp<Image>(item, "attrIcon"), kColoredIcon);
    if (auto* text = UiExt::GetChildComp<TextBase>(item, "attrLabel")) text->SetText(label);
    if (auto* text = UiExt::GetChildComp<TextBase>(item, "attrValue")) text->SetText(value);
}

void EquipAttrs::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_HelpInfoBtn->helpInfoID = kSuitHelp;
}

// The result points into the configuration table and owns nothing, so it must not outlive the
// table's rows. Sub-suit 0 means no suit and gives an empty list.
EquipAttrs::Bonuses EquipAttrs::SuitRows(int subSuitId) {
    Bonuses rows;
    for (const EquipSuitCfg& row : ConfigService::Instance().EquipSuitCfgList) {
        if (subSuitId != 0 && row.SuitSubID == subSuitId) rows.push_back(&row);
    }
    return rows;
}

void EquipAttrs::SetBaseAttrs(int type1, int type2, int val1, int val2) {
    // Shifts from 0-based to 1-based: type 0 goes on as 1, and SetBaseAttrItem takes the 1 off
    // again for the name.
    SetBaseAttrItem(m_BaseAttr1.Get(), type1 + 1, val1);
    SetBaseAttrItem(m_BaseAttr2.Get(), type2 + 1, val2);
}

void EquipAttrs::SetSuitAttrs(const Bonuses& cfgs, int count, bool istips) {
    m_IsTips = istips;
    m_SuitNone->SetText(cfgs.empty() ? SUIT_NONE : "");
    m_SuitAttrList->SetActive(!cfgs.empty());
    // The template's children set the limit: with 3 children and 2 bonuses the third is hidden,
    // and bonuses beyond the last child aren't shown.
    for (int i = 0; i < m_SuitAttrList->ChildCount(); ++i) {
        const bool hasBonus = i < std::ssize(cfgs);
        m_SuitAttrList->Child(i)->SetActive(hasBonus);
        if (hasBonus) SetSuitAttrItem(m_SuitAttrList->Child(i), *cfgs[static_cast<size_t>(i)], count);
    }
}

void EquipAttrs::SetBaseAttrItem(const Node* item, int attrType, int attrVal) {
    FillAttrRow(item, attrType, RoleAttr::GetAttrName(attrType - 1), std::to_string(attrVal));
}

void EquipAttrs::SetSuitAttrItem(const Node* item, const EquipSuitCfg& cfg, int curCount) {
    const bool isActive = curCount >= cfg.ActiveCount;
    const char* color = isActive ? ItemsTool::GetQualityColor(cfg.Quality) : NOR_COLOR;
    // The count is capped for display. With an ActiveCount of 4, five pieces read (4/4) in the
    // quality colour, three read (3/4) in NOR_COLOR.
    FillAttrRow(item, cfg.AttrType, Format("<color={0}>{1}</color>", color, RoleAttr::GetAttrName(cfg.AttrType - 1)),
                Format("<color={3}>{0} ({1}/{2})</color>", cfg.AttrValue, std::min(curCount, cfg.ActiveCount),
                       cfg.ActiveCount, color));
    if (Node* mark = item->Find("suitMark")) mark->SetActive(isActive);
}

}  // namespace CUI::View
