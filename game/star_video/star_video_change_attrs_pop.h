// Advertising: rolls an extra attribute for a work, which the player keeps or drops.
#pragma once

#include "game/items/item_toggle.h"
#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Holds one work at a time. After a reply the whole pop is drawn anew from it, so no state of a
// roll is kept here.
class StarVideoChangeAttrsPop final : public BasePop {
public:
    void SetData(AVWorkPtr info);

private:
    // The widgets for one attribute, grouped so that the kept and the rolled one are drawn by the
    // same code.
    struct Side {
        WidgetList<Node> heat;
        Widget<TextBase> name;
        Widget<Node> full;

        bool Show(const Velmark::AdditionAttr& attr);  // answers whether there is one
    };

    Widget<TextBase> m_AttrsDesc{this, "attrsDesc"};
    // The braces fill Side in the order of its members, so reordering heat, name and full would
    // bind the wrong nodes.
    Side m_Kept{{this, "hotList1_"}, {this, "attrName1"}, {this, "imgFull1"}};
    Side m_Rolled{{this, "hotList2_"}, {this, "attrName2"}, {this, "imgFull2"}};
    Widget<ItemToggle> m_Cost{this, "bagItemUI"};
    // SetData leaves exactly one of these two active.
    Widget<Node> m_BeforeRoll{this, "ChangeBe"};
    Widget<Node> m_AfterRoll{this, "ChangeAf"};
    Widget<CustomButton> m_DoBtn{this, "DoBtn"};
    Widget<CustomButton> m_CancelBtn{this, "CancelBtn"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<TextBase> m_Desc{this, "txtDesc"};

    void AddListeners() override;
    void InitUI() override;

    void RefreashUI(const GEvent& event);
    void DoBtnHandler();
    void CancelBtnHandler();
    void ConfirmBtnHandler();

    // Both or neither.
    AVWorkPtr m_Work;
    const StarVideoRules::BaseRow* m_Row = nullptr;
};

}  // namespace CUI::View
