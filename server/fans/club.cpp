/*
 * Runs a player's fan club in rounds of tasks: idle members are sent out, and when their time is
 * up they return to their group and bring fans through ChangeFans. The handlers reach the club
 * through ClubOf, which creates what is missing and recounts the applicants, so none of them has
 * to check whether it exists. A task's state lies in two fields: end_time is 0 until members are
 * sent, and is_reward is set when the task is finished. New rounds and refreshes both fill the
 * list through DrawClubTasks and differ in which tasks they let stay.
 */
#include "server/fans/club.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/fans_rules.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/fans/fans.h"
#include "server/fans/fans.pb.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kTasksOfARound = 5;

// Keeps those tasks that pass the test, and fills the round with others of the player's level.
void DrawClubTasks(Player& player, FansClubActivityInfo& club, bool (*stays)(const ClubActivity&)) {
    auto& tasks = *club.mutable_club_activitys();
    tasks.erase(std::remove_if(tasks.begin(), tasks.end(), std::not_fn(stays)), tasks.end());
    const int level = LevelOf(player);
    // Runs after the removal, so a task that has just been dropped can be drawn again, while one
    // that stayed can't appear twice.
    auto rows = ConfigService::Instance().FansClubActivityCfgList.FindAll([&](const auto& row) {
        return row.LowerLevel <= level && level <= row.UpperLevel &&
               std::ranges::count(tasks, row.Id, &ClubActivity::club_activity_id) == 0;
    });
    eng::Random random = FansChance(player);
    // The round stays shorter than five when the level has too few tasks left to draw from.
    while (tasks.size() < kTasksOfARound && !rows.empty()) {
        const auto drawn = rows.begin() + random.Range(0, static_cast<int>(rows.size()));
        tasks.Add()->set_club_activity_id((*drawn)->Id);
        // Takes the row out of the pot, so the same task isn't drawn twice.
        rows.erase(drawn);
    }
}

// Members who are out on a task finish it in the new round.
void BeginClubRound(Player& player, FansClubActivityInfo& club, int round) {
    club.set_club_round(round);
    // The round after the last one in the table is that last one again, so the club can go on
    // without end.
    club.set_club_next_round(round +
                             (ConfigService::Instance().FansClubActivityRoundsCfgList.GetOne(round + 1) ? 1 : 0));
    DrawClubTasks(player, club, [](const ClubActivity& task) { return task.end_time() && !task.is_reward(); });
}

// The references point into the player's stored club, so what a handler writes through them is
// kept. The binding may be const all the same, as that doesn't reach through a reference.
struct ClubTask {
    ClubActivity& state;
    const Core::Model::FansClubActivityCfg& row;
    FansClassInfo& group;
};

ClubTask ClubTaskOf(Player& player, int id) {
    FansClubActivityInfo& club = ClubOf(player);
    const auto task = std::ranges::find(*club.mutable_club_activitys(), id, &ClubActivity::club_activity_id);
    const auto* row = ConfigService::Instance().FansClubActivityCfgList.GetOne(id);
    if (task == club.mutable_club_activitys()->end() || !row) throw Refusal{ErrorCode::EcFansClubactivityNotExist};
    // Finds the group by position. ClubOf adds the groups in the order of FansClassCfgList, so
    // this relies on that table's ids running from 1 without gaps.
    return {*task, *row, *club.mutable_fans_classes(row->FansClass - 1)};
}

// The player hears of it with the day's first look at the club.
void SpreadRumour(Player& player) {
    FansDays& days = player.Get<FansDays>();
    if (days.last_event() == DayOf(player.server.now)) return;
    // Noted before the checks below, so a day on which no event comes about is used up as well.
    days.set_last_event(DayOf(player.server.now));
    if (!FansOf(player)) return;  // nobody talks about her yet
    const int level = LevelOf(player);
    const auto events = ConfigService::Instance().FansEventCfgList.FindAll(
        [&](const auto& row) { return row.LowerLevel <= level && level <= row.UpperLevel; });
    if (events.empty()) return;
    eng::Random random = FansChance(player);
    const auto* event = events[static_cast<size_t>(random.Range(0, static_cast<int>(events.size())))];
    // Range leaves out its upper end, hence the + 1: limits of 2 and 5 give 2, 3, 4 or 5 points.
    ChangeFans(player, FansNotificationType::FntFansEvent, event->Id,
               {.blackRatio = random.Range(event->AddBlackLowerLimit, event->AddBlackUpperLimit + 1)});
}

void TellClub(Player& player, const CS_FANS_CLUB_ACTIVITIES&) {
    PushClub(player);
    SpreadRumour(player);
}

void AllotApplicants(Player& player, const CS_FANS_INVITE_FANS_CLASS& request) {
    FansClubActivityInfo& club = ClubOf(player);
    // In the order of the group types, from 1, since the loop looks a wish up by fc_type() - 1.
    const int wishes[] = {request.add_imagetext_num(), request.add_antiblack_num(), request.add_resource_num(),
                          request.add_data_num()};
    for (FansClassInfo& group : *club.mutable_fans_classes()) {
        const int more = wishes[group.fc_type() - 1];
        if (more < 0 || more > club.invite_fc_num()) throw Refusal{ErrorCode::EcFansClubactivityInviteLimit};
        // Lowered group by group, so each wish is checked against what the earlier ones have left:
        // of 10 applicants, wishes for 6 and 4 both pass and leave 0.
        club.set_invite_fc_num(club.invite_fc_num() - more);
        group.set_fc_num(group.fc_num() + more);
        group.set_fc_leisure_num(group.fc_leisure_num() + more);
    }
    SC_FANS_INVITE_FANS_CLASS reply;
    reply.set_invite_fc_num(club.invite_fc_num());
    *reply.mutable_fans_classes() = club.fans_classes();
    player.Send(reply);
}

void ArrangeClubTask(Player& player, const CS_FANS_CLUB_ARRANGE& request) {
    const auto [task, row, group] = ClubTaskOf(player, request.club_activity_id());
    if (task.end_time()) throw Refusal{ErrorCode::EcFansClubactivityCannotArrange};
    if (!group.fc_leisure_num()) throw Refusal{ErrorCode::EcFansFcNumEmpty};
    // A group with too few idle members still goes: with 3 idle and 5 needed, 3 are sent and none
    // stays idle. FinishClubTask works out the reward from the number sent.
    task.set_use_fc_num(std::min(group.fc_leisure_num(), row.NeedFans));
    task.set_end_time(player.server.now + static_cast<uint64_t>(row.Time) * kMinute);
    group.set_fc_leisure_num(group.fc_leisure_num() - task.use_fc_num());
    SC_FANS_CLUB_ARRANGE reply;
    reply.set_club_activity_id(row.Id);
    reply.set_fc_type(group.fc_type());
    reply.set_use_fc_num(task.use_fc_num());
    reply.set_end_time(task.end_time());
    player.Send(reply);
}

void FinishClubTask(Player& player, const CS_FANS_CLUB_FINISH& request) {
    constexpr uint64_t kClientAhead = 2;  // seconds by which its countdown may end early
    const auto [task, row, group] = ClubTaskOf(player, request.club_activity_id());
    if (task.is_reward()) throw Refusal{ErrorCode::EcFansClubactivityFinish};
    if (!task.end_time() || task.end_time() > player.server.now + kClientAhead)
        throw Refusal{ErrorCode::EcFansClubactivityNotFinish};
    // From here on a second request for the same task is refused, so neither the members nor the
    // fans are counted twice.
    task.set_is_reward(1);
    // Only the idle count changes; fc_num still included the members while they were out.
    group.set_fc_leisure_num(group.fc_leisure_num() + task.use_fc_num());
    const int fans = Core::XProto::ClubReward(row, ClubOf(player).club_round(), task.use_fc_num());
    // The table gives the reduction as a positive number, and ChangeFans expects a loss below 0.
    ChangeFans(player, FansNotificationType::FntFansClubAtivity, row.Id,
               {.fans = fans, .blackRatio = -row.ReduceBlackRatio});
    CountForTask(player, DailyTaskConditionType::DailyTaskCondFansActivity);
    SC_FANS_CLUB_FINISH reply;
    reply.set_club_activity_id(row.Id);
    player.Send(reply);
}

void RefreshClubTasks(Player& player, const CS_FANS_CLUB_REFRESH&) {
    FansClubActivityInfo& club = ClubOf(player);
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    // Free and bought refreshes share one counter: with 3 free and 2 bought, the sixth of the day
    // is refused.
    if (!rules || club.refresh_times() >= rules->DailyClubRefreshTimes + club.extra_times())
        throw Refusal{ErrorCode::EcFansRefreshTimesLimit};
    club.set_refresh_times(club.refresh_times() + 1);
    // Unlike a new round, a refresh also keeps finished tasks. They go on filling their places, so
    // only tasks that haven't been started are replaced.
    DrawClubTasks(player, club, [](const ClubActivity& task) { return task.end_time() != 0; });
    SC_FANS_CLUB_REFRESH reply;
    reply.set_refresh_times(club.refresh_times());
    reply.set_extra_times(club.extra_times());
    *reply.mutable_club_activitys() = club.club_activitys();
    player.Send(reply);
}

void BuyClubRefreshes(Player& player, const CS_FANS_CLUB_ADD_EXTRA_TIMES& request) {
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    // A count below 1 has to be refused before Take, or it would ask for nothing or for a negative
    // amount.
    if (!rules || request.add_times() < 1) throw Refusal{ErrorCode::EcParamError};
    Take(player, rules->AddClubRefreshItem, request.add_times());
    FansClubActivityInfo& club = ClubOf(player);
    club.set_extra_times(club.extra_times() + request.add_times());
    SC_FANS_CLUB_ADD_EXTRA_TIMES reply;
    reply.set_extra_times(club.extra_times());
    player.Send(reply);
}

void ResetClub(Player& player, const CS_FANS_CLUB_RESET&) {
    FansClubActivityInfo& club = ClubOf(player);
    // With every task finished, BeginClubRound keeps none of them and the whole list is drawn
    // anew.
    if (!std::ranges::all_of(club.club_activitys(), &ClubActivity::is_reward))
        throw Refusal{ErrorCode::EcFansCannotReset};
    BeginClubRound(player, club, club.club_next_round());
    SC_FANS_CLUB_RESET reply;
    reply.set_club_round(club.club_round());
    reply.set_club_next_round(club.club_next_round());
    *reply.mutable_club_activitys() = club.club_activitys();
    player.Send(reply);
}

const Answers s_ClubAnswers{&TellClub,         &AllotApplicants,  &ArrangeClubTask, &FinishClubTask,
                            &RefreshClubTasks, &BuyClubRefreshes, &ResetClub};

}  // namespace

// The seed joins the player's id, in the upper 32 bits, with a counter that is saved and moves on
// with each call. Player 7's third draw gets 7 << 32 | 3, so draws differ between players as well
// as between calls.
eng::Random FansChance(Player& player) {
    FansDays& days = player.Get<FansDays>();
    days.set_draws(days.draws() + 1);
    return eng::Random(player.Id() << 32 | days.draws());
}

// Has to come before any use of the club's data, since it is what fills in the groups and the
// first round. It is cheap to repeat: only the applicants are worked out anew.
FansClubActivityInfo& ClubOf(Player& player) {
    const auto& tables = ConfigService::Instance();
    FansClubActivityInfo& club = *player.Get<PlayerFansInfo>().mutable_club_activity();
    if (club.fans_classes().empty()) {
        for (const auto& row : tables.FansClassCfgList) {
            FansClassInfo& group = *club.add_fans_classes();
            group.set_fc_type(row.Id);
            group.set_fc_num(row.InitClassFans);
            group.set_fc_leisure_num(row.InitClassFans);
        }
    }
    // Round 0 marks a club that has never had tasks. BeginClubRound gets the club passed in and
    // must not call ClubOf, which would come back here.
    if (!club.club_round()) BeginClubRound(player, club, 1);

    const auto* room = tables.FansClassLevelCfgList.GetOne(LevelOf(player));
    // Levels beyond the table get the room of its last row.
    if (!room) room = tables.FansClassLevelCfgList.GetLast();
    int applicants = room ? room->ClassFansNum : 0;
    for (const FansClassInfo& group : club.fans_classes())
        applicants -= group.fc_num();
    // Applicants are the room that the groups leave: room for 20 and groups of 6, 5, 4 and 3 give
    // 2. The number never goes below 0, even when the groups hold more than the room.
    club.set_invite_fc_num(std::max(applicants, 0));
    return club;
}

void PushClub(Player& player) {
    NTF_FANS_CLUB_ACTIVITIES push;
    *push.mutable_club_activity_info() = ClubOf(player);
    player.Send(push);
}

// Refreshes that were bought but not used lapse with the day. Tasks under way are carried over
// into round 1, with their members still out.
void BeginClubDay(Player& player) {
    FansClubActivityInfo& club = ClubOf(player);
    club.set_refresh_times(0);
    club.set_extra_times(0);
    BeginClubRound(player, club, 1);
    PushClub(player);
}

}  // namespace server
