/*
 * Declares a popup for choosing a head picture and the item that shows one picture. Both work on
 * pointers to config rows: the popup holds the list and the chosen id, and an item remembers the
 * id of the row it was last bound to.
 */
#pragma once

#include "config/rows/general.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

using HeadIcon = const Velmark::Core::Model::HeadIconCfg*;

class PlayerHeadIconItem final : public CustomToggle, public IPoolItem<HeadIcon> {
public:
    void BindData(const HeadIcon& icon) override;

    // Touches only the mark; the popup sees to it that the previous item loses its own.
    void SetSelect(bool sel) { m_Selected->node->SetActive(sel); }
    int32_t GetID() const { return m_CurID; }

private:
    Widget<Image> m_HeadIcon{this, "headIcon"};
    Widget<Node> m_Mask{this, "Mask"};  // the head of a card that the player doesn't have
    Widget<Image> m_Use{this, "Headicon_Use"};
    Widget<Image> m_Selected{this, "Selected"};

    // Id of the bound row, 0 until BindData has run.
    int32_t m_CurID = 0;
};

// Which head others see of the player.
class PlayerHeadIconModifyPop final : public BasePop {
public:
    void OnDestroy() override;

private:
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void AddListeners() override;
    void InitUI() override;

    void OnItemSelected(CustomToggle* toggle);
    void ConfirmBtnClickHandler();

    // Points to rows that the popup doesn't own; kept so that OnDestroy can clear their tips.
    std::vector<HeadIcon> m_Icons;
    // Null until the first selection.
    Ref<PlayerHeadIconItem> m_LastSelectedItem;
    int32_t m_IdIndex = 1;  // the head chosen
};

}  // namespace CUI::View
