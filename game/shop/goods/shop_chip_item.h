#pragma once

#include "game/shop/goods/shop_item_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// An offer of the debris shop. Its price tag buys it.
class ShopChipItem final : public Component, public IPoolItem<GoodsPtr> {
public:
    void BindData(const GoodsPtr& goods) override { InitData(goods); }
    void InitData(const GoodsPtr& goods);
    void UpdateChipItem();

private:
    Widget<ItemToggle> m_Item{this, "ItemDetailToggle"};
    Widget<CustomButton> m_BuyBtn{this, "BuyBtn"};
    Widget<TextBase> m_Name{this, "NameTxt"};
    Widget<Node> m_FormationMark{this, "MarkSZBg"};
    Widget<Node> m_DiscountBg{this, "DiscountBg"};
    Widget<TextBase> m_Discount{this, "DiscountTxt"};
    Widget<Node> m_SelloutBg{this, "SelloutBg"};
    Widget<MoneyConsume> m_Price{this, "Price"};
    Widget<TextBase> m_FullPrice{this, "FullPrice"};  // struck out

    void OnCreate() override;
    void OnBuyBtn();

    GoodsPtr m_Goods;
    const Velmark::Core::Model::ShopItemCfg* m_Row = nullptr;
};

// It is debris of a card that stands in the formation, and still on sale.
bool IsWantedDebris(const Velmark::ShopItemInfo& goods);

}  // namespace CUI::View
