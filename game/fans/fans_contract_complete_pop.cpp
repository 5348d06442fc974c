/*
 * Shows the cat with its effect and sound after the signing. Its button closes the pop-up, brings
 * back the day music and then tells the rest of the game that the contract is signed.
 */
#include "game/fans/fans_contract_complete_pop.h"

#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "game/fans/fans_contract_forms.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"

ENG_CLASS(FansContractCompletePop, BasePop)

namespace CUI::View {

void FansContractCompletePop::InitUI() {
    BasePop::InitUI();
    m_CustomBtn->onClickCustom = Bind<&FansContractCompletePop::OnOpenMainUI>(this);
    FansContractForms::ShowCat(*m_Cat, "ui_fanscontract_2", m_EffectPos.Get());
}

void FansContractCompletePop::OnDisplay() {
    BasePop::OnDisplay();
    ToolKit::PlayUISound(FansContractForms::kCatSound);
}

void FansContractCompletePop::OnOpenMainUI(CustomButton* button) {
    // Closing comes before the event, so that listeners which open something of their own do it
    // after this pop-up has been told to close.
    OnClickCloseBtn(button);
    SoundManager::Instance().PlayBGMSound(SoundEventIds::DAY_MUSIC);  // signing has stopped it
    EventManager::Send(EventConstants::FansManager_FansSignContractSuccess);
}

}  // namespace CUI::View
