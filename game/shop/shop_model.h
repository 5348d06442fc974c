// The shops and their goods.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "config/rows/shop.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ShopModel final : public BaseModel {
public:
    using Goods = std::vector<std::shared_ptr<Velmark::ShopItemInfo>>;
    using Shops = std::vector<const Velmark::Core::Model::ShopCfg*>;

    static constexpr int kBasicType = 1, kDebrisType = 2;  // ShopCfg.Type
    static constexpr int kGuildShop = 2, kDebrisShop = 4;  // ShopCfg.Id

    std::map<int, Goods> ShopItemInfoDic;                          // by the shop's id
    std::shared_ptr<const Velmark::SC_SHOP_BUY_ITEM> ShopBuyInfo;  // the last answer, also a refusal

    // Of the debris shop.
    int DiamondRefreshTimes = 0;
    int RefreshTimes = 0;
    int FreeRefreshTimes = 0;  // that are left
    uint64_t RefreshTs = 0;    // when its goods change by themselves
    bool IsRefreshTip = true;  // a refresh warns of goods that the formation could use

    void CS_SHOP_ITEM_LIST(int shopType);
    void CS_SHOP_BUY_ITEM(int productId, int buyNum, int diffId);
    void CS_SHOP_REFRESH(int isFee);  // 0 is free or takes a ticket
    void CS_SHOP_SEL_ITEMS(const std::vector<Velmark::ShopSelItemsInfo>& items);

    Shops GetShopNameList() const;  // those that the server has told of, by id
    Shops GetShopNameList(const std::vector<int>& shopTypes) const;
    Goods* GetShopItemList(int shopId);  // none, and an error line, when the server hasn't told them
    const Velmark::Core::Model::ShopItemCfg* GetShopItem(int shopId, int itemId) const;  // the first offer of it
    const Velmark::Core::Model::ShopRefleshCfg* GetShopRefleshCfg() const;  // of the next refresh for diamonds

    void RefreshRedpoint();
    void RefreshShopChipRedtip();
    void GotoGuildShop();  // offers the way there, once for each player

    void InitAddTocHandler() override;
    void InitData() override { CS_SHOP_ITEM_LIST(kDebrisType); }
    void Clear() override;

private:
    void SC_SHOP_ITEM_LIST(const Velmark::SC_SHOP_ITEM_LIST& message);
    void SC_SHOP_BUY_ITEM(const Velmark::SC_SHOP_BUY_ITEM& message);
    void SC_SHOP_REFRESH(const Velmark::SC_SHOP_REFRESH&) {}  // the new goods come as a list
    void SC_SHOP_SEL_ITEMS(const Velmark::SC_SHOP_SEL_ITEMS& message);
};
