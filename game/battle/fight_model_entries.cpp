// The part of FightModel that takes the battles of the other features.
#include <algorithm>
#include <array>

#include "core/log.h"
#include "game/battle/fight_model.h"
#include "game/battle/fight_show_manager.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

// A nonzero result brings no battle, so just the loading tips come down. Otherwise the order
// matters: Enter first, since it clears the last result, then the fields of this feature, then
// Play.
void FightModel::NTF_GUILD_STAGE(const Velmark::SC_GUILD_CHALLENGE_STAGE& reply) {
    if (reply.result()) return MsgCenter::HideLoadingTips();
    if (!Enter(FightMode::Guild, reply.stage_result())) return;
    DamageResult = reply.damage();
    Play("GuildFight");
}

void FightModel::GradeStageFight(const Velmark::SC_GRADE_CHALLENGE& reply) {
    if (Enter(FightMode::GradePromote, reply.stage_result())) Play("GradeFight");
}

void FightModel::GradeArenaFight(const Velmark::SC_GRADE_CHALLENGE_ARENA& reply) {
    if (!Enter(FightMode::GradeArena, reply.stage_result())) return;
    // Set after Enter, which resets it to false. Play passes it on by value, so it survives
    // ClearInfo, which resets the member once more before SetWarInfoData stores it again.
    isPvp = true;
    Play("GradeFight");
}

void FightModel::PlaySweepFight(const Velmark::SC_SWEEP_CHALLENGE_STAGE& reply) {
    if (Enter(FightMode::PlaySweep, reply.stage_result())) Play("PlaySweepFight");
}

void FightModel::ExpInstanceFight(const Velmark::SC_TAKE_LESSON& reply) {
    if (Enter(FightMode::ExpInstance, reply.stage_result())) Play("PlaySweepFight");
}

void FightModel::PlayClimbFight(const Velmark::StageResult& result) {
    if (Enter(FightMode::PlayClimb, result)) Play("PlaySweepFight");
}

void FightModel::PromotionFight(const Velmark::SC_ROLE_QUALITY_CHALLENGE& reply) {
    if (Enter(FightMode::Promition, reply.stage_result())) Play("Promotion");
}

void FightModel::IconInstanceFight(const Velmark::StageResult& result) {
    if (Enter(FightMode::IconInstance, result)) Play("IconInstanceFight");
}

void FightModel::AuditionFight(const Velmark::SC_FSHOW_AUDITION_CHALLENGE& reply) {
    if (!Enter(FightMode::Audition, reply.stage_result())) return;
    AuditionDamage = reply.damage();
    AuditionScore = reply.challenge_score();
    Play("Audition");
}

void FightModel::StarVideoFight(const Velmark::SC_AVWORKS_HANDLE_EVENT& reply) {
    if (!Enter(FightMode::Movie, reply.stage_result())) return;
    // TakeResult has already copied the items of the stage result; those of the reply itself
    // replace them here.
    ItemsResult.assign(reply.items().begin(), reply.items().end());
    Play("StarVideoFight");
}

void FightModel::FansPopularityFight(const Velmark::SC_FANS_POPULARITY_STAGE& reply) {
    if (!Enter(FightMode::Fans, reply.stage_result())) return;
    ItemsResult.clear();
    Play("FansPopularityFight");
}

// index counts from 1 and CreateFightData from 0, so 1 plays the first exhibition. An index of 3
// gives a record without waves and ends in the log before Enter clears the last result. The check
// for a running battle comes first, or that battle's end action would be overwritten.
void FightModel::OpenFgithShow(int index, const eng::Callback<>& endAction) {
    if (!IsFree()) return;
    FightShowEndAction = endAction;
    fightShowIndex = index;
    showWarInfo = FightShowManager::CreateFightData(index - 1);
    if (showWarInfo->battles().empty()) return Log::Error("战斗表演赛数据为空");
    // The outcome is fixed, so the result is made up here and IsWon answers true. It holds no war
    // record, which is why WarInfo is set by hand once Enter has cleared it.
    Velmark::StageResult won;
    won.set_war_result(static_cast<int>(WarResultType::WarResultWin));
    Enter(FightMode::FightShow, won);
    WarInfo = showWarInfo;
    IsNormalSpeed = true;
    IsFightshowDialogueEnd = false;
    Play("FightShow");
}

void FightModel::SC_CHALLENGE_STAGE(const Velmark::SC_CHALLENGE_STAGE& reply) {
    EnterTest(reply.has_war_info() ? &reply.war_info() : nullptr);
}

void FightModel::NTF_TEST_WAR(const Velmark::NTF_TEST_WAR& message) {
    EnterTest(message.has_war_info() ? &message.war_info() : nullptr);
}

// Goes round Enter, so curFightMode, SceneMap and StageResult stay as they were. The record is
// copied because the pointer leads into the caller's message. With null, WarInfo stays empty and
// StartFirstWave ends the wait.
void FightModel::EnterTest(const Velmark::WarInfo* record) {
    if (!IsFree()) return;
    ClearResult();
    if (record) WarInfo = std::make_shared<Velmark::WarInfo>(*record);
    Play("TestFight");
}

bool FightModel::IsFree() const {
    if (IsFightingStatus) Log::RedInfo("a battle is running: the next one is not played");
    return !IsFightingStatus;
}

// With the record goes all that points into it.
void FightModel::ClearResult() {
    WarInfo = nullptr;
    curWarInstruction = nullptr;
    fightInfoQueue.clear();
    ItemsResult.clear();
    DamageResult = 0;
    isPvp = false;
    IsFightshowDialogueEnd = true;
}

// Works on one copy of the reply. WarInfo points into that copy and shares its ownership, so the
// record lives on when StageResult is replaced. It is taken as mutable because SetRoleData writes
// names into it.
void FightModel::TakeResult(const Velmark::StageResult& result) {
    ClearResult();
    const auto own = std::make_shared<Velmark::StageResult>(result);
    StageResult = own;
    if (own->has_war_info()) WarInfo = {own, own->mutable_war_info()};
    ItemsResult.assign(own->items().begin(), own->items().end());
}

// Refuses before anything has changed, so a running battle keeps its mode, record and items. Modes
// outside the list below keep SceneMap, which SetDataComplete then loads in place of the default
// scene.
bool FightModel::Enter(FightMode mode, const Velmark::StageResult& result) {
    using enum FightMode;
    if (!IsFree()) return false;
    // These never ask for a place, but a battle that was refused may have.
    if (std::ranges::count(std::array{GradeArena, Movie, Fans, Promition, FightShow}, mode)) SceneMap.clear();
    curFightMode = mode;
    TakeResult(result);
    return true;
}

void FightModel::Play(std::string_view name) {
    if (!WarInfo) Log::RedInfo("{0} warInfo = null", name);
    RemoveStageDialogue();
    StartFirstWave(isPvp);
}

// Has to run before SetWarInfoData: an isSkip left from a skipped battle would refuse the first
// wave, and ClearInfo counts the current round from battleIndex, 0 + 1 = 1.
void FightModel::InitFightInfo() {
    constexpr int kEnemyStars = 5;
    battleIndex = 0;
    useSkillRound = 1;
    instructionNum = 0;
    isSkip = false;
    isFirstAction = true;
    MyCurrentStar = initStar;
    animyCurrentStar = kEnemyStars;
    currentSkill = nullptr;
    skillCompleteCB = nullptr;
}

// Without a wave no result comes that would end the wait.
void FightModel::StartFirstWave(bool isPvpMode) {
    InitFightInfo();
    if (WarInfo && SetWarInfoData(0, isPvpMode)) return;
    // SetWarInfoData raises this flag before it looks for a wave, so a record without battles
    // would leave it up and IsFree would turn down the battles that follow.
    IsFightingStatus = false;
    MsgCenter::HideLoadingTips();
}

bool FightModel::IsWon() const {
    return StageResult && WarResultType::WarResultWin == StageResult->war_result();
}
