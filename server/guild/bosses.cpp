// The stages of a guild. Their monsters keep their wounds from one member's battle to the next.
#include "config/config_service.h"
#include "config/systems.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

// Beaten means that no monster has health left: {0, 0, 5} is still standing. A stage without
// monsters counts as beaten.
bool IsBossBeaten(const GuildStageInfo& stage) {
    return std::ranges::none_of(stage.stage_monsters(), &GuildStageMonster::monster_hp);
}

// Writes one line for each fighter, wave by wave, with the health that is left: 1000 with 300 lost
// is kept as 700, and a loss beyond the full health as 0. FightBoss matches these lines to
// fighters by their order alone, so a dead fighter keeps its line too.
void KeepWounds(GuildStageInfo& stage, const std::vector<Side>& waves) {
    stage.clear_stage_monsters();
    for (size_t wave = 0; wave < waves.size(); ++wave) {
        for (const Fighter& fighter : waves[wave]) {
            GuildStageMonster& monster = *stage.add_stage_monsters();
            monster.set_wave(static_cast<int>(wave) + 1);
            monster.set_pos(fighter.pos);
            monster.set_monster_hp(std::max(fighter[Attribute::Hp] - fighter.lostHp, 0));
        }
    }
}

// The last stage is the one being fought, as OpenNextStage appends. The guild must have at least
// one.
GuildStageInfo& LastStageOf(Guild& guild) {
    return *guild.mutable_info()->mutable_guild_stages()->rbegin();
}

const Core::Model::GuildStageCfg& RowOfStage(const GuildStageInfo& stage) {
    const auto* row = ConfigService::Instance().GuildStageCfgList.GetOne(stage.guild_stage_id());
    if (!row) throw Refusal{ErrorCode::EcStageNotFound};
    return *row;
}

Outcome FightBoss(Player& player, const GuildStageInfo& stage) {
    std::vector<Side> waves = WavesOf(RowOfStage(stage).StageID);
    int index = 0;
    for (Side& wave : waves) {
        for (Fighter& fighter : wave) {
            // Turns the health kept by KeepWounds back into a loss: 1000 at full and 700 kept
            // gives lostHp 300. Fighters beyond the end of the list start unhurt. The stage isn't
            // changed here; CountBossFight stores the result.
            if (index < stage.stage_monsters_size())
                fighter.lostHp = std::max(fighter[Attribute::Hp] - stage.stage_monsters(index++).monster_hp(), 0);
        }
    }
    return Fight(SideOf(player), waves, player.server.NewId());
}

void CountBossFight(Player& player, Guild& guild, const Outcome& outcome) {
    GuildStageInfo& stage = LastStageOf(guild);
    const auto& row = RowOfStage(stage);
    // Must come before the IsBossBeaten calls below, which read the health stored here.
    KeepWounds(stage, outcome.waves);
    auto& lines = *stage.mutable_damage_rank();
    const auto earlier = std::ranges::find(lines, player.Id(), &GuildStageDamageRank::player_id);
    // A member has one line for each stage, to which later fights add. A new line starts from 0
    // damage.
    GuildStageDamageRank& line = earlier == lines.end() ? *lines.Add() : *earlier;
    line.set_player_id(player.Id());
    line.set_player_name(PlayerNameOf(player));
    line.set_damage(line.damage() + outcome.damage);
    // ClaimStageRewards takes a member's place from the position in this list, so it has to stay
    // sorted. With equal damage, the line that stood higher stays higher.
    std::ranges::stable_sort(lines, std::greater(), &GuildStageDamageRank::damage);
    // Influence and contribution come with each counted fight, whether or not it beats the stage.
    guild.mutable_info()->set_guild_influence(guild.info().guild_influence() + row.Influence);
    Contribute(player, guild, row.ChallengeDrop);
    Record(player, guild, IsBossBeaten(stage) ? GuildEvent::Cleared : GuildEvent::Fought, row.BossName);
    if (!IsBossBeaten(stage)) return;
    stage.set_last_hit_player(player.Id());
    stage.set_last_hit_player_name(PlayerNameOf(player));
    OpenNextStage(guild);
}

void ListGuildStages(Player& player, const CS_GUILD_STAGE_INFO&) {
    SC_GUILD_STAGE_INFO reply;
    *reply.mutable_guilds_stage_info() = GuildOf(player).info().guild_stages();
    player.Send(reply);
}

void ChallengeBoss(Player& player, const CS_GUILD_CHALLENGE_STAGE& request) {
    Guild& guild = GuildOf(player);
    MyGuildInfo& own = player.Get<MyGuildInfo>();
    // This goes on naming the stage that was fought, even if CountBossFight opens the next one,
    // because a repeated message field holds pointers and adding to it doesn't move its elements.
    // The rewards and the reply below rely on that.
    const GuildStageInfo& stage = LastStageOf(guild);
    const auto* system = ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(System::GuildStages));
    if (system && LevelOf(player) < system->OpenLevel) throw Refusal{ErrorCode::EcPlayerLevel};
    if (own.daily_challenge_times() >= GuildParams().GuildStageTimes)
        throw Refusal{ErrorCode::EcGuildChallengeTimesLimit};
    if (request.guild_stage_id() > stage.guild_stage_id()) throw Refusal{ErrorCode::EcStageNotFound};
    // Earlier stages are done, since a new one opens when the last is beaten. The last one itself
    // is still there, beaten, when no further stage is configured.
    if (request.guild_stage_id() < stage.guild_stage_id() || IsBossBeaten(stage))
        throw Refusal{ErrorCode::EcGuildStageFinish};
    // Counted after the checks above, so a request that they refuse costs no attempt.
    own.set_daily_challenge_times(own.daily_challenge_times() + 1);
    Outcome outcome = FightBoss(player, stage);
    CountBossFight(player, guild, outcome);
    ShowInfluence(player);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondGuildDup);
    outcome.List(
        {Thing(ThingType::Currency, static_cast<int>(CurrencyID::CyAinfluence), RowOfStage(stage).Influence),
         Thing(ThingType::Currency, static_cast<int>(CurrencyID::CyAcontribution), RowOfStage(stage).ChallengeDrop)});
    SC_GUILD_CHALLENGE_STAGE reply;
    reply.set_guild_stage_id(stage.guild_stage_id());
    reply.set_damage(outcome.damage);
    reply.set_daily_challenge_times(own.daily_challenge_times());
    *reply.mutable_stage_result() = outcome.result;
    *reply.mutable_stage_info() = stage;
    player.Send(reply);
}

// One request collects from each beaten stage that the player has damaged and not yet claimed. A
// stage can give up to three drops: for passing, for the last hit and for the place in the damage
// list.
void ClaimStageRewards(Player& player, const CS_GUILD_STAGE_REWARD&) {
    auto& claimed = *player.Get<MyGuildInfo>().mutable_rewarded_stage();
    std::vector<int> drops;
    for (const GuildStageInfo& stage : GuildOf(player).info().guild_stages()) {
        const auto& lines = stage.damage_rank();
        const auto own = std::ranges::find(lines, player.Id(), &GuildStageDamageRank::player_id);
        if (!IsBossBeaten(stage) || own == lines.end() || std::ranges::count(claimed, stage.guild_stage_id())) continue;
        claimed.Add(stage.guild_stage_id());
        drops.push_back(RowOfStage(stage).PassDrop);
        if (stage.last_hit_player() == player.Id()) drops.push_back(RowOfStage(stage).LastHitDrop);
        // Looks for a row for the exact place first, then for Rank 0, which serves the places
        // without a row of their own. Someone in 7th place gets the Rank 0 drop if there is no row
        // for 7.
        for (const int place : {static_cast<int>(own - lines.begin()) + 1, 0}) {
            const auto* row = ConfigService::Instance().GuildStageRewardsCfgList.Find(
                [&](const auto& each) { return each.StageId == stage.guild_stage_id() && each.Rank == place; });
            if (!row) continue;
            drops.push_back(row->DropId);
            break;
        }
    }
    if (drops.empty()) throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, FuncType::GuildStage, Drop(player, drops));
    SC_GUILD_STAGE_REWARD reply;
    *reply.mutable_rewarded_stage() = claimed;
    player.Send(reply);
}

const Answers s_BossAnswers{&ListGuildStages, &ChallengeBoss, &ClaimStageRewards};

}  // namespace

void OpenNextStage(Guild& guild) {
    // Stage ids count from 1, so a guild with 3 stages gets row 4. After the last row nothing is
    // added, and the beaten stage remains the last.
    const auto* row = ConfigService::Instance().GuildStageCfgList.GetOne(guild.info().guild_stages_size() + 1);
    if (!row) return;
    GuildStageInfo& stage = *guild.mutable_info()->add_guild_stages();
    stage.set_guild_stage_id(row->GuildStageID);
    // The waves are still unhurt here, so this stores full health, and the sum below is the
    // stage's total: 500 and 300 make 800. KeepWounds leaves that total alone in later fights.
    KeepWounds(stage, WavesOf(row->StageID));
    for (const GuildStageMonster& monster : stage.stage_monsters())
        stage.set_boss_hp(stage.boss_hp() + monster.monster_hp());
}

void FightBossUnseen(Player& madeUp, Guild& guild) {
    if (IsBossBeaten(LastStageOf(guild))) return;
    const Outcome outcome = FightBoss(madeUp, LastStageOf(guild));
    const auto canStillFight = [](Player* member) {
        return !member->IsMadeUp() &&
               member->Get<MyGuildInfo>().daily_challenge_times() < GuildParams().GuildStageTimes;
    };
    // A win by a made-up member is dropped while some real member still has attempts today, which
    // leaves the final blow to them. Other fights count, so the boss wears down meanwhile.
    if (!outcome.won || std::ranges::none_of(MembersOf(madeUp.server, guild), canStillFight))
        CountBossFight(madeUp, guild, outcome);
}

}  // namespace server
