/*
 * Lets the player turn a number of items into extra refreshes. OnDisplay finds the item in the
 * config, stores the owned amount in itemCount and limits the number field by it. Confirm tests
 * that stored amount, closes the pop-up and passes the number to the fans model.
 */
#include "game/fans/fans_manager_add_refreash_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/fans/fans_manager_model.h"
#include "game/items/item_info_base.h"
#include "game/items/item_prop_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansManagerAddRefreashPop, BasePop)

namespace CUI::View {

void FansManagerAddRefreashPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&FansManagerAddRefreashPop::Confirm>(this);
}

void FansManagerAddRefreashPop::OnDisplay() {
    BasePop::OnDisplay();
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    // Without the row itemCount keeps its former value, which is 0 on a first showing, so Confirm
    // then refuses.
    if (!rules) return Log::Error("FansParamsCfg has no row 1");
    itemCount = ItemPropManager::Instance().GetItemCount(rules->AddClubRefreshItem);
    m_Item->Bind(std::make_shared<ItemInfoBase>(rules->AddClubRefreshItem, itemCount, ThingType::Item),
                 /*istips*/ false);
    m_ItemHasCount->SetText(Format("拥有{0}个", itemCount));
    // With none owned the range would be 1 to 0, so the upper end is raised to 1; the test in
    // Confirm stops that single one from being sent.
    m_InputNum->InitUI(1, std::max(itemCount, 1));
}

void FansManagerAddRefreashPop::Confirm(CustomButton* button) {
    if (itemCount <= 0) return MsgCenter::ShowToast("没有此道具");
    const int count = m_InputNum->CurNum();
    OnClickCloseBtn(button);
    DataAccess::fansManagerModel->CsFansClubAddExtraTimes(count);
}

}  // namespace CUI::View
