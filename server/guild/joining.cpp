// The choice of a platform, and the ways into a guild and out of it.
#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/social/mails.h"

using namespace Velmark;
using Rights = Velmark::Core::Model::GuildAuthorityCfg;

namespace server {
namespace {

// Takes a player from the choice of a platform through founding, applying, admission and
// departure, and lets made-up players apply too. Platform 0 means none is chosen yet, and
// CheckFreeToJoin keeps such a player from founding or applying. Ways in go through Join, ways out
// through Leave. An application is an entry in the guild's apply_list: HandInApplication adds it,
// ExamineApplicants takes it out and, on consent, calls Admit. Guilds live in the server's Guilds
// record, so a Guild& is good only until DisbandGuild erases that guild.
int PlatformOf(Player& player) {
    return player.Get<PlayerInfo>().open_info().faction();
}

// A request for 0 leaves the choice to a draw, and only that earns the gift. The platform needs a
// row in AllianceCfgList, and a player who already has one is refused before anything changes.
void ChoosePlatform(Player& player, const CS_CHOOSE_FACTION& request) {
    constexpr int kGiftOfChance = 809001;
    const bool isByChance = request.faction() == 0;
    const int platform = isByChance ? eng::Random(player.server.NewId()).Range(1, 3) : request.faction();
    if (PlatformOf(player) != 0 || !ConfigService::Instance().AllianceCfgList.GetOne(platform))
        throw Refusal{ErrorCode::EcParamError};
    player.Get<PlayerInfo>().mutable_open_info()->set_faction(platform);
    NTF_PLAYER_ATTR push;
    *push.mutable_player_info() = player.Get<PlayerInfo>();
    *push.mutable_player_info()->mutable_open_info() = OpenInfoOf(player);
    player.Send(push);
    SC_CHOOSE_FACTION reply;
    reply.set_faction(platform);
    player.Send(reply);
    if (isByChance) Reward(player, FuncType::Faction, Drop(player, kGiftOfChance));  // over the list, which opens now
}

// A player whose takes_over names a guild becomes its chairman. The mark is cleared before the
// search, so it is used up even if no guild has that id.
void GreetGuildMember(Player& player) {
    const uint64_t inherited = player.Get<GuildLife>().takes_over();
    player.Get<GuildLife>().clear_takes_over();
    for (Guild& guild : *player.server.Get<Guilds>().mutable_guilds()) {
        if (guild.info().guild_id() != inherited) continue;
        GuildMemberInfo& chair = *FindMember(guild, ChairmanOf(player.server, guild).Id());
        chair.set_guild_position(kPlainMember);
        // The heir's entry starts as a copy of the old chairman's, then gets its own id and
        // position. The reference to the old entry survives the add, since a repeated message
        // field keeps its elements in place as it grows.
        GuildMemberInfo& heir = *guild.mutable_info()->add_members() = chair;
        heir.set_player_id(player.Id());
        heir.set_guild_position(kChairman);
        AppointByContribution(guild);
    }
    TellStanding(player);
}
const Greeting s_GuildGreeting(85, &GreetGuildMember);

void AnswerStanding(Player& player, const CS_GUILD_MY_INFO&) {
    TellStanding(player);
}

void ListGuilds(Player& player, const CS_GUILD_LIST& request) {
    SC_GUILD_LIST reply;
    int rank = 0;
    for (const Guild* guild : RankedGuilds(player.server, PlatformOf(player))) {
        // Ranks start at 1 and both ends are included: 11 to 20 skips ten guilds and sends up to
        // ten. The increment stands in the first test so that skipped guilds are counted as well.
        if (++rank < request.rank_start() || rank > request.rank_end()) continue;
        GuildInfo& info = *reply.add_guild_list() = Described(player.server, *guild);
        info.clear_apply_list();
        info.clear_guild_stages();
    }
    player.Send(reply);
}

void CheckFreeToJoin(Player& player) {
    if (PlatformOf(player) == 0) throw Refusal{ErrorCode::EcNoFaction};
    if (FindGuildOf(player)) throw Refusal{ErrorCode::EcGuildOwnGuild};
}

void FoundGuild(Player& player, const CS_GUILD_CREATE& request) {
    constexpr int kDiamonds = 2;
    CheckFreeToJoin(player);
    CheckGuildName(player.server, request.name());
    CheckBadge(request.badge_id());
    // Payment waits for the checks above, so a refused name or badge costs nothing.
    Take(player, kDiamonds, GuildParams().GuildBuildMoney);
    Guild& guild = AddGuild(player.server.Get<Guilds>(), player.server.NewId(), request.name(), PlatformOf(player));
    guild.mutable_info()->set_tenet(request.tenet());
    guild.mutable_info()->set_badge_id(request.badge_id());
    Record(player, guild, GuildEvent::Founded, request.name());
    Join(player, guild, kChairman);
    player.Send(SC_GUILD_CREATE());
}

void Admit(Player& applicant, Guild& guild) {
    Record(applicant, guild, GuildEvent::Joined);
    Join(applicant, guild);
    // The others are told after Join, so the newcomer is already a member by then.
    for (Player* member : MembersOf(applicant.server, guild)) {
        if (member != &applicant) TellGuild(*member);
    }
}

void HandInApplication(Player& player, Guild& guild) {
    constexpr uint64_t kReadingTime = 20;  // of a made-up chairman
    CheckFreeToJoin(player);
    // GuildJoinCD is in seconds and last_exit_time in ticks, so a wait of 60 becomes 600,000,000
    // ticks. A player who never left has 0 there, which lies so far back that the wait is long
    // over.
    const uint64_t rest = static_cast<uint64_t>(GuildParams().GuildJoinCD) * kTicksPerSecond;
    if (TicksOf(player.server.now) < player.Get<MyGuildInfo>().last_exit_time() + rest)
        throw Refusal{ErrorCode::EcGuildJoinCoolDown};
    if (guild.info().members_size() >= MemberLimitOf(guild)) throw Refusal{ErrorCode::EcGuildFull};
    if (!MeetsConditions(player, guild)) throw Refusal{ErrorCode::EcGuildLevelLimit};
    if (guild.info().is_auto_examine() == 1) return Admit(player, guild);

    guild.mutable_info()->add_apply_list()->set_player_id(player.Id());
    Player& chairman = ChairmanOf(player.server, guild);
    if (!chairman.IsMadeUp()) return;
    // A made-up chairman answers through the same request a real one would send, only later. It
    // names this one applicant, so other applications stay open; if this one is withdrawn
    // meanwhile, ExamineApplicants finds nothing to decide and refuses.
    CS_GUILD_EXAMINE consent;
    consent.set_player_id(player.Id());
    consent.set_decision(static_cast<int>(DecisionType::DecisionAgree));
    chairman.At(player.server.now + kReadingTime, consent);
}

void ApplyToGuild(Player& player, const CS_GUILD_APPLY& request) {
    auto& guilds = *player.server.Get<Guilds>().mutable_guilds();
    const auto guild =
        std::ranges::find(guilds, request.guild_id(), [](const Guild& each) { return each.info().guild_id(); });
    if (guild == guilds.end()) throw Refusal{ErrorCode::EcGuildNullGuild};
    auto& applicants = *guild->mutable_info()->mutable_apply_list();
    // An earlier application goes first in either case: a cancellation needs no more than that,
    // and a repeated application moves to the end instead of standing there twice.
    const auto earlier = std::ranges::find(applicants, player.Id(), &GuildApplyInfo::player_id);
    if (earlier != applicants.end()) applicants.erase(earlier);
    if (request.is_cancel() != 1) HandInApplication(player, *guild);
    TellApplicants(player.server, *guild);
    SC_GUILD_APPLY reply;
    reply.set_guild_id(request.guild_id());
    reply.set_is_cancel(request.is_cancel());
    player.Send(reply);
}

void ExamineApplicants(Player& player, const CS_GUILD_EXAMINE& request) {
    Guild& guild = GuildOf(player, &Rights::Admit);
    auto& applicants = *guild.mutable_info()->mutable_apply_list();
    std::vector<Player*> decided;
    // For player_id 0 all applications are decided, otherwise just the one that matches: from 7,
    // 8, 9 a request for 8 leaves 7 and 9. Erasing yields the next entry, so the iterator advances
    // by hand only when one is kept. Admission waits until the loop is over, so it can't disturb
    // the iteration.
    for (auto applicant = applicants.begin(); applicant != applicants.end();) {
        if (request.player_id() != 0 && applicant->player_id() != request.player_id()) {
            ++applicant;
            continue;
        }
        decided.push_back(player.server.FindPlayer(applicant->player_id()));
        applicant = applicants.erase(applicant);
    }
    if (decided.empty()) throw Refusal{ErrorCode::EcGuildNotApply};
    for (Player* applicant : decided)
        request.decision() == static_cast<int>(DecisionType::DecisionAgree) ? Admit(*applicant, guild)
                                                                            : TellStanding(*applicant);
    SC_GUILD_EXAMINE reply;
    *reply.mutable_apply_list() = Described(player.server, guild).apply_list();
    player.Send(reply);
}

// Leave comes first, but the guild itself must still exist, since the mail takes its name from it.
// Made-up players get no mail.
void SendAway(Player& member, Guild& guild) {
    constexpr int kFarewellMail = 4;
    Leave(member, guild);
    if (member.IsMadeUp()) return;
    MailInfo mail;
    mail.set_template_id(kFarewellMail);
    KeyParam& name = *mail.add_mail_params();
    name.set_key("guild");
    name.set_value(guild.info().guild_name());
    DeliverMail(member, mail);
}

void RemoveMember(Player& player, const CS_GUILD_KICK& request) {
    Guild& guild = GuildOf(player, &Rights::Admit);
    Player& member = Subordinate(player, guild, request.player_id());
    Record(player, guild, GuildEvent::Removed, PlayerNameOf(member));
    SendAway(member, guild);
    SC_GUILD_KICK reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void ExitGuild(Player& player, const CS_GUILD_EXIT&) {
    Guild& guild = GuildOf(player);
    // A chairman can't simply walk out, which would leave the guild without one; the office has to
    // be handed on through AppointMember, or the guild disbanded.
    if (&ChairmanOf(player.server, guild) == &player) throw Refusal{ErrorCode::EcGuildAuthority};
    Record(player, guild, GuildEvent::Left);
    Leave(player, guild);
    player.Send(SC_GUILD_EXIT());
}

void DisbandGuild(Player& player, const CS_GUILD_DISSOLUTION&) {
    Guild& guild = GuildOf(player, &Rights::Disband);
    // MembersOf returns a list of its own, so members can leave while the loop runs. The one who
    // disbands gets no farewell mail.
    for (Player* member : MembersOf(player.server, guild))
        member == &player ? Leave(player, guild) : SendAway(*member, guild);
    auto& guilds = *player.server.Get<Guilds>().mutable_guilds();
    // The guild is found by its address and erased last, because the loop above still needs it.
    // After this line the reference guild must not be used.
    guilds.erase(std::ranges::find_if(guilds, [&](const Guild& each) { return &each == &guild; }));
    player.Send(SC_GUILD_DISSOLUTION());
}

const Answers s_JoiningAnswers{&ChoosePlatform,    &AnswerStanding, &ListGuilds, &FoundGuild,  &ApplyToGuild,
                               &ExamineApplicants, &RemoveMember,   &ExitGuild,  &DisbandGuild};

// A made-up player applies every two minutes, up to five. Only those who are there see it, so this needs no schedule.
void LetOthersApply(Player& player) {
    constexpr uint64_t kPause = 2 * kMinute;
    constexpr int kMostApplicants = 5;
    const uint64_t now = player.server.now, due = player.Get<GuildLife>().next_applicant();
    if (now < due) return;
    player.Get<GuildLife>().set_next_applicant(now + kPause);
    // A due time of 0 means the first run for this player: it only starts the clock, and nobody
    // applies yet.
    Guild* guild = due == 0 ? nullptr : FindGuildOf(player);
    if (!guild) return;

    std::vector<Player*> others = player.server.MadeUpPlayers();
    // The starting point moves on by 7 places with each pause, so that different players come
    // first. Among 30, pause number 10 starts at 70 % 30 = 10 and the next at 17.
    std::ranges::rotate(others, others.begin() + static_cast<int>(now / kPause * 7 % others.size()));
    const auto& applicants = guild->info().apply_list();
    // Missed pauses are made up for at once: five minutes after the due time gives 5 / 2 + 1 = 3
    // newcomers, never more than five. The next due time counts from now, so the odd minute is
    // dropped.
    uint64_t coming = std::min<uint64_t>((now - due) / kPause + 1, kMostApplicants);
    for (Player* other : others) {
        if (coming == 0 || applicants.size() >= kMostApplicants) break;
        if (FindGuildOf(*other) || !MeetsConditions(*other, *guild) ||
            std::ranges::count(applicants, other->Id(), &GuildApplyInfo::player_id))
            continue;
        --coming;
        // With automatic admission a newcomer joins directly while there is room; once the guild
        // is full, the rest land in the list of applications.
        if (guild->info().is_auto_examine() == 1 && guild->info().members_size() < MemberLimitOf(*guild))
            Admit(*other, *guild);
        else
            guild->mutable_info()->add_apply_list()->set_player_id(other->Id());
    }
    TellApplicants(player.server, *guild);
}
const AfterChanges s_GuildApplicants(&LetOthersApply);

}  // namespace
}  // namespace server
