// What waits for the player on the main screen: idle earnings, the main-line task, the parts of the story, and the main
// stages that are swept one after another.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "config/rows/battle.h"
#include "config/rows/story.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}

class OnHookModel final : public BaseModel {
public:
    using MainStageCfg = Velmark::Core::Model::MainStageCfg;
    using MonsterFacadeCfg = Velmark::Core::Model::MonsterFacadeCfg;
    using PlotReviewPartCfg = Velmark::Core::Model::PlotReviewPartCfg;
    using StagesCfg = Velmark::Core::Model::StagesCfg;
    using TaskList = google::protobuf::RepeatedPtrField<Velmark::TaskInfo>;
    using ItemRecords = google::protobuf::RepeatedPtrField<Velmark::ItemBaseInfo>;

    // Idle earnings per minute: of the stage, what the grade adds, and both.
    struct HookExpCoin {
        int baseExp = 0, baseCoin = 0;
        int gradeExp = 0, gradeCoin = 0;
        int totleExp = 0, totleCoin = 0;
    };
    HookExpCoin hookExpCoin;
    const HookExpCoin& InitHookExpCoin();  // as they are now

    void CsIdlePlayInfo();
    static constexpr int kCollect = 0, kSpeedUp = 1;   // speed
    static constexpr int kFree = 0, kForDiamonds = 1;  // fee
    void CsIdlePlayGet(int speed, int fee);

    // The main-line task.
    const Velmark::TaskInfo* GetMainTask() const;  // none before the server has sent it
    int GetMainTaskID() const;                     // 0 without one
    bool CompleteInTask(int id) const { return id == 0 || m_TaskDataComplete.contains(id); }
    bool IsEnableChallenge() const;  // there is a next main stage, and its task is done
    void CsTaskList(int taskType);
    void CsTaskReward(int taskId);
    void CsTaskClick(int taskId);

    // The story: its chapters for the player's sex, from 1 on, and the parts that were seen.
    int Max_Section = 0;
    std::map<int, std::vector<const PlotReviewPartCfg*>> CfgDic;
    std::map<int, std::vector<int>> DataDic;  // the parts that were seen, by chapter
    std::vector<std::string> sectionName;
    std::vector<int> sectionBGID;
    std::vector<int> completeNum;  // percent
    std::vector<int> serverDataList;
    void InitPlotReviewCfg();
    void CsPlotReviewList();
    void CsFinishPlotReview(int id, int cost);  // unless it was seen before
    bool ServerDataListHas(int id) const;
    bool ServerDataListHas(int part, int index) const;
    std::vector<const PlotReviewPartCfg*> GetPartPlotByPartID(int part) const;
    const std::vector<int>& GetCurrentServerData() const { return serverDataList; }
    static const PlotReviewPartCfg* GetOne(int id);
    bool IsDoneFirst() const;  // the opening was seen

    // Main stages.
    bool isHasBoss = false;  // the stage last asked by GetMonsterBossName
    int bossMonsterId = 0;
    void HandleResult();  // a stage was swept: goes on with the next one
    void AddStageItemsList(const ItemRecords& items);
    static const StagesCfg* GetStageCfgByMainId(const MainStageCfg& main);
    static const MonsterFacadeCfg* GetMonsterBattlePic(const StagesCfg* stage);
    std::string GetMonsterBossName(const StagesCfg& stage);
    static std::string GetStageNum(const StagesCfg* stage);  // as players know it: 10012 is 12

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NtfPlotReview(const Velmark::NTF_PLOT_REVIEW_LIST& message);
    void NtfPlotReviewFinish(const Velmark::NTF_PLOT_REVIEW_FINISH& message);
    void NtfTaskList(const std::shared_ptr<Velmark::NTF_TASK_LIST>& message);
    void NtfTaskStatus(const std::shared_ptr<Velmark::NTF_TASK_STATUS>& message);
    void ScIdlePlayInfo(const std::shared_ptr<Velmark::SC_IDLE_PLAY_INFO>& message);
    void ScIdlePlayGet(const std::shared_ptr<Velmark::SC_IDLE_PLAY_GET>& message);

    static void JudgeRedPoint(const Velmark::IdlePlayInfo& info);
    void InitHookData();
    bool CalTaskDatas(const TaskList& tasks);

    bool m_IsInitCfg = false;
    std::set<int> m_TaskDataComplete;
    std::shared_ptr<const Velmark::TaskInfo> m_MainTask;
};
