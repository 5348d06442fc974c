/*
 * Shows one shared remark in front of its siblings, at a chosen sideways offset.
 */
#include "ui/chrome/bottom_tip_ui.h"

ENG_CLASS(BottomTipUI, SharedPart)

namespace CUI::View {

BottomTipUI* BottomTipUI::Instance() {
    static Ref<BottomTipUI> tip;
    return Shared(tip, "BottomTipUI");
}

void BottomTipUI::OpenBottomTipUI(const std::string& textStr, float fromMiddle) {
    Show(true);
    // Only x is set; the height stays as the layout has it.
    m_Bar->SetAnchoredPosition({fromMiddle, m_Bar->AnchoredPosition().y});
    SetText(textStr);
    node->ToLast();
}

}  // namespace CUI::View
