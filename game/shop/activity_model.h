// What the server knows of daily tasks and their chests, of the rewards for being online and for signing in, and of the
// goals of the first seven days. The client only mirrors its pushes.
#pragma once

#include <memory>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

enum class OnlineRewardState { Waiting, Running, Claimable, Claimed };
enum class SignInState { ToCome, Today, Missed, Claimed };

class ActivityModel final : public BaseModel {
public:
    // Items of the forms share the records.
    template <class Record>
    using Records = std::vector<std::shared_ptr<Record>>;

    static constexpr int kGoalClaimable = 0, kGoalInProgress = 1;  // any other is claimed
    static constexpr int kDayLocked = 0;
    static constexpr int kGiftUnclaimed = 0, kGiftClaimed = 1;
    static constexpr int kGiftCount = 3;
    static constexpr int AchievementItemID = 16;  // the feathers that goals pay

    void InitAddTocHandler() override;
    void InitData() override { CsGetSevenAchievementInfo(); }
    void Clear() override;

    // Daily tasks
    void CsTaskList(int taskType);
    void CsTaskReward(int taskId);
    void CsActivityReward(int valueId);
    int TodayActVal() const;
    int GetServerLevelForExp() const;  // the level at today's login, by which tasks give experience

    std::shared_ptr<Velmark::NTF_ACTIVITY_VALUE> activityValue;  // none until the first push
    Records<Velmark::TaskInfo> taskDataList;                     // claimable, in progress, claimed

    // Online and signing in
    void CS_GET_ONLINE_REWARD(int id);
    void CS_GET_SEVENSIGN_REWARD(int id);  // also makes up for a missed day
    void RefreshOnlineRedpoint();
    void RefreshSignRedpoint();

    Records<Velmark::OpenSvrSevenSignStatus> SevenSignInfoList;
    Records<Velmark::OpenSvrOnlineStatus> OnlineInfoList;
    uint64_t OnlineRewardTs = 0;  // when the running one can be claimed
    int IsSevenSignOpen = 0;

    // Goals. Days and gifts count from 1.
    void CsGetSevenAchievementInfo();
    void CsGetSevenAchievementReward(int id);
    void CsGetSevenAchievementTreasure(int gift);
    std::shared_ptr<Velmark::SevenAchievementDayInfo> GetAchieveimentDayInfoByDay(int day) const;
    void RedTipChange();

    int SevenAchievementOpen = 0;
    int currentAchievementDay = 0;  // position of the last open day; -1 when the first is locked
    Records<Velmark::SevenAchievementDayInfo> achievementDayInfoList;
    Records<Velmark::SevenAchievementLivenessInfo> livenessInfoList;

private:
    void NtfTaskList(const Velmark::NTF_TASK_LIST& message);
    void NtfTaskStatus(const Velmark::NTF_TASK_STATUS& message);
    void NtfActivityValue(const std::shared_ptr<Velmark::NTF_ACTIVITY_VALUE>& message);
    void TaskListSort();
    void RefreshTaskList();

    void NTF_OPENSVR_INFO(const Velmark::NTF_OPENSVR_INFO& message);

    void NtfSevenAchievementInfo(const Velmark::NTF_SEVEN_ACHIEVEMENT_INFO& message);
    void NtfSevenAchievementItemInfo(const Velmark::NTF_SEVEN_ACHIEVEMENT_ITEM_INFO& message);
    void NtfSevenAchievementLiveness(const Velmark::NTF_SEVEN_ACHIEVEMENT_LIVENESS& message);
    void ScGetSevenAchievementReward(const Velmark::SC_GET_SEVEN_ACHIEVEMENT_REWARD& message);
    void ScGetSevenAchievementTreasure(const Velmark::SC_GET_SEVEN_ACHIEVEMENT_TREASURE& message);

    template <class List>
    static auto CopyRecords(const List& list) {
        Records<typename List::value_type> copies;
        for (const auto& record : list)
            copies.push_back(std::make_shared<typename List::value_type>(record));
        return copies;
    }
};
