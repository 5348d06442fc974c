/*
 * Announces a result, with one path for both kinds. SetKnockOutUI packs its two finalists into a
 * BandInfo, while SetFinalUI passes on the band it gets. ShowResult then sets title and text,
 * activates one of the two slot containers and moves the pool's items into its slots, where
 * MatchResultItem::ShowMember fills them. OpenUI comes first, as the setters work on the window it
 * returns.
 */
#include "game/faction_show/match_result_ui.h"

#include <algorithm>

#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/band_member_slot.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(MatchResultItem, eng::Component)
ENG_CLASS(MatchResultUI, BaseEventPop)

namespace CUI::View {

void MatchResultItem::ShowMember(const Velmark::BandMemberInfo& member) {
    SpriteTool::SetPlayerHeadIcon(member.head_id(), m_PlayerIcon.Get());
    m_Leader->SetActive(member.position() == kBandLeader);
    m_PlayerName->SetText(member.name());
    m_PlatformLabel->SetText(member.faction() == 1 ? "dud" : "蜜果");
    SpriteTool::SetMiniAllianceIcon(member.faction(), m_Badge.Get());
    // The label names the member's platform, whereas the background depends on who is looking: the
    // same member is "SelfLabel" for one player and "RivalLabel" for another.
    SpriteTool::SetMatchSprite(member.faction() == PlayerRoleInfo::Faction ? "SelfLabel" : "RivalLabel",
                               m_BadgeBg.Get());
}

MatchResultUI* MatchResultUI::OpenUI() {
    return UIManager::Instance().OpenUI<MatchResultUI>();
}

void MatchResultUI::SetKnockOutUI(const Velmark::FactionShowPacInfo& info1, const Velmark::FactionShowPacInfo& info2,
                                  int winFaction) {
    constexpr int kKnockoutText = 303001;
    // A temporary band, so that ShowResult can serve the knockout too. Its faction is the
    // winner's, and each member keeps the finalist's own.
    Velmark::BandInfo finalists;
    finalists.set_faction(winFaction);
    for (const auto* info : {&info1, &info2}) {
        Velmark::BandMemberInfo& member = *finalists.add_members();
        member.set_name(info->name());
        member.set_head_id(info->head_id());
        member.set_faction(info->faction());
    }
    ShowResult("Pop_Title19", kKnockoutText, finalists, m_KnockoutResult.Get());
}

void MatchResultUI::SetFinalUI(const Velmark::BandInfo& bandInfo) {
    constexpr int kFinalText = 303002;
    ShowResult("Pop_Title20", kFinalText, bandInfo, m_FinalResult.Get());
}

void MatchResultUI::ShowResult(const std::string& title, int textId, const Velmark::BandInfo& people, Node* slots) {
    SpriteTool::SetPop2Sprite(title, m_Title.Get());
    m_ResDesc->SetText(Format(UiExt::GetTextCfgContent(textId), PlayerRoleInfo::GetFactionName(people.faction())));
    for (Node* result : {m_KnockoutResult.Get(), m_FinalResult.Get()})
        result->SetActive(result == slots);
    // people is captured by value, which copies the whole band. A reference would tie the callback
    // to the local finalists of SetKnockOutUI.
    const auto place = [this, people, slots](int index) {
        Node* item = m_Pool->Items[index].Get();
        // The item takes the place of its slot: without keepWorld it adopts the slot's
        // coordinates, and the zero position puts it at the slot's origin.
        item->SetParent(slots->Child(index), /*keepWorld=*/false);
        item->SetLocalPosition({});
        item->Get<MatchResultItem>()->ShowMember(people.members(index));
    };
    // Each item needs a slot and a member, so the smaller number counts: 7 members with 5 slots
    // give 5 items, and the last 2 members are not shown.
    m_Pool->Create(std::min(people.members_size(), slots->ChildCount()), {this, place});
}

}  // namespace CUI::View
