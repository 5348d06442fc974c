// What those who hold an office may do: appoint, set the guild's face and its conditions, write to all.
#include "config/config_service.h"
#include "core/texts.h"
#include "server/answers.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/social/mails.h"

using namespace Velmark;
using Rights = Velmark::Core::Model::GuildAuthorityCfg;

namespace server {

// Checks what officers ask for, changes the guild's record and answers with the new state. The
// handlers that change something first call GuildOf with the right that the act needs, so a player
// without a guild or that right is refused before any change. They then check the values, write
// them into the guild's info, enter the event with Record and reply. Subordinate guards acts aimed
// at another member, here and in the removal of members. The checks of name and badge are shared
// with the founding of a guild.
void CheckGuildName(GameServer& server, const std::string& name) {
    if (TrimBlanks(name).empty()) throw Refusal{ErrorCode::EcContentTooShort};
    // The guild's own present name counts as used too, so renaming it to what it is already called
    // is refused.
    for (const Guild& guild : server.Get<Guilds>().guilds()) {
        if (guild.info().guild_name() == name) throw Refusal{ErrorCode::EcGuildNameUsed};
    }
}

void CheckBadge(int badge) {
    if (badge < 1 || badge > kBadgeCount) throw Refusal{ErrorCode::EcParamError};
}

// A lower number is a higher office, from 1 for the chairman to 6 for a plain member. The target's
// number must be strictly greater: position 3 may act on 5, but not on another 3 or on itself. The
// player must belong to the guild, as the own entry is read without a test; callers ensure it
// through GuildOf.
Player& Subordinate(Player& player, Guild& guild, uint64_t id) {
    const GuildMemberInfo* member = FindMember(guild, id);
    if (!member) throw Refusal{ErrorCode::EcPlayerNotfound};
    if (member->guild_position() <= FindMember(guild, player.Id())->guild_position())
        throw Refusal{ErrorCode::EcGuildAuthority};
    return *player.server.FindPlayer(id);
}

namespace {

void AnswerGuildInfo(Player& player, const CS_GUILD_INFO&) {
    TellGuild(player);
}

void ListGuildEvents(Player& player, const CS_GUILD_EVENTS&) {
    SC_GUILD_EVENTS reply;
    *reply.mutable_guild_events() = GuildOf(player).info().guild_events();
    player.Send(reply);
}

void AppointMember(Player& player, const CS_GUILD_APPOINT& request) {
    Guild& guild = GuildOf(player, &Rights::Appoint);
    Player& member = Subordinate(player, guild, request.player_id());
    GuildMemberInfo& own = *FindMember(guild, player.Id());
    const int position = request.guild_position();
    const auto* office = ConfigService::Instance().GuildAuthorityCfgList.GetOne(position);
    if (!office) throw Refusal{ErrorCode::EcParamError};
    // Only the chairman can give away the chair, and steps down to plain member in doing so.
    // Otherwise the new office must be below the giver's own: position 2 can appoint to 3, but not
    // to 2.
    if (position == kChairman && own.guild_position() == kChairman)
        own.set_guild_position(kPlainMember);
    else if (position <= own.guild_position())
        throw Refusal{ErrorCode::EcGuildAuthority};
    // The count comes after the chairman has stepped down. Before that, the old holder would still
    // fill the chair and the handover would fail for lack of a place.
    if (std::ranges::count(guild.info().members(), position, &GuildMemberInfo::guild_position) >=
        CapOf(guild, position))
        throw Refusal{ErrorCode::EcGuildFull};
    FindMember(guild, member.Id())->set_guild_position(position);
    Record(member, guild, GuildEvent::Appointed, office->Name);
    TellGuild(member);
    SC_GUILD_APPOINT reply;
    reply.set_self_position(own.guild_position());
    reply.set_member_position(position);
    *reply.mutable_members() = Described(player.server, guild).members();
    player.Send(reply);
}

void SetConditions(Player& player, const CS_GUILD_SETTING& request) {
    Guild& guild = GuildOf(player, &Rights::ModifySetting);
    if (!ConfigService::Instance().GuildLvConditionCfgList.GetOne(request.require_level_id()) ||
        !ConfigService::Instance().GuildRankConditionCfgList.GetOne(request.require_kawei_id()))
        throw Refusal{ErrorCode::EcParamError};
    // The guild's record and the reply are different message types with the same three setters, so
    // a generic lambda fills both and they can't drift apart.
    const auto copyTo = [&](auto& target) {
        target.set_require_level_id(request.require_level_id());
        target.set_require_kawei_id(request.require_kawei_id());
        target.set_is_auto_examine(request.is_auto_examine());
    };
    SC_GUILD_SETTING reply;
    copyTo(*guild.mutable_info());
    copyTo(reply);
    Record(player, guild, GuildEvent::Changed, "入会条件");
    player.Send(reply);
}

void RenameGuild(Player& player, const CS_GUILD_RENAME& request) {
    Guild& guild = GuildOf(player, &Rights::ModifyName);
    CheckGuildName(player.server, request.guild_name());
    guild.mutable_info()->set_guild_name(request.guild_name());
    Record(player, guild, GuildEvent::Renamed, request.guild_name());
    SC_GUILD_RENAME reply;
    reply.set_guild_name(request.guild_name());
    player.Send(reply);
}

void SetTenet(Player& player, const CS_GUILD_TENET& request) {
    Guild& guild = GuildOf(player, &Rights::ModifyTenet);
    guild.mutable_info()->set_tenet(request.tenet());
    Record(player, guild, GuildEvent::Changed, "宗旨");
    SC_GUILD_TENET reply;
    reply.set_tenet(request.tenet());
    player.Send(reply);
}

void SetBadge(Player& player, const CS_GUILD_BADGE& request) {
    Guild& guild = GuildOf(player, &Rights::ModifyBadge);
    CheckBadge(request.badge_id());
    guild.mutable_info()->set_badge_id(request.badge_id());
    Record(player, guild, GuildEvent::Changed, "会徽");
    SC_GUILD_BADGE reply;
    reply.set_badge_id(request.badge_id());
    player.Send(reply);
}

void WriteToGuild(Player& player, const CS_SEND_MAIL& request) {
    MailInfo mail;
    mail.set_type(static_cast<int>(MailType::Guild));
    mail.set_sender(PlayerNameOf(player));
    mail.set_title(request.title());
    mail.set_content(request.content());
    // The right is checked once, when the list is made, so a refusal comes before the first
    // delivery. Made-up members are passed over.
    for (Player* member : MembersOf(player.server, GuildOf(player, &Rights::SendMail))) {
        if (!member->IsMadeUp()) DeliverMail(*member, mail);
    }
    player.Send(SC_SEND_MAIL());
}

const Answers s_OfficeAnswers{&AnswerGuildInfo, &ListGuildEvents, &AppointMember, &SetConditions,
                              &RenameGuild,     &SetTenet,        &SetBadge,      &WriteToGuild};

}  // namespace
}  // namespace server
