/*
 * Declares the two toggles that ShopUI handles: tabs, which carry a shop id, and shelf tiles,
 * which carry goods and their config row. The toggle groups report them as plain CustomToggle, and
 * ShopUI casts them back to read these fields.
 */
#pragma once

#include "game/items/item_toggle.h"
#include "game/shop/shop_model.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

using GoodsPtr = std::shared_ptr<Velmark::ShopItemInfo>;

class ShopTabItem final : public CustomToggle {
public:
    int shopId = 0;

    void SetData(const Velmark::Core::Model::ShopCfg& shop);
    void SetRedTip(TipType tipType);

private:
    Widget<UI_RedTip> m_RedTip{this, "Redpoint"};
};

// Goods on the shelf of a basic shop.
class ShopItemUI final : public CustomToggle, public IPoolItem<GoodsPtr> {
public:
    GoodsPtr ItemInfo;
    // Set by BindData to the row of the goods' product, or null when the config has none; test it
    // before use.
    const Velmark::Core::Model::ShopItemCfg* shopItemCfg = nullptr;

    using CustomToggle::BindData;
    void BindData(const GoodsPtr& goods) override;
    void SetOn() { Set(true); }

private:
    Widget<ItemToggle> m_Item{this, "Item"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<Image> m_Coin{this, "Coin"};
    Widget<TextBase> m_Price{this, "Price"};
    Widget<TextBase> m_Condition{this, "ConditionTxt"};
    Widget<Node> m_LimitCount{this, "LimitCount"};
    Widget<TextBase> m_LimitCountTxt{this, "LimitCountTxt"};

    void OnCreate() override;
};

}  // namespace CUI::View
