/*
 * Announces a full-screen form by its name whenever it is shown, and opens the header bar for it.
 * The bar is filled from the row of UIFormsTableCfg with that name, and its way back goes through
 * UIStackMgr. Hiding the form hides the bar.
 */
#include "ui/framework/base_full_screen.h"

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_stack_mgr.h"

ENG_CLASS(BaseFullScreen, BaseForms)

namespace CUI::View {

BaseFullScreen::BaseFullScreen() {
    UIType = UIType::FullScreen;
    IsHideWhenNewOpen = true;
}

void BaseFullScreen::OnDisplay() {
    BaseForms::OnDisplay();
    // Holds a copy of the name, because a delayed announcement runs after this method has
    // returned.
    const auto announce = [name = TemplateName] { EventManager::Send(EventConstants::UI_Show_PrefabName, name); };
    if (const float delay = ShowEventDelay(); delay > 0) {
        After(delay, announce);
    } else {
        announce();
    }
    SetHeaderUI();
}

void BaseFullScreen::OnHide() {
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
}

void BaseFullScreen::SetHeaderUI() {
    const auto* row = ConfigService::Instance().UIFormsTableCfgList.Find(
        [this](const auto& form) { return form.Name == TemplateName; });
    if (!row && !node->Find("BackBtn"))
        Log::Error("{0} has no way back: it needs a row in UIFormsTableCfg or a BackBtn", TemplateName);
    // A form with a BackBtn of its own may do without a row; it then gets no header from here and
    // no error is logged.
    if (!row) return;
    const Callback<> back(this, [this] { UIStackMgr::Instance().PopUIPrevious(UIType); });
    HeaderUI::OpenHeaderUI(*row, back, HeaderState::All);
}

}  // namespace CUI::View
