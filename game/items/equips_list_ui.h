#pragma once

#include "game/items/bag_items.h"
#include "game/items/item_toggle.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A piece to choose, and who wears it.
class EquipItem final : public UIBaseBehaviour {
public:
    void SetUI(const std::shared_ptr<ItemEquipInfo>& info, int rolepos, Callback<uint64_t> onclick);

private:
    Widget<Node> m_Wearer{this, "Wearer"};
    Widget<Image> m_RoleIcon{this, "EquipRole"};
    Widget<ItemToggle> m_ItemUI{this, "ItemWithName"};
    Widget<CustomButton> m_EquipBtn{this, "EquipBtn"};
    Widget<TextBase> m_Pow{this, "powVal"};

    void OnClickEquipBtn() { m_OnClickEquip(m_Id); }

    Callback<uint64_t> m_OnClickEquip;
    uint64_t m_Id = 0;
};

// All pieces that the card of a position can wear in one slot.
class EquipsListUI final : public BasePop {
public:
    static void OpenUI(int rolePos, int equipPos);
    void SetUI(int rolePos, int equipPos);

private:
    Widget<ListPool> m_EquipListPool{this, "ItemsGrids"};
    Widget<Node> m_Empty{this, "Empty"};

    void CreateEquips();
    void OnClickEquipItem(uint64_t equipId);

    int m_RolePos = 0;
    int m_EquipPos = 0;
};

}  // namespace CUI::View
