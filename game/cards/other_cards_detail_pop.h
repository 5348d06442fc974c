#pragma once

#include "game/cards/other_cards_role_item.h"
#include "game/items/equip_slot_ui_of_other.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How far a card of another player has come, and what it wears.
class OtherCardsDetailPop final : public BasePop {
public:
    void SetData(const OtherCard& card);

private:
    Widget<OtherCardsRoleItem> m_RoleItem{this, "roleItem"};
    Widget<Image> m_Quality{this, "roleQualityImg"};
    Widget<Image> m_BottomPanelBg{this, "roleBottomPanelBG"};
    WidgetList<Node> m_Stars{this, "star"};
    Widget<Image> m_Profession{this, "proIcon"};
    Widget<TextBase> m_Break{this, "breakText"};
    Widget<TextBase> m_Power{this, "powerText"};
    WidgetList<EquipSlotUIOfOther> m_EquipSlots{this, "equipSlot"};

    void ShowEquips(const OtherCard& card);
};

}  // namespace CUI::View
