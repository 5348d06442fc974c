// Battles for a grade or a rank, and what grades and ranks pay.
#include <algorithm>
#include <set>

#include "config/config_service.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/grade/grade.pb.h"
#include "server/grade/ladders.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

const auto& ArenaParams() {
    return *ConfigService::Instance().GradeParamsCfgList.GetOne(1);
}

void BeginArenaDay(Player& player) {
    SC_GRADE_INFO& state = player.Get<SC_GRADE_INFO>();
    state.set_yesterday_rank(RankOf(player));
    state.set_yesterday_grade(state.yesterday_rank() ? GradeOf(player) : 0);
    state.clear_challenge_times();
    state.clear_buy_times();
    state.clear_is_daily_reward();
}
const Schedule s_ArenaDays = Schedule::EachDay(&BeginArenaDay);

// The made-up player just below tries for the player's rank.
void LetARivalChallenge(Player& player) {
    const int own = RankOf(player);
    if (!own) return;
    auto& ids = *LadderOf(player.server, GradeOf(player)).mutable_rank_players();
    if (own == ids.size()) return;
    Player& rival = OtherPlayer(player, ids[own]);
    if (!rival.IsMadeUp()) return;
    player.Get<LastChallenger>().set_player_id(rival.Id());
    if (Fight(SideOf(rival), {SideOf(player)}, player.server.NewId()).won) ids.SwapElements(own - 1, own);
}
const Schedule s_RivalsChallenge = Schedule::EachDay(&LetARivalChallenge, 18);

void TellGrade(Player& player, const CS_GRADE_INFO&) {
    SC_GRADE_INFO reply = player.Get<SC_GRADE_INFO>();
    reply.set_grade(GradeOf(player));
    reply.set_rank(RankOf(player));
    player.Send(reply);
}

// The player and three near her, above her where there are any. Men and women take turns, since the client has one
// figure for each.
std::set<int> RanksOnStage(Player& player) {
    constexpr size_t kPlaces = 4;
    const int own = RankOf(player);
    const auto& ids = LadderOf(player.server, GradeOf(player)).rank_players();
    std::set<int> ranks;
    int sex = 0;
    const auto add = [&](int rank) {
        if (ranks.size() == kPlaces) return;
        const int next = SexOf(OtherPlayer(player, ids[rank - 1]));
        if (std::exchange(sex, next) != next) ranks.insert(rank);
    };
    for (int rank = own; rank > 0; --rank)
        add(rank);
    for (int rank = own + 1; rank <= ids.size(); ++rank)
        add(rank);
    return ranks;
}

template <class Reply>
void SendRanks(Player& player, int grade, const auto& isAsked) {
    const auto& ids = LadderOf(player.server, grade).rank_players();
    Reply reply;
    reply.set_grade(grade);
    for (int rank = 1; rank <= ids.size(); ++rank) {
        if (!isAsked(rank)) continue;
        GradeArenaInfo& entry = *reply.add_arena_info() = ArenaEntryOf(OtherPlayer(player, ids[rank - 1]));
        if (entry.player_id() == player.Get<LastChallenger>().player_id()) entry.set_opponent_id(player.Id());
    }
    player.Send(reply);
}

void ListArena(Player& player, const CS_GRADE_ARENA& request) {
    const auto onStage = request.rank_end() ? std::set<int>() : RanksOnStage(player);
    SendRanks<SC_GRADE_ARENA>(player, GradeOf(player), [&](int rank) {
        return onStage.contains(rank) || (rank >= request.rank_begin() && rank <= request.rank_end());
    });
}

void ListGrade(Player& player, const CS_GRADE_ALL_ARENA& request) {
    SendRanks<SC_GRADE_ALL_ARENA>(player, request.grade(), [](int) { return true; });
}

void FightForGrade(Player& player, const CS_GRADE_CHALLENGE& request) {
    const auto& next = NextChallenge(player);
    if (request.grade() != GradeOf(player)) throw Refusal{ErrorCode::EcGradeNotTarget};
    if (next.PromoteType != kPromotedByStage) throw Refusal{ErrorCode::EcGradeNotByStage};
    CheckPromotionNeeds(player);
    Outcome outcome = FightStage(player, next.PromoteParam);
    if (outcome.won) {
        Take(player, next.RequireCyType, next.RequireCyNum);
        MoveToGrade(player, next.GradeID);
    }
    SC_GRADE_CHALLENGE reply;
    reply.set_grade(request.grade());
    reply.set_new_grade(GradeOf(player));
    *reply.mutable_stage_result() = std::move(outcome.result);
    player.Send(reply);
}

void FightForRank(Player& player, const CS_GRADE_CHALLENGE_ARENA& request) {
    constexpr int kReach = 50;  // ranks
    const int own = RankOf(player), other = request.rank();
    if (!own) throw Refusal{ErrorCode::EcGradeNoArena};
    auto& ids = *LadderOf(player.server, GradeOf(player)).mutable_rank_players();
    if (other < std::max(own - kReach, 1) || other > ids.size() || other == own)
        throw Refusal{ErrorCode::EcGradeRankSpan};
    SC_GRADE_INFO& state = player.Get<SC_GRADE_INFO>();
    if (state.challenge_times() >= ArenaParams().GradeArenaFreeTimes + state.buy_times())
        throw Refusal{ErrorCode::EcChallengeTimesLimit};
    state.set_challenge_times(state.challenge_times() + 1);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondJoinDjjc);

    Outcome outcome = Fight(SideOf(player), {SideOf(OtherPlayer(player, ids[other - 1]))}, player.server.NewId());
    if (outcome.won) {
        if (other < own) ids.SwapElements(own - 1, other - 1);
        CountForTask(player, DailyTaskConditionType::DailyTaskCondWinDjjc);
        const Items drops =
            Drop(player, ConfigService::Instance().GradeRewardCfgList.GetOne(GradeOf(player))->ArenaSuccessDrop);
        Give(player, drops);
        outcome.List(drops);
    }
    SC_GRADE_CHALLENGE_ARENA reply;
    reply.set_old_rank(own);
    reply.set_new_rank(RankOf(player));
    *reply.mutable_stage_result() = std::move(outcome.result);
    player.Send(reply);
}

void BuyFights(Player& player, const CS_GRADE_ARENA_BUYTIMES& request) {
    SC_GRADE_INFO& state = player.Get<SC_GRADE_INFO>();
    const int count = request.buy_times();
    if (count < 1 || count > ArenaParams().GradeArenaFeeTimes - state.buy_times())
        throw Refusal{ErrorCode::EcBuyTimesLimit};
    Take(player, CurrencyID::CyDiamond, count * ArenaParams().GradeFee);
    state.set_buy_times(state.buy_times() + count);
    SC_GRADE_ARENA_BUYTIMES reply;
    reply.set_buy_times(state.buy_times());
    player.Send(reply);
}

void PayRank(Player& player, const CS_GRADE_ARENA_REWARD&) {
    constexpr int kLastOwnRow = 3;  // the ranks below share one
    SC_GRADE_INFO& state = player.Get<SC_GRADE_INFO>();
    if (state.is_daily_reward()) throw Refusal{ErrorCode::EcGradeAlreadyReward};
    const int rank = state.yesterday_rank() <= kLastOwnRow ? state.yesterday_rank() : 0;
    const auto* reward = ConfigService::Instance().GradeRankRewardCfgList.Find(
        [&](const auto& row) { return row.GradeID == state.yesterday_grade() && row.Rank == rank; });
    if (!reward) throw Refusal{ErrorCode::EcGradeNoArena};
    state.set_is_daily_reward(1);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondRewardDjjc);
    Reward(player, FuncType::Kawei, Drop(player, reward->DropID));
    player.Send(SC_GRADE_ARENA_REWARD());
}

void PayGrade(Player& player, const CS_GRADE_ARENA_JJACHIEVE& request) {
    const auto* row = ConfigService::Instance().GradeRewardCfgList.GetOne(request.grade());
    if (!row || request.grade() > GradeOf(player)) throw Refusal{ErrorCode::EcGradeNoInGrade};
    SC_GRADE_INFO& state = player.Get<SC_GRADE_INFO>();
    if (std::ranges::count(state.jjachieve_grades(), request.grade()))
        throw Refusal{ErrorCode::EcGradeAlreadyAchieveReward};
    state.add_jjachieve_grades(request.grade());
    Reward(player, FuncType::Kawei, Drop(player, row->AchiveRewardDrop));
    player.Send(SC_GRADE_ARENA_JJACHIEVE());
}

const Answers s_ArenaAnswers{&TellGrade,    &ListArena, &ListGrade, &FightForGrade,
                             &FightForRank, &BuyFights, &PayRank,   &PayGrade};

}  // namespace
}  // namespace server
