// The player's grade, the contest for the next one, and the arena of the present one.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "config/rows/battle.h"
#include "config/rows/grades.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

using ArenaEntry = std::shared_ptr<const Velmark::GradeArenaInfo>;

class GradeModel final : public BaseModel {
public:
    using GradeCfg = Velmark::Core::Model::GradeCfg;
    using GradeChallengeCfg = Velmark::Core::Model::GradeChallengeCfg;

    static constexpr int kByStage = 1, kByContest = 2;  // PromoteType

    // As last received; none before.
    std::shared_ptr<const Velmark::SC_GRADE_REGISTER_INFO> GradeRegisterInfo;
    std::shared_ptr<const Velmark::SC_GRADE_INFO> GradeInfo;
    std::shared_ptr<const Velmark::SC_GRADE_CHALLENGE_RESULT> ResultMailInfo;
    std::vector<ArenaEntry> GradeArenaInfoList;     // the player's neighbours, or all who can be challenged
    std::vector<ArenaEntry> GradeArenaInfoListAll;  // of any one grade

    // Between the grade's forms and those of the battle.
    bool IsArena = false;          // the player comes back from a battle of the arena
    bool IsPromoteReward = false;  // or for the reward of a promotion
    int BeforeChallengeRank = 0;
    ArenaEntry CurFightArenaRoleInfo;  // the opponent

    void CS_GRADE_INFO();
    void CS_GRADE_REGISTER_INFO();
    void CS_GRADE_CHALLENGE();
    void CS_GRADE_REGISTER();
    void CS_GRADE_CANCEL_REGISTER();
    void CS_GRADE_CHALLENGE_RESULT();                 // how the last promotion contest ended
    void CS_GRADE_ARENA(int rankBegin, int rankEnd);  // 0 and 0 for the player's neighbours
    void CS_GRADE_ALL_ARENA(int grade);
    void CS_GRADE_CHALLENGE_ARENA(int rank);
    void CS_GRADE_ARENA_REWARD();
    void CS_GRADE_ARENA_BUYTIMES(int buyTimes);
    void CS_GRADE_ARENA_JJACHIEVE(int grade);

    // The tables. There is no next row at the last grade.
    int CurrentGrade() const;
    const GradeCfg* GetCurGradeCfg() const;
    const GradeCfg* GetNextGradeCfg() const;
    const GradeCfg* GetDownGradeCfg() const;
    const GradeChallengeCfg* GetCurGradeChallegeCfg() const;
    const GradeChallengeCfg* GetNextGradeChallegeCfg() const;
    const Velmark::Core::Model::GradeRewardCfg* GetNextGradeRewardCfg() const;
    const Velmark::Core::Model::StagesCfg* GetNextGradeStageCfg() const;
    const Velmark::Core::Model::GradeParamsCfg* GetGradeParamsCfg() const;
    const Velmark::Core::Model::GradeRankRewardCfg* GetGradeRankReward(int gradeId, int rank) const;
    std::vector<const GradeCfg*> GetCupsList(int gradeLevel) const;
    std::vector<const GradeCfg*> GetGradeTabList(bool isArena) const;
    int GetCurNameListTabIndex() const { return OwnIndexIn(GetGradeTabList(true)); }
    int GetCurRewardTabIndex() const { return OwnIndexIn(GetGradeTabList(false)); }
    bool IsBeginGrade() const;
    std::string BeginGradeLevel() const;
    bool IsOpenGrade() const;

    // What has been received.
    bool IsSignUp() const;
    ArenaEntry GetMyGradeArenaInfo() const;
    std::vector<ArenaEntry> GetArenaInfoListByGrade(int gradeId) const;
    std::vector<ArenaEntry> GetArenaInfoFourRoles() const;  // the worst rank first
    bool IsHasGetAchieveReward(int grade) const;
    std::vector<Velmark::GradeMatchInfo> GetMatchInfoList() const;
    std::vector<ArenaEntry> GetPromotionInfoList() const;
    bool IsPromote() const;
    bool HasDailyReward() const;  // claimed or not; who had no rank yesterday has none
    int FightsLeft() const;       // today
    int PurchasesLeft() const;    // today

    // What promotions ask for; 0 without fans or a guild.
    static int OwnFans();
    static int OwnInfluence();
    static bool Qualifies(const GradeChallengeCfg& row);

    void InitGrade();  // takes over the player's grade, once per login
    void RefreshRedpoint();
    void ReplyRedpoint();  // asks how the contest stands, if the next grade has one

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void SC_GRADE_REGISTER_INFO(const std::shared_ptr<Velmark::SC_GRADE_REGISTER_INFO>& message);
    void NTF_PLAYER_GRADE(const Velmark::NTF_PLAYER_GRADE& message);
    void SC_GRADE_CHALLENGE(const Velmark::SC_GRADE_CHALLENGE& message);
    void SC_GRADE_REGISTER(const Velmark::SC_GRADE_REGISTER& message);
    void SC_GRADE_CANCEL_REGISTER(const Velmark::SC_GRADE_CANCEL_REGISTER& message);
    void SC_GRADE_CHALLENGE_RESULT(const std::shared_ptr<Velmark::SC_GRADE_CHALLENGE_RESULT>& message);
    void SC_GRADE_INFO(const std::shared_ptr<Velmark::SC_GRADE_INFO>& message);
    void SC_GRADE_ARENA(const std::shared_ptr<Velmark::SC_GRADE_ARENA>& message);
    void SC_GRADE_ALL_ARENA(const std::shared_ptr<Velmark::SC_GRADE_ALL_ARENA>& message);
    void SC_GRADE_ARENA_BUYTIMES(const Velmark::SC_GRADE_ARENA_BUYTIMES& message);
    void SC_GRADE_ARENA_REWARD(const Velmark::SC_GRADE_ARENA_REWARD& message);
    void SC_GRADE_CHALLENGE_ARENA(const Velmark::SC_GRADE_CHALLENGE_ARENA& message);
    void SC_GRADE_ARENA_JJACHIEVE(const Velmark::SC_GRADE_ARENA_JJACHIEVE& message);

    int NextGrade() const;
    int OwnIndexIn(const std::vector<const GradeCfg*>& tabs) const;
    bool IsSigh() const;
    bool IsPve() const;
    bool IsGetNamelistReward() const;
    bool IsCanArenaFight() const;

    int mCurrentGrade = 0;  // 0 until it is known
    bool m_IsInit = false;
};
