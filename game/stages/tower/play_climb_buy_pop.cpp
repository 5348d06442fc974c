/*
 * Lets the player pick a count of one product and sends the purchase. SetInfo stores the row and
 * sets the range of the input, OnNumChange turns each count into a total, and OnClickConfirmBtn
 * checks that total against the player's items before it asks the shop.
 */
#include "game/stages/tower/play_climb_buy_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/shop_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbBuyPop, BasePop)

namespace CUI::View {

bool PlayClimbBuyPop::CanPay(int currency, int64_t price) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(currency);
    // An unknown currency counts as not payable, and no toast appears.
    if (!row) return false;
    if (ItemPropManager::Instance().GetItemCount(currency) >= price) return true;
    MsgCenter::ShowToast(Format("{0}不足", row->Name));
    return false;
}

void PlayClimbBuyPop::InitUI() {
    BasePop::InitUI();
    m_InputNum->OnValueChangeAct = Bind<&PlayClimbBuyPop::OnNumChange>(this);
    m_ConfirmBtn->onClickCustom = Bind<&PlayClimbBuyPop::OnClickConfirmBtn>(this);
}

static int MaxCount(const Velmark::ShopItemInfo& info) {
    const int bought = std::max(info.item_buyed_times(), 0);
    // With a limit of 5 and 2 bought, 3 are left. Once the limit is reached the answer is 1 rather
    // than 0, so the input's range never ends below its start.
    return bought < info.item_buyed_limit() ? info.item_buyed_limit() - bought : 1;
}

void PlayClimbBuyPop::SetInfo(const Velmark::Core::Model::ShopItemCfg& row, const Velmark::ShopItemInfo& info) {
    // The row is set before the input, because OnNumChange drops any count that arrives while it
    // is null.
    m_Row = &row;
    m_DiffId = info.diff_id();
    m_InputNum->InitUI(1, MaxCount(info));
    const auto thing = std::make_shared<ItemInfoBase>(row.ItemID, row.ItemCount, row.TypeID);
    m_ItemDetailToggle->Bind(thing);
    m_NameTxt->SetText(thing->Name);
    m_DecTxt->SetText(thing->Desc);
    m_CoinImg->SetSprite(SpriteTool::GetItemMiniIcon(row.CurrencyType));
}

void PlayClimbBuyPop::OnNumChange(int count) {
    if (!m_Row) return;
    m_CurCount = count;
    // Widening comes before the product: 100000 pieces at 50000 make 5000000000, too much for 32
    // bits.
    m_CurConsume = int64_t{count} * m_Row->Price;
    m_CountTxt->SetText(std::to_string(count));
    m_AllPriceTxt->SetText(std::to_string(m_CurConsume));
}

void PlayClimbBuyPop::OnClickConfirmBtn() {
    OnClickCloseBtn(nullptr);
    // The count only leaves 0 once OnNumChange has seen a row, so this test also keeps the lines
    // below from using a null row.
    if (m_CurCount < 1) return MsgCenter::ShowToast("无多余购买次数");
    if (CanPay(m_Row->CurrencyType, m_CurConsume))
        DataAccess::shopModel->CS_SHOP_BUY_ITEM(m_Row->ProductID, m_CurCount, m_DiffId);
}

}  // namespace CUI::View
