#include "game/partners/partner_page_pop.h"

#include "core/event_constants.h"
#include "proto/game_message.pb.h"

ENG_CLASS(PartnerPagePop, BasePop)

namespace CUI::View {

void PartnerPagePop::AddListeners() {
    Listen(EventConstants::PartnerRefreashRole, Bind<&PartnerPagePop::PartnerInfoRefreash>(this));
}

// Another screen has come, and the way back leads to the plain page.
void PartnerPagePop::OnHide() {
    BasePop::OnHide();
    ReleaseSelf();
}

void PartnerPagePop::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    EventManager::Send(EventConstants::PartnerBackUpdate);
}

void PartnerPagePop::PartnerInfoRefreash(const GEvent& event) {
    if (const auto partner = event.GetData<PartnerModel::Partner>(0)) BindData(partner);
}

}  // namespace CUI::View
