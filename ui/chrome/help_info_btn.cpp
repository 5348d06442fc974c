/*
 * Makes a click on the CustomButton of the same node open a help page.
 */
#include "ui/chrome/help_info_btn.h"

#include "core/log.h"
#include "ui/controls/custom_button.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(HelpInfoBtn, eng::Component, FIELD(helpInfoID))

namespace CUI::View {

void HelpInfoBtn::OnCreate() {
    auto* button = node->Get<CustomButton>();
    if (!button) return Log::Error("HelpInfoBtn 不存在 CustomButton");
    // The id is read at the click, so it may change after OnCreate.
    button->onClickCustom = Callback<>(this, [this] { MsgCenter::ShowHelp(helpInfoID); });
}

}  // namespace CUI::View
