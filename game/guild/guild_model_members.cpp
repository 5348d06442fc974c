// Members, their positions and rights, and applicants.
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;
using Core::Model::GuildAuthorityCfg;

namespace {

// Ties a right to the column of the position's row that grants it. The text is the id of the toast
// for a refusal; rights that name none keep 0.
struct GuildRight {
    AuthorityType type;
    int GuildAuthorityCfg::*column;
    int refusalText = 0;
};
// ValidateAuthority knows only the rights listed here. A new AuthorityType without an entry is
// refused to everyone, as None is.
constexpr GuildRight kGuildRights[] = {
    {AuthorityType::Disband, &GuildAuthorityCfg::Disband},
    {AuthorityType::ModifyName, &GuildAuthorityCfg::ModifyName},
    {AuthorityType::ModifyTenet, &GuildAuthorityCfg::ModifyTenet},
    {AuthorityType::ModifyBadge, &GuildAuthorityCfg::ModifyBadge},
    {AuthorityType::Appoint, &GuildAuthorityCfg::Appoint},
    {AuthorityType::Admit, &GuildAuthorityCfg::Admit, 300001},
    {AuthorityType::SendMail, &GuildAuthorityCfg::SendMail, 300002},
    {AuthorityType::FacilityUpgrade, &GuildAuthorityCfg::FacilityUpgrade, 300003},
    {AuthorityType::ModifySetting, &GuildAuthorityCfg::ModifySetting, 300004},
};

}  // namespace

// Searches the members within the given record, not MemberInfos, so it also works for guilds other
// than the player's. A guild without a chairman is logged and gives null.
const GuildMemberInfo* GuildModel::GetLeader(const GuildInfo* guild) {
    if (!guild) return nullptr;
    for (const GuildMemberInfo& member : guild->members()) {
        if (member.guild_position() == kChairman) return &member;
    }
    Log::Error("会长不存在:{0}", guild->guild_id());
    return nullptr;
}

// Before the guild's record has come nobody is missing.
const GuildMemberInfo* GuildModel::MyInfo() const {
    return m_Status ? GetMemberInfo(PlayerRoleInfo::PlayerId) : nullptr;
}

// An unknown id counts as an error and is logged, so this is no quiet test for membership. The
// pointer goes into MemberInfos and is void once that list is assigned anew or loses a member.
const GuildMemberInfo* GuildModel::GetMemberInfo(uint64_t uid) const {
    const auto member = std::ranges::find(MemberInfos, uid, &GuildMemberInfo::player_id);
    if (member != MemberInfos.end()) return &*member;
    Log::Error("未找到成员信息:{0}", uid);
    return nullptr;
}

int GuildModel::GetPositionNum(int posit) const {
    return static_cast<int>(std::ranges::count(MemberInfos, posit, &GuildMemberInfo::guild_position));
}

// Null comes back when the player's own entry is missing too, or when the position has no row.
// ValidateAuthority takes that as having no rights.
const GuildAuthorityCfg* GuildModel::GetGuildAuthorityCfg(const GuildMemberInfo* memberInfo) {
    if (!memberInfo) memberInfo = DataAccess::guildModel->MyInfo();
    return memberInfo ? ConfigService::Instance().GuildAuthorityCfgList.GetOne(memberInfo->guild_position()) : nullptr;
}

bool GuildModel::ValidateAuthority(AuthorityType authorityType, bool istips) const {
    const auto* row = GetGuildAuthorityCfg();
    const auto* right = std::ranges::find(kGuildRights, authorityType, &GuildRight::type);
    // Without a row or an entry there is no toast, even when istips is set; a toast is only for a
    // known right that the position lacks.
    if (!row || right == std::end(kGuildRights)) return false;
    // right->column is evaluated first and names the field, which is then read from row: for Admit
    // this is row->Admit. Only the value 1 grants the right.
    if (row->*right->column == 1) return true;
    if (istips) MsgCenter::ShowToast(right->refusalText);
    return false;
}

std::string GuildModel::GetPositionTxt(int posit) {
    const auto* row = ConfigService::Instance().GuildAuthorityCfgList.GetOne(posit);
    return row ? row->Name : "会员";
}

std::string GuildModel::GetPositionDesc(int posit) {
    const auto* row = ConfigService::Instance().GuildAuthorityCfgList.GetOne(posit);
    return row ? row->Desc : "";
}

int GuildModel::GetPositionMaxNum(int posit, int level) {
    const auto& limits = ConfigService::Instance().GuildMemberLimitCfgList;
    const auto* row = limits.GetOne(level);
    // A level without limits of its own falls back to those of level 1. Only if these are missing
    // too is the answer 0.
    if (!row) row = limits.GetOne(1);
    if (!row) return 0;
    // The order must follow the position numbers, which start at 1: position 1 reads caps[0], the
    // chairman, and position 6 reads caps[5], the plain member. Anything outside 1 to 6 gives 0.
    const int caps[] = {row->Chairman, row->ViceChairman, row->SecretaryGeneral, row->ViceSecretaryGeneral,
                        row->Council,  row->Member};
    return posit >= 1 && posit <= std::ssize(caps) ? caps[posit - 1] : 0;
}

std::string GuildModel::GetRankTxt(int rank) {
    // Grade 0 stands for no grade and isn't looked up; it shares its text with grades that have no
    // row.
    const auto* row = rank == 0 ? nullptr : ConfigService::Instance().GradeRewardCfgList.GetOne(rank);
    return row ? row->Name : "无";
}

void GuildModel::NTF_GuildApplyList(const NTF_GUILD_APPLY_LIST& message) {
    ApplyInfos.assign(message.apply_list().begin(), message.apply_list().end());
    RefreshApplyRt();
}

void GuildModel::SendApprovalReq(uint64_t uid, int dectype) {
    CS_GUILD_EXAMINE message;
    message.set_player_id(uid);
    message.set_decision(dectype);
    SendTos(message);
}

void GuildModel::SC_ApprovalRes(const SC_GUILD_EXAMINE& message) {
    if (message.result() != 0) return EventManager::Send(E_OnUpdateApplyInfo);  // each row answers once between updates
    // The answer brings the whole list that remains, so one applicant and all of them are handled
    // alike. It must be in place before the event goes out.
    ApplyInfos.assign(message.apply_list().begin(), message.apply_list().end());
    EventManager::Send(E_OnUpdateApplyInfo);
    RefreshApplyRt();
    MsgCenter::ShowToast("您成功处理了入会申请");
}

void GuildModel::SendRemoveMemberReq(uint64_t uid) {
    CS_GUILD_KICK message;
    message.set_player_id(uid);
    SendTos(message);
}

void GuildModel::SC_RemoveMemberRes(const SC_GUILD_KICK& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("踢人失败");
    // The member is taken out here, as the answer names only the id. Erasing shifts the others, so
    // pointers from GetMemberInfo don't survive it.
    std::erase_if(MemberInfos, [&](const auto& member) { return member.player_id() == message.player_id(); });
    EventManager::Send(E_OnUpdateMembersInfo);
}

void GuildModel::SendAppointReq(uint64_t uid, int posit) {
    Log::Info("任命:{0}---{1}", uid, posit);
    CS_GUILD_APPOINT message;
    message.set_player_id(uid);
    message.set_guild_position(posit);
    SendTos(message);
}

void GuildModel::SC_AppointRes(const SC_GUILD_APPOINT& message) {
    constexpr int kHandedOverText = 300010, kAppointedText = 30008;
    if (message.result() != 0) return MsgCenter::ShowToast("任命失败");
    // The whole list is replaced, so a handover that changes two positions arrives in one step.
    // GetPositionNum counts from this list and is right from here on.
    MemberInfos.assign(message.members().begin(), message.members().end());
    // Position 1 means that the chair has passed to another, which has its own text; every other
    // position shares the second one.
    MsgCenter::ShowToast(message.member_position() == kChairman ? kHandedOverText : kAppointedText);
    EventManager::Send(E_OnUpdateMembersInfo);
}
