/*
 * Ties a pooled item for each stack to the pop that sells them. The choice lives in the items
 * alone: the pop reads their toggle, count and stack whenever it needs sums or a request. Items
 * never call the pop but send events, so they need no pointer to it.
 */
#pragma once

#include "engine/ui/slider.h"
#include "game/items/bag_items.h"
#include "game/items/item_toggle.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A stack of the player's debris, and how much of it is to be sold.
class ShopChipSellItem final : public Component, public IPoolItem<std::shared_ptr<ItemPropInfo>> {
public:
    // Null until the first InitData.
    std::shared_ptr<ItemPropInfo> itemPropInfo;
    int ChooseCount = 0;  // counts only while it is chosen
    // Public because the pop both reads it and switches it for a whole quality.
    Widget<CustomToggle> ChooseToggle{this, "ChooseToggle"};

    void BindData(const std::shared_ptr<ItemPropInfo>& stack) override { InitData(stack); }
    void InitData(const std::shared_ptr<ItemPropInfo>& stack);

private:
    Widget<ItemToggle> m_Item{this, "ItemDetailToggle"};
    Widget<TextBase> m_Name{this, "NameTxt"};
    Widget<Image> m_Coin{this, "Coin"};
    Widget<TextBase> m_Price{this, "PriceTxt"};
    // Gives a share of the stack, not a number of pieces.
    Widget<Slider> m_Slider{this, "slider"};
    Widget<TextBase> m_Chosen{this, "ChooseTxt"};
    // Trades places with m_Chosen: one of the two is shown, depending on the choice.
    Widget<TextBase> m_Owned{this, "NumTxt"};

    void OnCreate() override;

    void ShowSlider(bool isShow);
    void OnChoose(bool isOn);
    void OnSlide(float part);
};

// Sells debris of cards.
class ShopChipSellPop final : public BasePop {
    Widget<ListPool> m_ItemGridsPool{this, "ItemGridsPool"};
    Widget<Node> m_Empty{this, "Empty"};
    Widget<CustomToggle> m_ChooseToggleN{this, "ChooseToggleN"};
    Widget<CustomToggle> m_ChooseToggleR{this, "ChooseToggleR"};
    Widget<CustomToggle> m_ChooseToggleSR{this, "ChooseToggleSR"};
    Widget<TextBase> m_ChipNames{this, "ChipNameTxt"};
    // Also serves as state: OnStockChanged takes its visibility as the sign that nothing is
    // chosen.
    Widget<Node> m_NoneChosen{this, "ChipNoneSelectTextObject"};
    Widget<TextBase> m_SelectNum{this, "SelectNumTxt"};
    Widget<Image> m_ObtainCoin{this, "ObtainCoin"};
    Widget<TextBase> m_ObtainPrice{this, "ObtainPrice"};
    Widget<CustomButton> m_SellBtn{this, "SellBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    void OnStockChanged();
    // Drops every choice and builds the list anew.
    void UpdateSellDataInfo();
    void UpdateChooseInfo();
    void SelectItemByType(int quality, bool isOn);
    void OnItemDeselected(const GEvent& event);
    void OnClickSellBtn();

    CustomToggle* ToggleOf(int quality) const;  // none above SR
    // The items belong to the pool and may be bound to other stacks later, so the pointers are for
    // use at once.
    std::vector<ShopChipSellItem*> Stacks() const;
};

}  // namespace CUI::View
