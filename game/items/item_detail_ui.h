/*
 * Declares a tabbed popup that shows one thing at a time, with one set of widgets for equipment
 * and another for everything else. OpenUI and SetResUI both lead to SetUI, which stores the thing
 * and turns on the set that fits.
 */
#pragma once

#include "game/cards/attr_rows.h"
#include "game/items/bag_items.h"
#include "game/items/item_toggle.h"
#include "game/items/source_page.h"
#include "ui/chrome/res_add.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Everything about a thing, and where to get more.
class ItemDetailUI final : public BasePop, public IResExtend {
public:
    static void OpenUI(const ItemInfoPtr& info);
    // Can be called again on an open popup to swap the thing; null leaves everything as it was.
    void SetUI(const ItemInfoPtr& info);
    void SetResUI(const ItemInfoPtr& item) override { SetUI(item); }

private:
    Widget<CustomToggleGroup> m_TabsGroup{this, "Tabs"};
    Widget<SourcePage> m_SourcePage{this, "TipsSourcePage"};
    Widget<ItemToggle> m_DetailItemInfo{this, "DetailItemInfo"};

    // Of equipment
    Widget<Node> m_PowInfo{this, "PowInfo"};
    Widget<TextBase> m_Pow{this, "powVal"};
    Widget<CustomButton> m_EpMaxLv{this, "EpMaxLv"};
    Widget<Node> m_Content{this, "Content"};
    Widget<TextBase> m_Desc{this, "DescTxt"};
    Widget<AttrGrowItem> m_BaseAttr1{this, "BaseAttrItem1"};
    Widget<AttrGrowItem> m_BaseAttr2{this, "BaseAttrItem2"};
    Widget<Node> m_SuitAttrInfo{this, "SuitAttrInfo"};
    // Its children serve as the rows for suit bonuses, so their number caps how many can be shown.
    Widget<Node> m_SuitAttrList{this, "SuitAttrList"};
    Widget<Node> m_EpList{this, "EpList"};

    // Of all other things
    Widget<Node> m_NumBg{this, "numBg"};
    Widget<TextBase> m_ItemNum{this, "itemNum"};
    Widget<Node> m_Content2{this, "Content2"};
    Widget<TextBase> m_Desc2{this, "DescTxt2"};

    void InitUI() override;

    // Relies on SetUI having switched the panels already.
    void ShowEquip(const EquipInfoBase& piece);
    void ShowSuitBonuses(int subSuitId);
    void ShowSuitPieces(int subSuitId);

    void OnTabSelected(CustomToggle* tab);
    void OnClickMaxLv();

    // Shared with the caller, and null until the first SetUI, so the tab and button handlers check
    // it.
    ItemInfoPtr m_ItemInfo;
};

}  // namespace CUI::View
