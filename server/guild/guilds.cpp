/*
 * Holds the shared rules of guilds: who belongs to one, with what office and rights, and what its
 * members are told. Membership is stored only in the guilds' member lists, so a player's guild is
 * found by searching them. Join and Leave edit a list first and then call TellStanding, which
 * reads the new state. The guild's own influence is the real figure, and ShowInfluence copies it
 * into the player's currency before a message goes out. Described builds the view for clients from
 * a copy, so ranks and profiles filled in there are never saved.
 */
#include "server/guild/guilds.h"

#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/population.h"

using namespace Velmark;

namespace server {

GuildMemberInfo* FindMember(Guild& guild, uint64_t playerId) {
    auto& members = *guild.mutable_info()->mutable_members();
    const auto member = std::ranges::find(members, playerId, &GuildMemberInfo::player_id);
    return member == members.end() ? nullptr : &*member;
}

// Searches the guilds in turn and gives the first with this member, so a player must not be in
// two. The pointer leads to the stored guild, and changes through it last.
Guild* FindGuildOf(Player& player) {
    const uint64_t id = player.Id();
    for (Guild& guild : *player.server.Get<Guilds>().mutable_guilds()) {
        if (FindMember(guild, id)) return &guild;
    }
    return nullptr;
}

Guild& GuildOf(Player& player) {
    Guild* guild = FindGuildOf(player);
    if (!guild) throw Refusal{ErrorCode::EcNoGuild};
    return *guild;
}

Guild& GuildOf(Player& player, GuildRight right) {
    Guild& guild = GuildOf(player);
    const int position = FindMember(guild, player.Id())->guild_position();
    const auto* rights = ConfigService::Instance().GuildAuthorityCfgList.GetOne(position);
    // The right is a pointer to a field of the authority row, such as FacilityUpgrade, and just
    // the value 1 grants it. An office without a row has no rights.
    if (!rights || rights->*right != 1) throw Refusal{ErrorCode::EcGuildAuthority};
    return guild;
}

std::string GuildNameOf(Player& player) {
    const Guild* guild = FindGuildOf(player);
    return guild ? guild->info().guild_name() : "";
}

int GuildInfluenceOf(Player& player) {
    const Guild* guild = FindGuildOf(player);
    return guild ? guild->info().guild_influence() : 0;
}

int DepotLevelOf(Player& player) {
    const Guild* guild = FindGuildOf(player);
    return guild ? BuildingLevelOf(*guild, kDepot) : 0;
}

std::vector<Guild*> RankedGuilds(GameServer& server, int platform) {
    std::vector<Guild*> ranked;
    for (Guild& guild : *server.Get<Guilds>().mutable_guilds()) {
        // Platform 0 takes in the guilds of all platforms. Guilds with equal influence keep their
        // stored order.
        if (platform == 0 || guild.info().faction() == platform) ranked.push_back(&guild);
    }
    std::ranges::stable_sort(ranked, std::greater(),
                             [](const Guild* guild) { return guild->info().guild_influence(); });
    return ranked;
}

Player& ChairmanOf(GameServer& server, const Guild& guild) {
    const auto& members = guild.info().members();
    // Offices are numbered from the chairman down, so the lowest number leads. The guild must have
    // a member, or there is nothing to dereference.
    return *server.FindPlayer(std::ranges::min_element(members, {}, &GuildMemberInfo::guild_position)->player_id());
}

std::vector<Player*> MembersOf(GameServer& server, const Guild& guild) {
    std::vector<Player*> members;
    for (const GuildMemberInfo& member : guild.info().members())
        members.push_back(server.FindPlayer(member.player_id()));
    return members;
}

const std::string& PlayerNameOf(Player& player) {
    return player.Get<PlayerInfo>().open_info().name();
}

const Core::Model::GuildParamsCfg& GuildParams() {
    const auto* row = ConfigService::Instance().GuildParamsCfgList.GetOne(1);
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    return *row;
}

int BuildingLevelOf(const Guild& guild, int type) {
    // Goes by position and not by build_type, so it depends on the order in which AddGuild adds
    // the buildings.
    return guild.info().building_info(type - 1).level();
}

int MemberLimitOf(const Guild& guild) {
    const auto* row = ConfigService::Instance().GuildSecretariatCfgList.GetOne(guild.info().guild_level());
    // A level without a row has no room, and Join then refuses as if the guild were full.
    return row ? row->MemberLimit : 0;
}

int CapOf(const Guild& guild, int position) {
    const auto* row = ConfigService::Instance().GuildMemberLimitCfgList.GetOne(guild.info().guild_level());
    if (!row) return 0;
    // Position 1 reads Chairman and position 6 reads Member. Anything outside 1 to 6 makes at()
    // throw std::out_of_range.
    return std::array{row->Chairman, row->ViceChairman, row->SecretaryGeneral, row->ViceSecretaryGeneral,
                      row->Council,  row->Member}
        .at(static_cast<size_t>(position - 1));
}

bool MeetsConditions(Player& player, const Guild& guild) {
    const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
    const auto* level = ConfigService::Instance().GuildLvConditionCfgList.GetOne(guild.info().require_level_id());
    const auto* grade = ConfigService::Instance().GuildRankConditionCfgList.GetOne(guild.info().require_kawei_id());
    // The platform must match in any case. A condition whose row is missing asks for nothing.
    return profile.faction() == guild.info().faction() && (!level || LevelOf(player) >= level->Level) &&
           (!grade || profile.grade() >= grade->RankID);
}

// The new guild has no members yet, and the caller must add a chairman.
Guild& AddGuild(Guilds& guilds, uint64_t id, const std::string& name, int platform) {
    Guild& guild = *guilds.add_guilds();
    GuildInfo& info = *guild.mutable_info();
    info.set_guild_id(id);
    info.set_guild_name(name);
    info.set_faction(platform);
    info.set_guild_level(1);
    info.set_require_level_id(1);
    info.set_require_kawei_id(1);
    for (const int type : {kDepot, kSecretariat}) {
        GuildBuildingInfo& building = *info.add_building_info();
        building.set_build_type(type);
        building.set_level(1);
    }
    // LastStageOf needs a stage to return, so the first one opens at once.
    OpenNextStage(guild);
    return guild;
}

// The caller must make sure that the player has no guild yet, since only the room is checked here.
// Joining withdraws the player's applications to each guild, this one included, and the members
// there get the shortened list.
void Join(Player& player, Guild& guild, int position) {
    if (guild.info().members_size() >= MemberLimitOf(guild)) throw Refusal{ErrorCode::EcGuildFull};
    GuildMemberInfo& member = *guild.mutable_info()->add_members();
    member.set_player_id(player.Id());
    member.set_guild_position(position);
    for (Guild& each : *player.server.Get<Guilds>().mutable_guilds()) {
        auto& applicants = *each.mutable_info()->mutable_apply_list();
        const auto own = std::ranges::find(applicants, player.Id(), &GuildApplyInfo::player_id);
        if (own == applicants.end()) continue;
        applicants.erase(own);
        TellApplicants(player.server, each);
    }
    TellStanding(player);
}

uint64_t TicksOf(uint64_t time) {
    constexpr uint64_t kSecondsTo1970 = 62'135'596'800;
    // Counts from the start of year 1, as .NET's DateTime does, in the time of UTC+8. A time of 0
    // becomes 08:00 on 1 January 1970.
    return (time + 8 * kHour + kSecondsTo1970) * kTicksPerSecond;
}

void Leave(Player& player, Guild& guild) {
    auto& members = *guild.mutable_info()->mutable_members();
    // The player must be a member, as erasing the end iterator is undefined.
    members.erase(std::ranges::find(members, player.Id(), &GuildMemberInfo::player_id));
    // Keeps ListPayers from listing someone who has left.
    guild.mutable_paid()->erase(player.Id());
    player.Get<MyGuildInfo>().set_last_exit_time(TicksOf(player.server.now));
    TellStanding(player);
}

// Half of the members get an office, one for each.
void AppointByContribution(Guild& guild) {
    auto& members = *guild.mutable_info()->mutable_members();
    // The pair puts the chairman first whatever the contributions, and the others by their total.
    // The loop below starts at 1 and so leaves the chairman's office alone.
    std::ranges::stable_sort(members, std::greater(), [](const GuildMemberInfo& member) {
        return std::pair(member.guild_position() == kChairman, member.total_contribution());
    });
    for (int i = 1; i < members.size(); ++i) {
        // With 8 members, indices 1 to 4 get the four offices after the chairman's, and 5 to 7
        // become plain members. In bigger guilds the minimum stops the number from running past
        // kPlainMember.
        const int office = std::min(kChairman + i, kPlainMember);
        members[i].set_guild_position(i <= members.size() / 2 ? office : kPlainMember);
    }
}

// Needs a player who is in this guild, as the result of FindMember is used unchecked. Made-up
// members get the figures but no currency.
void Contribute(Player& player, Guild& guild, int contribution) {
    GuildMemberInfo& member = *FindMember(guild, player.Id());
    member.set_week_contribution(member.week_contribution() + contribution);
    member.set_total_contribution(member.total_contribution() + contribution);
    if (!player.IsMadeUp())
        Give(player, {Thing(ThingType::Currency, static_cast<int>(CurrencyID::CyAcontribution), contribution)});
}

void Record(Player& actor, Guild& guild, GuildEvent event, const std::string& what) {
    constexpr int kLogLength = 60;
    auto& events = *guild.mutable_info()->mutable_guild_events();
    GuildEventInfo& entry = *events.Add();
    entry.set_event_id(static_cast<int>(event));
    entry.set_event_time(actor.server.now);
    for (const auto& [key, value] : {std::pair("name", PlayerNameOf(actor)), std::pair("what", what)}) {
        GuildEventParam& param = *entry.add_event_params();
        param.set_key(key);
        param.set_value(value);
    }
    // Moves the new entry to the front by shifting pointers, without copying messages. The newest
    // is thus first, and RemoveLast drops the oldest once there are 61.
    std::rotate(events.pointer_begin(), events.pointer_end() - 1, events.pointer_end());
    if (events.size() > kLogLength) events.RemoveLast();
}

GuildInfo Described(GameServer& server, const Guild& guild) {
    GuildInfo info = guild.info();
    const auto ranked = RankedGuilds(server, info.faction());
    // Looks for the guild by address, so it must be the stored one: a copy would not be found and
    // would rank one past the last. The rank counts within the guild's own platform.
    info.set_rank(static_cast<int>(std::ranges::find(ranked, &guild) - ranked.begin()) + 1);
    info.set_max_member(MemberLimitOf(guild));
    info.clear_guild_events();
    // Generic, because members and applicants are different message types that share these fields.
    const auto describe = [&](auto& entry) -> Player& {
        Player& player = *server.FindPlayer(entry.player_id());
        const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
        const bool isMadeUp = player.IsMadeUp();  // whose cards needn't be made up for this
        entry.set_sex(isMadeUp ? PersonaOf(player).sex : SexOf(player));
        entry.set_level(isMadeUp ? PersonaOf(player).level : LevelOf(player));
        entry.set_head_id(profile.system_head_id());
        entry.set_kawei(profile.grade());
        return player;
    };
    for (GuildMemberInfo& member : *info.mutable_members()) {
        Player& player = describe(member);
        member.set_name(PlayerNameOf(player));
        member.set_logout_ts(LogoutTimeOf(player));
    }
    for (GuildApplyInfo& applicant : *info.mutable_apply_list()) {
        Player& player = describe(applicant);
        applicant.set_player_name(PlayerNameOf(player));
        // A logout time of 0 means that the player is online now.
        applicant.set_is_online(LogoutTimeOf(player) == 0);
    }
    return info;
}

void ShowInfluence(Player& player) {
    constexpr int kInfluence = static_cast<int>(CurrencyID::CyAinfluence);
    const int missing = GuildInfluenceOf(player) - CountOf(player, kInfluence);
    // With 500 in the guild and 300 on the player, 200 are given; the other way round, 200 are
    // taken. Without a guild the target is 0, so the whole count goes.
    missing > 0 ? Give(player, {Thing(ThingType::Currency, kInfluence, missing)}) : Take(player, kInfluence, -missing);
}

void TellStanding(Player& player) {
    if (player.IsMadeUp()) return;
    NTF_GUILD_MY_INFO push;
    // Refers to the copy inside the message, so the guild id and the applications added below are
    // sent but not saved.
    MyGuildInfo& own = *push.mutable_my_guild_info() = player.Get<MyGuildInfo>();
    for (Guild& guild : *player.server.Get<Guilds>().mutable_guilds()) {
        if (FindMember(guild, player.Id())) own.set_guild_id(guild.info().guild_id());
        if (std::ranges::count(guild.info().apply_list(), player.Id(), &GuildApplyInfo::player_id))
            own.add_apply_guilds(guild.info().guild_id());
    }
    ShowInfluence(player);
    player.Send(push);
}

void TellGuild(Player& player) {
    if (player.IsMadeUp()) return;
    SC_GUILD_INFO reply;
    *reply.mutable_guild_info() = Described(player.server, GuildOf(player));
    ShowInfluence(player);
    player.Send(reply);
}

void TellApplicants(GameServer& server, const Guild& guild) {
    NTF_GUILD_APPLY_LIST push;
    *push.mutable_apply_list() = Described(server, guild).apply_list();
    // Goes to each member, whatever the office.
    for (Player* member : MembersOf(server, guild))
        member->Send(push);
}

}  // namespace server
