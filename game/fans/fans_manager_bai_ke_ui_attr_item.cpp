/*
 * Fills a pooled list with one line for each attribute of the present level and, where the next
 * level has a value at the same index, shows that beside it.
 */
#include "game/fans/fans_manager_bai_ke_ui_attr_item.h"

#include <vector>

#include "engine/base/format.h"

ENG_CLASS(FansManagerBaiKeUIAttrItem, eng::Component)

namespace CUI::View {

void FansManagerBaiKeUIAttrItem::Fill(Widget<ListPool>& lines, const std::vector<RoleAttr>& now,
                                      const std::vector<RoleAttr>& next) {
    // Both lists are copied into the callback, so it doesn't depend on the caller's temporaries.
    // Values are paired by position, which works because GetFansAttrList builds each level in the
    // same order.
    lines->Create(static_cast<int>(now.size()), [pool = lines.Get(), now, next](int index) {
        auto* line = pool->GetItemComponent<FansManagerBaiKeUIAttrItem>(index);
        const auto i = static_cast<size_t>(index);
        if (line) i < next.size() ? line->SetData(now[i], next[i]) : line->SetData(now[i]);
    });
}

void FansManagerBaiKeUIAttrItem::SetData(const RoleAttr& attr1) {
    m_TxtAttrName->SetText(Format("战队{0}", RoleAttr::GetAttrName(static_cast<int>(attr1.AttrType))));
    m_TxtAttrNow->SetText(std::to_string(attr1.AttrValue));
    m_ImgArrow->SetActive(false);
    m_TxtAttrNext->node->SetActive(false);
}

void FansManagerBaiKeUIAttrItem::SetData(const RoleAttr& attr1, const RoleAttr& attr2) {
    // The form for one value hides the arrow and the second number, so they have to be activated
    // after it.
    SetData(attr1);
    m_TxtAttrNext->SetText(std::to_string(attr2.AttrValue));
    m_ImgArrow->SetActive(true);
    m_TxtAttrNext->node->SetActive(true);
}

}  // namespace CUI::View
