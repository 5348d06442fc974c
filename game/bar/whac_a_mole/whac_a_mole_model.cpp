/*
 * Runs a game on three countdowns: one for the whole game, one for the current conf and one for
 * the current wave. Each end of a conf or wave countdown calls NextConf or NextWave, which starts
 * the next and resets the countdown. m_MolePosArr links the waves to the score: ValidWave sets its
 * flags, MoleWhac clears them, and the combo checks read them. Init has to succeed before
 * StartGame.
 */
#include "game/bar/whac_a_mole/whac_a_mole_model.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"

constexpr int kMoleTicksPerSecond = 1000;

static void RunMoleCountdown(std::optional<TimeCountDown>& countdown, int seconds, const eng::Callback<>& atEnd,
                             const eng::Callback<>& eachSecond = {}) {
    const int ticks = seconds * kMoleTicksPerSecond;
    // A countdown that exists is only reset, and the callbacks passed this time are dropped. That
    // works because each countdown is given callbacks that do the same on every call.
    if (countdown) return countdown->ResetSeconds(ticks);
    countdown.emplace(ticks, TimeFormat::SECOND, eachSecond, atEnd, /*isMinus=*/true, /*delays=*/0,
                      TimeCountDownType::MilliSeconds);
}

bool WhacAMoleModel::Init(int levelID, int moleNum) {
    const ConfigService& tables = ConfigService::Instance();
    m_MolePosArr.assign(static_cast<size_t>(moleNum), false);
    m_Confs = tables.MoleGameCfgList.FindAll([=](const auto& conf) { return conf.LevelID == levelID; });
    const auto* level = tables.MoleScoreCfgList.GetOne(levelID);
    if (!level || m_Confs.empty()) return false;

    m_TotalDuration = level->TotalDuration;
    m_ScoreLimit = level->ScoreLimit;
    EventManager::Send(EventConstants::WhacAMoleCountdownTick, m_TotalDuration);
    return true;
}

void WhacAMoleModel::StartGame() {
    m_CurConf = 0;
    NextConf();
    const auto atEnd = [this] {
        TellSecondsLeft();
        Log::Info("totalCountdown end");
        EndGame();
    };
    RunMoleCountdown(m_TotalCountdown, m_TotalDuration, atEnd, [this] { TellSecondsLeft(); });
}

void WhacAMoleModel::TellSecondsLeft() const {
    EventManager::Send(EventConstants::WhacAMoleCountdownTick, m_TotalCountdown->GetSeconds() / kMoleTicksPerSecond);
}

void WhacAMoleModel::NextConf() {
    // Both are stopped first, so that no wave of the old conf runs on into the new one or past the
    // last.
    if (m_WaveCountdown) m_WaveCountdown->StopTimer();
    if (m_ConfCountdown) m_ConfCountdown->StopTimer();
    if (m_CurConf > 0) Log::Info("当前conf完成");
    if (m_CurConf >= m_Confs.size()) return Log::Info("所有conf完成");

    m_CurMoleGameCfg = m_Confs[m_CurConf];
    // 4 waves of 3 seconds make a conf of 12 seconds.
    const int seconds = m_CurMoleGameCfg->MonsterWave * m_CurMoleGameCfg->MonsterDurationPerWave;
    Log::Info("当前conf：{0} duration:{1}", m_CurConf, seconds);
    RunMoleCountdown(m_ConfCountdown, seconds, [this] { NextConf(); });
    Log::Info("当前conf的wave数量：{0}", m_CurMoleGameCfg->MonsterWave);
    m_MonsterMgr.ReadConf(*m_CurMoleGameCfg);
    // At 0 NextWave skips the combo check, since no wave of this conf has stood on the field yet.
    m_CurWave = 0;
    NextWave();
    ++m_CurConf;
}

void WhacAMoleModel::NextWave() {
    if (m_CurWave > 0) m_ScoreCounter.CheckComboWhenWaveEnd(m_MolePosArr);
    // ValidWave has already counted the wave that just ended, so with 4 waves the fifth call stops
    // here.
    if (m_CurWave >= m_CurMoleGameCfg->MonsterWave) return Log::Info("当前conf所有wave完成");

    Log::Info("当前wave：{0} duration:{1}", m_CurWave, m_CurMoleGameCfg->MonsterDurationPerWave);
    RunMoleCountdown(m_WaveCountdown, m_CurMoleGameCfg->MonsterDurationPerWave, [this] { NextWave(); });
    ValidWave();
}

void WhacAMoleModel::ValidWave() {
    // The flags left from the last wave go only now, after NextWave has judged the combo by them.
    ClearMolePosArr();
    for (const int hole : m_MonsterMgr.SpawnMonster(static_cast<int>(m_MolePosArr.size())))
        SetMole(hole, true);
    ++m_CurWave;
}

void WhacAMoleModel::MoleWhac(int index, int score, int comboCoef, int hitTime, bool secondHittable) {
    // The first hit on a mole that takes two leaves its flag set, so the field does not count as
    // cleared until the second.
    if (hitTime == 2 || !secondHittable) SetMole(index, false);
    // Scored before the combo is checked, so the hit that clears the field for the first time does
    // not yet earn the combo factor itself.
    m_ScoreCounter.Score(score, comboCoef, hitTime);
    m_ScoreCounter.CheckCombo(m_MolePosArr);
    EventManager::Send(EventConstants::WhacAMoleHit);
}

void WhacAMoleModel::SetMole(int pos_index, bool appearStatus) {
    // An index outside the field is ignored.
    if (pos_index >= 0 && pos_index < std::ssize(m_MolePosArr))
        m_MolePosArr[static_cast<size_t>(pos_index)] = appearStatus;
}

void WhacAMoleModel::ClearMolePosArr() {
    m_MolePosArr.assign(m_MolePosArr.size(), false);
}

void WhacAMoleModel::Pause(bool pause) {
    for (auto* countdown : {&m_TotalCountdown, &m_ConfCountdown, &m_WaveCountdown}) {
        // Before StartGame there are no countdowns, and a pause then passes over them.
        if (*countdown) (*countdown)->Pause(pause);
    }
}

void WhacAMoleModel::EndGame() {
    TimeCountDown::ClearMilliSeconds();
    EventManager::Send(EventConstants::WhacAMoleEndGame, m_ScoreCounter.GetTotalScore(), m_ScoreLimit);
}

void WhacAMoleModel::ExitGame() {
    EventManager::Send(EventConstants::WhacAMoleExitGame, m_ScoreCounter.GetTotalScore(), m_ScoreLimit);
    TimeCountDown::ClearMilliSeconds();
}
