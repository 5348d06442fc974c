#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The answers that the player can give, four at most. It goes when one is chosen.
class PhoneChatSelectionLine final : public Component {
public:
    void BindData(const std::vector<std::string>& texts, Callback<int> onSelect);

private:
    WidgetList<CustomButton> m_Selections{this, "Selection"};

    void OnCreate() override;

    void OnClickSelection(CustomButton* button);

    Callback<int> m_OnSelect;
};

}  // namespace CUI::View
