/*
 * Shows what a visitor has brought: SetGiftInfo fills the gift list, title and bond gain, and the
 * confirm button closes the pop-up.
 */
#include "game/partners/partner_visit_reward_pop.h"

#include "core/log.h"

ENG_CLASS(PartnerVisitRewardPop, BasePop)

namespace CUI::View {

void PartnerVisitRewardPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PartnerVisitRewardPop::OnClickCloseBtn>(this);
}

void PartnerVisitRewardPop::SetGiftInfo(const Velmark::Core::Model::PartnerVisitCfg* visit,
                                        const ItemList::Records* items, int addDegree) {
    // A null argument skips its widget, which then keeps what it held before.
    if (items) m_Gifts->Init(*items);
    if (visit) m_Title->SetText(Format("{0}的礼物", visit->VisitName));
    // A gain of 0 or less hides the bond.
    m_Bond->node->SetActive(addDegree > 0);
    m_Bond->SetText(Format("+{0}", addDegree));
}

void PartnerVisitRewardPop::OnClickCloseBtn(CustomButton* btn) {
    Log::Info("OnClickCloseBtn");
    BasePop::OnClickCloseBtn(btn);
}

}  // namespace CUI::View
