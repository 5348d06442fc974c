/*
 * Fills a list row with an attribute's name and its change, coloured by direction; either label
 * may be absent.
 */
#include "game/cards/attr_grow_item2.h"

#include "engine/base/format.h"

ENG_CLASS(AttrGrowItem2, eng::Component)

namespace CUI::View {

void AttrGrowItem2::BindData(const RoleAttr& attr) {
    if (m_Name) m_Name->SetText(RoleAttr::GetAttrName(static_cast<int>(attr.AttrType)));
    // A negative number brings its own sign, so just the other pattern adds one: -5 and +5. Zero
    // counts as a gain and reads +0.
    const char* value = attr.AttrValue < 0 ? "<color=#FF6D93>{0}</color>" : "<color=#74FCF4>+{0}</color>";
    if (m_Value) m_Value->SetText(Format(value, attr.AttrValue));
}

}  // namespace CUI::View
