#pragma once

#include "engine/ui/input_field.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Asks for a text: a name, a motto, somebody to look for. Serves the templates TextInputUI, NameModifyUI and
// TenetModifyUI.
class TextModifyUI final : public BasePop {
public:
    void BindData(const std::string& title, const std::string& inputText, Callback<const std::string&> confirmed);

private:
    Widget<Text> m_Title{this, "Title"};
    Widget<InputField> m_InputField{this, "InputField"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void OnClickConfirm();

    Callback<const std::string&> m_ClickCall;
};

}  // namespace CUI::View
