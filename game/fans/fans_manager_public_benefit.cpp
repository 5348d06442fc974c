/*
 * Asks for the list of good causes and fills a grid with one item for each. AskServer sends the
 * request behind a loading tip; the reply comes back as an event to ShowCauses, which takes the
 * tip down and gives each item its entry by index.
 */
#include "game/fans/fans_manager_public_benefit.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_public_benefit_item.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansManagerPublicBenefit, UIBaseBehaviour)

namespace CUI::View {

void FansManagerPublicBenefit::AddListeners() {
    Listen(EventConstants::FansManager_FansPublicBenefit, Bind<&FansManagerPublicBenefit::ShowCauses>(this));
}

void FansManagerPublicBenefit::AskServer() const {
    // A filled grid is kept, so coming back to this page sends no second request.
    if (m_ItemGridsPool->mNum > 0) return;
    DataAccess::fansManagerModel->CsFansPublicBenefit();
    MsgCenter::ShowLoadingTips();
}

void FansManagerPublicBenefit::ShowCauses(const GEvent& event) {
    MsgCenter::HideLoadingTips();
    // The list is copied and captured by value, so filling an item doesn't depend on the event
    // still being there.
    const auto causes = *event.GetData<std::shared_ptr<FansManagerModel::Benefits>>(0);
    m_ItemGridsPool->Create(static_cast<int>(causes.size()), [this, causes](int index) {
        m_ItemGridsPool->GetItemComponent<FansPublicBenefitItem>(index)->InitData(*causes[static_cast<size_t>(index)]);
    });
}

}  // namespace CUI::View
