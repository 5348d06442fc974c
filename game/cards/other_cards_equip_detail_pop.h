#pragma once

#include "game/items/equip_attrs.h"
#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"

class ItemEquipInfo;

namespace CUI::View {

// A piece that a card of another player wears, with what its slot adds.
class OtherCardsEquipDetailPop final : public BasePop {
public:
    void SetData(const Velmark::RolePosInfo& position, const std::shared_ptr<ItemEquipInfo>& piece,
                 const Velmark::EquipPosInfo& slot, int suitCount);

private:
    Widget<ItemToggle> m_Piece{this, "equipBaseInfoItemToggle"};
    Widget<EquipAttrs> m_EquipAttrs{this, "equipAttrs"};
    Widget<TextBase> m_Power{this, "powerText"};
    Widget<TextBase> m_StrengthLevel{this, "strengthLevelText"};
};

}  // namespace CUI::View
