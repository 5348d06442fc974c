/*
 * Presents one choice of goods to its owner. ShopUI hands over the goods with their config row
 * through RefreshUI, reads the choice back with Chosen and Count before it rebuilds its grid, and
 * restores the number with SetCount afterwards. That number passes through the input control and
 * not through m_Count.
 */
#pragma once

#include "game/shop/goods/shop_item_ui.h"
#include "ui/controls/input_num.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// The receipt beside the shelves: what is chosen, how many of it, and the button that buys them.
class ShopDetailPage final : public UIBaseBehaviour {
public:
    using ShopItemCfg = Velmark::Core::Model::ShopItemCfg;

    void RefreshUI(const GoodsPtr& goods, const ShopItemCfg& row);
    const ShopItemCfg* Chosen() const { return m_Row; }
    int Count() const { return m_InputNum->CurNum(); }
    void SetCount(int count) { m_InputNum->SetCurNum(count); }
    static std::string GetFreshTime(const Velmark::Core::Model::IntList& time);

private:
    Widget<ItemToggle> m_Item{this, "Item"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Describe{this, "Describe"};
    Widget<TextBase> m_Limit{this, "Limit"};
    Widget<TextBase> m_LimitValue{this, "LimitValueText"};
    Widget<Node> m_FreshTime{this, "FreshTime"};
    Widget<TextBase> m_FreshTimeText{this, "FreshTimeText"};
    Widget<InputNum> m_InputNum{this, "InputNum"};
    Widget<MoneyConsume> m_MoneyConsume{this, "MoneyConsume"};
    Widget<CustomButton> m_BuyBtn{this, "BuyBtn"};
    Widget<TextBase> m_Lock{this, "LockTxt"};  // in the button's place

    void OnCreate() override;

    void ShowLimit();
    void OnNumChange(int count);
    void OnBuyBtn();

    // Call it only once m_Row is set, as it starts out null and is dereferenced here. A LimitType
    // of 0 means no limit.
    bool IsLimited() const { return m_Row->LimitType != 0; }
    int Remaining() const;
    int MaxCount() const;
    int Consume() const;

    GoodsPtr m_Goods;
    const ShopItemCfg* m_Row = nullptr;
    int m_Count = 1;
};

}  // namespace CUI::View
