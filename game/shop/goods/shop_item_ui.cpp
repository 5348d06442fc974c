/*
 * Fills the tabs and shelf tiles of the shop from config rows and server goods. A tile looks up
 * the row of its product, then shows either the price with its coin or the reason the goods are
 * locked. ShopUI reads the goods and row back when a tile is chosen.
 */
#include "game/shop/goods/shop_item_ui.h"

#include "config/config_service.h"
#include "core/log.h"
#include "game/shop/goods/goods_lock.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(ShopTabItem, CustomToggle)
ENG_CLASS(ShopItemUI, CustomToggle)

namespace CUI::View {

void ShopTabItem::SetData(const Velmark::Core::Model::ShopCfg& shop) {
    shopId = shop.Id;
    Label->SetText(shop.Name);
    // ShopUI::SelectStartingTab finds a linked tab by this name, so it must stay the plain shop
    // id.
    node->name = std::to_string(shopId);
}

void ShopTabItem::SetRedTip(TipType tipType) {
    m_RedTip->Show(tipType);
}

void ShopItemUI::OnCreate() {
    CustomToggle::OnCreate();
    m_Item->OnClickAct = Bind<&ShopItemUI::SetOn>(this);
}

void ShopItemUI::BindData(const GoodsPtr& goods) {
    constexpr Color kNormalColor = Color::FromBytes(94, 58, 92), kLimitColor = Color::FromBytes(177, 87, 108);
    ItemInfo = goods;
    shopItemCfg = ConfigService::Instance().ShopItemCfgList.GetOne(goods->product_id());
    // shopItemCfg is null from here on, by which ShopUI::OnBasicShopItemSelected knows to ignore
    // the tile.
    if (!shopItemCfg) return Log::Error("ShopItemUI BindData配置不包含此商品：{0}", goods->product_id());
    const auto& row = *shopItemCfg;
    m_Item->Bind(std::make_shared<ItemInfoBase>(row.ItemID, row.ItemCount, row.TypeID), false);

    const std::string lock = LockOfGoods(*goods, row.ShopID);
    m_Name->SetText(row.ItemName);
    m_Name->SetColor(lock.empty() ? kNormalColor : kLimitColor);
    m_Condition->SetText(lock);
    m_Condition->node->SetActive(!lock.empty());
    m_Price->SetText(std::to_string(row.Price));
    m_Price->node->SetActive(lock.empty());
    m_Coin->SetSprite(SpriteTool::GetItemMiniIcon(row.CurrencyType));
    m_Coin->node->SetActive(lock.empty());

    m_LimitCount->SetActive(row.LimitPerBuy >= 1);
    // The limit is widened to signed 64 bits before the subtraction. A limit of 5 with 2 bought
    // shows 3.
    m_LimitCountTxt->SetText(Format("限购{0}", int64_t{goods->item_buyed_limit()} - goods->item_buyed_times()));
}

}  // namespace CUI::View
