#pragma once

#include "game/items/item_toggle.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// How many of an owned thing to sell, and what they bring.
class ItemSellUI final : public BasePop {
public:
    static void OpenUI(const ItemInfoPtr& info);
    void BindData(const ItemInfoPtr& info);

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<InputNum> m_InputNum{this, "InputNum"};
    Widget<MoneyConsume> m_Proceeds{this, "MoneyConsume"};
    Widget<ItemToggle> m_Item{this, "Item"};

    void InitUI() override;

    void OnNumChange(int num);
    void OnClickConfirm();

    ItemInfoPtr m_Info;
};

}  // namespace CUI::View
