/*
 * Lets the player pick a gift for the partner on the page and say how many to send. The list items
 * are toggles that know their item, and the popup keeps the chosen gift and count between
 * refreshes.
 */
#pragma once

#include <tuple>

#include "config/rows/partners.h"
#include "game/items/item_toggle.h"
#include "game/partners/partner_page_pop.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/controls/input_num.h"

namespace CUI::View {

class PartnerGiftItem final : public CustomToggle {
public:
    int ItemID = 0;

    using CustomToggle::BindData;
    // Would hide the BindData overloads of the base class but for the using declaration above.
    void BindData(int curRoleID, const ItemInfoBase& info);

private:
    Widget<Image> imgQualityBg{this, "imgQualityBg"};
    Widget<Image> imgIcon{this, "imgIcon"};
    Widget<Node> imgXin{this, "imgXin"};
    Widget<TextBase> txtNum{this, "txtNum"};
};

// Gifts from the backpack, those that the partner favours first.
class PartnerGiftPop final : public PartnerPagePop {
public:
    void BindData(const PartnerModel::Partner& info) override;

private:
    Widget<Node> goEmpty{this, "goEmpty"};
    Widget<Node> goContainer{this, "goContainer"};
    // The toggle group and the list pool are bound to the same node, so renaming "ItemPool"
    // affects both.
    Widget<CustomToggleGroup> ItemSelectGroup{this, "ItemPool"};
    Widget<ListPool> ItemPool{this, "ItemPool"};
    Widget<ItemToggle> itemToggle{this, "itemToggle"};
    Widget<TextBase> ItemName{this, "ItemName"};
    Widget<TextBase> ItemDesc{this, "ItemDesc"};
    Widget<TextBase> txtXin{this, "txtXin"};
    Widget<InputNum> inputNum{this, "inputNum"};
    Widget<CustomButton> SendBtn{this, "SendBtn"};

    void InitUI() override;

    void ShowItemsUI();
    void OnItemSelected(CustomToggle* toggle);
    void ShowItemTip(int ChooseItemId);
    void ShowFavDesc();
    void ResetInputNum(int owned);
    // The latest count is kept here for Send, and for ShowItemsUI to restore.
    void OnNumChange(int num) { curCount = num; }
    void OnSendBtn();
    int64_t Overflow() const;
    void Send();

    // Null until BindData has run. The other methods read it without a check, so they must not be
    // called before.
    PartnerModel::Partner partnerInfo;
    std::tuple<int, int, int> m_Bond;                                      // whose, its level and its points
    const Velmark::Core::Model::PartnerGiftCfg* partnerGiftCfg = nullptr;  // of the chosen gift
    int favorNum = 0;                                                      // what one of it adds to the bond
    int curCount = 1;
};

}  // namespace CUI::View
