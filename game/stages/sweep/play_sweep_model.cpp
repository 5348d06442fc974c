/*
 * Keeps the player's sweep progress and the server's last answers, and works out from them how far
 * each chapter is. Requests go out through the CS_ methods; the answers come back to the handlers
 * registered in InitAddTocHandler, which store the data first and then tell the screens by an
 * event. SweepStatusDic is rebuilt by every progress push that carries data, so it is empty before
 * the first one.
 */
#include "game/stages/sweep/play_sweep_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/battle/fight_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

// Collects the config rows that pass the test, in table order. The result points into the table
// instead of copying rows, so it is good only as long as the table's rows stay where they are.
template <class Test>
static PlaySweepModel::Stages StagesWhere(Test test) {
    PlaySweepModel::Stages stages;
    for (const auto& row : ConfigService::Instance().SweepStageCfgList) {
        if (test(row)) stages.push_back(&row);
    }
    return stages;
}

void PlaySweepModel::InitAddTocHandler() {
    AddTocHandler<&PlaySweepModel::NTF_SWEEP_INFO>();
    AddTocHandler<&PlaySweepModel::SC_SWEEP_CHALLENGE_STAGE>();
    AddTocHandler<&PlaySweepModel::SC_SWEEP_STAGE>();
    AddTocHandler<&PlaySweepModel::SC_GET_SWEEP_STAGE_INFO>();
}

void PlaySweepModel::Clear() {
    PlayerSweepInfo = nullptr;
    GetSweepStageInfo = nullptr;
    SweepResultList.clear();
    SweepStatusDic.clear();
    IsChatPlaySweeep = false;
}

void PlaySweepModel::NTF_SWEEP_INFO(const Velmark::NTF_SWEEP_INFO& message) {
    if (!message.has_sweep_info()) return Log::Error("NTF_SWEEP_INFO has no sweep_info");
    // A new copy is made for each push, so whoever still holds the previous pointer keeps an
    // unchanged snapshot. It has to be in place before the loop below, because GetPlaySweepStatus
    // reads it.
    PlayerSweepInfo = std::make_shared<Velmark::PlayerSweepInfo>(message.sweep_info());
    SweepStatusDic.clear();
    for (const auto& chapter : ConfigService::Instance().SweepMainCfgList)
        SweepStatusDic[chapter.Id] = GetPlaySweepStatus(chapter.Id);
    // Sent after the dictionary is filled, so that listeners who look up a chapter find the new
    // counts.
    EventManager::Send(EventConstants::PlaySweepBackUpdate);
    RefreshRedpoint();
}

void PlaySweepModel::CS_SWEEP_CHALLENGE_STAGE(int sweedSectionId) {
    Velmark::CS_SWEEP_CHALLENGE_STAGE message;
    message.set_sweep_id(sweedSectionId);
    SendTos(message);
}

void PlaySweepModel::SC_SWEEP_CHALLENGE_STAGE(const Velmark::SC_SWEEP_CHALLENGE_STAGE& message) {
    // Result 0 means the server agreed, and the fight model takes over with the same message.
    if (message.result() == 0) return DataAccess::fightModel->PlaySweepFight(message);
    MsgCenter::HideLoadingTips();
    Log::HarmlessError("SC_SWEEP_CHALLENGE_STAGE");
}

void PlaySweepModel::CS_SWEEP_STAGE(int sweepId, int isMultipleSweep, int isAutoFill) {
    Velmark::CS_SWEEP_STAGE message;
    message.set_sweep_id(sweepId);
    message.set_is_multi_sweep(isMultipleSweep);
    message.set_is_auto_fill(isAutoFill);
    SendTos(message);
}

void PlaySweepModel::SC_SWEEP_STAGE(const Velmark::SC_SWEEP_STAGE& message) {
    if (message.result() != 0) return Log::HarmlessError("SC_SWEEP_STAGE返回错误");
    // Holds one reply at a time. PlaySweepResultPop gathers the replies of a longer run itself.
    SweepResultList.clear();
    for (const Velmark::SweepResult& result : message.drop_items())
        SweepResultList.push_back(std::make_shared<Velmark::SweepResult>(result));
    EventManager::Send(EventConstants::PlaySweepResultUpdate, message.is_multi_sweep());
}

void PlaySweepModel::CS_GET_SWEEP_STAGE_INFO(const Stages& stages) {
    Velmark::CS_GET_SWEEP_STAGE_INFO message;
    for (const SweepStageCfg* stage : stages)
        message.add_sweep_id(stage->SweepID);
    SendTos(message);
}

void PlaySweepModel::SC_GET_SWEEP_STAGE_INFO(const std::shared_ptr<Velmark::SC_GET_SWEEP_STAGE_INFO>& message) {
    if (message->result() != 0) return Log::HarmlessError("SC_GET_SWEEP_STAGE_INFO返回错误");
    // This replaces the previous answer even if it was about other stages, so readers must look
    // for their own stage by its id.
    GetSweepStageInfo = message;
    EventManager::Send(EventConstants::PlaySweepGetStageInfo);
}

// Chapters before the current one count as completed, those after it stay locked. With chapter 3
// current and its second stage of five finished last, chapter 2 gives 5 of 5, chapter 3 gives 2 of
// 5 and chapter 4 gives 0 of 5.
PlaySweepStatus PlaySweepModel::GetPlaySweepStatus(int sweepMainId) const {
    PlaySweepStatus status;
    status.SweepMainStageId = sweepMainId;
    // Counted before the check below, so the total is right even when no progress has come yet.
    status.AllStageCnt = static_cast<int>(GetSweepStageList(sweepMainId).size());
    if (!PlayerSweepInfo) return status;

    if (sweepMainId < PlayerSweepInfo->cur_sweep_main_stage_id()) {
        status.OpenStatus = PlaySweepStatus::kCompleted;
        status.PassStageCnt = status.AllStageCnt;
    } else if (sweepMainId == PlayerSweepInfo->cur_sweep_main_stage_id()) {
        status.OpenStatus = PlaySweepStatus::kCurrent;
        const auto* last = ConfigService::Instance().SweepStageCfgList.GetOne(PlayerSweepInfo->finish_sweep_stage_id());
        // The stage finished last may still belong to the chapter before, or have no row at all;
        // the current chapter then has 0 passed.
        if (last && last->SweepMainStage == sweepMainId) status.PassStageCnt = last->SweepStageIndex;
    }
    return status;
}

PlaySweepModel::Stages PlaySweepModel::GetSweepStageList(int sweepMainId) {
    return StagesWhere([&](const SweepStageCfg& row) { return row.SweepMainStage == sweepMainId; });
}

PlaySweepModel::Stages PlaySweepModel::GetSpecialSweepStageList() {
    return StagesWhere([](const SweepStageCfg& row) { return row.ShowHouse == 1; });
}

PlaySweepModel::Stages PlaySweepModel::StagesInSpecialHours(const DateTime& now) {
    return StagesWhere([&](const SweepStageCfg& row) {
        if (row.SpecialTime.empty()) return false;
        // The row gives only a time of day, so today's date is put before it. A start of 12:00
        // with a duration of 30 is open from 12:00 to 12:30, both ends included; a time that can't
        // be parsed counts as not open.
        const auto start = DateTime::Parse(now.ToString("yyyy/MM/dd") + ' ' + row.SpecialTime.front());
        return start && *start <= now && now <= start->AddSeconds(row.SpecialDuration * 60.0);
    });
}

std::string PlaySweepModel::GetTips() const {
    const auto* row = ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(System::Sweeps));
    // The opening level itself is enough: with OpenLevel 20, a player of level 19 gets the text
    // and one of level 20 gets none. A missing row also gives an empty text.
    const bool isClosed = row && PlayerRoleInfo::Level < row->OpenLevel;
    return isClosed ? eng::Format("{0}级开启片场奇遇", row->OpenLevel) : "";
}

// Two marks are kept apart here: the event tells of special hours, the red tip of stages still to
// be won. While the system is closed both are switched off.
void PlaySweepModel::RefreshRedpoint() {
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Sweeps, false)) {
        RedTipManager::Instance().Notice(TipType::PlaySweep, false);
        return EventManager::Send(EventConstants::PlaySweepRedpointUpdate, 0);
    }
    RefreshSpecialDropRedtip();
    RefreshRedpointChallenge();
}

void PlaySweepModel::RefreshSpecialDropRedtip() {
    const Stages open = StagesInSpecialHours(DataAccess::playerInfoModel->GetNowTime());
    EventManager::Send(EventConstants::PlaySweepRedpointUpdate, open.empty() ? 0 : 1);
}

void PlaySweepModel::RefreshRedpointChallenge() {
    if (!PlayerSweepInfo) return;
    const PlaySweepStatus current = GetPlaySweepStatus(PlayerSweepInfo->cur_sweep_main_stage_id());
    // On while the current chapter has stages left: 2 of 5 shows it, 5 of 5 takes it away.
    RedTipManager::Instance().Notice(TipType::PlaySweep, current.PassStageCnt < current.AllStageCnt);
}
