// The goals of the first seven days. A row's TaskID is a DailyTaskConditionType, counted over all days, or 100 more
// than a condition of the main line, with ParamE as its first parameter.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/shop/activity/activity.h"
#include "server/shop/activity/activity.pb.h"

using namespace Velmark;

namespace server {
namespace {

// Measures each goal against the player's counted deeds or main line progress, and pays goals and
// the gifts for a score. ListGoals sends everything and leaves the goal message stored with the
// player. From then on TellGoalProgress walks that stored message, works out each goal of the
// opened days afresh and sends the ones that changed. Claims are kept in Goals, and DayOfPlaying
// decides which days are open.
constexpr int kFeather = 16;
constexpr int kMainLineConditions = 100;
// These values are sent to the client. Reached is 0, which is also what an unset status reads as.
enum { kGoalReached, kGoalOpen, kGoalPaid };

SevenAchievementStatus StatusOfGoal(Player& player, const Core::Model::SevenAchieveCfg& row) {
    const Goals& goals = player.Get<Goals>();
    int count = goals.deeds().count(row.TaskID) ? goals.deeds().at(row.TaskID) : 0;
    // A TaskID of 105 asks for main line condition 5, and replaces the deed count looked up above.
    if (row.TaskID > kMainLineConditions)
        count = CountOfCondition(player, row.TaskID - kMainLineConditions, row.ParamE);
    const bool isPaid = goals.claimed_goals().count(row.Id);
    // Deeds count before a goal's day has come, but the goal stays open until then. One of day 4
    // that is fulfilled on day 2 can be claimed from day 4 on.
    const bool isReached = count >= row.TaskNum && row.Days <= DayOfPlaying(player);
    SevenAchievementStatus goal;
    goal.set_id(row.Id);
    // A paid goal shows its full number, even if the present count is lower.
    goal.set_count(isPaid ? row.TaskNum : std::min(count, row.TaskNum));
    goal.set_status(isPaid ? kGoalPaid : isReached ? kGoalReached : kGoalOpen);
    return goal;
}

void PushGifts(Player& player) {
    NTF_SEVEN_ACHIEVEMENT_LIVENESS gifts;
    for (const auto& row : ConfigService::Instance().SevenAchieveScoreRewardCfgList) {
        SevenAchievementLivenessInfo& gift = *gifts.add_info();
        gift.set_degree(row.Score);
        // Tells whether the gift was claimed, 1 or 0, and not whether its score is reached.
        gift.set_status(static_cast<int>(player.Get<Goals>().claimed_gifts().count(row.Id)));
    }
    player.Send(gifts);
}

// The player's NTF_SEVEN_ACHIEVEMENT_INFO is what the client was told last.
void PushGoals(Player& player) {
    NTF_SEVEN_ACHIEVEMENT_INFO info;
    info.set_is_open(1);
    for (const auto& row : ConfigService::Instance().SevenAchieveCfgList) {
        // Adds days until the row's own exists, so rows may come in any order, but Days must be at
        // least 1. On day 2, a first row with Days 3 adds three entries, of which the first two
        // are open.
        while (info.day_infos_size() < row.Days) {
            const bool isOpen = info.day_infos_size() < DayOfPlaying(player);
            info.add_day_infos()->set_status(isOpen);
        }
        *info.mutable_day_infos(row.Days - 1)->add_info() = StatusOfGoal(player, row);
    }
    // The assignment stores the message as the last told and hands that same object to Send.
    player.Send(player.Get<NTF_SEVEN_ACHIEVEMENT_INFO>() = info);
}

// Does nothing while the stored message has no days, so progress is sent once the goals have been
// listed.
void TellGoalProgress(Player& player) {
    if (!player.IsConnected()) return;
    int number = 0;
    for (SevenAchievementDayInfo& day : *player.Get<NTF_SEVEN_ACHIEVEMENT_INFO>().mutable_day_infos()) {
        if (++number > DayOfPlaying(player)) return;
        // This day has opened since the last push, so the whole list goes out. The return is
        // needed because PushGoals overwrites the message this loop is walking through.
        if (day.status() == 0) return PushGoals(player);
        for (SevenAchievementStatus& told : *day.mutable_info()) {
            const auto* row = ConfigService::Instance().SevenAchieveCfgList.GetOne(told.id());
            // A goal whose row is gone is compared with itself and so skipped.
            const SevenAchievementStatus goal = row ? StatusOfGoal(player, *row) : told;
            if (goal.status() == told.status() && goal.count() == told.count()) continue;
            NTF_SEVEN_ACHIEVEMENT_ITEM_INFO push;
            *push.mutable_info() = told = goal;
            player.Send(push);
        }
    }
}
const AfterChanges s_GoalWatch(&TellGoalProgress);

void ListGoals(Player& player, const CS_GET_SEVEN_ACHIEVEMENT_INFO&) {
    PushGifts(player);
    PushGoals(player);
    player.Send(SC_GET_SEVEN_ACHIEVEMENT_INFO());
}

void ClaimGoal(Player& player, const CS_GET_SEVEN_ACHIEVEMENT_REWARD& request) {
    const auto* row = ConfigService::Instance().SevenAchieveCfgList.GetOne(request.id());
    // A paid goal passes this check and is refused by the next one, with the error for a repeated
    // claim.
    if (!row || StatusOfGoal(player, *row).status() == kGoalOpen) throw Refusal{ErrorCode::EcTaskCannotRecieve};
    if (std::exchange((*player.Get<Goals>().mutable_claimed_goals())[row->Id], true))
        throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, FuncType::SevenAchievement, Drop(player, row->DropID));
    // Sends the goal as paid, along with any others that the reward moved on.
    TellGoalProgress(player);
    player.Send(SC_GET_SEVEN_ACHIEVEMENT_REWARD());
}

void ClaimGoalGift(Player& player, const CS_GET_SEVEN_ACHIEVEMENT_TREASURE& request) {
    const auto& gifts = ConfigService::Instance().SevenAchieveScoreRewardCfgList;
    const auto* row = gifts.GetOne(request.id());
    // The feathers are compared with the score but not taken, so the same ones count for further
    // gifts.
    if (!row || CountOf(player, kFeather) < row->Score) throw Refusal{ErrorCode::EcTaskCannotRecieve};
    if (std::exchange((*player.Get<Goals>().mutable_claimed_gifts())[row->Id], true))
        throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, FuncType::SevenAchievement, {Thing(ThingType::Item, row->ItemID, row->ItemCount)});
    PushGifts(player);
    SC_GET_SEVEN_ACHIEVEMENT_TREASURE reply;
    reply.set_id(row->Id);
    player.Send(reply);
}

const Answers s_GoalAnswers{&ListGoals, &ClaimGoal, &ClaimGoalGift};

}  // namespace
}  // namespace server
