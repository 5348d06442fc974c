/*
 * Declares the pop-up in which the contract's tags are picked: SetData takes a list of tag ids
 * together with a callback that accepts such a list, and the working choice is held in
 * outTraitList between the handlers.
 */
#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/fans/fans_contract_trait_item.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Up to three tags for the contract, beginning with those that it has.
class FansContractTraitPop final : public BasePop {
public:
    using Chosen = Callback<const std::vector<int>&>;
    void SetData(const std::vector<int>& tags, Chosen setThisTrait);

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    // This field and m_ItemsSelectGroup name the same node, "ItemsGrids", which therefore has to
    // carry both a ListPool and a CustomToggleGroup.
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    WidgetList<FansContractTraitItem> m_Traititems{this, "Traititems"};
    // The node is called "CustomBtn", unlike the field.
    WidgetList<CustomButton> m_RemoveBtns{this, "CustomBtn"};
    Widget<Text> m_TraitNums{this, "traitNums"};

    void InitUI() override;
    void OnDisplay() override;

    void OnTabSelected(CustomToggle* toggle);
    void OnItemSelected(CustomToggle* toggle);
    void ShowBQUI();
    void CustomBtnHandler(CustomButton* button);
    void ConfirmBtnClickHandler();

    std::vector<int> outTraitList;  // in the order in which they were chosen
    Chosen SetThisTrait;
};

}  // namespace CUI::View
