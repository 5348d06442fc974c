#include "game/battle/fight_model.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

using namespace Velmark;
using Core::Model::MainStageCfg;
using Core::XProto::ConfigService;

FightModel::FightModel() = default;
FightModel::~FightModel() = default;

void FightModel::InitAddTocHandler() {
    AddTocHandler<&FightModel::NTF_MainStageList>();
    AddTocHandler<&FightModel::ScChallengeMainStage>();
}

void FightModel::Clear() {
    CurMainStageId = 0;
    StageResult = nullptr;
    curFiveFightIndex = 0;
    isFiveFightFinish = false;
    StageAllItemList.clear();
}

void FightModel::CsChallengeMainStage(int stageId, int isSweep) {
    CS_CHALLENGE_MAIN_STAGE message;
    message.set_main_stage_id(stageId);
    message.set_is_sweep(isSweep);
    SendTos(message);
}

// Until there is a stage for them, nobody has to wait for its end.
void FightModel::OpenFgithShow(int, const eng::Callback<>& endAction) {
    UIManager::Instance().OpenUI(UIConst::FightMainUI);
    endAction();
}

const MainStageCfg* FightModel::GetCurMainStageCfg() const {
    return CurMainStageId < 1 ? nullptr : ConfigService::Instance().MainStageCfgList.GetOne(CurMainStageId);
}

const MainStageCfg* FightModel::GetNextMainStageCfg() const {
    const auto& stages = ConfigService::Instance().MainStageCfgList;
    return CurMainStageId ? stages.GetOne(CurMainStageId + 1) : stages.GetAt(0);
}

void FightModel::NTF_MainStageList(const NTF_MAIN_STAGE_LIST& message) {
    CurMainStageId = message.current_main_stage();
}

void FightModel::ScChallengeMainStage(const std::shared_ptr<SC_CHALLENGE_MAIN_STAGE>& message) {
    if (message->result()) return Log::Info("stageResult error{0}", message->result());
    if (!message->has_stage_result()) return Log::Error("SC_CHALLENGE_MAIN_STAGE返回null");
    StageResult = {message, &message->stage_result()};
    const int before = CurMainStageId;
    if (WarResultType::WarResultWin == StageResult->war_result()) CurMainStageId = message->main_stage_id();
    DataAccess::onHookModel->HandleResult();
    if (before < CurMainStageId) EventManager::Send(EventConstants::MainStagePassNtf, CurMainStageId);
}
