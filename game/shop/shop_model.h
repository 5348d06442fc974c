// The shops and their goods.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ShopModel final : public BaseModel {
public:
    using Goods = std::vector<std::shared_ptr<Velmark::ShopItemInfo>>;

    std::map<int, Goods> ShopItemInfoDic;                          // by the shop's id
    std::shared_ptr<const Velmark::SC_SHOP_BUY_ITEM> ShopBuyInfo;  // the last answer, also a refusal

    Goods* GetShopItemList(int shopId);  // none, and an error line, when the server hasn't told them

    void CS_SHOP_ITEM_LIST(int shopType);
    void CS_SHOP_BUY_ITEM(int productId, int buyNum, int diffId);

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void SC_SHOP_ITEM_LIST(const Velmark::SC_SHOP_ITEM_LIST& message);
    void SC_SHOP_BUY_ITEM(const Velmark::SC_SHOP_BUY_ITEM& message);

    void DropGoods(int shopType);
};
