/*
 * Fills a pop-up with one card of another player: quality, stars, profession, break level, power
 * and worn equipment. SetData draws everything from the OtherCard it is given and passes the same
 * card on to the role item and the equipment slots. Both card.role and card.position are
 * dereferenced unchecked, so the caller must pass a card that has them.
 */
#include "game/cards/other_cards_detail_pop.h"

#include "core/log.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(OtherCardsDetailPop, BasePop)

namespace CUI::View {

void OtherCardsDetailPop::SetData(const OtherCard& card) {
    const RoleBase& role = *card.role;
    ShowEquips(card);
    m_RoleItem->SetData(card);
    SpriteTool::SetRoleQualityIcon(role.Quality(), m_Quality.Get());
    SpriteTool::SetSprite(kOthersAtlas, Format("comp_cktrxx_kpk{0}", role.Quality() - 1), m_BottomPanelBg.Get());
    // Stars light up from the left: with an awaken level of 3, indexes 0, 1 and 2 are active and
    // the rest are off.
    for (size_t star = 0; star < m_Stars.Size(); ++star)
        m_Stars[star]->SetActive(static_cast<int>(star) < role.AwakenLevel());
    Log::Info("进修等级:{0}", role.AwakenLevel());
    Log::Info("突破等级:{0}", role.BreakLevel());
    SpriteTool::SetRoleProfession(role.Profession(), 1, m_Profession.Get());
    m_Break->SetText(RolesModel::GetBreakLabel(role.BreakLevel(), RolesModel::kPlainLabel));
    m_Power->SetText(std::to_string(card.power));
}

void OtherCardsDetailPop::ShowEquips(const OtherCard& card) {
    for (int index = 0; index < static_cast<int>(m_EquipSlots.Size()); ++index) {
        // Slot numbers start at 1, list indexes at 0. With two entries in the list, index 2 keeps
        // the blank record with equip_pos 3.
        Velmark::EquipPosInfo slot;  // an empty one where the server's list ends early
        slot.set_equip_pos(index + 1);
        if (index < card.position->equip_list_size()) slot = card.position->equip_list(index);
        m_EquipSlots[static_cast<size_t>(index)]->SetData(*card.position, slot, card.equips);
    }
}

}  // namespace CUI::View
