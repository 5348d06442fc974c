#include "ui/chrome/bottom_tip_ui.h"

ENG_CLASS(BottomTipUI, SharedPart)

namespace CUI::View {

BottomTipUI* BottomTipUI::Instance() {
    static Ref<BottomTipUI> tip;
    return Shared(tip, "BottomTipUI");
}

void BottomTipUI::OpenBottomTipUI(const std::string& textStr) {
    Show(true);
    SetText(textStr);
    node->ToLast();
}

}  // namespace CUI::View
