// The rankings of players and guilds, and the letters for the first ten at midnight.
#include "config/config_service.h"
#include "config/rank_drops.h"
#include "engine/base/format.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/social/mails.h"

using namespace Velmark;

namespace server {
namespace {

// Ranks players by several values, and guilds through RankedGuilds, to answer requests and to
// reward good places once a day. No ranking is stored: it is built from the server's players and
// guilds when asked for, so places always reflect the present state. The type numbers here serve
// as the request's rank_type and as row ids in RankItemCfgList alike. PlaceInRanking gives a
// player's place both for the answer about oneself and for the rewards.
constexpr int kByPower = 1, kByLevel = 2, kByGrade = 3, kByFans = 6, kOfGuilds = 100;

int RankedValueOf(Player& player, int type) {
    if (type == kByPower) return PowerOf(player);
    if (type == kByLevel) return LevelOf(player);
    if (type == kByGrade) return player.Get<PlayerInfo>().open_info().grade();
    // For a type not known here everybody has the value 0, and the ranking keeps the order of
    // server.Players().
    return type == kByFans ? FansOf(player) : 0;
}

// Decides between equal ranked values: experience for levels, power for grades. For the other
// types it is 0 and leaves a tie as it is.
int TieBreakOf(Player& player, int type) {
    if (type == kByLevel) return OwnCard(player).exp();
    return type == kByGrade ? PowerOf(player) : 0;
}

std::vector<Player*> RankedPlayers(GameServer& server, int type) {
    // The pairs are sorted from high to low, first by value and then by tie break. Level 30 with
    // 500 experience comes before level 30 with 200, and both before level 29. A multimap is
    // needed to keep players with equal pairs, who stay in the order they were added.
    std::multimap<std::pair<int, int>, Player*, std::greater<>> byValue;
    for (Player* player : server.Players())
        byValue.emplace(std::pair(RankedValueOf(*player, type), TieBreakOf(*player, type)), player);
    std::vector<Player*> ranked;
    for (const auto& [value, player] : byValue)
        ranked.push_back(player);
    return ranked;
}

// The place is taken over from the caller, who already knows it from walking or searching the
// ranking.
PersonRankInfo RankInfoOf(Player& player, int place) {
    const PlayerOpenInfo profile = OpenInfoOf(player);
    PersonRankInfo info;
    info.set_rank(place);
    info.set_player_id(player.Id());
    info.set_name(profile.name());
    info.set_faction(profile.faction());
    info.set_sex(SexOf(player));
    info.set_fight_power(profile.fight_power());
    info.set_level(LevelOf(player));
    info.set_kawei(profile.grade());
    info.set_fans_num(FansOf(player));
    info.set_guild_name(GuildNameOf(player));
    return info;
}

GuildRankInfo RankInfoOf(GameServer& server, const Guild& guild) {
    const auto ranked = RankedGuilds(server);
    GuildRankInfo info;
    // Searches by address, so the guild must be the server's own object; a copy would not be found
    // and would get the place after the last. The 1 is added because places start at 1.
    info.set_rank(static_cast<int>(std::ranges::find(ranked, &guild) - ranked.begin()) + 1);
    info.set_guild_id(guild.info().guild_id());
    info.set_guild_name(guild.info().guild_name());
    info.set_faction(guild.info().faction());
    info.set_guild_level(guild.info().guild_level());
    info.set_guild_number(guild.info().members_size());
    info.set_guild_leader_name(PlayerNameOf(ChairmanOf(server, guild)));
    info.set_impact(guild.info().guild_influence());
    return info;
}

void ListRanking(Player& player, const CS_RANK_LIST& request) {
    // Both ends are included, so 1 to 10 asks for ten places, and a start beyond the end gives an
    // empty list.
    const auto isAsked = [&](int place) { return place >= request.rank_start() && place <= request.rank_end(); };
    SC_RANK_LIST reply;
    reply.set_rank_type(request.rank_type());
    int place = 0;
    if (request.rank_type() == kOfGuilds) {
        for (const Guild* guild : RankedGuilds(player.server)) {
            // The place has to move on for guilds outside the asked range too, so it is raised
            // inside the condition.
            if (isAsked(++place)) *reply.add_guild_info() = RankInfoOf(player.server, *guild);
        }
    } else {
        for (Player* ranked : RankedPlayers(player.server, request.rank_type())) {
            if (isAsked(++place)) *reply.add_player_info() = RankInfoOf(*ranked, place);
        }
    }
    player.Send(reply);
}

// Of guilds it is the place of the player's own; 0 without one.
int PlaceInRanking(Player& player, int type) {
    if (type == kOfGuilds) {
        const Guild* guild = FindGuildOf(player);
        return guild ? RankInfoOf(player.server, *guild).rank() : 0;
    }
    const auto ranked = RankedPlayers(player.server, type);
    // The player is searched by address among server.Players(); one who is not there would get the
    // place after the last.
    return static_cast<int>(std::ranges::find(ranked, &player) - ranked.begin()) + 1;
}

void TellOwnPlace(Player& player, const CS_RANK_SELF& request) {
    SC_RANK_SELF reply;
    reply.set_rank_type(request.rank_type());
    // A player without a guild who asks for the guild ranking gets a reply with neither info set.
    if (request.rank_type() != kOfGuilds)
        *reply.mutable_player_info() = RankInfoOf(player, PlaceInRanking(player, request.rank_type()));
    else if (const Guild* guild = FindGuildOf(player))
        *reply.mutable_guild_info() = RankInfoOf(player.server, *guild);
    player.Send(reply);
}

const Answers s_RankingAnswers{&ListRanking, &TellOwnPlace};

void PayRankings(Player& player) {
    for (const int type : {kByPower, kByLevel, kByGrade, kByFans, kOfGuilds}) {
        const auto* row = ConfigService::Instance().RankItemCfgList.GetOne(type);
        // A ranking without a row in the table pays nothing.
        if (!row) continue;
        const auto drops = RankDropsOf(*row);
        const int place = PlaceInRanking(player, type);
        // A place of 0 means no guild. The length of the drop list decides how many places are
        // paid, and the signed size keeps the comparison with an int plain.
        if (place < 1 || place > std::ssize(drops)) continue;
        // Drops start at index 0, so third place gets drops[2]. In the guild ranking the guild's
        // place counts for its member, who gets a drop of their own.
        const Items items = Drop(player, drops[static_cast<size_t>(place - 1)]);
        MailInfo mail;
        mail.set_sender("排行榜组委会");
        mail.set_title(row->Note + "榜奖励");
        // The letter speaks of the reader's guild in the guild ranking, and of the reader in the
        // others.
        const char* ranked = type == kOfGuilds ? "您的协会" : "您";
        // Says which place was reached in which ranking yesterday, since the rewards go out when
        // the day has changed. The ranking's name comes from the row's Note.
        mail.set_content(eng::Format("{0}昨天在{1}榜排名第{2}，奖励已经附上。", ranked, row->Note, place));
        // The items travel with the letter and are not given to the player here.
        mail.mutable_item_list()->Assign(items.begin(), items.end());
        DeliverMail(player, mail);
    }
}
const Schedule s_RankingRewards = Schedule::EachDay(&PayRankings);

}  // namespace
}  // namespace server
