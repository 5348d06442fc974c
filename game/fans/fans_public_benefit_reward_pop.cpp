/*
 * Shows the thanks and the rewards of one cause, both read from the config row that SetData looks
 * up; the confirm button only closes the pop.
 */
#include "game/fans/fans_public_benefit_reward_pop.h"

#include "config/config_service.h"
#include "core/log.h"

ENG_CLASS(FansPublicBenefitRewardPop, BasePop)

namespace CUI::View {

void FansPublicBenefitRewardPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Callback<>(this, [this] { OnClickCloseBtn(nullptr); });
}

void FansPublicBenefitRewardPop::SetData(int id) {
    const auto* row = ConfigService::Instance().FansPublicBenefitCfgList.GetOne(id);
    // Without a row the text and the list stay as they were.
    if (!row) return Log::Error("FansPublicBenefitCfg has no row {0}", id);
    m_TextDesc->SetText(row->PopupText);
    m_ItemList->Init(row->DropID);
}

}  // namespace CUI::View
