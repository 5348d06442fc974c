#pragma once

#include <optional>
#include <string>
#include <vector>

#include "config/rows/bar.h"
#include "engine/base/owner.h"
#include "ui/widgets/time_count_down.h"

// One game of the piano: melodies, time and score. Each melody is announced, played as an example, and then followed by
// the player. It tells its form by events.
class PianoModel {
public:
    using Chord = std::vector<int>;  // keys, the white ones counted first

    explicit PianoModel(eng::Owner form) : m_Form(form) {}  // what it does later ends with the form

    void Init(int levelID, int whiteKeyNum, int blackKeyNum);
    std::string WhatIsMissing() const;  // in the tables, to play this level; empty when nothing is

    void StartGame();
    void CheckNextKey();  // asks for the next chord, or ends the melody as right
    void EndFollow(bool followResult);
    void UpdateCorrectness(bool correct);
    void Pause(bool pause);
    void ExitGame();

    bool CheckRandomOrFixMelody() const;  // true for a random one
    int CheckOneOrTwoOrThreeNote() const;
    Chord ChooseRandomIndicesOfKey(int num) const;
    int ChooseFixMelodyID() const;

private:
    using Countdown = std::optional<TimeCountDown>;

    void NextConf();
    void ComposeMelody();
    void StartRoundTip();
    void EndRoundTip_StartExample();
    void PlayExampleChord();
    void EndExample_StartFollow();
    void Run(Countdown& countdown, int milliSeconds, int lead, eng::Callback<> eachSecond, eng::Callback<> atEnd);
    void StopAllTimer();
    int TotalConfNum() const { return static_cast<int>(m_CurrentLevelPianoGameCfgList.size()); }

    eng::Owner m_Form;
    int m_LevelID = 0;
    const Velmark::Core::Model::PianoScoreCfg* m_Level = nullptr;
    std::vector<const Velmark::Core::Model::PianoGameCfg*> m_CurrentLevelPianoGameCfgList;
    int m_WhiteKeyNum = 0, m_BlackKeyNum = 0;
    int m_AllCorrectScore = 0;

    int m_Score = 0;
    int m_CorrectHitNum = 0, m_TotalHitNum = 0;
    int m_Curconf = 0;  // melodies begun
    const Velmark::Core::Model::PianoGameCfg* m_CurPianoGameCfg = nullptr;
    std::vector<Chord> m_CurconfMelodyKeyList;
    size_t m_ExampleTicks = 0;  // chords played
    size_t m_FollowTick = 0;    // chords asked for
    bool m_IsPaused = false;
    Countdown m_RoundTipCountdown, m_ExampleCountdown, m_FollowCountdown;
};
