// Sweeps: films in chapters of stages. A stage is won once in a battle, its audition; from then on it can be shot again
// without one, for a free time, a ticket or money.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "config/rows/tower.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class DateTime;

struct PlaySweepStatus {
    static constexpr int kLocked = 0, kCurrent = 1, kCompleted = 2;

    int OpenStatus = kLocked;
    int PassStageCnt = 0;
    int AllStageCnt = 0;
    int SweepMainStageId = 0;
};

class PlaySweepModel final : public BaseModel {
public:
    using SweepStageCfg = Velmark::Core::Model::SweepStageCfg;
    using Stages = std::vector<const SweepStageCfg*>;

    std::shared_ptr<const Velmark::PlayerSweepInfo> PlayerSweepInfo;            // none before the first push
    std::shared_ptr<const Velmark::SC_GET_SWEEP_STAGE_INFO> GetSweepStageInfo;  // the last one, whoever asked
    std::vector<std::shared_ptr<const Velmark::SweepResult>> SweepResultList;   // of the last reply
    std::map<int, PlaySweepStatus> SweepStatusDic;                              // by chapter

    bool IsChatPlaySweeep = false;  // the screen goes straight to its stages when it is shown next

    void CS_SWEEP_CHALLENGE_STAGE(int sweedSectionId);
    void CS_SWEEP_STAGE(int sweepId, int isMultipleSweep, int isAutoFill);
    void CS_GET_SWEEP_STAGE_INFO(const Stages& stages);

    PlaySweepStatus GetPlaySweepStatus(int sweepMainId) const;
    static Stages GetSweepStageList(int sweepMainId);
    static Stages GetSpecialSweepStageList();  // whose special drop the board shows
    static Stages StagesInSpecialHours(const DateTime& now);
    std::string GetTips() const;  // why sweeps are still closed; empty when they aren't

    void RefreshRedpoint();

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_SWEEP_INFO(const Velmark::NTF_SWEEP_INFO& message);
    void SC_SWEEP_CHALLENGE_STAGE(const Velmark::SC_SWEEP_CHALLENGE_STAGE& message);
    void SC_SWEEP_STAGE(const Velmark::SC_SWEEP_STAGE& message);
    void SC_GET_SWEEP_STAGE_INFO(const std::shared_ptr<Velmark::SC_GET_SWEEP_STAGE_INFO>& message);

    void RefreshSpecialDropRedtip();
    void RefreshRedpointChallenge();
};
