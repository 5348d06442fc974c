/*
 * Opens a pop-up with one button for each text and reports the chosen one by its place, from 0.
 * OpenUI fills the list and keeps the callback; a click closes the pop-up and then calls it.
 */
#include "game/phone/phone_selection_pop.h"

#include <algorithm>

#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PhoneSelectionPop, BasePop)

namespace CUI::View {

void PhoneSelectionPop::OpenUI(const std::string& title, const std::vector<std::string>& options,
                               Callback<int> onSelect) {
    auto* pop = UIManager::Instance().OpenUI<PhoneSelectionPop>();
    if (!pop) return;
    pop->BindData(title, options);
    pop->m_OnSelect = std::move(onSelect);
}

void PhoneSelectionPop::InitUI() {
    BasePop::InitUI();
    alpha = 0;
    m_Buttons->BindClickAction(nullptr, Bind<&PhoneSelectionPop::OnClickItem>(this));
    m_Items->SetItem(UIConst::PhoneSelectionItem);
}

void PhoneSelectionPop::BindData(const std::string& title, const std::vector<std::string>& options) {
    constexpr float kEdges = 136, kRow = 72;  // units
    constexpr int kMostRows = 6;              // more of them scroll
    m_Title->SetText(title);
    m_Count = static_cast<int>(options.size());
    // Three options give 136 + 3 * 72 = 352, nine give 568 as six do, and none still leaves room
    // for one row.
    m_Frame->SetHeight(kEdges + kRow * static_cast<float>(std::clamp(m_Count, 1, kMostRows)));
    // The options are copied into the callback, so it doesn't depend on the caller's list.
    m_Items->Create(m_Count, [this, options](int index) {
        auto* button = m_Items->GetItemComponent<CustomButton>(index);
        button->btnIndex = index;
        button->SetGroup(m_Buttons.Get());
        UiExt::SetTxt(button->txtLabel.Get(), options[static_cast<size_t>(index)]);
    });
}

void PhoneSelectionPop::OnClickItem(CustomButton* button) {
    const int index = button->btnIndex;
    if (Destroyed() || index >= m_Count) return;
    // Taken out of the member first, because the pop-up is released before the call.
    const Callback<int> onSelect = std::exchange(m_OnSelect, {});
    ReleaseSelf();
    onSelect(index);
}

}  // namespace CUI::View
