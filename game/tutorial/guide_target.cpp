/*
 * Finds the visible form that a step names and hangs a callback on one of its controls. Hook ties
 * that callback to m_Hooked, so Unhook, a new Hook or the first use takes it off again.
 */
#include "game/tutorial/guide_target.h"

#include "config/config_service.h"
#include "core/log.h"
#include "ui/chrome/header_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

Node* GuideTarget::FindHolder(const Row& row) {
    if (row.PanelName == "HeaderUI") {
        if (HeaderUI::Instance && HeaderUI::Instance->IsVisible()) return HeaderUI::Instance->node;
        Log::Error("HeaderUI找不到，这个界面配置了HeaderUI找不到吗？");
        return nullptr;
    }
    UIManager& forms = UIManager::Instance();
    if (forms.IsUIShow(row.PanelName)) return forms.GetUIIfExist(row.PanelName)->node;
    Log::Error("新手指引过程中遇到当前面板不对 = {0}", row.PanelName);
    return nullptr;
}

bool GuideTarget::Hook(Node* widget, const Callback<>& used, Order order) {
    Unhook();
    m_Used = used;
    if (auto* button = widget->Get<CustomButton>()) {
        // The order counts for toggles alone; a button has a separate slot for the tutorial.
        button->onClickNewGuide = {m_Hooked, [this] { OnUsed(); }};
    } else if (auto* toggle = widget->Get<CustomToggle>()) {
        const Callback<CustomToggle*> tapped(m_Hooked, [this](CustomToggle*) { OnUsed(); });
        order == Order::First ? toggle->OnClickAct.AddFirst(tapped) : toggle->OnClickAct.Add(tapped);
    } else {
        return false;
    }
    return true;
}

void GuideTarget::OnUsed() {
    Unhook();
    // Moved out before the call, because the callback may Hook the next control and so overwrite
    // m_Used while it runs.
    const Callback<> used = std::move(m_Used);
    used();
}

}  // namespace CUI::View
