/*
 * Fills the rows that show attributes in growth lists. One kind puts the present value beside the
 * coming one, while the other shows a single number whose pattern its subclass can replace. Names
 * and icons are both found by the attribute's type.
 */
#include "game/cards/attr_rows.h"

#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(AttrPreGrowItem, eng::Component)
ENG_CLASS(AttrGrowItem, eng::Component)
ENG_CLASS(AttrGrowItem3, AttrGrowItem)

namespace CUI::View {

constexpr Color kUnchangedColor = Color::FromBytes(111, 89, 111);
constexpr Color kGrownColor = Color::FromBytes(88, 196, 190);
constexpr int kRowIconStyle = 2;

void AttrPreGrowItem::Init(int type, int curVal, int grow) {
    // The icon ids start at 1 and the types at 0, so type 0 takes icon 1.
    SpriteTool::SetAttrMiniIcon(type + 1, m_AttrIcon.Get(), kRowIconStyle);
    SetLabel(RoleAttr::GetAttrName(type));
    SetVal(curVal, grow);
}

void AttrPreGrowItem::SetVal(int curVal, int grow) {
    m_CurVal->SetText(std::to_string(curVal));
    // With 120 and a growth of 30 this reads 150(+30). The sum is made in 64 bits so that it can't
    // overflow. Without growth the present value is repeated in the unchanged colour.
    m_NextVal->SetText(grow != 0 ? Format("{0}(+{1})", int64_t{curVal} + grow, grow) : std::to_string(curVal));
    m_NextVal->SetColor(grow != 0 ? kGrownColor : kUnchangedColor);
}

void AttrPreGrowItem::BindData(const GrowData& data) {
    SetVal(data.CurVal, data.Grow);
    SetLabel(data.Label);
}

void AttrGrowItem::BindData(const RoleAttr& attr) {
    m_AttrLabel->SetText(RoleAttr::GetAttrName(static_cast<int>(attr.AttrType)));
    // ValuePattern is virtual, so AttrGrowItem3 gets its number without the plus from this same
    // method.
    if (m_AttrValue) m_AttrValue->SetText(Format(ValuePattern(), attr.AttrValue));
    SpriteTool::SetAttrMiniIcon(attr.IntAttrType(), m_AttrIcon.Get(), kRowIconStyle);
}

}  // namespace CUI::View
