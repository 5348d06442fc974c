// What comes by mail when a phase is over.
#include <algorithm>

#include "config/config_service.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/social/mails.h"

using namespace Velmark;

namespace server::show {
namespace {

// Works out who has earned what in a finished phase and sends it as mail. MailPrizes walks the
// standings for prizes by place and by platform, then the real players for those who voted for the
// winner, and MailPrize builds each letter.
constexpr int kWinnersMail = 815003, kLosersMail = 815004, kVotersMail = 815005;

// Prizes that don't depend on a place leave it at 0, which the letter then carries as its rank.
void MailPrize(Player& player, int templateId, int dropId, int phase, int place = 0) {
    MailInfo mail;
    mail.set_template_id(templateId);
    for (const auto& [key, value] : {std::pair("phase", RulesOf(phase).Desc), {"rank", std::to_string(place)}}) {
        KeyParam& parameter = *mail.add_mail_params();
        parameter.set_key(key);
        parameter.set_value(value);
    }
    const Items things = Drop(player, dropId);
    mail.mutable_item_list()->Add(things.begin(), things.end());
    DeliverMail(player, mail);
}

// Votes are kept as entrant ids, so each is looked up; an id without an entrant doesn't count.
bool HasVotedFor(Show& show, Player& player, int faction) {
    return std::ranges::any_of(ViewerOf(player).votes().vote_players(), [&](uint64_t id) {
        const Entrant* entrant = FindEntrant(show, id);
        return entrant && entrant->faction() == faction;
    });
}

}  // namespace

// After the contest, the places are those in the band.
void MailPrizes(GameServer& server, Show& show, int phase, int winner) {
    const auto& rules = RulesOf(phase);
    int place = 0;
    for (const Entrant* entrant :
         phase == kAfter ? Standings(show, kFinal, show.band().faction()) : Standings(show, phase)) {
        // Made-up players get no mail but do use up a place: a real player behind two of them is
        // third.
        ++place;
        if (!entrant->is_real()) continue;
        Player& player = *server.FindPlayer(entrant->id());
        const auto* prize = ConfigService::Instance().FactionRankRewardsCfgList.Find(
            [&](const auto& row) { return row.Phase == phase && place >= row.RankStart && place <= row.RankEnd; });
        if (prize) MailPrize(player, prize->SuccMailID, prize->Rewards, phase, place);
        // Without a winner (0) neither of the platform prizes is sent.
        if (winner == entrant->faction())
            MailPrize(player, kWinnersMail, rules.WinnerRewards, phase);
        else if (winner)
            MailPrize(player, kLosersMail, rules.LoserRewards, phase);
    }
    if (!rules.WinnerVoteRewards) return;
    for (Player* player : server.RealPlayers()) {
        if (HasVotedFor(show, *player, winner)) MailPrize(*player, kVotersMail, rules.WinnerVoteRewards, phase);
    }
}

}  // namespace server::show
