// The events of PartnerEventCfg, which bring partners and their visits. A row fires once, one with a TriggerTime each
// day from that time on.
#include <algorithm>

#include "config/config_service.h"
#include "core/texts.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/partners/conditions.h"
#include "server/partners/partners.h"
#include "server/partners/partners.pb.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

bool IsEventDue(Player& player, const Core::Model::PartnerEventCfg& row) {
    const PartnerEvents& events = player.Get<PartnerEvents>();
    const int today = DayOf(player.server.now);
    const std::string_view time = row.TriggerTime;  // "20:30"
    // `fired` holds the day on which a row last fired. A row without a time is then over for good,
    // while one with a time is blocked for that day only.
    if (const auto fired = events.fired().find(row.Id); fired != events.fired().end()) {
        if (time.empty() || fired->second == today) return false;
    }
    // "20:30" splits at index 2 into hour 20 and minute 30. A part that is no number counts as 0.
    if (const size_t colon = time.find(':'); colon != time.npos) {
        const auto hour = ParseNumber<int>(time.substr(0, colon)), minute = ParseNumber<int>(time.substr(colon + 1));
        if (player.server.now < TimeOn(today, hour.value_or(0), minute.value_or(0))) return false;
    }
    // A row with a visit also waits until ListPairs has noted that the map was seen. Sex 0 suits
    // everybody, and an unused condition has type 0, which holds.
    return (!row.VisitID || events.has_seen_map()) && (!row.Sex || row.Sex == SexOf(player)) &&
           ConditionHolds(player, row.Condition1, row.Cond1Param1, row.Cond1Param2) &&
           ConditionHolds(player, row.Condition2, row.Cond2Param1, row.Cond2Param2);
}

// The flag marks a visit that is still open. AnswerVisit needs it to be true and takes it back.
void Knock(Player& player, int eventId) {
    (*player.Get<PartnerEvents>().mutable_visited())[eventId] = true;
    NTF_PARTNER_EVENT push;
    push.mutable_event()->set_event_id(eventId);
    player.Send(push);
}

// Who has won all stages isn't challenged to the next one.
bool IsVisitPossible(Player& player, int visitId) {
    constexpr int kChallenge = 2;
    const auto* visit = ConfigService::Instance().PartnerVisitCfgList.GetOne(visitId);
    const int lastWon = player.Get<NTF_MAIN_STAGE_LIST>().current_main_stage();
    return visit && (visit->VisitType != kChallenge ||
                     std::ranges::any_of(ConfigService::Instance().MainStageCfgList,
                                         [&](const auto& stage) { return stage.PrevStageID == lastWon; }));
}

// A visit that falls due while the player is away waits.
void LookAtEvents(Player& player) {
    if (!player.IsConnected()) return;
    PartnerEvents& events = player.Get<PartnerEvents>();
    auto& coming = *events.mutable_coming();
    // Rows are taken in table order, so one that waits for another event's visit sees it in the
    // same pass only if it stands below that event. Otherwise it needs the next look.
    for (const auto& row : ConfigService::Instance().PartnerEventCfgList) {
        if (IsEventDue(player, row)) {
            (*events.mutable_fired())[row.Id] = DayOf(player.server.now);
            MeetPartner(player, row.PartnerID);
            // The due time is kept in `coming` as well as given to the timer, so that any later
            // look can find a visit whose wake-up met an absent player.
            if (row.VisitID) player.At(coming[row.Id] = player.server.now + row.DelayTime, VisitDue());
        }
        // With a DelayTime of 0 the time just entered equals now, and the visit comes in this same
        // pass.
        if (!coming.count(row.Id) || coming.at(row.Id) > player.server.now) continue;
        // Erased before the check, so a visit that isn't possible now is dropped and not tried
        // again until its row fires anew.
        coming.erase(row.Id);
        if (IsVisitPossible(player, row.VisitID)) Knock(player, row.Id);
    }
}
const AfterChanges s_PartnerEventWatch(&LookAtEvents);

// VisitDue names no event: LookAtEvents finds whatever is due in `coming`. If the player isn't
// playing, the entry simply stays there.
void WakeForVisit(Player& player, const VisitDue&) {
    if (player.playing) LookAtEvents(player);
}

void AnswerVisit(Player& player, const CS_PARTNER_EVENT_HANDLE& request) {
    constexpr int kAccepted = 1;
    const auto* event = ConfigService::Instance().PartnerEventCfgList.GetOne(request.event_id());
    const auto* visit = event ? ConfigService::Instance().PartnerVisitCfgList.GetOne(event->VisitID) : nullptr;
    // Reads the flag and clears it in one step, so a second answer to the same visit is refused
    // and can't bring the gifts twice.
    if (!visit || !std::exchange((*player.Get<PartnerEvents>().mutable_visited())[event->Id], false))
        throw Refusal{ErrorCode::EcPartnerEventDontExist};

    SC_PARTNER_EVENT_HANDLE reply;
    reply.set_event_id(event->Id);
    // Any other option ends the visit too, with a reply that holds just the event's id.
    if (request.event_option() == kAccepted) {
        Items gifts;
        for (const auto& [item, count] :
             {std::pair{visit->RewardItem1, visit->RewardCount1}, std::pair{visit->RewardItem2, visit->RewardCount2}}) {
            const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(item);
            // An unused reward slot, or an item without a row, is left out, so `gifts` may stay
            // empty.
            if (row) gifts.push_back(Thing(static_cast<ThingType>(row->Type), item, count));
        }
        if (!gifts.empty()) Reward(player, FuncType::Partner, gifts);
        AddBond(player, event->PartnerID, event->AddBondage);
        reply.mutable_items()->Add(gifts.begin(), gifts.end());
    }
    player.Send(reply);
}
const Answers s_VisitAnswers{&WakeForVisit, &AnswerVisit};

// Skips the conditions, the delay and the note in `fired`, so the row can still fire by itself.
// The knock is answered like any other, with gifts and bond.
std::string VisitByCommand(Player& player, Words& words) {
    const auto* event = ConfigService::Instance().PartnerEventCfgList.GetOne(words.Number(1, 999'999));
    if (!event || !event->VisitID) throw Refusal{ErrorCode::EcPartnerEventDontExist};
    MeetPartner(player, event->PartnerID);
    Knock(player, event->Id);
    return "有人敲门";
}
const Command s_Visit("visit [事件ID]", &VisitByCommand);

}  // namespace
}  // namespace server
