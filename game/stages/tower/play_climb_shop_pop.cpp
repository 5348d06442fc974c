/*
 * Fills the shop's two pages from two sources: equipment from the shop model, which has to ask the
 * server for its list, and buffs from the climb model and its config. The first list to arrive
 * selects the equipment tab, and selecting a tab shows its page and fills it. After that, purchase
 * events refill the page they concern. Both pages are sorted just before their pool is created.
 */
#include "game/stages/tower/play_climb_shop_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/shop/shop_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_utils.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbShopPop, BasePop)

namespace CUI::View {

// The type goes with the request and comes back in the event; the id is the key under which the
// shop model keeps the goods.
constexpr int kTowerShopType = 3, kTowerShopId = 5;
constexpr int kEquipTab = 0, kBuffTab = 1;

void PlayClimbShopPop::AddListeners() {
    Listen(EventConstants::ShopItemListUpdate, Bind<&PlayClimbShopPop::UpdateShopList>(this));
    Listen(EventConstants::ShopItemBuyUpdate, Bind<&PlayClimbShopPop::UpdateEquipGrid>(this));
    Listen(EventConstants::PlayClimbBuffShopUpdate, Bind<&PlayClimbShopPop::UpdateBuffGrid>(this));
}

void PlayClimbShopPop::InitUI() {
    BasePop::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&PlayClimbShopPop::OnTabSelected>(this);
    m_TabNav->LabelNormalColor = UIUtils::tabNormalColor;
    m_TabNav->LabelSelectColor = UIUtils::tabSelectedColor;
}

void PlayClimbShopPop::AskServer() {
    DataAccess::shopModel->CS_SHOP_ITEM_LIST(kTowerShopType);
}

void PlayClimbShopPop::UpdateShopList(const GEvent& event) {
    if (event.GetData<int>(0) != kTowerShopType) return;
    // With no tab chosen yet, switching the first one on leads to OnTabSelected, which fills the
    // page. Later lists only refresh the equipment and leave the player's tab alone.
    m_TabNav->AnyTogglesOn() ? UpdateEquipGrid() : m_TabNav->SetToggleOn(kEquipTab);
}

void PlayClimbShopPop::OnTabSelected(CustomToggle* tab) {
    m_EquipGo->SetActive(tab->ToggleId() == kEquipTab);
    m_BuffGo->SetActive(tab->ToggleId() == kBuffTab);
    tab->ToggleId() == kEquipTab ? UpdateEquipGrid() : UpdateBuffGrid();
}

// On both pages what is sold out comes last, and the rest in the order of the floors.
void PlayClimbShopPop::UpdateEquipGrid() {
    if (!DataAccess::shopModel->ShopItemInfoDic.contains(kTowerShopId)) return;  // tapped before the server answered
    auto* goods = DataAccess::shopModel->GetShopItemList(kTowerShopId);
    if (!goods || goods->empty()) return;
    // False sorts before true, so goods still for sale come first, then lower floors. Open goods
    // for floors 10 and 3 and a sold-out one for floor 5 end up as 3, 10, 5. This reorders the
    // shop model's own list, not a copy; a good without a row counts as floor 0.
    std::ranges::stable_sort(*goods, {}, [](const auto& info) {
        const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(info->product_id());
        return std::pair(info->item_buyed_times() == info->item_buyed_limit(), row ? row->TowerFloor : 0);
    });
    m_GridsPoolEquip->Create(*goods);
}

void PlayClimbShopPop::UpdateBuffGrid() {
    std::vector<int> products = DataAccess::playClimbModel->GetBuffShopList();
    std::ranges::stable_sort(products, {}, [](int id) {
        const auto& row = *ConfigService::Instance().TowerShopCfgList.GetOne(id);
        // A product with IsLimit below 1 keeps its place by floor even after it was bought. The
        // list is a local copy, so the model's order doesn't change.
        return std::pair(row.IsLimit >= 1 && DataAccess::playClimbModel->HasBought(id), row.RequireFloor);
    });
    m_GridsPoolBuff->Create(products);
}

}  // namespace CUI::View
