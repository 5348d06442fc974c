/*
 * Carries rankings between the server and the screen. CsRankList and CsRankSelf send the requests;
 * ScRankList and ScRankSelf turn the replies into RankItemInfo, one form for players and guilds
 * alike, and announce them by event. The type in an event is taken from the reply and not from the
 * request, so a listener can tell a late answer from the one it waits for.
 */
#include "game/shop/rank_model.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "proto/game_message.pb.h"

// The same player message serves several rankings, so the caller says which one. Members that
// belong to guilds keep their defaults.
static RankItemInfo RankRowOf(RankDataType type, const Velmark::PersonRankInfo& player) {
    return {.type = type,
            .rank = player.rank(),
            .id = player.player_id(),
            .name = player.name(),
            .guild_name = player.guild_name(),
            .faction = player.faction(),
            .sex = player.sex(),
            .fight_power = player.fight_power(),
            .level = player.level(),
            .kawei = player.kawei(),
            .fansNum = player.fans_num(),
            .popularity = player.popularity(),
            .yesterday_popularity = player.yesterday_popularity()};
}

// The guild's id and name go where a player's would, so readers must look at type before they take
// id for a player's.
static RankItemInfo RankRowOf(const Velmark::GuildRankInfo& guild) {
    return {.type = RankDataType::LIAN_MENG,
            .rank = guild.rank(),
            .id = guild.guild_id(),
            .name = guild.guild_name(),
            .guild_name = guild.guild_name(),
            .faction = guild.faction(),
            .level = guild.guild_level(),
            .guild_number = guild.guild_number(),
            .guild_leader_name = guild.guild_leader_name(),
            .impact = guild.impact()};
}

void RankModel::InitAddTocHandler() {
    AddTocHandler<&RankModel::ScRankList>();
    AddTocHandler<&RankModel::ScRankSelf>();
}

void RankModel::Clear() {
    rankListInfo.reset();
    m_Self.reset();
}

void RankModel::CsRankList(int RankType, int start, int end) {
    Velmark::CS_RANK_LIST message;
    message.set_rank_type(RankType);
    message.set_rank_start(start);
    message.set_rank_end(end);
    SendTos(message);
}

void RankModel::CsRankSelf(int RankType) {
    Velmark::CS_RANK_SELF message;
    message.set_rank_type(RankType);
    SendTos(message);
}

void RankModel::ScRankList(const Velmark::SC_RANK_LIST& message) {
    const RankDataType type{message.rank_type()};
    std::vector<RankItemInfo> rows;
    // Guilds and players come in separate fields of the reply, and the type decides which of them
    // is read.
    if (type == RankDataType::LIAN_MENG) {
        for (const auto& guild : message.guild_info())
            rows.push_back(RankRowOf(guild));
    } else {
        for (const auto& player : message.player_info())
            rows.push_back(RankRowOf(type, player));
    }
    if (rankListInfo) rankListInfo = std::move(rows);
    EventManager::Send(EventConstants::RankUI_GetList, message.rank_type());
}

void RankModel::ScRankSelf(const Velmark::SC_RANK_SELF& message) {
    const RankDataType type{message.rank_type()};
    // Dropped first, so that a reply without an entry leaves null and not the place from the
    // ranking before.
    m_Self.reset();
    if (type == RankDataType::LIAN_MENG) {
        if (message.has_guild_info()) m_Self = RankRowOf(message.guild_info());
    } else if (message.has_player_info()) {
        m_Self = RankRowOf(type, message.player_info());
    }
    // Sent after m_Self is settled, since RankUI reads the player's entry when it handles this
    // event.
    EventManager::Send(EventConstants::RankUI_GetSelf, message.rank_type());
}
