/*
 * Declares a pop-up that is opened through one static call, which takes the thing and a callback
 * for the chosen number.
 */
#pragma once

#include "game/items/item_toggle.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How many of a thing to use.
class PropsBatchUI final : public BasePop {
public:
    static void OpenUI(const ItemInfoPtr& info, Callback<int> callback);

private:
    Widget<TextBase> m_Desc{this, "Desc"};
    Widget<InputNum> m_InputNum{this, "InputNum"};
    Widget<ItemToggle> m_ItemWithName{this, "ItemWithName"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void OnClickConfirm();

    // Waits here from OpenUI until the confirm button takes it out.
    Callback<int> m_Callback;
};

}  // namespace CUI::View
