/*
 * Shows one button per answer and hands the index of the tapped one to the caller. OnCreate
 * numbers the buttons, and BindData, which may run again, swaps the texts and the callback.
 */
#include "game/phone/chat/phone_chat_selection_line.h"

#include "ui/framework/ui_ext.h"

ENG_CLASS(PhoneChatSelectionLine, eng::Component)

namespace CUI::View {

void PhoneChatSelectionLine::OnCreate() {
    for (size_t i = 0; i < m_Selections.Size(); ++i) {
        m_Selections[i]->btnIndex = static_cast<int>(i);
        m_Selections[i]->onClickCustom = Bind<&PhoneChatSelectionLine::OnClickSelection>(this);
    }
}

void PhoneChatSelectionLine::BindData(const std::vector<std::string>& texts, Callback<int> onSelect) {
    m_OnSelect = std::move(onSelect);
    for (size_t i = 0; i < m_Selections.Size(); ++i) {
        // With two texts, buttons 0 and 1 show and the rest hide. Texts beyond the last button are
        // dropped.
        m_Selections[i]->Show(i < texts.size());
        if (i < texts.size()) UiExt::SetTxt(m_Selections[i]->txtLabel.Get(), texts[i]);
    }
}

void PhoneChatSelectionLine::OnClickSelection(CustomButton* button) {
    Destroy(node);
    std::exchange(m_OnSelect, {})(button->btnIndex);
}

}  // namespace CUI::View
