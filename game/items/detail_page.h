#pragma once

#include "game/items/item_toggle.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// The thing that is chosen in the backpack, and what can be done with it.
class DetailPage final : public UIBaseBehaviour {
public:
    void RefreshUI(const ItemInfoPtr& info);

    static bool IsCanUse(int cid);  // says why not

    void OnCreate() override;

private:
    Widget<TextBase> m_Content{this, "Content"};
    Widget<ItemToggle> m_ItemUI{this, "ItemDetailInfo"};
    Widget<CustomButton> m_SaleBtn{this, "SaleBtn"};
    Widget<CustomButton> m_UseBtn{this, "FunctionBtn1"};
    Widget<CustomButton> m_ComposeBtn{this, "FunctionBtn2"};

    void SetDetail();
    void ShowFunctionBtn();
    void SetSale(bool isShow) { m_SaleBtn->Show(isShow); }
    void SetUse(bool isShow);
    void SetCompose(bool isShow);

    void OnClickSaleBtn();
    void OnClickUseBtn();
    void OnClickComposeBtn();

    ItemInfoPtr m_CurItemInfo;
};

}  // namespace CUI::View
