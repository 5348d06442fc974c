/*
 * Opens a pop-up for one thing, lets the player choose a number, and on confirmation hands it to
 * the caller's callback and closes.
 */
#include "game/items/props_batch_ui.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(PropsBatchUI, BasePop)

namespace CUI::View {

void PropsBatchUI::OpenUI(const ItemInfoPtr& info, Callback<int> callback) {
    auto* pop = info ? UIManager::Instance().OpenUI<PropsBatchUI>() : nullptr;
    if (!pop) return;
    pop->m_Callback = std::move(callback);
    pop->m_ItemWithName->Bind(info, false);
    pop->m_Desc->SetText(info->Desc);
    pop->m_InputNum->InitUI(1, info->Count());
}

void PropsBatchUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PropsBatchUI::OnClickConfirm>(this);
}

void PropsBatchUI::OnClickConfirm() {
    // Moved out before the call, so the member is already empty while the callback runs and can't
    // fire twice.
    std::exchange(m_Callback, {})(m_InputNum->CurNum());
    ReleaseSelf();
}

}  // namespace CUI::View
