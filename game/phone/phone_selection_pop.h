#pragma once

#include "ui/controls/custom_button_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One of several texts: a topic, a comment, an answer.
class PhoneSelectionPop final : public BasePop {
public:
    // The callback gets the place of the chosen option, once the pop-up has closed.
    static void OpenUI(const std::string& title, const std::vector<std::string>& options, Callback<int> onSelect);

private:
    Widget<Node> m_Frame{this, "PopFrame"};
    Widget<TextBase> m_Title{this, "Title"};
    Widget<CustomButtonGroup> m_Buttons{this, "SelectionList"};
    Widget<ListPool> m_Items{this, "SelectionList"};

    void InitUI() override;

    void BindData(const std::string& title, const std::vector<std::string>& options);
    void OnClickItem(CustomButton* button);

    Callback<int> m_OnSelect;
    int m_Count = 0;
};

}  // namespace CUI::View
