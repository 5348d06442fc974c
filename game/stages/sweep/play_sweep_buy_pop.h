/*
 * Declares the ticket purchase popup; SetInfo must run first to choose the product that Confirm
 * orders.
 */
#pragma once

#include "config/rows/shop.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Tickets for more sweeps, for diamonds.
class PlaySweepBuyPop final : public BasePop {
public:
    void SetInfo();

private:
    Widget<Text> m_Name{this, "NameTxt"};
    Widget<Text> m_Description{this, "DecTxt"};
    Widget<Text> m_Owned{this, "OwnTxt"};
    Widget<Text> m_Price{this, "SinglePriceTxt"};
    Widget<InputNum> m_Count{this, "inputNum"};
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};

    void InitUI() override;

    void Confirm();

    // Null until SetInfo finds the product, and Confirm treats null like a lack of diamonds.
    const Velmark::Core::Model::ShopItemCfg* shopItemCfg = nullptr;
    // Follows the number input through its callback.
    int curCount = 1;
};

}  // namespace CUI::View
