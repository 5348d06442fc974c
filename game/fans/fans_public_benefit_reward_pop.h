#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The thanks of a good cause, and what came with them.
class FansPublicBenefitRewardPop final : public BasePop {
public:
    void SetData(int id);  // a row of FansPublicBenefitCfg

private:
    Widget<Text> m_TextDesc{this, "textDesc"};
    Widget<ItemList> m_ItemList{this, "itemList"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
};

}  // namespace CUI::View
