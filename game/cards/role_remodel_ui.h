/*
 * Holds the widgets of the remodel window and the little state behind them. The chosen id and the
 * refund list are the only data kept between calls; the rest is read from the model at each
 * refresh.
 */
#pragma once

#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// For some diamonds a card begins anew, and what was spent on it comes back.
class RoleRemodelUI final : public BasePop {
    Widget<Node> m_InitPanel{this, "InitPanel"};
    Widget<Node> m_InfoPanel{this, "InfoPanel"};
    Widget<TextBase> m_RoleName{this, "rolename"};
    Widget<TextBase> m_RoleLevel{this, "rolelevel"};
    Widget<TextBase> m_RoleBreakth{this, "rolebreakth"};
    Widget<Image> m_RolePic{this, "rolePic"};
    Widget<Image> m_PhotoCard{this, "PhotoCard"};
    Widget<Node> m_Stars{this, "Stars"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
    Widget<MoneyConsume> m_Price{this, "MoneyConsume"};
    // Both buttons share one handler, so a choice can be made or replaced in the same way.
    Widget<CustomButton> m_ChooseBtn1{this, "ChooseBtn1"};
    Widget<CustomButton> m_ChooseBtn2{this, "ChooseBtn2"};
    Widget<CustomButton> m_RemodelBtn{this, "RemodelBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    void RefreshUI();
    void OnClickChooseBtn();
    void OnSelectRole(uint64_t roleid);
    void OnClickRemodelBtn();
    // The finished card is deselected, which also clears its price and refund from view.
    void OnRemodelSuccess() { OnSelectRole(0); }

    uint64_t m_roleId = 0;
    ItemInfoList m_TempStuff;  // the refund
};

}  // namespace CUI::View
