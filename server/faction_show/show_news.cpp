// What clients hear of the contest without asking. After a jump of the clock they hear only where it has arrived.
#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/greeting.h"

using namespace Velmark;

namespace server::show {
namespace {

bool HasLevelForShow(Player& player) {
    constexpr int kOpeningLevel = 16;
    return player.Id() && LevelOf(player) >= kOpeningLevel;
}

// Serves both as the answer to the request and, through the default argument, as a push. Today()
// comes first so that the atmosphere sent includes the beats that were still due.
void SendShow(Player& player, const CS_FSHOW_INFO& = {}) {
    const Show& show = Today(player.server);
    const PartTimes times = PartAt(player.server.now);
    NTF_FSHOW_INFO push;
    FactionShowInfo& info = *push.mutable_fshow_info();
    info.set_fshow_whice(show.number());
    info.set_phase(PhaseOf(times.part));
    info.set_phase_part(times.part);
    info.set_part_start_time(times.start);
    info.set_part_end_time(times.end);
    info.set_fshow_start_time(TimeOn(show.day()));
    info.set_knockout_atoms(show.knockout_atmosphere());
    info.set_final_atoms(show.final_atmosphere());
    player.Send(push);
}

void SendPhaseState(Player& player) {
    const int phase = PhaseOf(Today(player.server).part());
    if (phase == kAudition) player.Send(AuditionState(player));
    if (phase == kKnockout) player.Send(KnockoutState(player));
    // After the contest the client gets the state of the final and then the band, which is sent as
    // if it had asked for it.
    if (phase >= kFinal) player.Send(FinalState(player));
    if (phase == kAfter) Answers::Answer(player, CS_FSHOW_BAND());
}

void GreetViewer(Player& player) {
    if (!HasLevelForShow(player)) return;
    SendShow(player);
    SC_FSHOW_PLAYER_INFO votes;
    *votes.mutable_player_fshow_info() = ViewerOf(player).votes();
    player.Send(votes);
    SendPhaseState(player);
    ShowNews& news = player.Get<ShowNews>();
    // Taking part counts for the day on which it happened, so the mark goes when the day has
    // changed. This needs the old day, hence set_day() comes afterwards.
    if (news.day() && news.day() != DayOf(player.server.now)) news.clear_took_part();
    news.set_day(DayOf(player.server.now));
    news.set_part(PartAt(player.server.now).part);
    news.set_faction(FactionOf(player));
}

void SendNextPart(Player& player, const PartTimes& times) {
    NTF_FSHOW_NEXT push;
    push.set_phase(PhaseOf(times.part));
    push.set_phase_part(times.part);
    push.set_part_start_time(times.start);
    push.set_part_end_time(times.end);
    push.set_is_in_phase(IsIn(Today(player.server), player));
    player.Send(push);
}

void SendResult(Player& player, int part) {
    Show& show = Today(player.server);
    // Results are told in the part that follows the decision: the revival brings that of the
    // knockout, the band part that of the final. Other parts have none.
    if (part == kRevival) {
        NTF_FSHOW_KNOCKOUT_RESULT push;
        push.set_which_fshow(show.number());
        push.set_winner_faction(show.knockout_winner());
        *push.mutable_faction_1_pc() = Describe(player.server, show, show.sides(0).finalist());
        *push.mutable_faction_2_pc() = Describe(player.server, show, show.sides(1).finalist());
        player.Send(push);
    } else if (part == kBandPart) {
        NTF_FSHOW_FINAL_RESULT push;
        *push.mutable_band_info() = show.band();
        player.Send(push);
    }
}

// A result is news for a few minutes. Only those who took part in the last contest are called to a new audition.
void TellNews(Player& player) {
    constexpr uint64_t kFresh = 5 * kMinute;
    const PartTimes times = PartAt(player.server.now);
    // A copy on purpose: GreetViewer overwrites the stored news and may clear took_part, which is
    // still needed below for the call to the audition.
    const ShowNews told = player.Get<ShowNews>();
    const bool isNewShow = told.day() != DayOf(player.server.now);
    if (!Follows(player)) return;
    // Only a client that knows its platform can tell the own side of the final from the other.
    if (!isNewShow && told.faction() != FactionOf(player)) return GreetViewer(player);
    if (!isNewShow && told.part() == times.part) return;
    const uint64_t arrival = EndOfJump(player.server);
    // The clock will leave this part behind before it stops, so nothing is sent or noted; the news
    // is told once a part is reached in which the clock stays.
    if (arrival >= times.end) return;
    if (isNewShow) {
        // The greeting already brings the whole state and notes day, part and faction, so the
        // steps for a mere change of part are left out.
        GreetViewer(player);
        if (told.took_part()) SendNextPart(player, times);
        return;
    }
    player.Get<ShowNews>().set_part(times.part);
    SendPhaseState(player);
    // Freshness is measured from where the clock arrives, not from where it is now: a jump that
    // ends 400 seconds into the part brings no result, one that ends at 200 does. Players without
    // a platform get none either.
    if (FactionOf(player) && arrival < times.start + kFresh) SendResult(player, times.part);
    SendNextPart(player, times);  // its offer waits until the result has been read
}

const Greeting s_ShowGreeting(85, &GreetViewer);
const AfterChanges s_ShowNews(&TellNews);
const Answers s_ShowAnswers{&SendShow};

}  // namespace

bool Follows(Player& player) {
    return player.playing && HasLevelForShow(player);
}

}  // namespace server::show
