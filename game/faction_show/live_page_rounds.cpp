/*
 * Draws the live page's two rounds: the three team battles with the knockout's outcome, and the
 * two sides of the final with their advisors. Both rounds get the same TeamStage from the page,
 * and each sets its position and contents anew, since the other may have used it before. The
 * knockout round keeps the stage and redraws itself when team infos arrive; the final round keeps
 * nothing and depends on its caller for updates. The contest is read from the model at each
 * drawing.
 */
#include "game/faction_show/live_page_rounds.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/team_battle_item.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(LivePage_KnockoutRound, UIBaseBehaviour)
ENG_CLASS(LivePage_FinalRound, UIBaseBehaviour)

namespace CUI::View {

void LivePage_KnockoutRound::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleTeamInfos, Bind<&LivePage_KnockoutRound::Redraw>(this));
}

void LivePage_KnockoutRound::RefreshUI(TeamStage* stage) {
    m_TeamStage = stage;
    Redraw();
}

void LivePage_KnockoutRound::Redraw() {
    // The event can arrive before RefreshUI has supplied a stage, or while this round is hidden.
    // Drawing then would take the shared stage away from the final.
    if (!m_TeamStage || !node->ActiveInTree()) return;
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    const Velmark::FShowMatchInfo* matches[] = {contest.TeamInfo1.get(), contest.TeamInfo2.get(),
                                                contest.TeamInfo3.get()};
    // Teams count from 1 while the array and the widgets count from 0, hence the shifts by one.
    for (int team = 1; team <= std::ssize(matches); ++team) {
        m_TeamStates[team - 1]->RefreshUI(matches[team - 1], TeamBattleItem::BattlePartOf(team),
                                          contest.IsPromotion && contest.CurTeamId == team);
    }

    // The comparison relies on the order of the parts: everything from Grouping to Battle3 shows
    // the stage, and everything outside shows the result instead.
    const bool hasMatch = contest.CurPart >= ContestPart::Grouping && contest.CurPart <= ContestPart::Battle3;
    m_TeamStage->SetPos(TeamStage::kAboveGroups);
    m_TeamStage->node->SetActive(hasMatch);
    m_TeamResult->node->SetActive(!hasMatch);
    if (!hasMatch) return ShowResult();

    // Picks the battle that is running or comes next, provided that the parts from BeforeKnockout
    // to Battle3 are consecutive. BeforeKnockout and Battle1 (offsets 0 and 1) give team 1,
    // Interval1 and Battle2 (2 and 3) give team 2, Interval2 and Battle3 (4 and 5) give team 3.
    // The max keeps an earlier part such as Grouping at team 1.
    const int team = std::max(contest.CurPart - ContestPart::BeforeKnockout, 0) / 2 + 1;
    const bool isLive = contest.CurPart == TeamBattleItem::BattlePartOf(team);
    m_TeamStage->SetInfo(matches[team - 1]);
    m_TeamStage->SetTips(isLive ? "" : Format("组{0}即将开始", team));
    if (isLive) return m_TeamStage->CountDownToEndOfPart();
    m_TeamStage->SetTime(TeamBattleItem::GetTeamMatchTime(team, /*isMD=*/false));
    m_TeamStage->StopCountDown();
}

void LivePage_KnockoutRound::ShowResult() {
    const auto *left = DataAccess::allianceBattleModel->KnockOutC1.get(),
               *right = DataAccess::allianceBattleModel->KnockOutC2.get();
    if (!left || !right) return;
    // The player's own platform belongs on the right. Only the local pointers are swapped, so the
    // model keeps its order.
    if (left->faction() == PlayerRoleInfo::Faction) std::swap(left, right);
    m_TeamResult->SetInfo(left, right);
}

void LivePage_FinalRound::RefreshUI(TeamStage* stage) {
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    // The knockout round switches the stage off once it has no match to show, so it must be
    // switched on again here.
    stage->node->SetActive(true);
    stage->SetPos(TeamStage::kBelowAdvisors);
    stage->SetTips("");
    if (contest.CurPhase < ContestPhase::Final) return;
    const auto &theirs = contest.TheirFinalFactionInfo, &own = contest.MyFinalFactionInfo;
    if (!theirs || !own) return Log::Error("决赛数据异常");
    stage->SetFinalists(*theirs, *own);
    const bool hasAdvisors = ShowAdvisor(0, theirs->faction_advisor()) && ShowAdvisor(1, own->faction_advisor());
    if (contest.CurPart < ContestPart::BeforeFinal) return;  // they are still being invited
    if (!hasAdvisors) Log::Error("导师数据异常");

    if (contest.CurPart == ContestPart::FinalBattle) return stage->CountDownToEndOfPart();
    stage->StopCountDown();
    // The time stays blank after the battle; only BeforeFinal fills it again below.
    stage->SetTime("");
    if (contest.CurPart != ContestPart::BeforeFinal) return;
    const auto [start, end] = contest.GetDates(ContestPart::BeforeFinal, AllianceBattleModel::kTimeOnly);
    stage->SetTime(Format("{0}-{1}", start, end));
    stage->SetTips("比赛即将开始");
}

bool LivePage_FinalRound::ShowAdvisor(size_t side, int advisor) {
    const auto* row = ConfigService::Instance().FactionShowAdvisorCfgList.GetOne(advisor);
    // Without a config row this side's widgets keep their contents, and the caller decides by the
    // part of the contest whether that is an error.
    if (!row) return false;
    SpriteTool::SetSpriteByCfg(row->Icon, m_TutorPics[side]);
    m_TutorLabels[side]->SetText(row->Brief);
    m_TutorNames[side]->SetText(row->Name);
    return true;
}

}  // namespace CUI::View
