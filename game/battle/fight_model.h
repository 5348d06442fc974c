// Battles, and how far the player has come in the main stages.
#pragma once

#include <vector>

#include "config/rows/battle.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class FightModel final : public BaseModel {
public:
    bool IsFightingStatus = false;  // a battle runs

    int CurMainStageId = 0;  // the last one that was won
    std::shared_ptr<const Velmark::StageResult> StageResult;

    // Up to five main stages swept one after another, and all that they brought.
    static constexpr int FIVE_FIGHT_NUM = 5;
    int curFiveFightIndex = 0;  // stages asked for
    bool isFiveFightFinish = false;
    std::vector<Velmark::ItemBaseInfo> StageAllItemList;

    void CsChallengeMainStage(int stageId, int isSweep);
    void PromotionFight(const std::shared_ptr<Velmark::SC_ROLE_QUALITY_CHALLENGE>&) {}  // plays the battle

    // A scripted battle for the player to watch, and then the call.
    void OpenFgithShow(int index, const eng::Callback<>& endAction);

    // None before the first and behind the last one.
    const Velmark::Core::Model::MainStageCfg* GetCurMainStageCfg() const;
    const Velmark::Core::Model::MainStageCfg* GetNextMainStageCfg() const;

    FightModel();
    ~FightModel() override;
    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_MainStageList(const Velmark::NTF_MAIN_STAGE_LIST& message);
    void ScChallengeMainStage(const std::shared_ptr<Velmark::SC_CHALLENGE_MAIN_STAGE>& message);
};
