/*
 * Shows the match of one knockout group and lets the player join, leave or rename the team and
 * look up both captains. Bind ties the card to a team first; RefreshUI then notes the player's own
 * team and passes the match to the base's SetInfo, while the SetMyTeam and SetOtherTeam overrides
 * fill the right and the left side. They also keep copies of the teams, which the click handlers
 * from OnCreate read later. Joining, leaving and renaming go out as requests of the contest model.
 */
#include "game/faction_show/team_battle_item.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/social/player_interaction_pop.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/text_modify_ui.h"

ENG_CLASS(TeamBattleItem, BaseBattleItem)

namespace CUI::View {

static std::string MembersOfTeam(const Velmark::FShowTeamInfo& team) {
    return Format("成员{0}/{1}", team.teammates_size(), team.max());
}

// Each team number has its own part of the contest, the one in which its match is played. An
// unknown number, 0 included, gives None.
int TeamBattleItem::BattlePartOf(int teamId) {
    switch (teamId) {
        case 1:
            return ContestPart::Battle1;
        case 2:
            return ContestPart::Battle2;
        case 3:
            return ContestPart::Battle3;
        default:
            return ContestPart::None;
    }
}

std::string TeamBattleItem::GetTeamMatchTime(int teamId, bool isMD) {
    const auto [start, end] = DataAccess::allianceBattleModel->GetDates(
        BattlePartOf(teamId), isMD ? AllianceBattleModel::kWithMonthDay : AllianceBattleModel::kTimeOnly);
    return Format("{0}-{1}", start, end);
}

void TeamBattleItem::OnCreate() {
    BaseBattleItem::OnCreate();
    m_JoinBtn->onClickCustom = eng::Bind<&TeamBattleItem::JoinOrLeave>(this);
    m_ReName->onClickCustom = Callback<>(this, [] { Rename(); });
    // The lambdas look at team1 and team2 at the click, not here: both are still empty now, and
    // each refresh replaces them.
    m_CaptainL->onClickCustom = Callback<>(this, [this] { ShowCaptain(team1.get()); });
    m_CaptainR->onClickCustom = Callback<>(this, [this] { ShowCaptain(team2.get()); });
}

void TeamBattleItem::Bind(int teamId) {
    m_CurTeamId = teamId;
    m_GroupName->SetText(Format("组{0}", teamId));
    SetTime(GetTeamMatchTime(teamId, /*isMD=*/true));
}

void TeamBattleItem::RefreshUI(const Velmark::FShowMatchInfo* match, int myTeamId) {
    // Without a match the card keeps what it showed before, the noted team included.
    if (!match) return;
    // Must come before SetInfo, as SetMyTeam uses it to decide on the join button.
    m_MyTeamId = myTeamId;
    SetInfo(match);
}

void TeamBattleItem::SetMyTeam(const Velmark::FShowTeamInfo& team) {
    constexpr int kCaptainText = 303017;
    BaseBattleItem::SetMyTeam(team);
    // The handlers need the team after this call, so they get a copy that does not depend on the
    // life of the caller's message.
    team2 = std::make_shared<Velmark::FShowTeamInfo>(team);
    m_MembersCountR->SetText(MembersOfTeam(team));
    const bool isCaptain = team.captain_id() == PlayerRoleInfo::PlayerId;
    m_ReName->Show(isCaptain);
    m_LeaderTxt->SetText(isCaptain ? UiExt::GetTextCfgContent(kCaptainText) : "");
    // On the card of team 1, a player of team 2 is elsewhere and sees no button. A player with
    // team 0 can join, and one of team 1 can leave.
    const bool isElsewhere = m_MyTeamId != 0 && m_MyTeamId != m_CurTeamId;
    m_JoinBtn->Show(!isCaptain && !isElsewhere && DataAccess::allianceBattleModel->IsPromotion);
    // Any team other than 0 can read as leaving here, because the button is hidden when that team
    // is not this card's.
    m_JoinBtn->SetLabel(m_MyTeamId ? "退出战队" : "加入战队");
}

void TeamBattleItem::SetOtherTeam(const Velmark::FShowTeamInfo& team) {
    BaseBattleItem::SetOtherTeam(team);
    team1 = std::make_shared<Velmark::FShowTeamInfo>(team);
    m_MembersCountL->SetText(MembersOfTeam(team));
}

void TeamBattleItem::JoinOrLeave() {
    constexpr int kJoinQuestion = 303033;
    AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    // The model's current team decides, not the one noted at the last refresh. Leaving is sent at
    // once; only joining asks first.
    if (contest.CurTeamId == m_CurTeamId) return contest.SendJoinOrExitTeamReq(m_CurTeamId, /*isExit=*/1);
    // A member of another team cannot join this one. The question also needs the name from team2,
    // which is empty until a refresh has set it.
    if (contest.CurTeamId != 0 || !team2) return;
    // Team names are typed in by players, so they are escaped before they enter a rich text.
    MsgCenter::ShowConfirm(Format(UiExt::GetTextCfgContent(kJoinQuestion), eng::RichEscape(team2->team_name())), {}, {},
                           [team = m_CurTeamId](const Value&) {
                               // The id was copied at the click, so the answer concerns that team
                               // even if the card has been bound to another since.
                               DataAccess::allianceBattleModel->SendJoinOrExitTeamReq(team, /*isExit=*/0);
                           });
}

// Nothing of the card is captured, so the name can be entered and sent even after the card is
// gone.
void TeamBattleItem::Rename() {
    auto* input = UIManager::Instance().OpenUI<TextModifyUI>(UIConst::NameModifyUI);
    if (!input) return;
    input->BindData("修改名称", "输入新的名称",
                    [](const std::string& name) { DataAccess::allianceBattleModel->SendRenameTeamReq(name); });
}

// A team that nobody has joined has no captain.
void TeamBattleItem::ShowCaptain(const Velmark::FShowTeamInfo* team) {
    // The pointer is null as long as no refresh has filled that side.
    if (team && team->captain_id()) PlayerInteractionPop::OpenUI(team->captain_id());
}

}  // namespace CUI::View
