// What all phases share: the parts and their dates, the ranking, the atmosphere and the red dots.
#include "game/faction_show/alliance_battle_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

// Both ends of the range count, so the usual request covers ranks 1 to 21.
static constexpr int kLastRankAsked = 21, kRanksBeforeLast = 20;

// Serves the log only. The names stand in the order of ContestPart, so a new part needs its name
// at the same place. Part 9 gives FSHOW_PART_FN_REVIVE, and a number outside the table, such as
// 20, is printed as it is.
static std::string NameOfPart(int part) {
    static constexpr const char* kNames[] = {"UNKNOWN",      "AUDITION",    "KN_GROUPING",  "KN_PREV",    "KN_BATTLE1",
                                             "KN_INTERVAL1", "KN_BATTLE2",  "KN_INTERVAL2", "KN_BATTLE3", "FN_REVIVE",
                                             "FN_ADVISOR1",  "FN_ADVISOR2", "FN_PREV",      "FN_BATTLE",  "AFTER"};
    return part >= 0 && part < std::ssize(kNames) ? eng::Format("FSHOW_PART_{0}", kNames[part]) : std::to_string(part);
}

// No message type is named here, so the handler's own parameter has to tell it. A new handler
// needs its line in this list.
void AllianceBattleModel::InitAddTocHandler() {
    AddTocHandler<&AllianceBattleModel::OnMatchStatusRes>();
    AddTocHandler<&AllianceBattleModel::NTF_PhaseChange>();
    AddTocHandler<&AllianceBattleModel::OnMyMatchInfoRes>();
    AddTocHandler<&AllianceBattleModel::OnAuditionChallengeRes>();
    AddTocHandler<&AllianceBattleModel::OnAuditionInfoRes>();
    AddTocHandler<&AllianceBattleModel::OnPlayerMatchInfoRes>();
    AddTocHandler<&AllianceBattleModel::OnVoteRes>();
    AddTocHandler<&AllianceBattleModel::OnGiftRes>();
    AddTocHandler<&AllianceBattleModel::OnVoteListRes>();
    AddTocHandler<&AllianceBattleModel::OnAuditionRankInfosRes>();
    AddTocHandler<&AllianceBattleModel::OnAuditionSearchRes>();
    AddTocHandler<&AllianceBattleModel::OnKnockOutInfoRes>();
    AddTocHandler<&AllianceBattleModel::OnJoinOrExitTeamRes>();
    AddTocHandler<&AllianceBattleModel::OnPickRewardRes>();
    AddTocHandler<&AllianceBattleModel::OnRenameTeamRes>();
    AddTocHandler<&AllianceBattleModel::OnKnockOutRankInfosRes>();
    AddTocHandler<&AllianceBattleModel::OnFinalInfoRes>();
    AddTocHandler<&AllianceBattleModel::OnChooseTutorRes>();
    AddTocHandler<&AllianceBattleModel::OnFinalRebornListRes>();
    AddTocHandler<&AllianceBattleModel::OnFinalRebornRes>();
    AddTocHandler<&AllianceBattleModel::OnBandinfoRes>();
    AddTocHandler<&AllianceBattleModel::OnBandRenameRes>();
    AddTocHandler<&AllianceBattleModel::OnChooseBandLabelRes>();
    AddTocHandler<&AllianceBattleModel::NTF_KnockOutResult>();
    AddTocHandler<&AllianceBattleModel::NTF_FinalResult>();
    AddTocHandler<&AllianceBattleModel::OnFinalRankInfosRes>();
    AddTocHandler<&AllianceBattleModel::NTF_BattleScore>();
    AddTocHandler<&AllianceBattleModel::NTF_BattleReport>();
    AddTocHandler<&AllianceBattleModel::OnCheerRes>();
    AddTocHandler<&AllianceBattleModel::OnRefreshTeamScoreRes>();
    AddTocHandler<&AllianceBattleModel::OnMatchRes>();
}

void AllianceBattleModel::InitData() {
    const auto* row = ConfigService::Instance().FactionShowParamCfgList.GetOne(1);
    // Without the row the limits keep their values, which are 0 at first.
    if (!row) return Log::Error("FactionShowParamCfg has no row 1");
    VoteCondition = row->VoteCondition;
    MaxCheerTimes = row->InspireLimit;
    MaxCheerVal = row->MaxCheerVal;
    CheerCost = row->InspireDiamond;
    KaweiLimit = row->AuditionGradeLimit;
}

// Assigns a fresh state to the base part alone. The limits that InitData read from the
// configuration are members of the model itself and survive, while a session field declared there
// would not be reset.
void AllianceBattleModel::Clear() {
    static_cast<AllianceBattleState&>(*this) = {};
}

void AllianceBattleModel::SendMatchStatusReq() {
    SendTos(Velmark::CS_FSHOW_INFO());
}

// Takes over the whole timetable, including MatchStartTime, from which the dates of the parts are
// reckoned.
void AllianceBattleModel::OnMatchStatusRes(const Velmark::NTF_FSHOW_INFO& message) {
    const auto& info = message.fshow_info();
    CurMatchId = info.fshow_whice();
    CurPhase = info.phase();
    CurPart = info.phase_part();
    PartStartTime = info.part_start_time();
    PartEndTime = info.part_end_time();
    MatchStartTime = info.fshow_start_time();
    // The message carries an atmosphere for the knockout and one for the final. CurPhase must be
    // set by now to choose; phases other than the knockout take the final's.
    CheerVal = CurPhase == ContestPhase::Knockout ? info.knockout_atoms() : info.final_atoms();
    RefreshRedTips();
}

// Moves the contest on. The new phase, part and times are stored before the event goes out, since
// listeners may read them, and before PhaseInfoReq, which chooses its request by CurPhase.
void AllianceBattleModel::NTF_PhaseChange(const Velmark::NTF_FSHOW_NEXT& message) {
    CurPhase = message.phase();
    CurPart = message.phase_part();
    // Qualification is decided at the first part of the knockout and of the final. The flag of
    // other messages is ignored, so the answer holds through the parts between.
    if (CurPart == ContestPart::Grouping || CurPart == ContestPart::Revival) IsPromotion = message.is_in_phase() == 1;
    Log::Info("切换大阶段:{0} 切换小阶段:{1}", CurPhase, NameOfPart(CurPart));
    PartStartTime = message.part_start_time();
    PartEndTime = message.part_end_time();
    EventManager::Send(EventConstants::E_OnUpdateBattlePhase);
    PhaseInfoReq();
    JumpTo();
    // The dots depend on CurPart and IsPromotion, so they are worked out again. Replies to the
    // request above come later and aren't counted in yet.
    RefreshRedTips();
}

// Sends one request at most; before the contest and in the After phase it sends none.
void AllianceBattleModel::PhaseInfoReq() {
    if (CurPhase == ContestPhase::Audition) SendAuditionInfoReq();
    if (CurPhase == ContestPhase::Knockout) SendKnockOutInfoReq();
    if (CurPhase == ContestPhase::Final) SendFinalInfoReq();
}

// Qualification comes first, even for a player on stage. Beyond that, team 2 may enter during
// Battle2 but not during Battle3, unless IsInBattle is set, while the final battle is open to
// whoever has qualified.
bool AllianceBattleModel::IsCanJoinMatch() const {
    if (!IsPromotion) return false;
    return IsInBattle || CurPart == ContestPart::FinalBattle || (CurTeamId == 1 && CurPart == ContestPart::Battle1) ||
           (CurTeamId == 2 && CurPart == ContestPart::Battle2) || (CurTeamId == 3 && CurPart == ContestPart::Battle3);
}

// Adds up durations from the start of the contest. If it starts at 1000 and parts 1 and 2 last 100
// and 50, part 2 runs from 1100 to 1150. A part without a row gets the same time for start and
// end.
std::pair<DateTime, DateTime> AllianceBattleModel::GetDayOfMatch(int part) const {
    double start = static_cast<double>(MatchStartTime), end = start;
    for (const auto& row : ConfigService::Instance().FactionShowTimeCfgsList) {
        // Stopping here needs the rows in ascending order of PhasePart; an earlier part listed
        // after a later one would be left out of the sum.
        if (row.PhasePart > part) break;
        if (row.PhasePart < part) start += row.Duration;
        end += row.Duration;
    }
    return {ToolKit::GetTimestampTime(start), ToolKit::GetTimestampTime(end)};
}

// The hours are ready-made text from the configuration. Only the month and day are reckoned, so a
// change of the hours in the table doesn't move the day unless Duration changes too.
std::pair<std::string, std::string> AllianceBattleModel::GetDates(int part, int style) const {
    const auto* row = ConfigService::Instance().FactionShowTimeCfgsList.GetOne(part);
    if (!row) return {};
    if (style != kWithMonthDay) return {row->StartDate, row->EndDate};
    const auto [start, end] = GetDayOfMatch(part);
    return {eng::Format("{0}.{1} {2}", start.Month(), start.Day(), row->StartDate),
            eng::Format("{0}.{1} {2}", end.Month(), end.Day(), row->EndDate)};
}

std::string AllianceBattleModel::GetPeriod(int firstPart, int lastPart) const {
    // With no start time the days would be reckoned from zero and show a false date.
    if (MatchStartTime == 0) return "";
    return eng::Format("{0}-{1}", GetDates(firstPart, kWithMonthDay).first, GetDates(lastPart, kWithMonthDay).second);
}

// The phases leave some parts out: the knockout's period begins at BeforeKnockout, not at
// Grouping, and the final's at BeforeFinal, after revival and the advisors. The final's also runs
// to the end of After.
std::string AllianceBattleModel::GetPhasePeriod(int phase) const {
    switch (phase) {
        case ContestPhase::Audition:
            return GetPeriod(ContestPart::Audition, ContestPart::Audition);
        case ContestPhase::Knockout:
            return GetPeriod(ContestPart::BeforeKnockout, ContestPart::Battle3);
        case ContestPhase::Final:
            return GetPeriod(ContestPart::BeforeFinal, ContestPart::After);
        case ContestPhase::After:
            return GetPeriod(ContestPart::After, ContestPart::After);
        default:
            return "";
    }
}

// As with PhaseInfoReq, the phase picks the request. The final's ranking is asked for whole,
// without a range.
void AllianceBattleModel::RankInfoReq() {
    if (CurPhase == ContestPhase::Audition) SendAuditionRankInfosReq(kLastRankAsked);
    if (CurPhase == ContestPhase::Knockout) SendKnockOutRankInfosReq(kLastRankAsked);
    if (CurPhase == ContestPhase::Final) SendFinalRankInfosReq();
}

// The argument is the last rank wanted, and the first lies 20 before it: 21 asks for 1 to 21, 41
// for 21 to 41. Anything below 21 would make the first rank less than 1.
void AllianceBattleModel::SendAuditionRankInfosReq(int end) {
    Velmark::CS_FSHOW_AUDITION_RANK message;
    message.set_start_rank(end - kRanksBeforeLast);
    message.set_end_rank(end);
    SendTos(message);
}

void AllianceBattleModel::SendKnockOutRankInfosReq(int end) {
    Velmark::CS_FSHOW_KNOCKOUT_RANK message;
    message.set_start_rank(end - kRanksBeforeLast);
    message.set_end_rank(end);
    SendTos(message);
}

void AllianceBattleModel::SendFinalRankInfosReq() {
    SendTos(Velmark::CS_FSHOW_FINAL_RANK());
}

// Negative if a stands before b, 0 if they share a rank, positive otherwise. Comparing instead of
// subtracting keeps the sign right whatever the width or signedness of the ranks.
int AllianceBattleModel::RankCompare(const Velmark::FactionShowPacInfo& a, const Velmark::FactionShowPacInfo& b) {
    return (a.total_rank() > b.total_rank()) - (a.total_rank() < b.total_rank());
}

// The common path of the three ranking replies. A reply replaces the former list instead of adding
// to it, so pages don't pile up. The entries are copied, which lets them outlive the message.
template <class Reply>
void AllianceBattleModel::TakeRanking(const Reply& reply) {
    RankInfos.clear();
    for (const auto& entry : reply.ranks())
        RankInfos.push_back(Kept(entry));
    // Being stable, the sort leaves participants of equal rank in the order the server sent.
    std::ranges::stable_sort(RankInfos, [](const auto& a, const auto& b) { return RankCompare(*a, *b) < 0; });
    // Null when the reply has no rank for the player, so users must test it. It is set before the
    // event, which lets listeners find list and own rank from the same reply.
    MyRankInfo = Kept(reply.my_rank(), reply.has_my_rank());
    EventManager::Send(EventConstants::E_OnUpdateBattleRankInfos);
}

void AllianceBattleModel::OnAuditionRankInfosRes(const Velmark::SC_FSHOW_AUDITION_RANK& message) {
    TakeRanking(message);
}

void AllianceBattleModel::OnKnockOutRankInfosRes(const Velmark::SC_FSHOW_KNOCKOUT_RANK& message) {
    TakeRanking(message);
}

void AllianceBattleModel::OnFinalRankInfosRes(const Velmark::SC_FSHOW_FINAL_RANK& message) {
    TakeRanking(message);
}

// In PickReward, reward 0 is the lowest bit: the value 5 means that 0 and 2 are taken and 1 is
// not. The range is tested first because shifting by a negative count or by the full width is
// undefined.
bool AllianceBattleModel::IsRewardPick(int index) const {
    return index >= 0 && index < 32 && (PickReward >> index & 1) != 0;
}

// True as soon as one threshold is reached and its reward not yet taken. With thresholds 10 and 20
// and an atmosphere of 15, it is true for PickReward 0 and false for 1.
bool AllianceBattleModel::IsRewardCanPick() const {
    const auto* row = ConfigService::Instance().FactionShowPhaseCfgList.GetOne(CurPhase);
    if (!row) return false;
    // Bounded by the row as well, since it may list fewer thresholds than kCheerRewards.
    for (int i = 0; i < kCheerRewards && i < std::ssize(row->CheerVal); ++i) {
        if (CheerVal >= row->CheerVal[i] && !IsRewardPick(i)) return true;
    }
    return false;
}

// Counts from 1, whereas IsRewardPick counts from 0, so a caller that holds an index for the
// latter must add 1.
void AllianceBattleModel::SendPickRewardReq(int rewardIndex) {
    Velmark::CS_FSHOW_ATMOSPHERE_REWARD message;
    message.set_reward_index(rewardIndex);
    SendTos(message);
}

void AllianceBattleModel::OnPickRewardRes(const Velmark::SC_FSHOW_ATMOSPHERE_REWARD& message) {
    if (message.result() != 0) return;
    // The server sends the bits of all rewards, so they replace the old ones and need no merging.
    PickReward = message.atoms_status();
    EventManager::Send(EventConstants::E_OnUpdateBattleCheerRewards);
    RefreshRedTips();
}

// Works out the dots from the present state alone, so it can be called at any time and as often as
// needed. It has to be called after a change to what it reads, as nothing here watches those
// fields.
void AllianceBattleModel::RefreshRedTips() {
    auto& tips = RedTipManager::Instance();
    // Without a faction only the entrance's dot is put out; the others stay as they are.
    if (PlayerRoleInfo::Faction == 0) return tips.Notice(TipType::AllianceBattleBtn, false);

    // True if the current part is one of those given.
    const auto isIn = [this](auto... parts) { return ((CurPart == parts) || ...); };
    // The order matters: the final's record is null until it arrives, so it is read only once
    // IsFinalist() has held.
    const bool invitesFirst =
        IsFinalist() && KOWinnerAlliance == MyFinalFactionInfo->faction() && MyFinalFactionInfo->faction_advisor() == 0;
    const auto* member = GetMyMemberInfo();
    tips.Notice(TipType::AllianceBattleCheerRewards, IsRewardCanPick());
    // The grade limit itself is enough: with a limit of 10, grade 10 gets the dot and grade 9
    // doesn't.
    tips.Notice(TipType::AllianceBattleChallengeBtn,
                isIn(ContestPart::Audition) && !Ischallenge && PlayerRoleInfo::PlayerGrade >= KaweiLimit);
    tips.Notice(TipType::AllianceBattleRebornBtn, isIn(ContestPart::Revival) && IsCanReborn() == kCanReborn);
    tips.Notice(TipType::AllianceBattleChooseTutorBtn,
                isIn(ContestPart::Advisor1, ContestPart::Advisor2) && invitesFirst);
    // The player may have no member record, so the pointer is tested before dd() is read.
    tips.Notice(TipType::AllianceBattleModifyLabelBtn, isIn(ContestPart::After) && member && member->dd().empty());
    tips.Notice(TipType::AllianceBattleModifyTNameBtn, isIn(ContestPart::After) && IsOriBandName);

    // Last, since each notice above decides anew about the dot that it belongs to.
    const bool isLive =
        isIn(ContestPart::Battle1, ContestPart::Battle2, ContestPart::Battle3, ContestPart::FinalBattle);
    // A live battle lights the entrance for spectators too. During grouping it is lit only for
    // those who have qualified and are in no team yet, so it goes out at the next refresh after
    // joining.
    tips.Notice(TipType::AllianceBattleBtn, isLive || (isIn(ContestPart::Grouping) && IsPromotion && CurTeamId == 0));
}
