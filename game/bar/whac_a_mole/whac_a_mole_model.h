// One game of whac-a-mole. A level is a row of confs, each with its own mix of moles, and a conf a row of waves. The
// game lasts the level's time, however many confs fit into that. The form hears of it by the events WhacAMole….
#pragma once

#include <optional>

#include "engine/base/callback.h"
#include "game/bar/whac_a_mole/monster_mgr.h"
#include "game/bar/whac_a_mole/score_counter.h"
#include "ui/widgets/time_count_down.h"

class WhacAMoleModel {
public:
    bool Init(int levelID, int moleNum);  // false for a level without rows, which can only be left
    void StartGame();
    void MoleWhac(int index, int score, int comboCoef, int hitTime, bool secondHittable);
    void Pause(bool pause);
    void ExitGame();

private:
    void NextConf();
    void NextWave();
    void ValidWave();
    void SetMole(int pos_index, bool appearStatus);
    void ClearMolePosArr();
    void TellSecondsLeft() const;
    void EndGame();

    std::vector<bool> m_MolePosArr;  // by hole: one of this wave stands there and is still to be finished
    std::vector<const Velmark::Core::Model::MoleGameCfg*> m_Confs;
    const Velmark::Core::Model::MoleGameCfg* m_CurMoleGameCfg = nullptr;
    int m_TotalDuration = 0;  // seconds
    int m_ScoreLimit = 0;
    MonsterMgr m_MonsterMgr;
    ScoreCounter m_ScoreCounter;

    size_t m_CurConf = 0;  // the next one to start
    int m_CurWave = 0;

    // They tick in the order in which they are first started, which is this one. So the first conf ends before its last
    // wave is judged.
    std::optional<TimeCountDown> m_ConfCountdown, m_WaveCountdown, m_TotalCountdown;
};
