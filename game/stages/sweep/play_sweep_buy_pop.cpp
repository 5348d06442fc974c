/*
 * Sells sweep tickets for diamonds. SetInfo looks up the fixed shop product and sets the range of
 * the number input, which then keeps curCount current. Confirm checks the count and the diamonds
 * again before it sends the order.
 */
#include "game/stages/sweep/play_sweep_buy_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/shop_model.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlaySweepBuyPop, BasePop)

namespace CUI::View {

static int DiamondsForTickets() {
    constexpr int kDiamond = 2;
    return ItemPropManager::Instance().GetItemCount(kDiamond);
}

void PlaySweepBuyPop::InitUI() {
    BasePop::InitUI();
    m_Count->OnValueChangeAct = {this, [this](int count) { curCount = count; }};
    m_ConfirmBtn->onClickCustom = Bind<&PlaySweepBuyPop::Confirm>(this);
}

void PlaySweepBuyPop::SetInfo() {
    constexpr int kTicketProduct = 900001;
    shopItemCfg = ConfigService::Instance().ShopItemCfgList.GetOne(kTicketProduct);
    if (!shopItemCfg) return;
    m_Price->SetText(std::to_string(shopItemCfg->Price));
    // Drops the count left from an earlier use, and does so before the input is set up, whose
    // callback may write it.
    curCount = 1;
    const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(shopItemCfg->ItemID);
    if (!item) return;
    m_Name->SetText(item->Name);
    m_Description->SetText(item->Des);
    m_Owned->SetText(std::to_string(ItemPropManager::Instance().GetItemCount(item->Id)));
    // The most the player can afford, but at least 1: 250 diamonds at a price of 60 allow 4, and
    // 30 diamonds still allow 1, which Confirm then refuses. A price of 0 would divide by zero, so
    // it gets 1.
    m_Count->InitUI(1, shopItemCfg->Price > 0 ? std::max(DiamondsForTickets() / shopItemCfg->Price, 1) : 1);
}

void PlaySweepBuyPop::Confirm() {
    OnClickCloseBtn(nullptr);
    if (curCount < 1) return MsgCenter::ShowToast("无多余购买次数");
    // Multiplied in 64 bits, since a large count times the price could overflow an int and pass as
    // affordable.
    if (!shopItemCfg || DiamondsForTickets() < int64_t{curCount} * shopItemCfg->Price)
        return MsgCenter::ShowToast("钻石不足");
    DataAccess::shopModel->CS_SHOP_BUY_ITEM(shopItemCfg->ProductID, curCount, 0);
}

}  // namespace CUI::View
