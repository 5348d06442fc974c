// Drawing from the two pools, and the boxes for many draws.
#include <algorithm>
#include <array>

#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

using Core::Model::RecruitBaseCfg;

// Handles draws from the recruiting pools, free or paid, and the boxes earned by drawing often.
// The player's NTF_ROLE_RECRUIT_INFO is the stored state and also the message sent to the client,
// so a change to a pool just needs PushPools afterwards. Recruit settles the cost, lets DrawOne
// make each draw and adds the extra items. Its draws also fill treasure_times, which
// OpenRecruitBox spends. RenewDraws resets the daily counts alone.
NTF_ROLE_RECRUIT_INFO& PoolsOf(Player& player) {
    auto& pools = player.Get<NTF_ROLE_RECRUIT_INFO>();
    // The pools are filled in once from the table, so a row added later does not reach a player
    // who already has pools.
    if (!pools.recruits().empty()) return pools;
    for (const RecruitBaseCfg& row : ConfigService::Instance().RecruitBaseCfgList) {
        RecruitInfo& pool = *pools.add_recruits();
        pool.set_type(row.Id);
        pool.set_treasure_id(row.TreasureID);
        pool.set_free_after_ts(1);  // 0 would be never
    }
    return pools;
}

// Returns a reference into the player's stored state, so what callers change there is kept. An
// unknown type is refused, which spares them a check.
RecruitInfo& PoolOf(Player& player, int type) {
    for (RecruitInfo& pool : *PoolsOf(player).mutable_recruits()) {
        if (pool.type() == type) return pool;
    }
    throw Refusal{ErrorCode::EcParamError};
}

void PushPools(Player& player) {
    player.Send(PoolsOf(player));
}
const Greeting s_RecruitGreeting(75, &PushPools);

void TakeFreeDraw(RecruitInfo& pool, uint64_t now) {
    const auto& row = *ConfigService::Instance().RecruitFreeCfgList.GetOne(pool.type());
    if (pool.used_free_times() >= row.DailyFreeTimes) throw Refusal{ErrorCode::EcRecruitFreeNone};
    if (now < pool.free_after_ts()) throw Refusal{ErrorCode::EcRecruitFreeCd};
    const auto& rests = row.FreeTimesInterval;
    // The count before this draw picks the rest, and the last entry serves for further draws, so
    // the list must not be empty. With rests of 300 and 600, the first draw is followed by 300,
    // the second and third by 600.
    const auto rest = rests[std::min(static_cast<size_t>(pool.used_free_times()), rests.size() - 1)];
    pool.set_used_free_times(pool.used_free_times() + 1);
    // Reads the raised count, so it must come after the line above. After the day's last free draw
    // the time is at least one second before the next midnight: a draw at 20:00 with a rest of 600
    // seconds gives 23:59:59. A longer rest still wins through the max below.
    const uint64_t earliest = pool.used_free_times() < row.DailyFreeTimes ? now : NextTime(now, 0) - 1;
    pool.set_free_after_ts(std::max(now + static_cast<uint64_t>(rest), earliest));
}

// Each pool's first draw brings somebody new, as far as there is one.
ItemBaseInfo FirstCard(Player& player) {
    // Tried in this order. If the player has both, the first is returned, and DrawOne then turns
    // it into debris like any other duplicate.
    constexpr std::array kBeginners{3002, 3301};
    const auto* card = std::ranges::find_if(kBeginners, [&](int cid) { return !HasCard(player, cid); });
    return Thing(ThingType::Rolecard, card == kBeginners.end() ? kBeginners.front() : *card, 1);
}

// `guaranteed_times` counts all draws of the pool.
ItemBaseInfo DrawOne(Player& player, RecruitInfo& pool, const RecruitBaseCfg& row) {
    pool.set_guaranteed_times(pool.guaranteed_times() + 1);
    // With GuarTimes 10, draws 10, 20 and so on use GuarDrop. A GuarTimes of 0 means no guarantee,
    // and checking it first avoids a division by zero.
    const bool isSure = row.GuarTimes > 0 && pool.guaranteed_times() % row.GuarTimes == 0;
    // The drop has to yield at least one thing, as at(0) throws on an empty list, and anything
    // after the first is ignored.
    ItemBaseInfo thing = Drop(player, isSure ? row.GuarDrop : row.DropID).at(0);
    if (pool.guaranteed_times() == 1) thing = FirstCard(player);
    // Comes after the first card is chosen, so that one is checked for duplicates as well.
    if (thing.type() == static_cast<int>(ThingType::Rolecard) && HasCard(player, thing.cid())) {
        const auto& card = *ConfigService::Instance().CardCfgList.GetOne(thing.cid());
        thing = Thing(ThingType::Debris, card.TransItem, card.TransNum);
        thing.set_is_translate(1);
    }
    // Giving the card at once, not after the last draw, lets the next draw of the same request see
    // it, so a second copy among ten becomes debris.
    Give(player, {thing});
    return thing;
}

void Recruit(Player& player, const CS_ROLE_RECRUIT& request) {
    constexpr int kStarLuck = 9;  // buys rare debris; a draw gives as much as its pool's number
    RecruitInfo& pool = PoolOf(player, request.type());
    const RecruitBaseCfg& row = *ConfigService::Instance().RecruitBaseCfgList.GetOne(pool.type());
    // Ten draws at once have to be paid for; a free request is a single draw even if is_multi is
    // set.
    const int draws = request.is_fee() && request.is_multi() ? 10 : 1;
    if (row.LimitTimes > 0 && pool.today_drew_times() >= row.LimitTimes) throw Refusal{ErrorCode::EcTimesLimit};
    if (request.is_fee()) {
        Take(player, row.ConsumeItem, row.ConsumeNum * draws);
    } else {
        TakeFreeDraw(pool, player.server.now);
    }
    using enum DailyTaskConditionType;
    // The number of draws is passed on, so ten at once count as ten for the task.
    CountForTask(player, row.Id == 1 ? DailyTaskCondRecruitNormal : DailyTaskCondRecruitHighlevel, draws);
    pool.set_today_drew_times(pool.today_drew_times() + draws);
    // A treasure_id of 0 means that the pool has no box to fill.
    if (pool.treasure_id()) pool.set_treasure_times(pool.treasure_times() + draws);

    SC_ROLE_RECRUIT reply;
    reply.set_type(request.type());
    reply.set_is_fee(request.is_fee());
    reply.set_is_multi(request.is_multi());
    for (int i = 0; i < draws; ++i) {
        *reply.add_items() = DrawOne(player, pool, row);
        // ExtraRation is a chance in percent, rolled separately for each draw.
        if (eng::Random::Shared().Range(0, 100) < row.ExtraRation) reply.set_extra_count(reply.extra_count() + 1);
    }
    // Ten draws with ItemCount 1, ExtraAdd 2 and three lucky rolls give 10 + 6 = 16.
    const int manuals = row.ItemCount * draws + row.ExtraAdd * reply.extra_count();
    *reply.mutable_item() = Thing(ThingType::Item, row.ItemID, manuals);
    Give(player, {reply.item(), Thing(ThingType::Currency, kStarLuck, draws * row.Id)});
    PushPools(player);
    player.Send(reply);
}

void OpenRecruitBox(Player& player, const CS_RECRUIT_TREASURE& request) {
    RecruitInfo& pool = PoolOf(player, request.type());
    const auto* box = ConfigService::Instance().RecruitTreasureCfgList.GetOne(pool.treasure_id());
    if (!box || pool.treasure_times() < box->RecruitTimes) throw Refusal{ErrorCode::EcRecruitDrawTimesNotEnough};
    // Draws beyond the box's need are kept for the next one: 25 draws and a box for 20 leave 5.
    pool.set_treasure_times(pool.treasure_times() - box->RecruitTimes);
    // Boxes form a chain through NextTreasure. If that is 0, Recruit stops counting draws for
    // boxes.
    pool.set_treasure_id(box->NextTreasure);
    const Items items = Drop(player, box->DropID);
    Reward(player, FuncType::Recruit, items);
    PushPools(player);
    SC_RECRUIT_TREASURE reply;
    reply.mutable_items()->Assign(items.begin(), items.end());
    player.Send(reply);
}

const Answers s_RecruitAnswers{&Recruit, &OpenRecruitBox};

// guaranteed_times and treasure_times carry on over the days, and so does free_after_ts, so a rest
// that runs past midnight still has to be waited out.
void RenewDraws(Player& player) {
    for (RecruitInfo& pool : *PoolsOf(player).mutable_recruits()) {
        pool.clear_used_free_times();
        pool.clear_today_drew_times();
    }
    if (player.playing) PushPools(player);
}
const Schedule s_RenewDraws = Schedule::EachDay(&RenewDraws);

}  // namespace
}  // namespace server
