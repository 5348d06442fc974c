// Rewards for the first minutes online, and for signing in on the first seven days.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/shop/activity/activity.h"
#include "server/shop/activity/activity.pb.h"

using namespace Velmark;

namespace server {
namespace {

// Adds up the time a player is connected and pays the rewards for it, along with those for signing
// in day by day. FirstDaysOf builds the whole message from FirstDays and the config tables, and
// TellFirstDays sends it when it differs from the copy told last. While an online reward is still
// running, a timer is set for the moment it falls due, and WakeForOnlineReward then goes through
// TellFirstDays again. Both claims check their own conditions and end in PayFirstDays.
enum { kOnlineWaiting, kOnlineRunning, kOnlineClaimable, kOnlineClaimed };
// The numbers go to the client as they stand, so the order of the names matters.
enum { kSignToCome, kSignToday, kSignMissed, kSignClaimed };

// The cast comes before the multiplication, which is therefore done in 64 bits.
uint64_t SecondsFor(const Core::Model::OpenSvrOnlineCfg& row) {
    return static_cast<uint64_t>(row.OnlineTime) * kMinute;
}

// Adds the time since online_counted, then moves that mark to now, so frequent calls count nothing
// twice. With 300 seconds stored, a mark of 1000 and a clock at 1060, the result is 360 and the
// mark 1060.
void CountOnlineTime(Player& player) {
    FirstDays& days = player.Get<FirstDays>();
    const auto* last = ConfigService::Instance().OpenSvrOnlineCfgList.GetLast();
    // Counting ends once the last row is reached, so that row has to be the one with the longest
    // time.
    if (!last || days.online_seconds() >= SecondsFor(*last)) return;
    if (player.IsConnected() && days.online_counted() != 0 && player.server.now > days.online_counted())
        days.set_online_seconds(days.online_seconds() + player.server.now - days.online_counted());
    // A mark of 0 means that no time is running. The first call after a reconnect then just sets
    // the mark, and the time away is left out.
    days.set_online_counted(player.IsConnected() ? player.server.now : 0);
}

NTF_OPENSVR_INFO FirstDaysOf(Player& player) {
    const int today = DayOfPlaying(player);
    const FirstDays& days = player.Get<FirstDays>();
    NTF_OPENSVR_INFO info;
    for (const auto& row : ConfigService::Instance().OpenSvrOnlineCfgList) {
        OpenSvrOnlineStatus& reward = *info.add_online_info();
        reward.set_id(row.Id);
        if (days.online_seconds() >= SecondsFor(row)) {
            reward.set_status(days.claimed_online().count(row.Id) ? kOnlineClaimed : kOnlineClaimable);
        } else if (info.online_reward_ts() == 0) {
            // Just the first unreached row comes here, because online_reward_ts is set right
            // below. Later rows keep status 0, which is kOnlineWaiting.
            reward.set_status(kOnlineRunning);
            // At 5000, with 450 of 600 seconds done, this gives 5150. While connected the value
            // stays put, as the clock and the counted seconds grow together, so passing time alone
            // does not make the message differ.
            info.set_online_reward_ts(player.server.now + SecondsFor(row) - days.online_seconds());
        }
    }
    for (const auto& row : ConfigService::Instance().OpenSvrSevenSignCfgList) {
        OpenSvrSevenSignStatus& day = *info.add_seven_sign();
        day.set_id(row.Id);
        // Row ids are day numbers. On day 3, ids 1 and 2 are missed, 3 is today and 4 is still to
        // come.
        const int unclaimed = row.Id > today ? kSignToCome : row.Id == today ? kSignToday : kSignMissed;
        day.set_status(days.signed_days().count(row.Id) ? kSignClaimed : unclaimed);
        if (day.status() != kSignClaimed) info.set_is_sevensign_open(1);
    }
    return info;
}

// The player's NTF_OPENSVR_INFO is what the client was told last.
void TellFirstDays(Player& player) {
    // Comes before the connection check, so that a call after a disconnect sets the mark to 0.
    CountOnlineTime(player);
    if (!player.IsConnected()) return;
    const NTF_OPENSVR_INFO info = FirstDaysOf(player);
    NTF_OPENSVR_INFO& told = player.Get<NTF_OPENSVR_INFO>();
    if (told.SerializeAsString() == info.SerializeAsString()) return;
    // A timer is already set for an unchanged time, so another is added for a new one alone.
    if (info.online_reward_ts() != 0 && info.online_reward_ts() != told.online_reward_ts())
        player.At(info.online_reward_ts(), OnlineRewardDue());
    told = info;
    player.Send(info);
}
const AfterChanges s_FirstDaysWatch(&TellFirstDays);

void GreetFirstDays(Player& player) {
    // Drops a mark left from an earlier connection. Clearing the told message as well makes
    // TellFirstDays send the state anew and set the timer again.
    player.Get<FirstDays>().clear_online_counted();
    player.Get<NTF_OPENSVR_INFO>().Clear();
    TellFirstDays(player);
}
const Greeting s_FirstDaysGreeting(69, &GreetFirstDays);

void WakeForOnlineReward(Player& player, const OnlineRewardDue&) {
    if (player.playing) TellFirstDays(player);
}

// The caller has to check that the reward is due; here it is merely marked in the given map, which
// must belong to the player's stored state for the mark to last.
template <class Reply, class Row>
void PayFirstDays(Player& player, FuncType reason, const Row& row, google::protobuf::Map<int32_t, bool>& claimed) {
    if (std::exchange(claimed[row.Id], true)) throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, reason, {Thing(static_cast<ThingType>(row.ItemType), row.ItemID, row.ItemCount)});
    TellFirstDays(player);
    Reply reply;
    reply.set_id(row.Id);
    player.Send(reply);
}

void ClaimOnlineReward(Player& player, const CS_GET_ONLINE_REWARD& request) {
    // Brings the seconds up to now; without it the time since the last count would be missing from
    // the check.
    CountOnlineTime(player);
    FirstDays& days = player.Get<FirstDays>();
    const auto* row = ConfigService::Instance().OpenSvrOnlineCfgList.GetOne(request.id());
    if (!row || days.online_seconds() < SecondsFor(*row)) throw Refusal{ErrorCode::EcTaskCannotRecieve};
    PayFirstDays<SC_GET_ONLINE_REWARD>(player, FuncType::OpensvrOnline, *row, *days.mutable_claimed_online());
}

// Today's reward is free, an earlier day costs ConsumeCount of ConsumeID, and a later day is
// refused.
void SignIn(Player& player, const CS_GET_SEVENSIGN_REWARD& request) {
    const auto* row = ConfigService::Instance().OpenSvrSevenSignCfgList.GetOne(request.id());
    if (!row || row->Id > DayOfPlaying(player)) throw Refusal{ErrorCode::EcTaskCannotRecieve};
    if (row->Id < DayOfPlaying(player)) Take(player, row->ConsumeID, row->ConsumeCount);
    PayFirstDays<SC_GET_SEVENSIGN_REWARD>(player, FuncType::OpensvrSevensign, *row,
                                          *player.Get<FirstDays>().mutable_signed_days());
}

const Answers s_FirstDaysAnswers{&WakeForOnlineReward, &ClaimOnlineReward, &SignIn};

}  // namespace

// Day 1 is the day the player was created. The first day is worked out once and kept, with 0
// meaning not yet set. A first day of 200 and a present day of 202 give 3, and the number goes on
// growing past 7.
int DayOfPlaying(Player& player) {
    FirstDays& days = player.Get<FirstDays>();
    if (days.first_day() == 0) days.set_first_day(DayOf(player.Get<PlayerInfo>().create_time()));
    return DayOf(player.server.now) - days.first_day() + 1;
}

}  // namespace server
