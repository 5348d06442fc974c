/*
 * Keeps what the server tells of the player's guild and passes it on to the screens. The Send
 * methods build requests, and the handlers registered in InitAddTocHandler take the answers. The
 * player's own record arrives first and is kept in Info; when it names a new guild, the full
 * record is requested and kept in m_Status and the lists beside it. Handlers then update the hall
 * if it is open, send events and refresh the red dots.
 */
#include "game/guild/guild_model.h"

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/guild/guild_presenter.h"
#include "game/guild/joining/alliance_choose_ui.h"
#include "game/guild/joining/guild_apply_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

GuildModel::GuildModel() = default;
GuildModel::~GuildModel() = default;

// A handler that isn't added here isn't registered by this method, so a new answer needs its line
// as well as its function.
void GuildModel::InitAddTocHandler() {
    AddTocHandler<&GuildModel::SC_ChooseAllianceRes>();
    AddTocHandler<&GuildModel::NTF_MyGuildInfoRes>();
    AddTocHandler<&GuildModel::SC_GuildInfoRes>();
    AddTocHandler<&GuildModel::SC_AllGuildInfosRes>();
    AddTocHandler<&GuildModel::SC_SearchGuildRes>();
    AddTocHandler<&GuildModel::SC_CreateGuildRes>();
    AddTocHandler<&GuildModel::SC_DisbandGuildRes>();
    AddTocHandler<&GuildModel::SC_ApplyRes>();
    AddTocHandler<&GuildModel::SC_ExitGuildRes>();
    AddTocHandler<&GuildModel::SC_ApprovalRes>();
    AddTocHandler<&GuildModel::SC_RemoveMemberRes>();
    AddTocHandler<&GuildModel::SC_AppointRes>();
    AddTocHandler<&GuildModel::SC_SettingRes>();
    AddTocHandler<&GuildModel::SC_EditGuildNameRes>();
    AddTocHandler<&GuildModel::SC_EditGuildTenetRes>();
    AddTocHandler<&GuildModel::SC_EditBadgeRes>();
    AddTocHandler<&GuildModel::SC_BdUpgradeRes>();
    AddTocHandler<&GuildModel::SC_PayFundRes>();
    AddTocHandler<&GuildModel::SC_PayFundRankRes>();
    AddTocHandler<&GuildModel::SC_GuildStageRes>();
    AddTocHandler<&GuildModel::SC_ChallengeRes>();
    AddTocHandler<&GuildModel::SC_GuildEventsRes>();
    AddTocHandler<&GuildModel::SC_GuildStageRewardsRes>();
    AddTocHandler<&GuildModel::NTF_GuildApplyList>();
}

void GuildModel::InitData() {
    // The order matters: BadgeSelectUI reports position plus one, so the first name stands for
    // badge 1.
    IconsNameList = {"Badge01", "Badge02", "Badge03", "Badge04"};
}

// Drops the player's record as well as the guild's, unlike ForgetGuild, which leaves Info in
// place.
void GuildModel::Clear() {
    ForgetGuild();
    IconsNameList.clear();
    GuildsInfo.clear();
    Presenter.reset();
    Info.reset();
    CurPayFundTimes = m_ListStart = 0;
}

// Clears what belongs to one guild, so that members, applicants or limits of the last one can't
// show up under the next.
void GuildModel::ForgetGuild() {
    m_Status.reset();
    MemberInfos.clear();
    ApplyInfos.clear();
    EventInfos.clear();
    GuildPayFundRanks.clear();
    GuildStageInfos.clear();
    LevelRequireId = KaWeiRequireId = 0;
    IsAutoExamine = false;
}

const Core::Model::GuildParamsCfg* GuildModel::GetGuildParamsCfg() {
    return ConfigService::Instance().GuildParamsCfgList.GetOne(1);
}

void GuildModel::InitGuildData() {
    // The exchange returns the old flag, so just the first call goes on to read the table, however
    // often the player's record arrives.
    if (std::exchange(m_Isinit, true)) return;
    const auto* row = GetGuildParamsCfg();
    if (!row) return Log::Error("GuildParamsCfg has no row 1");
    MaxPayFundTimes = row->GuildPayFundTimes;
    BuildConsume = row->GuildBuildMoney;
    MaxChanTimes = row->GuildStageTimes;
    JoinCD = row->GuildJoinCD;
    MaxStageCount = ConfigService::Instance().GuildStageCfgList.Count();
}

const GuildInfo* GuildModel::Status() const {
    // Null is a normal answer for a player whose guild record hasn't come. The model owns the
    // object and replaces it with the next full record, so callers shouldn't keep the pointer.
    if (!m_Status) Log::RedInfo("无公会数据");
    return m_Status.get();
}

bool GuildModel::HasGuild() const {
    // Both no record yet and a guild id of 0 count as having no guild.
    return Info && Info->guild_id() != 0;
}

// More than a question: without a platform it opens the screen for choosing one, even when istips
// is false and no toast is shown.
bool GuildModel::IsAllianceChoose(bool istips) {
    if (PlayerRoleInfo::Faction != 0) return true;
    if (istips) MsgCenter::ShowToast("请您先加入平台");
    AllianceChooseUI::OpenUI();
    return false;
}

bool GuildModel::IsGuildChoose(bool istips) {
    const GuildModel& model = *DataAccess::guildModel;
    // No record means that the guild is unknown, which is an error here; the screen for joining
    // opens only once the server has said that there is none.
    if (!model.Info) {
        Log::Error("公会信息异常");
        return false;
    }
    if (model.HasGuild()) return true;
    if (istips) MsgCenter::ShowToast("请您先加入协会");
    GuildApplyUI::OpenUI();
    return false;
}

bool GuildModel::IsInCD() const {
    // An exit time of 0 means that there is no exit to wait after.
    if (!Info || Info->last_exit_time() == 0) return false;
    const DateTime left = DateTime::FromTicks(static_cast<int64_t>(Info->last_exit_time()));
    const double seconds = (DataAccess::playerInfoModel->GetNowTime() - left).TotalSeconds();
    Log::RedInfo("加入公会cd：{0}", seconds);
    // JoinCD is in seconds. With 3600, a player who left 3599 seconds ago still waits, and one who
    // left 3600 seconds ago may join.
    return seconds < JoinCD;
}

void GuildModel::RefreshRedtips() {
    RedTipManager& tips = RedTipManager::Instance();
    // While the system is closed, its button's dot is put out and the others aren't worked out.
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Guild, /*istips=*/false))
        return tips.Notice(TipType::GuildBtn, false);
    tips.Notice(TipType::GuildChooseAlliance, PlayerRoleInfo::Faction == 0);
    // Info is tested first because HasGuild is also false before the record has come, which would
    // light the dot too early.
    tips.Notice(TipType::GuildJoin, Info && !HasGuild() && !IsInCD());
    RefreshApplyRt();
    RefreshActivityRt();
}

void GuildModel::RefreshApplyRt() {
    RedTipManager::Instance().Notice(
        TipType::GuildApplyTab,
        HasGuild() && !ApplyInfos.empty() && ValidateAuthority(AuthorityType::Admit, /*istips=*/false));
}

void GuildModel::SendMyGuildInfoReq() {
    SendTos(CS_GUILD_MY_INFO());
}

// Promotions, mail and the shop read the guild's record, also when the hall was never opened.
void GuildModel::NTF_MyGuildInfoRes(const NTF_GUILD_MY_INFO& message) {
    const uint64_t guildId = message.my_guild_info().guild_id();
    // Compared before Info is replaced below; afterwards the old id would be gone.
    const bool hasChanged = !Info || Info->guild_id() != guildId;
    // A new object takes the old one's place, so whoever still shares the old one keeps unchanged
    // values.
    Info = std::make_shared<MyGuildInfo>(message.my_guild_info());
    CurPayFundTimes = Info->daily_pay_fund_times();
    // A record of another guild is dropped before the next line tests m_Status, or a change of
    // guild would never ask for the new one.
    if (m_Status && m_Status->guild_id() != guildId) ForgetGuild();
    // A first message with guild 7 sends the request, and a second with 7 doesn't. A change to 9
    // forgets 7 and asks again, while a change to 0 forgets it and asks nothing.
    if (hasChanged && HasGuild() && !m_Status) SendGuildInfoReq();
    EventManager::Send(E_OnUpdateMyGuildInfo);
    // The dots depend on JoinCD through IsInCD, so the parameters have to be read first.
    InitGuildData();
    RefreshRedtips();
}

void GuildModel::SendGuildInfoReq() {
    SendTos(CS_GUILD_INFO());
}

void GuildModel::SC_GuildInfoRes(const SC_GUILD_INFO& message) {
    // A failed answer leaves the last record and its lists as they were.
    if (message.result() != 0) return MsgCenter::ShowToast("获取公会信息失败!");
    const GuildInfo& guild = message.guild_info();
    m_Status = std::make_unique<GuildInfo>(guild);
    // The lists are copies beside the record, so a change made to one of them doesn't reach
    // m_Status.
    MemberInfos.assign(guild.members().begin(), guild.members().end());
    ApplyInfos.assign(guild.apply_list().begin(), guild.apply_list().end());
    GuildStageInfos.assign(guild.guild_stages().begin(), guild.guild_stages().end());
    LevelRequireId = guild.require_level_id();
    KaWeiRequireId = guild.require_kawei_id();
    IsAutoExamine = guild.is_auto_examine() == 1;
    // Presenter doesn't keep the hall alive: lock gives nothing once it is gone, and the data is
    // stored all the same.
    if (const auto hall = Presenter.lock()) hall->RefreshUI(Status());
    EventManager::Send(E_OnUpdateGuildInfo);
    RefreshRedtips();
}

void GuildModel::SendSettingReq(int lvlimitid, int ranklimitid, bool isauto) {
    CS_GUILD_SETTING message;
    message.set_require_level_id(lvlimitid);
    message.set_require_kawei_id(ranklimitid);
    // The flag travels as a number, 1 for true, which is why the handlers compare it with 1.
    message.set_is_auto_examine(isauto);
    SendTos(message);
}

void GuildModel::SC_SettingRes(const SC_GUILD_SETTING& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("保存设置成功");
    // The values are taken from the answer and not from the request, so the model holds what the
    // server has accepted.
    LevelRequireId = message.require_level_id();
    KaWeiRequireId = message.require_kawei_id();
    IsAutoExamine = message.is_auto_examine() == 1;
}

void GuildModel::SendEditGuildNameReq(const std::string& newname) {
    CS_GUILD_RENAME message;
    message.set_guild_name(newname);
    SendTos(message);
}

void GuildModel::SC_EditGuildNameRes(const SC_GUILD_RENAME& message) {
    if (message.result() != 0) return;
    // The name on display changes when the server has agreed, not when the request is sent.
    if (const auto hall = Presenter.lock()) hall->SetName(message.guild_name());
}

void GuildModel::SendEditGuildTenetReq(const std::string& newtenet) {
    CS_GUILD_TENET message;
    message.set_tenet(newtenet);
    SendTos(message);
}

void GuildModel::SC_EditGuildTenetRes(const SC_GUILD_TENET& message) {
    if (message.result() != 0) return;
    if (const auto hall = Presenter.lock()) hall->SetTenet(message.tenet());
}

void GuildModel::SendEditBadgeReq(int badgeid) {
    CS_GUILD_BADGE message;
    message.set_badge_id(badgeid);
    SendTos(message);
}

void GuildModel::SC_EditBadgeRes(const SC_GUILD_BADGE& message) {
    if (message.result() != 0) return;
    if (const auto hall = Presenter.lock()) hall->SetBadge(message.badge_id());
    // The badge goes into the kept record too, so that later readers of Status get the new one.
    // The record may be missing, hence the test.
    if (m_Status) m_Status->set_badge_id(message.badge_id());
}
