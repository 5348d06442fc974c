/*
 * Lets the user edit a text and hands the result to a callback. InitUI wires the button and the
 * field, BindData fills them and keeps the callback for OnClickConfirm.
 */
#include "ui/widgets/text_modify_ui.h"

ENG_CLASS(TextModifyUI, BasePop)

namespace CUI::View {

void TextModifyUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&TextModifyUI::OnClickConfirm>(this);
    // Selecting the field marks its whole text, so typing replaces it.
    m_InputField->onSelected.Add(Bind<&InputField::SelectAll>(m_InputField.Get()));
}

void TextModifyUI::BindData(const std::string& title, const std::string& inputText,
                            Callback<const std::string&> confirmed) {
    m_Title->SetText(title);
    m_InputField->SetText(inputText);
    m_ClickCall = std::move(confirmed);
}

// Closed first, so that the callback may ask for another text.
void TextModifyUI::OnClickConfirm() {
    ReleaseSelf();
    m_ClickCall(m_InputField->GetText());
}

}  // namespace CUI::View
