#pragma once

#include "game/items/item_choose_list.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Which gift to take from a box, and how many boxes to open.
class GiftBoxSelectUI final : public BasePop {
public:
    using Choice = Callback<int, int>;  // the count, and the gift's place among those shown

    static void OpenBoxSelectUI(const std::vector<int>& giftIds, int count, Choice callback);  // drops
    void BindData(const std::vector<int>& giftIds, int count, Choice callback);

private:
    Widget<InputNum> m_InputNum{this, "InputNum"};
    Widget<ItemChooseList> m_ChooseList{this, "ItemChooseList"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void OnSelectItem(int index) { m_SelectId = index; }
    void OnClickConfirmBtn();

    static constexpr int kNone = -1;
    int m_SelectId = kNone;
    Choice m_OnSelectGift;
};

}  // namespace CUI::View
