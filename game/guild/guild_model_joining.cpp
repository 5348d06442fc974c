// The platform, the list of guilds, and the ways into a guild and out of it.
#include "config/config_service.h"
#include "core/event_manager.h"
#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "game/guild/joining/guild_apply_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

// The common end of disbanding and leaving. It changes only what is on the screen; the guild's
// records are not touched here.
static void LeaveToGuildList(const std::string& toast) {
    GuildApplyUI::OpenOnMainScreen();
    MsgCenter::ShowToast(toast);
}

void GuildModel::SendChooseAllianceReq(int id) {
    CS_CHOOSE_FACTION message;
    message.set_faction(id);
    SendTos(message);
}

void GuildModel::SC_ChooseAllianceRes(const SC_CHOOSE_FACTION& message) {
    if (message.result() != 0) return;
    EventManager::Send(E_OnChooseAllianceRes, message.faction());
    // The event goes out even for a platform without a row; only the toast needs the name from the
    // table.
    if (const auto* row = ConfigService::Instance().AllianceCfgList.GetOne(message.faction()))
        MsgCenter::ShowToast(eng::Format("恭喜你加入{0}平台", row->Name));
}

// The start is remembered because SC_AllGuildInfosRes measures the answer against it. A start of 1
// asks for ranks 1 to 21, both included, so a full page holds GUILDLIST_RANG + 1 guilds.
void GuildModel::SendAllGuildInfosReq(int start) {
    if (start == 1) GuildsInfo.clear();
    m_ListStart = start;
    CS_GUILD_LIST message;
    message.set_rank_start(start);
    message.set_rank_end(start + GUILDLIST_RANG);
    SendTos(message);
}

void GuildModel::SC_AllGuildInfosRes(const SC_GUILD_LIST& message) {
    // The highest rank after which another page can be asked for: its successor plus
    // GUILDLIST_RANG is exactly INT32_MAX, so rank_end doesn't overflow.
    constexpr int kLastRank = INT32_MAX - GUILDLIST_RANG - 1;
    int lastRank = 0;
    for (const GuildInfo& guild : message.guild_list()) {
        // A guild may change its rank between two pages and arrive twice. The older record goes,
        // and the newer one is put at the end.
        std::erase_if(GuildsInfo, [&](const GuildInfo& known) { return known.guild_id() == guild.guild_id(); });
        GuildsInfo.push_back(guild);
        lastRank = guild.rank();
    }
    // Ranks that don't grow would bring the same page for ever.
    const bool isFull = message.guild_list_size() > GUILDLIST_RANG;
    // With 21 guilds from rank 1 and the last at 21, the next request starts at 22; a page of 20
    // or fewer ends the chain. The event is sent for each page, so the list can grow while the
    // rest is on its way.
    if (isFull && lastRank >= m_ListStart && lastRank <= kLastRank) SendAllGuildInfosReq(lastRank + 1);
    EventManager::Send(E_OnAllGuildInfoRes);
}

void GuildModel::SendCreateGuildReq(const std::string& name, const std::string& tenet, int badgeid) {
    CS_GUILD_CREATE message;
    message.set_name(name);
    message.set_tenet(tenet);
    message.set_badge_id(badgeid);
    SendTos(message);
}

void GuildModel::SC_CreateGuildRes(const SC_GUILD_CREATE& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("创建协会失败");
    EventManager::Send(E_OnBuildGuildRes);
}

void GuildModel::SendApplyReq(uint64_t guildid, bool iscancel) {
    CS_GUILD_APPLY message;
    message.set_guild_id(guildid);
    message.set_is_cancel(iscancel);
    SendTos(message);
}

void GuildModel::SC_ApplyRes(const SC_GUILD_APPLY& message) {
    if (message.result() != 0 || !Info) return;
    auto& applied = *Info->mutable_apply_guilds();
    if (message.is_cancel() == 1) {
        // std::remove only moves the ids that stay to the front; erase then cuts off the tail. An
        // id that isn't in the list changes nothing.
        applied.erase(std::remove(applied.begin(), applied.end(), message.guild_id()), applied.end());
        MsgCenter::ShowToast("取消申请成功");
    } else if (std::ranges::count(applied, message.guild_id()) == 0) {
        // Added only when absent, so a repeated answer leaves one entry. The event below is that
        // of the list of guilds, because Info's applications have changed but no guild has.
        applied.Add(message.guild_id());
    }
    EventManager::Send(E_OnAllGuildInfoRes);
}

void GuildModel::SendDisbandGuildReq() {
    SendTos(CS_GUILD_DISSOLUTION());
}

void GuildModel::SC_DisbandGuildRes(const SC_GUILD_DISSOLUTION& message) {
    if (message.result() == 0) LeaveToGuildList("您解散了该艺人协会");
}

void GuildModel::SendExitGuildReq() {
    SendTos(CS_GUILD_EXIT());
}

void GuildModel::SC_ExitGuildRes(const SC_GUILD_EXIT& message) {
    if (message.result() == 0) LeaveToGuildList("您退出了该艺人协会");
}
