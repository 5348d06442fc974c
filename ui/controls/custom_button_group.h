#pragma once

#include "ui/controls/custom_button.h"

namespace CUI::UI {

// Buttons that do the same: answers, keys, heads to choose from. They rest together.
class CustomButtonGroup : public Component {
public:
    using Filter = std::function<bool(const CustomButton&)>;

    // With a filter, only the buttons that it accepts run the action.
    void BindClickAction(Filter filter, Callback<CustomButton*> action);
    void ResetClickAction(Filter filter) { BindClickAction(std::move(filter), nullptr); }

    std::vector<CustomButton*> Buttons() const;
    void RegisterBtn(CustomButton* button);
    void UnregisterBtn(CustomButton* button);

    // Shows that many and hides the others. Missing ones are made from a template.
    void CreateBtn(int count, const std::string& asset);

    void OnNotifyClick(CustomButton* button);

private:
    std::vector<Ref<CustomButton>> m_Buttons;
    Filter m_Filter;
    Callback<CustomButton*> m_NotifyAction;
};

}  // namespace CUI::UI
