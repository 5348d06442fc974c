/*
 * Fills two kinds of rows, one for guild members and one for applicants, which share the helpers
 * for grade, stripe and presence. A member's row works out at each SetUI what the player may do
 * with that member, and a click opens a pop with these actions. An applicant's row decides nothing
 * itself: it passes the button's id and the player's id to the callback it was given.
 */
#include "game/guild/members/guild_members_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_rows.h"
#include "game/guild/members/guild_appoint_ui.h"
#include "game/social/player_interaction_pop.h"
#include "proto/common_types.pb.h"
#include "ui/lists/scroll_behaviours.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildMembersItem, UIBaseBehaviour)
ENG_CLASS(GuildApprovalItem, UIBaseBehaviour)

namespace CUI::View {

static void ShowPresence(TextBase& state, bool isOnline) {
    constexpr Color kOnline = Color::FromBytes(49, 172, 151), kAway = Color::FromBytes(140, 110, 140);
    state.SetText(isOnline ? "在线" : "不在线");
    state.SetColor(isOnline ? kOnline : kAway);
}

static void AskToHandOver(uint64_t member) {
    constexpr int kQuestionText = 300009;
    // Handing over is an appointment to kChairman like any other, but it is sent only after the
    // player has confirmed.
    MsgCenter::ShowConfirm(kQuestionText, {}, {}, [=](const Value&) {
        DataAccess::guildModel->SendAppointReq(member, GuildModel::kChairman);
    });
}

void GuildMembersItem::SetUI(const Velmark::GuildMemberInfo* info, bool isSelf) {
    if (!info) return;
    // The exchange returns the old value, so the stripe is set at the first fill only, and not at
    // all if that fill was for the player's own row.
    if (!std::exchange(m_IsInit, true) && !isSelf) StripeGuildRow(*node, *m_Bg);
    m_uid = info->player_id();
    m_Name->SetText(info->name());
    m_Job->SetText(GuildModel::GetPositionTxt(info->guild_position()));
    ShowGuildGrade(info->kawei(), *m_RankBg, *m_Rank);
    m_Contribute->SetText(std::to_string(info->week_contribution()));
    m_TotalContribute->SetText(std::to_string(info->total_contribution()));
    // A logout time of 0 means that the member is online now.
    ShowPresence(*m_State, info->logout_ts() == 0);
    ListActions(info->guild_position());
}

void GuildMembersItem::ListActions(int position) {
    using enum PlayerInterActTglInfo::PlayerInteractionType;
    // Cleared before the early returns, so that a row filled with another member keeps no actions
    // of the former one.
    m_interactList.clear();
    const auto* own = DataAccess::guildModel->MyInfo();
    if (!own || m_uid == 0 || m_uid == own->player_id()) return;
    // The callbacks copy this id and not the row, whose m_uid may have changed by the time they
    // run.
    const uint64_t member = m_uid;
    // Added before the ranks are compared, so this action depends on the chair alone and not on
    // the rights row.
    if (own->guild_position() == GuildModel::kChairman)
        m_interactList.emplace_back(TransferLeader, [=] { AskToHandOver(member); });
    const auto* rights = GuildModel::GetGuildAuthorityCfg(own);
    // A player in position 3 may act on a member in 4, but not on one in 3 or 2.
    if (!rights || own->guild_position() >= position) return;
    if (rights->Appoint == 1) m_interactList.emplace_back(Appoint, [=] { GuildAppointUI::OpenUI(member); });
    if (rights->Admit == 1)
        m_interactList.emplace_back(RemoveMember, [=] { DataAccess::guildModel->SendRemoveMemberReq(member); });
}

void GuildMembersItem::OnPointerClick(PointerEvent&) {
    const auto* list = node->InParents<ScrollClickRect>();
    // A click while the list is being dragged opens nothing. Rows without actions, the player's
    // own among them, don't react either.
    if (m_interactList.empty() || (list && list->IsDraging())) return;
    PlayerInteractionPop::OpenUI(m_uid, m_interactList);
}

void GuildApprovalItem::OnCreate() {
    UIBaseBehaviour::OnCreate();
    // Both buttons share one handler, and these ids are how the callback tells them apart.
    m_AdmitBtn->btnIndex = ADMIT_BTN_ID;
    m_RefuseBtn->btnIndex = REFUSE_BTN_ID;
    for (CustomButton* button : {m_AdmitBtn.Get(), m_RefuseBtn.Get()})
        button->onClickCustom = Bind<&GuildApprovalItem::Decide>(this);
}

void GuildApprovalItem::SetUI(const Velmark::GuildApplyInfo& info, Callback<int, uint64_t> clickCall) {
    m_uid = info.player_id();
    m_ClickCall = std::move(clickCall);
    // Set at each fill, so the colour follows the index the row has at that time.
    StripeGuildRow(*node, *m_Bg);
    m_Name->SetText(info.player_name());
    m_Level->SetText(std::to_string(info.level()));
    ShowGuildGrade(info.kawei(), *m_RankBg, *m_Rank);
    ShowPresence(*m_State, info.is_online() == 1);
}

void GuildApprovalItem::Decide(CustomButton* btn) {
    // Taken out of the row before it runs, so a SetUI made during the call can store a new
    // callback that isn't cleared afterwards.
    const auto call = std::exchange(m_ClickCall, {});
    if (m_uid != 0) call(btn->btnIndex, m_uid);
}

}  // namespace CUI::View
