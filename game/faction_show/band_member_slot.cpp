/*
 * Fills the places of a band with its members: name, leader's sign, card picture, head icon and
 * labels. ShowBand pairs places and members by index and hides the places left over.
 */
#include "game/faction_show/band_member_slot.h"

#include <utility>

#include "config/config_service.h"
#include "engine/text/markup.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(BandMemberSlot, eng::Component)

namespace CUI::View {

void BandMemberSlot::ShowBand(const WidgetList<BandMemberSlot>& slots, const Velmark::BandInfo& band) {
    for (int i = 0; std::cmp_less(i, slots.Size()); ++i) {
        slots[i]->node->SetActive(i < band.members_size());
        if (i < band.members_size()) slots[i]->ShowMember(band.members(i));
    }
}

void BandMemberSlot::ShowMember(const Velmark::BandMemberInfo& member) {
    const auto& tables = ConfigService::Instance();
    m_Name->SetText(RichEscape(member.name()));
    m_LeaderSign->SetActive(member.position() == kBandLeader);
    // Without a row for the card, the picture stays as it was.
    if (const auto* card = tables.CardCfgList.GetOne(member.card_id()))
        SpriteTool::SetSpriteByCfg(card->HalfPic, m_RoleImg.Get());
    SpriteTool::SetPlayerHeadIcon(member.head_id(), m_HeadIcon.Get());
    // Each label place is written, with a placeholder where the member has no label or its id has
    // no row: one label in three places leaves two placeholders.
    for (int i = 0; std::cmp_less(i, m_Labels.Size()); ++i) {
        const auto* row = i < member.dd_size() ? tables.MemberLabelCfgList.GetOne(member.dd(i)) : nullptr;
        m_Labels[i]->SetText(row ? row->Label : "标签待选");
    }
}

}  // namespace CUI::View
