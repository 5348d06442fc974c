#pragma once

#include "config/rows/shop.h"
#include "game/items/item_toggle.h"
#include "game/shop/shop_model.h"
#include "ui/chrome/res_add.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// An offer: one thing for another.
struct ExchangeInfo {
    static constexpr int kHalfPrice = 50, kFullPrice = 100;  // discounts

    explicit ExchangeInfo(const Velmark::ShopItemInfo& goods);

    int cfgId = 0;
    const Velmark::Core::Model::ShopItemCfg* shopItemCfg = nullptr;
    int itemBuyedTimes = 0;
    int itemBuyedLimit = 0;  // 0 for none

    bool IsSoldOut() const { return itemBuyedLimit != 0 && itemBuyedTimes >= itemBuyedLimit; }
};

class ExchangeInfoItem final : public Component, public IPoolItem<ExchangeInfo> {
    Widget<Node> m_DiscountPanel{this, "discountPanel"};
    Widget<TextBase> m_DiscountText{this, "discountText"};
    Widget<ItemToggle> m_FromItemToggle{this, "fromItemToggle"};
    Widget<ItemToggle> m_ToItemToggle{this, "toItemToggle"};
    Widget<CustomButton> m_ExchangeButton{this, "exchangeButton"};
    Widget<Node> m_SoldOutPanel{this, "soldOutPanel"};

    void BindData(const ExchangeInfo& data) override;
    void Exchange(const ExchangeInfo& offer);
};

// The offers of one shop, without going there.
class ExchangeItemPop final : public BasePop, public IResExtend {
public:
    static void OpenUI(int shopType);
    void SetResUI(const ItemInfoPtr& item) override;
    void SetShopType(int shopType) { m_ShopType = shopType; }

    // The half price takes the place of the plain ones while it lasts. The best come first, the sold-out ones last.
    static std::vector<ExchangeInfo> Offers(const ShopModel::Goods& goods);

private:
    Widget<ListPool> m_ExchangeInfoItemListPool{this, "Offers"};

    void AddListeners() override;
    void AskServer() override;

    void Load(int shopType);
    void OnShopItemListUpdate(const GEvent& event);
    void OnShopItemBuyUpdate();
    void SetData(const ShopModel::Goods& goods) { m_ExchangeInfoItemListPool->Create(Offers(goods)); }

    ShopModel::Goods m_CurShopItemInfoList;
    int m_ShopType = 0;
};

}  // namespace CUI::View
