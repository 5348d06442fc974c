// Gigs. A player's state is the list that the client gets.
#include <algorithm>
#include <set>

#include "config/gig_terms.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

using GigTerms::PlaceLevelCfg;

// The first places are made when they are first looked at, with the slots that cost nothing.
SC_PLACE_INFO& Gigs(Player& player) {
    SC_PLACE_INFO& gigs = player.Get<SC_PLACE_INFO>();
    if (gigs.place_info_size() > 0) return gigs;
    for (const auto& row : ConfigService::Instance().PlaceCfgList)
        gigs.add_place_info()->set_place_id(row.Id);
    for (const auto& slot : ConfigService::Instance().JobQueueCfgList) {
        // The last free row wins. If rows 1 and 2 are free and row 3 costs something, the player
        // starts with 2 slots.
        if (slot.UnlockDiamond == 0) gigs.set_job_queue_max_num(slot.Id);
    }
    return gigs;
}

// Gives the stored place itself, so what a handler changes in it is kept. An unknown place and one
// above the player's level get the same refusal.
PlaceInfo& PlaceOf(Player& player, int placeId) {
    const auto* row = ConfigService::Instance().PlaceCfgList.GetOne(placeId);
    for (PlaceInfo& place : *Gigs(player).mutable_place_info()) {
        if (row && place.place_id() == placeId && LevelOf(player) >= row->UnlockLevel) return place;
    }
    throw Refusal{ErrorCode::EcPlaceNotOpen};
}

const PlaceLevelCfg& PresentLevel(const PlaceInfo& place) {
    const PlaceLevelCfg* level = GigTerms::LevelRow(place.place_id(), place.job_level());
    if (!level) throw Refusal{ErrorCode::EcPlaceArrangeNotPass};
    return *level;
}

// Throws if the place has no job, which is the case when OfferNextJob found none in the group and
// stored 0.
const Core::Model::PlaceJobCfg& JobOf(const PlaceInfo& place) {
    const auto* job = ConfigService::Instance().PlaceJobCfgList.GetOne(place.job_id());
    if (!job) throw Refusal{ErrorCode::EcParamError};
    return *job;
}

// The jobs of the level's group take turns.
void OfferNextJob(PlaceInfo& place) {
    const auto& jobs = ConfigService::Instance().PlaceJobCfgList;
    const int group = PresentLevel(place).GroupID;
    // The next higher id of the group, or else its first again: with jobs 11, 12 and 13, 12 is
    // followed by 13 and 13 by 11.
    const auto* next = jobs.Find([&](const auto& job) { return job.GroupID == group && job.Id > place.job_id(); });
    if (!next) next = jobs.Find([&](const auto& job) { return job.GroupID == group; });
    place.set_job_id(next ? next->Id : 0);
}

// A gig that runs goes on, and is paid as the new level is.
void RaisePlace(PlaceInfo& place) {
    place.set_job_level(place.job_level() + 1);
    // Gigs and the interview count for one level only and have to be earned anew for the next.
    place.clear_finish_job_times();
    place.clear_pass_interview();
    // ClaimRecord looks for this entry. Those of earlier levels stay, so their rewards can still
    // be fetched.
    place.add_reward_status()->set_level(place.job_level());
    // While a gig runs its job must stay, since FinishGig compares the workers with it; FinishGig
    // then offers the next one.
    if (place.end_time() == 0) OfferNextJob(place);
}

void ListPlaces(Player& player, const CS_PLACE_INFO&) {
    player.Send(Gigs(player));
}

void Interview(Player& player, const CS_PLACE_CHALLENGE& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    // Level 0 is a place not yet won. Its first fight comes from the place's row and raises it to
    // level 1; later fights only set the mark that UpgradePlace asks for.
    const bool isFirst = place.job_level() == 0;
    // PlaceOf has found this row already, so it can be read without a check.
    const int stage = isFirst ? ConfigService::Instance().PlaceCfgList.GetOne(place.place_id())->StageID
                              : PresentLevel(place).StageID;
    if (place.pass_interview() != 0 || stage == 0) throw Refusal{ErrorCode::EcPlaceChallengeAlreadyPass};
    Outcome outcome = FightStage(player, stage);
    // A lost fight changes nothing in the place, but its result is still sent.
    if (outcome.won) isFirst ? RaisePlace(place) : place.set_pass_interview(1);

    SC_PLACE_CHALLENGE reply;
    reply.set_place_id(place.place_id());
    *reply.mutable_stage_result() = std::move(outcome.result);
    player.Send(reply);
}

void CheckWorkers(Player& player, const CS_PLACE_ARRANGE& request) {
    std::set<uint64_t> chosen;
    for (const uint64_t uuid : request.workers()) {
        // insert reports false for a card that is named twice in the request.
        if (!chosen.insert(uuid).second) throw Refusal{ErrorCode::EcPlaceArrangeRoleRepeat};
        // CardOf refuses in its own words; here that becomes the refusal that belongs to gigs.
        try {
            CardOf(player, uuid);
        } catch (const Refusal&) {
            throw Refusal{ErrorCode::EcPlaceArrangeRoleNotexist};
        }
        if (RowOf(CardOf(player, uuid)).IsPlayer == 1) throw Refusal{ErrorCode::EcPlaceArrangeRoleInvalid};
        // Looks through all places, since a card can work in only one. FinishGig clears the
        // workers, so a card is free again once its gig has been paid.
        for (const PlaceInfo& other : Gigs(player).place_info()) {
            if (std::ranges::count(other.worker_ids(), uuid) > 0) throw Refusal{ErrorCode::EcPlaceArrangeRoleConflict};
        }
    }
}

// Every third gig of a level begins with a story: at its end it would cover the pay.
void TellGigEvent(Player& player, const PlaceInfo& place) {
    constexpr int kEvery = 3;
    const auto& events = ConfigService::Instance().JobEventCfgList;
    // The gig that begins now is not counted yet, hence the 1. With 2 finished this is the third:
    // in place 4 with 10 events, (4 + 3 / 3) % 10 gives event index 5.
    const int gigs = place.finish_job_times() + 1;
    // Without events the remainder below would divide by zero.
    if (gigs % kEvery != 0 || events.Count() == 0) return;
    NTF_PLACE_EVENT push;
    push.set_event_id(events.GetAt((place.place_id() + gigs / kEvery) % events.Count())->Id);
    player.Send(push);
}

void ArrangeGig(Player& player, const CS_PLACE_ARRANGE& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    const PlaceLevelCfg& level = PresentLevel(place);
    if (place.end_time() != 0) throw Refusal{ErrorCode::EcPlaceArrangeJobWorking};
    const SC_PLACE_INFO& gigs = Gigs(player);
    // A gig that is over but not yet paid still has its end time, so it keeps its slot until
    // FinishGig.
    const auto running = std::ranges::count_if(gigs.place_info(), [](const auto& at) { return at.end_time() != 0; });
    if (running >= gigs.job_queue_max_num()) throw Refusal{ErrorCode::EcPlaceArrangeQueueFull};
    if (request.workers_size() != level.WorkerNum) throw Refusal{ErrorCode::EcPlaceArrangeRoleInvalid};
    CheckWorkers(player, request);
    *place.mutable_worker_ids() = request.workers();
    // The job's Time is in minutes. From here on an end time other than 0 marks the place as busy.
    place.set_end_time(player.server.now + static_cast<uint64_t>(JobOf(place).Time) * kMinute);
    TellGigEvent(player, place);

    SC_PLACE_ARRANGE reply;
    *reply.mutable_place_info() = place;
    player.Send(reply);
}

void SpeedUpGig(Player& player, const CS_PLACE_SPEEDUP& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    if (place.end_time() == 0) throw Refusal{ErrorCode::EcPlaceSpeedupNotworking};
    const int32_t left = GigTerms::SecondsLeft(place.end_time(), player.server.now);
    if (left <= 0) throw Refusal{ErrorCode::EcPlaceSpeedupJobFinish};
    // Paid before the end is moved, so the gig runs on unchanged if Take refuses.
    Take(player, CurrencyID::CyDiamond, GigTerms::SpeedUpPrice(PresentLevel(place).SpeedUpDiamondCoe, left));
    // Now and not 0: 0 would mean that no gig is there, while FinishGig accepts an end that has
    // just been reached and pays.
    place.set_end_time(player.server.now);

    SC_PLACE_SPEEDUP reply;
    *reply.mutable_new_place_info() = place;
    player.Send(reply);
}

void FinishGig(Player& player, const CS_PLACE_FINISH& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    // An end time of 0 means no gig at all, so a second request for the same pay is refused here.
    if (place.end_time() == 0 || place.end_time() > player.server.now)
        throw Refusal{ErrorCode::EcPlaceFinishJobNotFinish};
    const PlaceLevelCfg& level = PresentLevel(place);
    std::vector<float> bonuses;
    for (const uint64_t uuid : place.worker_ids()) {
        // Each worker's tag is held against the job's flags; the bonuses together make the rate by
        // which the level's reward is paid.
        const int match = GigTerms::MatchOf(JobOf(place).RoleFlags, RowOf(CardOf(player, uuid)).JobTag);
        bonuses.push_back(GigTerms::Bonus(level, match));
    }
    const auto type = static_cast<ThingType>(ConfigService::Instance().ItemsCfgList.GetOne(level.RewardID)->Type);
    const int pay = GigTerms::Pay(GigTerms::Rate(bonuses), level.RewardNum);
    Reward(player, FuncType::Place, {Thing(type, level.RewardID, pay)});
    CountForTask(player, DailyTaskConditionType::DailyTaskCondFinishPlaceJob);
    // Only after the pay, which needs the workers and the job. Clearing the end frees the place
    // and the slot.
    place.clear_end_time();
    place.clear_worker_ids();
    place.set_finish_job_times(place.finish_job_times() + 1);
    // Must follow the pay too, as it replaces the job that the bonuses were reckoned from.
    OfferNextJob(place);

    SC_PLACE_FINISH reply;
    *reply.mutable_new_place_info() = place;
    player.Send(reply);
}

void UnlockSlot(Player& player, const CS_PLACE_UNLOCK_QUEUE&) {
    SC_PLACE_INFO& gigs = Gigs(player);
    // Slots open one by one in the order of their ids: with 2 open, row 3 gives the level and the
    // price. Without a next row all are open.
    const auto* slot = ConfigService::Instance().JobQueueCfgList.GetOne(gigs.job_queue_max_num() + 1);
    if (!slot) throw Refusal{ErrorCode::EcPlaceUnlockFull};
    if (LevelOf(player) < slot->Level) throw Refusal{ErrorCode::EcLevelLimit};
    Take(player, CurrencyID::CyDiamond, slot->UnlockDiamond);
    gigs.set_job_queue_max_num(slot->Id);

    SC_PLACE_UNLOCK_QUEUE reply;
    reply.set_job_queue_num(slot->Id);
    player.Send(reply);
}

void UpgradePlace(Player& player, const CS_PLACE_UPGRADE& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    const PlaceLevelCfg& level = PresentLevel(place);
    // All three conditions belong to the present level. RaisePlace then clears the gigs and the
    // interview, so the same ones cannot raise the place twice.
    if (LevelOf(player) < level.NextRequireLevel) throw Refusal{ErrorCode::EcPlaceUpgradeLevelNotEnough};
    if (place.finish_job_times() < level.NextRequireTimes) throw Refusal{ErrorCode::EcPlaceUpgradeTimesNotEnough};
    if (place.pass_interview() == 0) throw Refusal{ErrorCode::EcPlaceUpgradeNotPass};
    RaisePlace(place);

    SC_PLACE_UPGRADE reply;
    reply.set_place_id(place.place_id());
    reply.set_job_level(place.job_level());
    player.Send(reply);
}

void ClaimRecord(Player& player, const CS_PLACE_GET_REWARD& request) {
    PlaceInfo& place = PlaceOf(player, request.place_id());
    const PlaceLevelCfg* level = GigTerms::LevelRow(place.place_id(), request.level());
    auto& statuses = *place.mutable_reward_status();
    // RaisePlace makes an entry for each level as it is reached, so a higher level has none and is
    // refused.
    const auto status = std::ranges::find(statuses, request.level(), &PlaceRewardStatus::level);
    // Phrase 1 is the first reward of a level and 2 the second; they become index 0 and 1 in
    // DoneTimes and DoneDropID.
    const bool isFirst = request.phrase() == 1;
    if (!level || status == statuses.end() || (!isFirst && request.phrase() != 2))
        throw Refusal{ErrorCode::EcParamError};
    const size_t reward = isFirst ? 0 : 1;
    const auto times = GigTerms::Element(level->DoneTimes, reward, "PlaceLevelCfg.DoneTimes");
    const auto drop = GigTerms::Element(level->DoneDropID, reward, "PlaceLevelCfg.DoneDropID");
    // The gigs are counted only for the present level. For an earlier one RaisePlace has cleared
    // the count, so its rewards are given without it.
    if (!times || !drop || (request.level() == place.job_level() && place.finish_job_times() < *times))
        throw Refusal{ErrorCode::EcPlaceUpgradeTimesNotEnough};
    if (isFirst ? status->reward_1() : status->reward_2()) throw Refusal{ErrorCode::EcAlreadyReward};
    // Each reward has its own mark, so the two of a level can be fetched apart, and each only
    // once.
    isFirst ? status->set_reward_1(1) : status->set_reward_2(1);
    Reward(player, FuncType::Place, Drop(player, *drop));

    SC_PLACE_GET_REWARD reply;
    reply.set_place_id(place.place_id());
    reply.set_level(request.level());
    reply.set_phrase(request.phrase());
    player.Send(reply);
}

const Answers s_GigAnswers{&ListPlaces, &Interview,  &ArrangeGig,   &SpeedUpGig,
                           &FinishGig,  &UnlockSlot, &UpgradePlace, &ClaimRecord};

}  // namespace
}  // namespace server
