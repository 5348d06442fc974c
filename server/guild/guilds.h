// The guilds of the world, and who belongs to which.
#pragma once

#include <string>
#include <vector>

#include "config/rows/guild.h"
#include "server/guild/guilds.pb.h"
#include "server/player.h"

namespace server {

inline constexpr int kChairman = 1, kPlainMember = 6;  // positions
inline constexpr int kDepot = 1, kSecretariat = 2;
inline constexpr int kBadgeCount = 4;

Guild* FindGuildOf(Player& player);                                      // none without one
std::string GuildNameOf(Player& player);                                 // empty without one
int GuildInfluenceOf(Player& player);                                    // 0 without one
int DepotLevelOf(Player& player);                                        // 0 without one
std::vector<Guild*> RankedGuilds(GameServer& server, int platform = 0);  // by influence; 0 is both platforms
Velmark::GuildMemberInfo* FindMember(Guild& guild, uint64_t playerId);
Player& ChairmanOf(GameServer& server, const Guild& guild);

// For the guild's own rules.
using GuildRight = int Velmark::Core::Model::GuildAuthorityCfg::*;
Guild& GuildOf(Player& player);                    // refused without one
Guild& GuildOf(Player& player, GuildRight right);  // and without the right
const Velmark::Core::Model::GuildParamsCfg& GuildParams();
int BuildingLevelOf(const Guild& guild, int type);
int MemberLimitOf(const Guild& guild);
int CapOf(const Guild& guild, int position);
bool MeetsConditions(Player& player, const Guild& guild);
std::vector<Player*> MembersOf(GameServer& server, const Guild& guild);
const std::string& PlayerNameOf(Player& player);
Player& Subordinate(Player& player, Guild& guild, uint64_t id);  // refused unless that member stands below the player
void CheckGuildName(GameServer& server, const std::string& name);
void CheckBadge(int badge);

// The time of leaving counts 100 ns since the year 1, on China's clocks.
inline constexpr uint64_t kTicksPerSecond = 10'000'000;
uint64_t TicksOf(uint64_t time);

Guild& AddGuild(Guilds& guilds, uint64_t id, const std::string& name, int platform);
void Join(Player& player, Guild& guild, int position = kPlainMember);
void Leave(Player& player, Guild& guild);
void AppointByContribution(Guild& guild);  // all but the chairman
void Contribute(Player& player, Guild& guild, int contribution);

// The rows of GuildEventsCfg. Their texts have the places ${name} and ${what}.
enum class GuildEvent {
    Founded = 1,
    Joined,
    Left,
    Removed,
    Appointed,
    Renamed,
    Changed,
    Paid,
    Upgraded,
    Fought,
    Cleared
};
void Record(Player& actor, Guild& guild, GuildEvent event, const std::string& what = "");

Velmark::GuildInfo Described(GameServer& server, const Guild& guild);
void TellStanding(Player& player);  // the guild, the applications and the counts of the day
void TellGuild(Player& player);
void TellApplicants(GameServer& server, const Guild& guild);  // to its members
void ShowInfluence(Player& player);                           // the header bar reads it from the bag

void PayFund(Player& player, Guild& guild, const Velmark::Core::Model::GuildContributeCfg& row);  // takes nothing
void OpenNextStage(Guild& guild);
void FightBossUnseen(Player& madeUp, Guild& guild);  // leaves the last hit to a real member who can still fight

}  // namespace server
