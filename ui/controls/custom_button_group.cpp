/*
 * Keeps the buttons that belong together and sends their clicks to one action. Buttons register
 * themselves when they are created or given the group, and leave when destroyed. A click reaches
 * OnNotifyClick after the button's own handlers.
 */
#include "ui/controls/custom_button_group.h"

#include <algorithm>

#include "ui/framework/ui_tool.h"

ENG_CLASS(CustomButtonGroup, eng::Component)

namespace CUI::UI {

void CustomButtonGroup::BindClickAction(Filter filter, Callback<CustomButton*> action) {
    m_Filter = std::move(filter);
    m_NotifyAction = std::move(action);
}

std::vector<CustomButton*> CustomButtonGroup::Buttons() const {
    std::vector<CustomButton*> buttons;
    for (const Ref<CustomButton>& button : m_Buttons) {
        if (button) buttons.push_back(button.Get());
    }
    return buttons;
}

void CustomButtonGroup::RegisterBtn(CustomButton* button) {
    // A button may register twice, through SetGroup and again in OnCreate, but is listed once.
    if (button && std::find(m_Buttons.begin(), m_Buttons.end(), button) == m_Buttons.end()) m_Buttons.push_back(button);
}

void CustomButtonGroup::UnregisterBtn(CustomButton* button) {
    std::erase(m_Buttons, button);
}

void CustomButtonGroup::CreateBtn(int count, const std::string& asset) {
    const std::vector<CustomButton*> buttons = Buttons();
    int shown = 0;
    // A count of 3 with five buttons shows three and hides two; with two buttons, both show and
    // the loop below makes one more.
    for (CustomButton* button : buttons)
        button->Show(shown++ < count);
    for (; shown < count; ++shown)
        UiTool::SetParent(node, UiTool::InstantiateObject(asset), true);
}

void CustomButtonGroup::OnNotifyClick(CustomButton* button) {
    if (!m_Filter || m_Filter(*button)) m_NotifyAction(button);
}

}  // namespace CUI::UI
