/*
 * Sends the requests for main, guild and test stages, and turns the reply for a main stage into a
 * battle or, when it was swept, into a result at once. Progress is held in three ids: a win is
 * noted in AfterWarMainStageId, CurMainStageId follows at once after a sweep or when the battle is
 * set up, and BeforeMainStageId trails behind so that a pass can be told from a repeat. Clear puts
 * all of this back to the start.
 */
#include "game/battle/fight_model.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/loop/scenes.h"
#include "game/battle/scene/fight_init.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;
using Core::XProto::ConfigService;

FightModel::FightModel() = default;
FightModel::~FightModel() = default;

void FightModel::InitAddTocHandler() {
    AddTocHandler<&FightModel::NTF_MainStageList>();
    AddTocHandler<&FightModel::NTF_MainStageStatus>();
    AddTocHandler<&FightModel::SC_CHALLENGE_STAGE>();
    AddTocHandler<&FightModel::NTF_TEST_WAR>();
    AddTocHandler<&FightModel::ScChallengeMainStage>();
    AddTocHandler<&FightModel::NTF_GUILD_STAGE>();
    EventManager::AddListener(EventConstants::Fight_Unload_Scene,
                              {m_Listening, [this](const GEvent&) { FightUnloadSceneHandler(); }});
}

// The player may be sent back to the begin screen in the middle of a battle.
void FightModel::Clear() {
    if (FightInit::Instance) {
        // Has to come before m_LoadedScene is emptied below, since the scene is unloaded by that
        // name.
        eng::Scenes::Unload(m_LoadedScene);
        ShowInterface(true);
    }
    m_LoadedScene.clear();
    SceneMap.clear();
    IsFightingStatus = m_IsUnloading = IsShowNextStage = IsNextExpStage = false;
    curFightMode = FightMode::Main;
    ClearResult();
    ClearInfo();
    StageResult = nullptr;
    showWarInfo = nullptr;
    // Dropped without being called.
    FightShowEndAction = nullptr;
    CurMainStageId = BeforeMainStageId = AfterWarMainStageId = 0;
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

void FightModel::CsGuildChallengeStage(int guildStageId) {
    CS_GUILD_CHALLENGE_STAGE message;
    message.set_guild_stage_id(guildStageId);
    SendTos(message);
}

void FightModel::CsChallengeState() {
    SendTos(CS_CHALLENGE_STAGE());
}

void FightModel::CsGmChallegeState() {
    CS_GM message;
    message.set_command(DefaultRoles);
    SendTos(message);
}

const FightModel::MainStageCfg* FightModel::GetCurMainStageCfg() const {
    // Id 0 means that no stage has been won yet, so there is nothing to look up.
    return CurMainStageId < 1 ? nullptr : ConfigService::Instance().MainStageCfgList.GetOne(CurMainStageId);
}

const FightModel::MainStageCfg* FightModel::GetNextMainStageCfg() const {
    const auto& stages = ConfigService::Instance().MainStageCfgList;
    // Adding 1 to the largest int would overflow, which is undefined.
    if (CurMainStageId == INT32_MAX) return nullptr;
    // Stage 7 leads to 8, so the ids must follow one another without gaps. Before the first win
    // the first entry of the table is taken, whatever its id.
    return CurMainStageId ? stages.GetOne(CurMainStageId + 1) : stages.GetAt(0);
}

bool FightModel::IsShowNextStageGo() {
    const MainStageCfg *won = GetCurMainStageCfg(), *next = GetNextMainStageCfg();
    // False before the first win and behind the last stage, as one of the two is missing then.
    return IsShowNextStage = won && next && won->TaskID == next->TaskID;
}

void FightModel::NTF_MainStageList(const NTF_MAIN_STAGE_LIST& message) {
    BeforeMainStageId = CurMainStageId = AfterWarMainStageId = message.current_main_stage();
    // A running battle keeps the stage data of its own wave.
    if (!IsFightingStatus) SetWarStageData(0);
}

// The progress itself moves when the battle is set up, which still has to find its stage as the next one.
void FightModel::NTF_MainStageStatus(const NTF_MAIN_STAGE_STATUS& message) {
    // With stage 12 as the present one, a push of 13 leaves 12 in BeforeMainStageId and
    // CurMainStageId, and 13 in AfterWarMainStageId.
    BeforeMainStageId = CurMainStageId;
    AfterWarMainStageId = message.main_stage_id();
}

void FightModel::ScChallengeMainStage(const SC_CHALLENGE_MAIN_STAGE& reply) {
    const Velmark::StageResult& result = reply.stage_result();
    // With a record the tips stay up, as a battle is about to load.
    if (reply.result() || !result.has_war_info()) MsgCenter::HideLoadingTips();
    if (reply.result()) {
        isFiveFightFinish = true;  // with what it has won
        return Log::Info("stageResult error{0}", reply.result());
    }
    if (!reply.has_stage_result()) return Log::Error("SC_CHALLENGE_MAIN_STAGE返回null");
    // A record that comes at the wrong time is dropped before it touches the progress.
    if (result.has_war_info() && !IsFree()) return;
    DoChangeMainStage(reply);
    // Announces a new stage once: if a sweep moves CurMainStageId from 12 to 13, 12 is below 13
    // and the event goes out with 13. Winning 13 again finds both equal and stays silent.
    if (!(WarResultType::WarResultWin == result.war_result()) || BeforeMainStageId >= CurMainStageId) return;
    BeforeMainStageId = CurMainStageId;
    EventManager::Send(EventConstants::MainStagePassNtf, CurMainStageId);
}

void FightModel::DoChangeMainStage(const SC_CHALLENGE_MAIN_STAGE& reply) {
    const Velmark::StageResult& result = reply.stage_result();
    const bool isWon = WarResultType::WarResultWin == result.war_result();
    if (isWon) AfterWarMainStageId = reply.main_stage_id();  // its push may still be on the way
    if (result.has_war_info()) {
        TakeResult(result);
        curFightMode = FightMode::Main;  // an entry without a record leaves its mode behind
        IsOpenDialogue = true;
        return StartFirstWave(false);
    }
    // It was swept. A battle that runs meanwhile keeps its own result.
    if (!IsFightingStatus) ClearResult();
    // HandleResult gets no argument, so the swept result stands in StageResult while it runs. The
    // result of a running battle is put back afterwards; otherwise the swept one stays.
    const auto running = std::exchange(StageResult, std::make_shared<Velmark::StageResult>(result));
    // No battle follows that could move the progress later.
    if (isWon) CurMainStageId = AfterWarMainStageId;
    DataAccess::onHookModel->HandleResult();
    if (IsFightingStatus) StageResult = running;
}
