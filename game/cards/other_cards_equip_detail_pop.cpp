/*
 * Shows one worn piece of another player's card, with attribute values and power worked out
 * locally from the config tables. SetData looks up the piece's row, finds the strengthening step
 * for the slot's level, and passes the base values through RolesModel before they are displayed.
 * The role position argument is not used.
 */
#include "game/cards/other_cards_equip_detail_pop.h"

#include "config/config_service.h"
#include "engine/base/format.h"
#include "game/cards/roles_model.h"
#include "game/items/bag_items.h"
#include "proto/game_message.pb.h"

ENG_CLASS(OtherCardsEquipDetailPop, BasePop)

namespace CUI::View {

void OtherCardsEquipDetailPop::SetData(const Velmark::RolePosInfo&, const std::shared_ptr<ItemEquipInfo>& piece,
                                       const Velmark::EquipPosInfo& slot, int suitCount) {
    const auto& tables = ConfigService::Instance();
    const auto* row = piece ? tables.EquipsCfgList.GetOne(piece->ID) : nullptr;
    // No piece, or a piece without a config row, leaves the widgets as they were.
    if (!row) return;
    m_Piece->Bind(piece, false);
    // A step is identified by level and IntensifyID together, because pieces with different
    // IntensifyIDs can share a level.
    const auto* strengthening = tables.EquipIntensifyCfgList.Find([&](const auto& step) {
        return step.IntensifyLevel == slot.equip_level() && step.IntensifyID == row->IntensifyID;
    });
    int first = row->InitAttrValue1;
    int second = row->InitAttrValue2;
    RolesModel::TryGetEpStrenAttrValue(first, second, slot.equip_pos(), strengthening);
    m_EquipAttrs->SetSuitAttrs(EquipAttrs::SuitRows(piece->SubSuitID()), suitCount);
    // The config counts attribute types from 1 and these calls count from 0, so type 1 goes in as
    // 0.
    m_EquipAttrs->SetBaseAttrs(row->InitAttrType1 - 1, row->InitAttrType2 - 1, first, second);
    int power = 0;
    RolesModel::TryCalculAttrPow(row->InitAttrType1 - 1, first, power);
    RolesModel::TryCalculAttrPow(row->InitAttrType2 - 1, second, power);
    m_Power->SetText(std::to_string(power));
    m_StrengthLevel->SetText(Format("LV.{0}", slot.equip_level()));
}

}  // namespace CUI::View
