// Pays for yesterday's rank.
#pragma once

#include "engine/text/text.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// GradeFightUI opens this form by the string "GradeDailyRewardPop", so a rename of the class has
// to reach that call too; the compiler will not notice if it does not.
class GradeDailyRewardPop final : public BasePop {
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};
    Widget<Text> m_NameTxt{this, "nameTxt"};
    Widget<ItemList> m_ItemList{this, "m_ItemList"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;
    void OnDisplay() override;

    void SetInfo();
    void OnClickConfirmBtn();
};

}  // namespace CUI::View
