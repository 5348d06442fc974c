// The bosses whom all members wear down together, and what they leave.
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/guild/guild_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

// Summed in 64 bits, because several monsters together may exceed an int: two with 2,000,000,000
// each give 4,000,000,000, which is returned as 2,147,483,647. A result of 0 means beaten, and a
// stage without monsters gives 0 as well.
int GuildModel::CalcuProgress(const GuildStageInfo& stageInfo) {
    int64_t left = 0;
    for (const GuildStageMonster& monster : stageInfo.stage_monsters())
        left += monster.monster_hp();
    return static_cast<int>(std::clamp<int64_t>(left, 0, INT32_MAX));
}

int GuildModel::ChanTimes() const {
    // The clamp keeps the result between 0 and the maximum: with 3 allowed and 5 reported as used,
    // 0 are left. MaxChanTimes must not be negative, since std::clamp needs ordered bounds.
    return Info ? MaxChanTimes - std::clamp(Info->daily_challenge_times(), 0, MaxChanTimes) : 0;
}

const GuildStageInfo* GuildModel::GetStageInfo(int cid) const {
    const auto stage = std::ranges::find(GuildStageInfos, cid, &GuildStageInfo::guild_stage_id);
    return stage == GuildStageInfos.end() ? nullptr : &*stage;
}

// Replaces the stage or adds it if it is new. It ends up last either way, so don't rely on the
// order of GuildStageInfos, nor on pointers from GetStageInfo after this call.
void GuildModel::UpdateStageInfo(int stageid, const GuildStageInfo& stageInfo) {
    std::erase_if(GuildStageInfos, [=](const GuildStageInfo& stage) { return stage.guild_stage_id() == stageid; });
    GuildStageInfos.push_back(stageInfo);
}

bool GuildModel::IsPickUpTheReward(int stageid) const {
    return Info && std::ranges::count(Info->rewarded_stage(), stageid) != 0;
}

GuildStageRewardData GuildModel::TryGetStageReward(const GuildStageInfo& stageInfo) {
    int rank = 0;
    for (int i = 0; i < stageInfo.damage_rank_size(); ++i) {
        // The place follows from the order of the list: index 2 is rank 3. A rank of 0 therefore
        // means that the player isn't in it.
        if (stageInfo.damage_rank(i).player_id() == PlayerRoleInfo::PlayerId) rank = i + 1;
    }
    const bool isLastHit = stageInfo.last_hit_player() == PlayerRoleInfo::PlayerId;
    // Either merit suffices. A last hit without a place gives the stage, true and 0, while neither
    // gives the empty record that TryGetStageRewards leaves out.
    if (rank == 0 && !isLastHit) return {};
    return {stageInfo.guild_stage_id(), isLastHit, rank};
}

bool GuildModel::TryGetStageRewards(std::vector<GuildStageRewardData>& datas) const {
    datas.clear();
    for (const GuildStageInfo& stage : GuildStageInfos) {
        // Only a beaten stage owes anything, and only until its id is among the rewarded ones.
        // Without Info none counts as rewarded.
        if (CalcuProgress(stage) != 0 || IsPickUpTheReward(stage.guild_stage_id())) continue;
        const GuildStageRewardData reward = TryGetStageReward(stage);
        if (reward != GuildStageRewardData{}) datas.push_back(reward);
    }
    return !datas.empty();
}

void GuildModel::RefreshActivityRt() {
    // CalcuProgress serves as the test itself: any hit points left convert to true, so one living
    // boss is enough, provided the system is open and a challenge remains.
    const bool canFight = DataAccess::systemOpenModel->IsSystemOpen(System::GuildStages, /*istips=*/false) &&
                          ChanTimes() > 0 && std::ranges::any_of(GuildStageInfos, &CalcuProgress);
    RedTipManager::Instance().Notice(TipType::GuildChallenge, HasGuild() && canFight);
    // The list is filled only as a by-product; what counts here is whether it has any entry.
    // Without a guild TryGetStageRewards isn't called at all.
    RedTipManager::Instance().Notice(TipType::GuildActivityReward, HasGuild() && TryGetStageRewards(m_RewardDatas));
}

void GuildModel::SendGuildStageReq() {
    SendTos(CS_GUILD_STAGE_INFO());
}

void GuildModel::SC_GuildStageRes(const SC_GUILD_STAGE_INFO& message) {
    GuildStageInfos.assign(message.guilds_stage_info().begin(), message.guilds_stage_info().end());
    EventManager::Send(E_OnUpdateGuildStageInfos);
    // Must come after the assignment, since both marks are worked out from GuildStageInfos.
    RefreshActivityRt();
}

void GuildModel::SendChallengeStageReq(int stageid) {
    CS_GUILD_CHALLENGE_STAGE message;
    message.set_guild_stage_id(stageid);
    SendTos(message);
}

// FightModel has begun to play the battle. A refusal means mostly that others have beaten the boss meanwhile.
void GuildModel::SC_ChallengeRes(const SC_GUILD_CHALLENGE_STAGE& message) {
    // The answer to this request replaces all stages, so the screen gets the current hit points.
    if (message.result() != 0) return SendGuildStageReq();
    // The count and the stage are both stored before the event and the marks, which depend on
    // them: this battle may have used the last challenge or beaten the last boss.
    if (Info) Info->set_daily_challenge_times(message.daily_challenge_times());
    UpdateStageInfo(message.guild_stage_id(), message.stage_info());
    EventManager::Send(E_OnUpdateGuildStageInfos);
    RefreshActivityRt();
}

void GuildModel::SendGuildStageRewardsReq() {
    SendTos(CS_GUILD_STAGE_REWARD());
}

void GuildModel::SC_GuildStageRewardsRes(const SC_GUILD_STAGE_REWARD& message) {
    if (message.result() != 0) return;
    // The server's list replaces ours as a whole, and IsPickUpTheReward reads it to leave these
    // stages out from then on.
    if (Info) *Info->mutable_rewarded_stage() = message.rewarded_stage();
    EventManager::Send(E_OnUpdateGuildRewards);
    MsgCenter::ShowToast("领取成功");
}
