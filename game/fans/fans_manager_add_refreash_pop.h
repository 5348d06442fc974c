/*
 * Declares a pop-up that shows an item with the owned amount, takes a number and sends it on
 * confirmation.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/items/item_toggle.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Spends items for more refreshes of the club's tasks.
class FansManagerAddRefreashPop final : public BasePop {
    Widget<ItemToggle> m_Item{this, "itemToggle"};
    Widget<InputNum> m_InputNum{this, "inputNum"};
    Widget<Text> m_ItemHasCount{this, "itemHasCount"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void Confirm(CustomButton* button);

    // Carries the owned amount from OnDisplay to Confirm, which refuses at 0; it isn't read again
    // in between.
    int itemCount = 0;
};

}  // namespace CUI::View
