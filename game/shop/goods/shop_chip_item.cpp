/*
 * Shows one offer of the debris shop and buys it after a question. InitData finds the table row
 * and fills what is fixed for the offer, then UpdateChipItem draws what depends on how often it
 * was bought, and can be called alone later. IsWantedDebris sets the formation mark here and also
 * feeds the warning of the refresh page.
 */
#include "game/shop/goods/shop_chip_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ShopChipItem, eng::Component)

namespace CUI::View {

// A limit of 0 counts as sold out too.
static bool IsOfferSoldOut(const Velmark::ShopItemInfo& goods) {
    return goods.item_buyed_times() >= goods.item_buyed_limit();
}

// True implies that the row in ShopItemCfgList exists, and callers rely on it. The card is found
// through the item that the debris composes; a card the model doesn't return isn't wanted.
bool IsWantedDebris(const Velmark::ShopItemInfo& goods) {
    const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(goods.product_id());
    if (!row || row->TypeID != static_cast<int>(ThingType::Debris) || IsOfferSoldOut(goods)) return false;
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByCid(ItemsTool::GetComposeCard(row->ItemID));
    return card && card->IsInFormation;
}

void ShopChipItem::OnCreate() {
    m_BuyBtn->onClickCustom = Bind<&ShopChipItem::OnBuyBtn>(this);
}

void ShopChipItem::InitData(const GoodsPtr& goods) {
    m_Goods = goods;
    m_Row = ConfigService::Instance().ShopItemCfgList.GetOne(goods->product_id());
    // Without a row the item keeps its earlier texts, and UpdateChipItem and OnBuyBtn do nothing.
    if (!m_Row) return;
    m_Item->Bind(std::make_shared<ItemInfoBase>(m_Row->ItemID, m_Row->ItemCount, m_Row->TypeID));
    m_Name->SetText(m_Row->ItemName);
    m_Price->SetUI(m_Row->CurrencyType, m_Row->Price);
    const int discount = m_Row->Discount;
    m_FullPrice->node->SetActive(discount >= 1);
    if (discount >= 1) {
        // Discount is the percentage still paid, so a price of 80 at 80 gives 100. The division
        // drops the rest: 50 at 75 gives 66. The product is taken in 64 bits so that it can't
        // overflow.
        m_FullPrice->SetText(std::to_string(int64_t{m_Row->Price} * 100 / discount));
        // The label counts in tenths: 75 becomes 7.5 and 80 becomes 8.
        m_Discount->SetText(discount % 10 ? Format("{0}.{1}", discount / 10, discount % 10)
                                          : std::to_string(discount / 10));
    }
    UpdateChipItem();
}

void ShopChipItem::UpdateChipItem() {
    if (!m_Row) return;
    const bool isSoldOut = IsOfferSoldOut(*m_Goods);
    m_SelloutBg->SetActive(isSoldOut);
    m_BuyBtn->SetLock(isSoldOut);
    m_DiscountBg->SetActive(!isSoldOut && m_Row->Discount >= 1);
    m_FormationMark->SetActive(IsWantedDebris(*m_Goods));
}

void ShopChipItem::OnBuyBtn() {
    // A missing row and an unknown currency both end as null, so one check covers them.
    const auto* currency = m_Row ? ConfigService::Instance().ItemsCfgList.GetOne(m_Row->CurrencyType) : nullptr;
    if (!currency) return;
    if (ItemPropManager::Instance().GetItemCount(currency->Id) < m_Row->Price)
        return MsgCenter::ShowToast(Format("{0}不足", currency->Name));
    MsgCenter::ShowConfirm(Format("确定消耗{0}{1}购买？", m_Row->Price, currency->Name), {}, {},
                           [product = m_Row->ProductID, diffId = m_Goods->diff_id()](const Value&) {
                               DataAccess::shopModel->CS_SHOP_BUY_ITEM(product, 1, diffId);
                           });
}

}  // namespace CUI::View
