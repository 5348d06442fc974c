// The guilds with which a world begins, and what happens in them as time passes.
#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/population.h"

using namespace Velmark;

namespace server {
namespace {

// By rank. Ten players of each platform stay without a guild.
constexpr int kGuildSizes[] = {8, 8, 8, 7, 7, 7, 6, 6, 6, 5, 5, 5, 5, 5, 4, 4, 4, 3, 3, 3, 2, 2, 2};
// 23 guilds with 115 members in sum. MakeUpGuilds takes that many made-up players from each
// platform when the sample has enough lines, so the population must have them.
constexpr int kGuildsPerPlatform = std::size(kGuildSizes);
constexpr uint64_t kFirstGuildId = 901;

void MakeUpMembers(Guild& guild, std::vector<Player*> members, eng::Random& random) {
    // The highest level comes first and becomes chairman below. The list is a copy, so sorting it
    // doesn't disturb the caller's.
    std::ranges::stable_sort(members, std::greater(), [](Player* member) { return PersonaOf(*member).level; });
    for (Player* player : members) {
        GuildMemberInfo& member = *guild.mutable_info()->add_members();
        member.set_player_id(player->Id());
        member.set_guild_position(player == members.front() ? kChairman : kPlainMember);
        // The total includes this week's part. With draws of 10 and 3, a member of level 50 has
        // 200 for the week and 200 + 3000 = 3200 in total, and has paid 3200 / 40 * 1000 = 80000.
        member.set_week_contribution(random.Range(2, 30) * 20);
        member.set_total_contribution(member.week_contribution() + PersonaOf(*player).level * random.Range(2, 6) * 20);
        (*guild.mutable_paid())[player->Id()] = member.total_contribution() / 40 * 1000;
    }
    AppointByContribution(guild);
}

void MakeUpStanding(GuildInfo& info, int rank, eng::Random& random) {
    constexpr int kTopInfluence = 26'000;
    // Rank 1 gets level 5, ranks 2 and 3 get 4, ranks 4 and 5 get 3, those up to 13 get 2 and the
    // rest 1.
    const int level = std::max(5 - rank / 2, rank < 14 ? 2 : 1);
    // Falls with the rank, which starts from 1: 26000, 13000, 8666. Even ranks 22 and 23, with
    // 1181 and 1130, are further apart than the 40 that the draw can take off, so the guilds stay
    // in order.
    info.set_guild_influence(kTopInfluence / rank - random.Range(0, 4) * 10);
    info.set_guild_level(level);
    // Secretariat and guild share one level and the depot never exceeds it, as RaiseBuilding also
    // demands.
    info.mutable_building_info(kSecretariat - 1)->set_level(level);
    info.mutable_building_info(kDepot - 1)->set_level(std::max(level - 2, 1));
    info.set_guild_fund(level * 24'000);
    info.set_badge_id(rank % kBadgeCount + 1);
    info.set_require_level_id(rank < 3 ? 5 - rank : rank % 5 == 0 ? 2 : 1);
    info.set_require_kawei_id(rank < 3 ? 6 - rank : 1);
    info.set_is_auto_examine(rank % 4 == 2 && rank > 2);
}

// Each line of the sample is a name and, after a blank, a tenet. The platforms take turns.
void MakeUpGuilds(GameServer& server, Guilds& guilds, eng::Random& random) {
    const std::vector<std::string> lines = server.samples.Lines("guild/guilds.txt");
    std::map<int, std::vector<Player*>> unplaced;
    for (Player* player : server.MadeUpPlayers())
        unplaced[PersonaOf(*player).faction].push_back(player);
    for (int i = 0; i < std::ssize(lines) && i < 2 * kGuildsPerPlatform; ++i) {
        const std::string& line = lines[static_cast<size_t>(i)];
        const int platform = i % 2 + 1, rank = i / 2 + 1;
        Guild& guild =
            AddGuild(guilds, kFirstGuildId + static_cast<uint64_t>(i), line.substr(0, line.find(' ')), platform);
        guild.mutable_info()->set_tenet(line.substr(line.find(' ') + 1));
        MakeUpStanding(*guild.mutable_info(), rank, random);
        std::vector<Player*>& people = unplaced[platform];
        const auto end = people.begin() + kGuildSizes[rank - 1];
        MakeUpMembers(guild, {people.begin(), end}, random);
        // Those placed are removed, so nobody lands in two guilds and the next guild takes from
        // the front again.
        people.erase(people.begin(), end);
    }
}
const MadeUp s_MadeUpGuilds{&MakeUpGuilds};

// Nobody looks into the others, so they stand still.
std::vector<Guild*> GuildsOfRealPlayers(GameServer& server) {
    std::vector<Guild*> guilds;
    for (Player* player : server.RealPlayers()) {
        Guild* guild = FindGuildOf(*player);
        if (guild && std::ranges::count(guilds, guild) == 0) guilds.push_back(guild);
    }
    return guilds;
}

// Each pays and fights once a day, at an hour of its own.
void LetMembersWork(GameServer& server) {
    constexpr uint64_t kFirstHour = 9, kHours = 13;
    for (Guild* guild : GuildsOfRealPlayers(server)) {
        for (Player* member : MembersOf(server, *guild)) {
            // The id spreads members over the hours from 9 to 21: for id 10, 30 % 13 = 4 gives 13
            // o'clock. The schedule runs hourly, so each gets one turn a day.
            if (!member->IsMadeUp() || static_cast<int>(kFirstHour + member->Id() * 3 % kHours) != HourOf(server.now))
                continue;
            // Alternates between rows 1 and 2 from day to day. For id 10, day 20000 gives 20005 %
            // 2 + 1 = 2, and the day after gives 1.
            const int gift = static_cast<int>(member->Id() / 2 + server.now / kDay) % 2 + 1;
            if (const auto* row = ConfigService::Instance().GuildContributeCfgList.GetOne(gift))
                PayFund(*member, *guild, *row);
            FightBossUnseen(*member, *guild);
        }
    }
}
const Schedule s_GuildWork = Schedule::Every(kHour, &LetMembersWork);

void BeginGuildWeek(Guild& guild) {
    for (GuildMemberInfo& member : *guild.mutable_info()->mutable_members())
        member.clear_week_contribution();
    // The stages must go before OpenNextStage, which picks the next one by their number. With none
    // left it opens the first, with full health and an empty damage list. Total contributions
    // stay.
    guild.mutable_info()->clear_guild_stages();
    OpenNextStage(guild);
}

void BeginGuildDay(GameServer& server) {
    const bool isMonday = WeekdayOf(server.now) == 1;
    if (isMonday) std::ranges::for_each(*server.Get<Guilds>().mutable_guilds(), &BeginGuildWeek);
    for (Guild* guild : GuildsOfRealPlayers(server)) {
        // A real chairman's appointments are left alone.
        if (ChairmanOf(server, *guild).IsMadeUp()) AppointByContribution(*guild);
    }
    for (Player* player : server.RealPlayers()) {
        MyGuildInfo& own = player->Get<MyGuildInfo>();
        own.clear_daily_pay_fund_times();
        own.clear_daily_challenge_times();
        // Stage ids start over each week, so claims that were kept would block the new week's
        // rewards.
        if (isMonday) own.clear_rewarded_stage();
        if (!player->playing) continue;
        TellStanding(*player);
        // TellGuild refuses a real player without a guild, and that would break off the loop.
        if (FindGuildOf(*player)) TellGuild(*player);
    }
}
const Schedule s_GuildDay = Schedule::EachDay(&BeginGuildDay);

std::string SetGuildMeans(Player& player, Words& words) {
    constexpr int kMost = 99'999'999;
    GuildInfo& info = *GuildOf(player).mutable_info();
    // The first number typed is the fund and the second the influence. TellGuild then brings the
    // player's own influence count into line through ShowInfluence.
    info.set_guild_fund(words.Number(0, kMost));
    info.set_guild_influence(words.Number(0, kMost));
    TellGuild(player);
    return "协会资金和影响力已修改";
}
const Command s_SetGuildMeans("setguild [资金] [影响力]", &SetGuildMeans);

}  // namespace
}  // namespace server
