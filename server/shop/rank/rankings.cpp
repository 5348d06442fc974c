// The rankings of players and guilds, and the letters for the first ten at midnight. Only made-up players have
// guilds so far; the guilds stand in the sample file of SC_RANK_LIST, the best one first.
#include "config/config_service.h"
#include "config/rank_drops.h"
#include "engine/base/format.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/social/mails.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kByPower = 1, kByLevel = 2, kByGrade = 3, kByFans = 6, kOfGuilds = 100;

// One of the player's platform, or none.
const GuildRankInfo* RankedGuildOf(Player& player) {
    constexpr uint64_t kChoices = 5;  // one more than a platform has guilds
    if (!player.IsMadeUp()) return nullptr;
    uint64_t choice = player.Id() * player.Id() % 251 % kChoices;
    for (const GuildRankInfo& guild : player.server.Get<SC_RANK_LIST>().guild_info()) {
        if (guild.faction() == player.Get<PlayerInfo>().open_info().faction() && choice-- == 0) return &guild;
    }
    return nullptr;
}

int RankedValueOf(Player& player, int type) {
    if (type == kByPower) return PowerOf(player);
    if (type == kByLevel) return LevelOf(player);
    if (type == kByGrade) return player.Get<PlayerInfo>().open_info().grade();
    return type == kByFans ? FansOf(player) : 0;
}

int TieBreakOf(Player& player, int type) {
    if (type == kByLevel) return OwnCard(player).exp();
    return type == kByGrade ? PowerOf(player) : 0;
}

std::vector<Player*> RankedPlayers(GameServer& server, int type) {
    std::multimap<std::pair<int, int>, Player*, std::greater<>> byValue;
    for (Player* player : server.Players())
        byValue.emplace(std::pair(RankedValueOf(*player, type), TieBreakOf(*player, type)), player);
    std::vector<Player*> ranked;
    for (const auto& [value, player] : byValue)
        ranked.push_back(player);
    return ranked;
}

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
    if (const GuildRankInfo* guild = RankedGuildOf(player)) info.set_guild_name(guild->guild_name());
    return info;
}

// The member of the highest level is the chairman.
GuildRankInfo WithMembers(GameServer& server, GuildRankInfo guild) {
    for (Player* player : RankedPlayers(server, kByLevel)) {
        const GuildRankInfo* own = RankedGuildOf(*player);
        if (!own || own->guild_id() != guild.guild_id()) continue;
        if (guild.guild_number() == 0) guild.set_guild_leader_name(player->Get<PlayerInfo>().open_info().name());
        guild.set_guild_number(guild.guild_number() + 1);
    }
    return guild;
}

void ListRanking(Player& player, const CS_RANK_LIST& request) {
    const auto isAsked = [&](int place) { return place >= request.rank_start() && place <= request.rank_end(); };
    SC_RANK_LIST reply;
    reply.set_rank_type(request.rank_type());
    if (request.rank_type() == kOfGuilds) {
        for (const GuildRankInfo& guild : player.server.Get<SC_RANK_LIST>().guild_info()) {
            if (isAsked(guild.rank())) *reply.add_guild_info() = WithMembers(player.server, guild);
        }
    } else {
        int place = 0;
        for (Player* ranked : RankedPlayers(player.server, request.rank_type())) {
            if (isAsked(++place)) *reply.add_player_info() = RankInfoOf(*ranked, place);
        }
    }
    player.Send(reply);
}

int PlaceInRanking(Player& player, int type) {
    const auto ranked = RankedPlayers(player.server, type);
    return static_cast<int>(std::ranges::find(ranked, &player) - ranked.begin()) + 1;
}

void TellOwnPlace(Player& player, const CS_RANK_SELF& request) {
    SC_RANK_SELF reply;
    reply.set_rank_type(request.rank_type());
    if (request.rank_type() != kOfGuilds)
        *reply.mutable_player_info() = RankInfoOf(player, PlaceInRanking(player, request.rank_type()));
    player.Send(reply);
}

const Answers s_RankingAnswers{&ListRanking, &TellOwnPlace};

void PayRankings(Player& player) {
    for (const int type : {kByPower, kByLevel, kByGrade, kByFans}) {
        const auto* row = ConfigService::Instance().RankItemCfgList.GetOne(type);
        if (!row) continue;
        const auto drops = RankDropsOf(*row);
        const int place = PlaceInRanking(player, type);
        if (place > std::ssize(drops)) continue;
        const Items items = Drop(player, drops[static_cast<size_t>(place - 1)]);
        MailInfo mail;
        mail.set_sender("排行榜组委会");
        mail.set_title(row->Note + "榜奖励");
        mail.set_content(eng::Format("您昨天在{0}榜排名第{1}，奖励已经附上。", row->Note, place));
        mail.mutable_item_list()->Assign(items.begin(), items.end());
        DeliverMail(player, mail);
    }
}
const Schedule s_RankingRewards = Schedule::EachDay(&PayRankings);

}  // namespace
}  // namespace server
