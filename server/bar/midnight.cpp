// The midnight bar. A guest's reward lists name drops; a collectible's delays are seconds from the night it was left.
#include <algorithm>

#include "config/config_service.h"
#include "config/opening_hours.h"
#include "engine/base/random.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/bar/midnight.pb.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

void PushBar(Player& player) {
    NTF_MIDNIGHT_INFO push;
    *push.mutable_barinfo() = player.Get<PlayBarInfo>();
    player.Send(push);
}

bool IsBarOpen(uint64_t time) {
    return OpeningHours::At(OpeningHours::Bar(), HourOf(time)).has_value();
}

// Points into the stored bar, so changes made through it last. Null when the player doesn't own
// it.
PlayBarTreasure* OwnedTreasure(Player& player, int id) {
    for (PlayBarTreasure& owned : *player.Get<PlayBarInfo>().mutable_treasure()) {
        if (owned.treasure_id() == id) return &owned;
    }
    return nullptr;
}

// The better fish calls somebody whose collectible is missing, while there is one.
void CallGuest(Player& player, const CS_PLAYBAR_SOLICIT_CUSTOMERS& request) {
    constexpr int kPlainFeed = 7, kSpecialFeed = 8;
    auto& bar = player.Get<PlayBarInfo>();
    const auto& rows = ConfigService::Instance().PlayBarEventCfgList;
    auto guests = rows.FindAll([&](const auto& row) { return !OwnedTreasure(player, row.TreasureID); });
    // Plain fish, or a complete collection, draws from the whole table. The check for an empty
    // list below therefore only concerns a table without rows.
    if (!request.is_special() || guests.empty()) guests = rows.FindAll([](const auto&) { return true; });
    if (!IsBarOpen(player.server.now) || guests.empty()) throw Refusal{ErrorCode::EcParamError};
    if (bar.unhandle_event_id() != 0) throw Refusal{ErrorCode::EcMidnightPlaybarFed};
    // Paid after the checks, so a call refused above costs no fish.
    Take(player, request.is_special() ? kSpecialFeed : kPlainFeed, 1);

    // Range leaves out its upper end: three guests give an index from 0 to 2.
    const auto& guest = *guests[static_cast<size_t>(eng::Random::Shared().Range(0, static_cast<int>(guests.size())))];
    // An event id other than 0 means that a guest is waiting. It blocks further calls until
    // ServeWine clears it.
    bar.set_unhandle_event_id(guest.Id);
    bar.set_wait_until_ts(player.server.now + static_cast<uint64_t>(guest.WaitTime));
    PushBar(player);
    SC_PLAYBAR_SOLICIT_CUSTOMERS reply;
    reply.set_event_id(guest.Id);
    player.Send(reply);
}

void LeaveTreasure(Player& player, const Core::Model::PlayBarTreasureCfg& row) {
    player.Get<PlayBarInfo>().add_treasure()->set_treasure_id(row.Id);
    for (const auto& [letter, delay] :
         {std::pair{row.LetterID1, &row.DelayLetter1}, std::pair{row.LetterID2, &row.DelayLetter2},
          std::pair{row.LetterID3, &row.DelayLetter3}}) {
        // No delays means that this letter is never sent.
        if (delay->empty()) continue;
        LetterDue due;
        due.set_letter_id(letter);
        due.set_treasure_id(row.Id);
        // The list holds the shortest delay first and the longest last. With 60 and 120 the range
        // is 60 to 121, upper end left out, so the letter comes after 60 to 120 seconds. A single
        // entry serves as both ends and gives exactly that delay.
        const int seconds = eng::Random::Shared().Range(delay->front(), delay->back() + 1);
        player.At(player.server.now + static_cast<uint64_t>(seconds), due);
    }
}

void ServeWine(Player& player, const CS_PLAYBAR_PASSWINE& request) {
    // These numbers go to the client as the fit of the reply, so their order matters.
    enum Fit { kPleased = 1, kIndifferent, kUnsuited };
    const ConfigService& tables = ConfigService::Instance();
    auto& bar = player.Get<PlayBarInfo>();
    const auto* guest = tables.PlayBarEventCfgList.GetOne(bar.unhandle_event_id());
    const int wine = request.wine_id();
    if (!guest) throw Refusal{ErrorCode::EcMidnightPlaybarNotFeed};
    // A guest called at 1000 with a WaitTime of 30 can't be served at 1029, but can at 1030.
    if (player.server.now < bar.wait_until_ts()) throw Refusal{ErrorCode::EcMidnightPlaybarWait};
    if (!tables.PlayBarWineCfgList.GetOne(wine)) throw Refusal{ErrorCode::EcParamError};

    const bool isPassable = wine == guest->GeneralWineID1 || wine == guest->GeneralWineID2;
    // The fitting wine is tested first, here and for the tips, so it pleases even if it is also
    // listed as a general one.
    const Fit fit = wine == guest->FitWineID ? kPleased : isPassable ? kIndifferent : kUnsuited;
    const Items tips = Drop(player, fit == kPleased ? guest->FitRewardID
                                    : isPassable    ? guest->GeneralRewardID
                                                    : guest->NotFitRewardID);
    // Even an unsuited wine brings its own drop, counts for the daily task and ends the visit.
    Give(player, tips);

    CountForTask(player, DailyTaskConditionType::DailyTaskCondMidnightClub);
    SC_PLAYBAR_PASSWINE reply;
    const auto* treasure = tables.PlayBarTreasureCfgList.GetOne(guest->TreasureID);
    // Only a pleased guest leaves a collectible, and only one the player lacks. So it is added
    // once and its letters are scheduled once; otherwise the treasure id of the reply stays unset.
    if (fit == kPleased && treasure && !OwnedTreasure(player, treasure->Id)) {
        LeaveTreasure(player, *treasure);
        reply.set_treasure_id(treasure->Id);
    }
    // Cleared before the push, so that the client sees the bar free for the next call. The guest
    // is a row of the table, not part of the bar, and can still be read for the reply.
    bar.clear_unhandle_event_id();
    bar.clear_wait_until_ts();
    PushBar(player);
    reply.set_event_id(guest->Id);
    reply.set_wine_id(wine);
    reply.set_fit(fit);
    reply.mutable_items()->Add(tips.begin(), tips.end());
    player.Send(reply);
}

// A letter makes its collectible new again, so that the player finds it.
void DeliverLetter(Player& player, const LetterDue& due) {
    player.Get<PlayBarInfo>().add_letters(due.letter_id());
    if (PlayBarTreasure* owned = OwnedTreasure(player, due.treasure_id())) owned->set_treasure_status(0);
    NTF_PLAYBAR_LETTER push;
    push.set_letter_id(due.letter_id());
    player.Send(push);
    PushBar(player);
}

void ViewTreasure(Player& player, const CS_PLAYBAR_CANCELREDMARK& request) {
    constexpr int kViewed = 1;
    PlayBarTreasure* owned = OwnedTreasure(player, request.treaure_id());
    if (!owned) throw Refusal{ErrorCode::EcParamError};
    // DeliverLetter sets this back to 0 when a letter arrives for the collectible.
    owned->set_treasure_status(kViewed);
    PushBar(player);
    SC_PLAYBAR_CANCELREDMARK reply;
    reply.set_treasure_id(request.treaure_id());
    reply.set_status(kViewed);
    player.Send(reply);
}

// DeliverLetter stands among the requests because LetterDue, which LeaveTreasure hands to
// player.At, is a message with a handler like the others.
const Answers s_MidnightAnswers{&CallGuest, &ServeWine, &DeliverLetter, &ViewTreasure};
const Greeting s_MidnightGreeting(80, &PushBar);

}  // namespace
}  // namespace server
