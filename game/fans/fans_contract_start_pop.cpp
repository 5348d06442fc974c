/*
 * Shows the cat with its effect and sound as a prelude to the signing; the button closes this
 * pop-up and opens the contract itself, which takes over from there.
 */
#include "game/fans/fans_contract_start_pop.h"

#include "core/tool_kit.h"
#include "game/fans/fans_contract_forms.h"
#include "game/fans/fans_contract_pop.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FansContractStartPop, BasePop)

namespace CUI::View {

void FansContractStartPop::InitUI() {
    BasePop::InitUI();
    m_Btn->onClickCustom = Bind<&FansContractStartPop::BtnConfirm>(this);
    FansContractForms::ShowCat(*m_Cat, "ui_fanscontract_1", m_EffectPos.Get());
}

void FansContractStartPop::OnDisplay() {
    BasePop::OnDisplay();
    ToolKit::PlayUISound(FansContractForms::kCatSound);
}

void FansContractStartPop::BtnConfirm(CustomButton* button) {
    OnClickCloseBtn(button);
    UIManager::Instance().OpenUI<FansContractPop>();
}

}  // namespace CUI::View
