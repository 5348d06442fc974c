/*
 * Draws an equipment slot of another player's position. The pieces come from the caller, not from
 * ItemEquipManager, which holds only the player's own. SetData finds the worn piece by uuid and
 * draws from it; a tap later opens the detail window with the stored data and a suit count worked
 * out at that moment.
 */
#include "game/items/equip_slot_ui_of_other.h"

#include "config/config_service.h"
#include "core/log.h"
#include "game/cards/other_cards_equip_detail_pop.h"
#include "game/items/bag_items.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(EquipSlotUIOfOther, eng::Component)

namespace CUI::View {

void EquipSlotUIOfOther::SetData(const Velmark::RolePosInfo& rolePosInfo, const Velmark::EquipPosInfo& equipPosInfo,
                                 const Pieces& itemEquipInfos) {
    m_EpPos = equipPosInfo.equip_pos();
    // Copies, because the tap comes after the caller's messages may be gone.
    m_RolePosInfo = std::make_shared<Velmark::RolePosInfo>(rolePosInfo);
    m_EquipPosInfo = std::make_shared<Velmark::EquipPosInfo>(equipPosInfo);
    m_ItemEquipInfos = itemEquipInfos;
    // The search reads m_ItemEquipInfos, so the list has to be stored first.
    m_CurItemEquipInfo = FindPiece(equipPosInfo.equip_uuid());

    const bool isEmpty = !m_CurItemEquipInfo;
    SetEquip(isEmpty ? 0 : m_CurItemEquipInfo->ID);
    SetLevel(equipPosInfo.equip_level(), isEmpty);
    SetLabelByQuality(isEmpty);
    // Cleared every time, as a slot that was filled before may now be empty, and OnClickButton
    // uses the piece without a check.
    m_TotalButton->onClickCustom = nullptr;
    if (!isEmpty) m_TotalButton->onClickCustom = Bind<&EquipSlotUIOfOther::OnClickButton>(this);
}

// Uuid 0 marks an empty slot and never matches, even though a released piece also reports 0.
std::shared_ptr<ItemEquipInfo> EquipSlotUIOfOther::FindPiece(uint64_t uuid) const {
    const auto found = std::ranges::find_if(
        m_ItemEquipInfos, [=](const auto& piece) { return piece->IsInitSuccess && piece->Uid() == uuid; });
    return uuid == 0 || found == m_ItemEquipInfos.end() ? nullptr : *found;
}

void EquipSlotUIOfOther::SetEquip(int cid) {
    const auto* row = ConfigService::Instance().EquipsCfgList.GetOne(cid);
    if (row) return SpriteTool::SetSpriteByCfg(row->LargeIcons, m_Icon.Get());
    // Reached for an empty slot, whose id 0 is passed in, and for a piece without a row. Slot 3
    // then shows comp_cktrxx_no3.
    SpriteTool::SetSprite("ui_rolecard3_Atlas", Format("comp_cktrxx_no{0}", m_EpPos), m_Icon.Get());
}

void EquipSlotUIOfOther::SetLevel(int level, bool isempty) {
    m_LevelText->SetText(isempty ? "" : Format("LV.{0}", level));
}

void EquipSlotUIOfOther::SetLabelByQuality(bool isempty) {
    m_LevelTagImg->node->SetActive(!isempty);
    // There is no piece to read the quality from below when the slot is empty.
    if (isempty) return;
    const std::string tag = Format("comp_cktrxx_bq{0}", m_CurItemEquipInfo->Quality);
    SpriteTool::SetSprite("ui_others_Atlas", tag, m_LevelTagImg.Get());
}

void EquipSlotUIOfOther::OnClickButton() {
    Log::Info("click equip");
    auto* pop = UIManager::Instance().OpenUI<OtherCardsEquipDetailPop>();
    if (!pop) return;
    const int suitCount = CalcuEpSuit(*m_CurItemEquipInfo, m_RolePosInfo->equip_list());
    pop->SetData(*m_RolePosInfo, m_CurItemEquipInfo, *m_EquipPosInfo, suitCount);
}

// Starts at 1 for the piece itself, which AddsToSuitOf refuses. For a piece of quality 4, a worn
// one of the same sub-suit and one of the same suit at quality 5 make 3; one of the suit's other
// sub-suits at quality 3 adds nothing. Empty slots find no piece and are passed over.
int EquipSlotUIOfOther::CalcuEpSuit(const ItemEquipInfo& info, const RolesModel::EquipSlots& equipPosInfos) const {
    int count = 1;
    for (const Velmark::EquipPosInfo& slot : equipPosInfos) {
        const auto worn = FindPiece(slot.equip_uuid());
        if (worn && worn->AddsToSuitOf(info)) ++count;
    }
    return count;
}

}  // namespace CUI::View
