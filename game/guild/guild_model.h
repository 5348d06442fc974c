// The player's platform and guild: members and their rights, buildings and fund, the log, and the stages that all fight
// together. Requests check nothing; the forms do.
//
//     if (!GuildModel::IsAllianceChoose(/*istips=*/true)) return;  // has opened the choice of the platform
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}
namespace Velmark::Core::Model {
struct GuildAuthorityCfg;
struct GuildParamsCfg;
}  // namespace Velmark::Core::Model
namespace CUI::View {
class GuildPresenter;
}

// What a position in the guild may allow.
enum class AuthorityType {
    None,
    Disband,
    ModifyName,
    ModifyTenet,
    ModifyBadge,
    Appoint,
    Admit,
    SendMail,
    FacilityUpgrade,
    ModifySetting,
};

// What a cleared stage owes the player; all zero when that is nothing.
struct GuildStageRewardData {
    int StageId = 0;
    bool IsLastHit = false;
    int DamageRank = 0;  // from 1; 0 without a place

    bool operator==(const GuildStageRewardData&) const = default;
};

class GuildModel final : public BaseModel {
public:
    static constexpr int GUILDLIST_RANG = 20;  // a page of the list ends that many ranks after its start
    static constexpr int kChairman = 1;        // a smaller number is the higher position
    static constexpr int kDepot = 1, kSecretariat = 2;
    enum UpgradeFlag { kCanUpgrade, kSecretariatFirst, kTopLevel, kFundShort };

    static constexpr const char* E_OnChooseAllianceRes = "OnChooseAllianceRes";  // argument: the platform
    static constexpr const char* E_OnAllGuildInfoRes = "E_OnAllGuildInfoRes";
    static constexpr const char* E_OnBuildGuildRes = "E_OnBuildGuildRes";
    static constexpr const char* E_OnUpdateMyGuildInfo = "E_OnUpdateMyGuildInfo";
    static constexpr const char* E_OnUpdateGuildInfo = "E_OnUpdateGuildInfo";
    static constexpr const char* E_OnUpdateApplyInfo = "E_OnUpdateApplyInfo";
    static constexpr const char* E_OnUpdateMembersInfo = "E_OnUpdateMembersInfo";
    static constexpr const char* E_OnUpgradeBdRes = "E_OnUpgradeBdRes";  // arguments: the building, its level
    static constexpr const char* E_OnUpdatePayFundRank = "E_OnUpdatePayFundRank";
    static constexpr const char* E_OnUpdatePayFundTimes = "E_OnUpdatePayFundTimes";
    static constexpr const char* E_OnUpdateFund = "E_OnUpdateFund";
    static constexpr const char* E_OnUpdateGuildStageInfos = "E_OnUpdateGuildStageInfos";
    static constexpr const char* E_OnUpdateGuildEvents = "E_OnUpdateGuildEvents";
    static constexpr const char* E_OnUpdateGuildRewards = "E_OnUpdateGuildRewards";

    GuildModel();
    ~GuildModel() override;

    std::weak_ptr<CUI::View::GuildPresenter> Presenter;  // of the hall

    // Each answer replaces records, so nobody keeps a pointer to one.
    std::shared_ptr<Velmark::MyGuildInfo> Info;  // how the player stands with guilds; none until the server has told
    const Velmark::GuildInfo* Status() const;    // the player's guild; none without one
    std::vector<Velmark::GuildMemberInfo> MemberInfos;
    std::vector<Velmark::GuildApplyInfo> ApplyInfos;
    std::vector<Velmark::GuildEventInfo> EventInfos;
    std::vector<Velmark::GuildPayFundRank> GuildPayFundRanks;
    std::vector<Velmark::GuildStageInfo> GuildStageInfos;
    std::vector<Velmark::GuildInfo> GuildsInfo;  // all of the player's platform
    std::vector<std::string> IconsNameList;      // the badges; the first has the id 1
    int CurPayFundTimes = 0;                     // today

    // What applicants need.
    int LevelRequireId = 0;
    int KaWeiRequireId = 0;
    bool IsAutoExamine = false;

    // From the tables.
    int MaxPayFundTimes = 0;
    int BuildConsume = 0;  // diamonds
    int MaxChanTimes = 0;
    int JoinCD = 0;  // seconds
    int MaxStageCount = 0;
    static const Velmark::Core::Model::GuildParamsCfg* GetGuildParamsCfg();
    void InitGuildData();

    // Gates. Who doesn't pass is shown the platforms, or the list of guilds.
    static bool IsAllianceChoose(bool istips);
    static bool IsGuildChoose(bool istips);
    bool IsInCD() const;  // has left a guild too recently to join one

    // Members and positions.
    const Velmark::GuildMemberInfo* Leader() const { return GetLeader(Status()); }
    static const Velmark::GuildMemberInfo* GetLeader(const Velmark::GuildInfo* guild);
    const Velmark::GuildMemberInfo* MyInfo() const;
    const Velmark::GuildMemberInfo* GetMemberInfo(uint64_t uid) const;
    int GetPositionNum(int posit) const;
    // The player's own without a member.
    static const Velmark::Core::Model::GuildAuthorityCfg* GetGuildAuthorityCfg(
        const Velmark::GuildMemberInfo* memberInfo = nullptr);
    bool ValidateAuthority(AuthorityType authorityType, bool istips) const;
    static std::string GetPositionTxt(int posit);
    static std::string GetPositionDesc(int posit);
    static int GetPositionMaxNum(int posit, int level);
    static std::string GetRankTxt(int rank);  // the name of a grade

    // Buildings and fund, of the player's guild unless another is given.
    static const Velmark::GuildBuildingInfo* GetBuildingInfo(int type, const Velmark::GuildInfo* info = nullptr);
    static int GetMaxMembers(const Velmark::GuildInfo* info);
    static void TryGetUpgradeCost(int type, int level, int& cost);  // -1 above the highest level
    static bool IsCanUpgrade(int type, int curlevel, int& flag);    // the flag says why not
    static void TryGetUpgradeDesc(int type, std::vector<std::string>& descs);
    bool IsFundEnough(int count, bool istips) const;
    bool IsContributeTimesEnough() const { return CurPayFundTimes < MaxPayFundTimes; }

    // The log.
    static int GetEventType(int eid);
    std::vector<Velmark::GuildEventInfo> GetGuildEventInfos(int eventType) const;  // 0 is all
    static void TryGetEventStr(int eid, std::string& content,
                               const google::protobuf::RepeatedPtrField<Velmark::GuildEventParam>& eventpm);

    // Stages.
    static int CalcuProgress(const Velmark::GuildStageInfo& stageInfo);  // the hit points that are left
    int ChanTimes() const;                                               // left today
    const Velmark::GuildStageInfo* GetStageInfo(int cid) const;
    void UpdateStageInfo(int stageid, const Velmark::GuildStageInfo& stageInfo);
    bool IsPickUpTheReward(int stageid) const;
    static GuildStageRewardData TryGetStageReward(const Velmark::GuildStageInfo& stageInfo);
    bool TryGetStageRewards(std::vector<GuildStageRewardData>& datas) const;

    void RefreshRedtips();
    void RefreshApplyRt();
    void RefreshActivityRt();

    void SendChooseAllianceReq(int id);  // 0 leaves it to chance
    void SendMyGuildInfoReq();
    void SendGuildInfoReq();
    void SendAllGuildInfosReq(int start);  // 1 begins the list anew; further pages follow by themselves
    void SendCreateGuildReq(const std::string& name, const std::string& tenet, int badgeid);
    void SendDisbandGuildReq();
    void SendApplyReq(uint64_t guildid, bool iscancel);
    void SendExitGuildReq();
    void SendApprovalReq(uint64_t uid, int dectype);  // 0 is all applicants
    void SendRemoveMemberReq(uint64_t uid);
    void SendAppointReq(uint64_t uid, int posit);
    void SendSettingReq(int lvlimitid, int ranklimitid, bool isauto);
    void SendEditGuildNameReq(const std::string& newname);
    void SendEditGuildTenetReq(const std::string& newtenet);
    void SendEditBadgeReq(int badgeid);
    void SendBdUpgradeReq(int bdtype);
    void SendPayFundReq(int fundid);
    void SendPayFundRankReq();
    void SendGuildEventsReq();
    void SendGuildStageReq();
    void SendChallengeStageReq(int stageid);
    void SendGuildStageRewardsReq();  // all that is owed

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

private:
    void SC_ChooseAllianceRes(const Velmark::SC_CHOOSE_FACTION& message);
    void NTF_MyGuildInfoRes(const Velmark::NTF_GUILD_MY_INFO& message);
    void SC_GuildInfoRes(const Velmark::SC_GUILD_INFO& message);
    void SC_AllGuildInfosRes(const Velmark::SC_GUILD_LIST& message);
    void SC_SearchGuildRes(const Velmark::SC_GUILD_SEARCH&) {}  // the list searches by itself
    void SC_CreateGuildRes(const Velmark::SC_GUILD_CREATE& message);
    void SC_DisbandGuildRes(const Velmark::SC_GUILD_DISSOLUTION& message);
    void SC_ApplyRes(const Velmark::SC_GUILD_APPLY& message);
    void SC_ExitGuildRes(const Velmark::SC_GUILD_EXIT& message);
    void SC_ApprovalRes(const Velmark::SC_GUILD_EXAMINE& message);
    void SC_RemoveMemberRes(const Velmark::SC_GUILD_KICK& message);
    void SC_AppointRes(const Velmark::SC_GUILD_APPOINT& message);
    void SC_SettingRes(const Velmark::SC_GUILD_SETTING& message);
    void SC_EditGuildNameRes(const Velmark::SC_GUILD_RENAME& message);
    void SC_EditGuildTenetRes(const Velmark::SC_GUILD_TENET& message);
    void SC_EditBadgeRes(const Velmark::SC_GUILD_BADGE& message);
    void SC_BdUpgradeRes(const Velmark::SC_GUILD_BUILDING_UPGRADE& message);
    void SC_PayFundRes(const Velmark::SC_GUILD_PAY_FUND& message);
    void SC_PayFundRankRes(const Velmark::NTF_GUILD_PAY_FUND_RANK& message);
    void SC_GuildStageRes(const Velmark::SC_GUILD_STAGE_INFO& message);
    void SC_ChallengeRes(const Velmark::SC_GUILD_CHALLENGE_STAGE& message);
    void SC_GuildEventsRes(const Velmark::SC_GUILD_EVENTS& message);
    void SC_GuildStageRewardsRes(const Velmark::SC_GUILD_STAGE_REWARD& message);
    void NTF_GuildApplyList(const Velmark::NTF_GUILD_APPLY_LIST& message);

    bool HasGuild() const;
    void ForgetGuild();

    std::unique_ptr<Velmark::GuildInfo> m_Status;
    std::vector<GuildStageRewardData> m_RewardDatas;
    int m_ListStart = 0;  // of the page that was asked for last
    bool m_Isinit = false;
};
