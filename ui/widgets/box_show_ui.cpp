/*
 * Hands a drop's id to the item list and sets the title; the small form does this through its base
 * class, then adds its tip.
 */
#include "ui/widgets/box_show_ui.h"

ENG_CLASS(BoxShowUI, BasePop)
ENG_CLASS(BoxShowSmallUI, BoxShowUI)

namespace CUI::View {

void BoxShowUI::SetInfo(int dropId, const std::string& title) {
    m_ItemList->Init(dropId);
    m_TittleTxt->SetText(title);
}

void BoxShowSmallUI::SetInfo(int dropId, const std::string& title, const std::string& tip) {
    BoxShowUI::SetInfo(dropId, title);
    m_TipText->SetText(tip);
}

}  // namespace CUI::View
