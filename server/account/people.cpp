/*
 * Describes a player, real or made up, in the messages that others receive. OpenInfoOf copies the
 * stored profile, CacheOf adds level, sex, fans and guild to it, and FriendInfoOf reshapes that
 * cache and adds the logout time, so a change in CacheOf reaches FriendInfo as well. ChatEntityOf
 * reads the stored profile directly and carries no fight power. No description is kept; each is
 * built anew from the player's state.
 */
#include "server/account/people.h"

#include "config/config_service.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/population.h"

using namespace Velmark;

namespace server {
namespace {

void MakeUpProfile(Player& player, PlayerInfo& info, eng::Random&) {
    const Persona persona = PersonaOf(player);
    PlayerOpenInfo& profile = *info.mutable_open_info();
    profile.set_player_id(player.Id());
    profile.set_name(persona.name);
    profile.set_nickname(persona.name);
    profile.set_system_head_id(persona.head);
    profile.set_faction(persona.faction);
    profile.set_grade(persona.grade);
}
const MadeUp s_MadeUpProfile{&MakeUpProfile};

}  // namespace

Player& OtherPlayer(Player& asker, uint64_t id) {
    Player* other = asker.server.FindPlayer(id);
    if (!other) throw Refusal{ErrorCode::EcPlayerNotfound};
    return *other;
}

int LevelOf(Player& player) {
    return OwnCard(player).level();
}

int SexOf(Player& player) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(OwnCard(player).cid());
    // 0 when the card has no row in the table.
    return row ? row->Sex : 0;
}

uint64_t LogoutTimeOf(Player& player) {
    if (!player.IsMadeUp()) {
        const PlayerInfo& info = player.Get<PlayerInfo>();
        if (player.playing && player.IsConnected()) return 0;
        // The latest of the three covers a player who dropped off without a logout: the login time
        // is then newer than the old logout time. A role that has not entered the game yet counts
        // from its creation.
        return std::max({info.create_time(), info.login_time(), info.logout_time()});
    }
    constexpr uint64_t kAway = 14 * kHour;
    // The id picks the hour of leaving, so it is the same each day. Id 1 gives (5 + 20) % 24 = 1:
    // at 10:00 it left nine hours ago, at 01:00, and that time is returned. From 15:00 on, 14
    // hours have passed and it counts as online until 01:00.
    const int leaves = static_cast<int>((player.Id() * 5 + 20) % 24);
    const uint64_t left = NextTime(player.server.now, leaves) - kDay;
    return player.server.now - left < kAway ? left : 0;
}

PlayerOpenInfo OpenInfoOf(Player& player) {
    PlayerOpenInfo profile = player.Get<PlayerInfo>().open_info();
    // Set on the copy, so the stored profile keeps its own value.
    profile.set_fight_power(PowerOf(player));
    return profile;
}

PlayerCache CacheOf(Player& player) {
    PlayerCache cache;
    *cache.mutable_open_info() = OpenInfoOf(player);
    cache.set_level(LevelOf(player));
    cache.set_sex(SexOf(player));
    cache.set_fans(player.Get<PlayerFansInfo>().fans());
    cache.set_sign(player.Get<PlayerFansInfo>().signature());
    if (const Guild* guild = FindGuildOf(player)) {
        cache.set_guild_id(guild->info().guild_id());
        cache.set_guild_name(guild->info().guild_name());
    }
    return cache;
}

FriendInfo FriendInfoOf(Player& player) {
    const PlayerCache cache = CacheOf(player);
    FriendInfo described;
    described.set_player_id(player.Id());
    described.set_player_name(cache.open_info().name());
    described.set_head_id(cache.open_info().system_head_id());
    described.set_level(cache.level());
    described.set_sex(cache.sex());
    described.set_fight_power(cache.open_info().fight_power());
    described.set_grade(cache.open_info().grade());
    described.set_guild_id(cache.guild_id());
    described.set_guild_name(cache.guild_name());
    described.set_logout_time(LogoutTimeOf(player));
    return described;
}

ChatEntity ChatEntityOf(Player& player) {
    const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
    ChatEntity sender;
    sender.set_player_id(profile.player_id());
    sender.set_name(profile.name());
    sender.set_level(LevelOf(player));
    sender.set_card_id(OwnCard(player).cid());
    sender.set_kawei(profile.grade());
    sender.set_faction(profile.faction());
    sender.set_head_id(profile.system_head_id());
    if (Guild* guild = FindGuildOf(player)) {
        sender.set_guild_id(guild->info().guild_id());
        sender.set_guild_position(FindMember(*guild, player.Id())->guild_position());
    }
    return sender;
}

}  // namespace server
