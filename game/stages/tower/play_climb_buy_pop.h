/*
 * Declares the pop that buys a number of one product. CanPay is static and needs no open pop,
 * while the rest works on the row given to SetInfo.
 */
#pragma once

#include "config/rows/shop.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How many of a good of the tower's shop.
class PlayClimbBuyPop final : public BasePop {
public:
    static bool CanPay(int currency, int64_t price);  // a toast says what is missing

    void SetInfo(const Velmark::Core::Model::ShopItemCfg& row, const Velmark::ShopItemInfo& info);

private:
    Widget<Text> m_NameTxt{this, "NameTxt"};
    Widget<Text> m_DecTxt{this, "DecTxt"};
    Widget<Text> m_AllPriceTxt{this, "AllPriceTxt"};
    Widget<Text> m_CountTxt{this, "countTxt"};
    Widget<Image> m_CoinImg{this, "CoinImg"};
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};
    Widget<InputNum> m_InputNum{this, "inputNum"};
    Widget<ItemToggle> m_ItemDetailToggle{this, "ItemDetailToggle"};

    void InitUI() override;

    void OnNumChange(int count);
    void OnClickConfirmBtn();

    // Not owned: the row is kept by address and must outlive its use here.
    const Velmark::Core::Model::ShopItemCfg* m_Row = nullptr;
    // Comes with the shop info and goes back unchanged in the purchase request.
    int m_DiffId = 0;
    int m_CurCount = 0;
    // Count times price, the same sum that is shown and that CanPay checks.
    int64_t m_CurConsume = 0;
};

}  // namespace CUI::View
