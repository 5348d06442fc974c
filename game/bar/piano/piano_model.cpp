/*
 * Runs the piano game as a chain of rounds, one per PianoGameCfg row of the level. NextConf
 * composes a melody, StartRoundTip announces the round, PlayExampleChord plays the melody a chord
 * per beat, and the follow phase asks for the same chords until they are through or the time is
 * up; EndFollow then scores the round and returns to NextConf. Countdowns drive the phases, and
 * events tell the listeners. Init comes first, then WhatIsMissing, since composing a melody uses
 * the level's row unchecked.
 */
#include "game/bar/piano/piano_model.h"

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/random.h"

constexpr int kPianoBeat = 1000;  // milliseconds

static int DrawBelow(int limit) {
    return eng::Random::Shared().Range(0, limit);
}

void PianoModel::Init(int levelID, int whiteKeyNum, int blackKeyNum) {
    const auto& tables = ConfigService::Instance();
    m_LevelID = levelID;
    m_Level = tables.PianoScoreCfgList.GetOne(levelID);
    m_CurrentLevelPianoGameCfgList =
        tables.PianoGameCfgList.FindAll([&](const auto& row) { return row.LevelID == levelID; });
    m_WhiteKeyNum = whiteKeyNum;
    m_BlackKeyNum = blackKeyNum;
    for (const auto* row : m_CurrentLevelPianoGameCfgList)
        m_AllCorrectScore += row->CorrectScore;
}

std::string PianoModel::WhatIsMissing() const {
    if (!TotalConfNum()) return "";  // it is over at once
    if (!m_Level) return eng::Format("PianoScoreCfg has no row {0}", m_LevelID);
    // Two weights of 0 count as fixed too: CheckRandomOrFixMelody then compares with 0, which no
    // draw is below, and ChooseFixMelodyID needs an id to pick.
    const bool drawsFixed = m_Level->FixMelodyPercentage > 0 || m_Level->RandomMelodyPercentage <= 0;
    if (drawsFixed && m_Level->FixMelodyIDSets.empty())
        return eng::Format("PianoScoreCfg {0} has no melody", m_LevelID);
    return "";
}

void PianoModel::StartGame() {
    Log::Info("Piano Game Start");
    EventManager::Send(EventConstants::PianoFollowCountdownUpdate, 0);
    EventManager::Send(EventConstants::PianoFollowCorrectnessUpdate, 0.f);
    m_Score = 0;
    NextConf();
}

void PianoModel::NextConf() {
    // A round that was finished early still has its follow countdown running; left alone, it could
    // end the next round as a wrong one.
    StopAllTimer();
    // m_Curconf counts the rounds begun, so it is 0 only before the first, when there is no round
    // to end. With three rounds, the fourth call ends the game.
    if (m_Curconf > 0) {
        Log::Info("上一conf结束");
        EventManager::Send(EventConstants::PianoFollowEnd);
    }
    if (m_Curconf >= TotalConfNum()) {
        Log::Info("所有conf结束 总分：{0}", m_Score);
        TimeCountDown::ClearMilliSeconds();
        const auto end = [this] { EventManager::Send(EventConstants::PianoEndGame, m_Score, m_AllCorrectScore); };
        ToolKit::DelayCall(1, eng::Callback<>(m_Form, end));
        return;
    }
    EventManager::Send(EventConstants::PianoMelodyNumUpdate, m_Curconf, TotalConfNum());
    m_CurPianoGameCfg = m_CurrentLevelPianoGameCfgList[m_Curconf++];
    ComposeMelody();
    Log::Info("音数：{0}", m_CurconfMelodyKeyList.size());
    StartRoundTip();
}

void PianoModel::ComposeMelody() {
    m_CurconfMelodyKeyList.clear();
    if (CheckRandomOrFixMelody()) {
        Log::Info("随机旋律");
        // Range leaves out its upper bound, hence the + 1: 3 to 5 notes are drawn as Range(3, 6).
        const int length =
            eng::Random::Shared().Range(m_CurPianoGameCfg->MinNoteNum, m_CurPianoGameCfg->MaxNoteNum + 1);
        for (int i = 0; i < length; ++i)
            m_CurconfMelodyKeyList.push_back(ChooseRandomIndicesOfKey(CheckOneOrTwoOrThreeNote()));
        return;
    }
    Log::Info("固定旋律");
    const auto& tables = ConfigService::Instance();
    const int id = ChooseFixMelodyID();
    const auto* melody = tables.PianoFixMelodyCfgList.GetOne(id);
    if (!melody) return Log::Error("PianoFixMelodyCfg has no row {0}", id);
    for (const int note : melody->MelodyNote) {
        const auto* key = tables.PianoKeyCfgList.GetOne(note);
        if (!key) return Log::Error("PianoKeyCfg has no row {0}", note);
        m_CurconfMelodyKeyList.push_back({key->KeyIndex});
    }
}

bool PianoModel::CheckRandomOrFixMelody() const {
    // With weights of 30 random and 70 fixed, draws 0 to 29 mean random and 30 to 99 fixed. The
    // weights needn't add up to 100.
    return DrawBelow(m_Level->RandomMelodyPercentage + m_Level->FixMelodyPercentage) < m_Level->RandomMelodyPercentage;
}

int PianoModel::CheckOneOrTwoOrThreeNote() const {
    const int one = m_CurPianoGameCfg->OneNoteProbability, two = m_CurPianoGameCfg->TwoNoteProbability;
    const int drawn = DrawBelow(one + two + m_CurPianoGameCfg->ThreeNoteProbability);
    // Weights of 50, 30 and 20 give one note for draws 0 to 49, two for 50 to 79 and three for 80
    // to 99.
    return drawn < one ? 1 : drawn < one + two ? 2 : 3;
}

PianoModel::Chord PianoModel::ChooseRandomIndicesOfKey(int num) const {
    const std::vector<int> white = ToolKit::GetRandomIndicesOfNum(m_WhiteKeyNum, m_WhiteKeyNum);
    const std::vector<int> black = ToolKit::GetRandomIndicesOfNum(m_BlackKeyNum, m_BlackKeyNum);
    auto nextWhite = white.begin(), nextBlack = black.begin();
    Chord chord;
    for (int i = 0; i < num; ++i) {
        const int drawn = DrawBelow(m_Level->WhiteKeyPercentage + m_Level->BlackKeyPercentage);
        // Black keys are numbered after the white ones: with 7 white keys, black key 2 becomes 9.
        // A black draw with none left takes a white key instead.
        if (drawn >= m_Level->WhiteKeyPercentage && nextBlack != black.end()) {
            chord.push_back(m_WhiteKeyNum + *nextBlack++);
        } else if (nextWhite != white.end()) {
            chord.push_back(*nextWhite++);
        }
    }
    return chord;
}

int PianoModel::ChooseFixMelodyID() const {
    const auto& ids = m_Level->FixMelodyIDSets;
    return ids[DrawBelow(static_cast<int>(ids.size()))];
}

void PianoModel::StartRoundTip() {
    // The tip lasts 2000 ms and the announcement comes 1 second in, so for the first of three
    // rounds the counter goes from 0 of 3, sent by NextConf, to 1 of 3.
    Run(m_RoundTipCountdown, 2 * kPianoBeat, 0, {}, eng::Bind<&PianoModel::EndRoundTip_StartExample>(this));
    const auto announce = [this] {
        EventManager::Send(EventConstants::PianoRoundUpdate, m_CurPianoGameCfg->Sequence);
        EventManager::Send(EventConstants::PianoMelodyNumUpdate, m_Curconf, TotalConfNum());
    };
    ToolKit::DelayCall(1, eng::Callback<>(m_Form, announce));
}

void PianoModel::EndRoundTip_StartExample() {
    EventManager::Send(EventConstants::PianoExampleStart);
    m_ExampleTicks = 0;
    // One beat more than there are chords: 4 chords run for 5000 ms. PlayExampleChord ignores a
    // tick past the last chord.
    const int beats = static_cast<int>(m_CurconfMelodyKeyList.size()) + 1;
    Run(m_ExampleCountdown, beats * kPianoBeat, kPianoBeat, eng::Bind<&PianoModel::PlayExampleChord>(this),
        eng::Bind<&PianoModel::EndExample_StartFollow>(this));
}

void PianoModel::PlayExampleChord() {
    if (m_ExampleTicks >= m_CurconfMelodyKeyList.size()) return;
    EventManager::Send(EventConstants::PianoExampleTicks,
                       std::make_shared<Chord>(m_CurconfMelodyKeyList[m_ExampleTicks++]));
}

void PianoModel::EndExample_StartFollow() {
    EventManager::Send(EventConstants::PianoFollowStart);
    const auto tellTime = [this] {
        EventManager::Send(EventConstants::PianoFollowCountdownUpdate, m_FollowCountdown->GetSeconds() / 1000);
    };
    Run(m_FollowCountdown, (m_CurPianoGameCfg->TimeLimitPerConf + 1) * 1000, 0, tellTime, [this] { EndFollow(false); });
    m_FollowTick = 0;
    CheckNextKey();
}

void PianoModel::CheckNextKey() {
    Log::Info("check next key");
    // Each call asks for one chord and steps on, so it takes one more call after the last chord to
    // finish: with 4 chords, the fifth call ends the round as correct.
    if (m_FollowTick >= m_CurconfMelodyKeyList.size()) {
        Log::Info("当前conf所有琴键都已弹完，完全正确");
        return EndFollow(true);
    }
    EventManager::Send(EventConstants::PianoCheckNextKey,
                       std::make_shared<Chord>(m_CurconfMelodyKeyList[m_FollowTick++]));
}

void PianoModel::EndFollow(bool followResult) {
    m_Score += followResult ? m_CurPianoGameCfg->CorrectScore : m_CurPianoGameCfg->WrongScore;
    EventManager::Send(EventConstants::PianoFollowCountdownUpdate, 0);
    NextConf();
}

void PianoModel::UpdateCorrectness(bool correct) {
    // The hit is counted before the division, so the divisor is at least 1; 3 right hits out of 4
    // give 0.75.
    ++m_TotalHitNum;
    if (correct) ++m_CorrectHitNum;
    EventManager::Send(EventConstants::PianoFollowCorrectnessUpdate,
                       static_cast<float>(m_CorrectHitNum) / static_cast<float>(m_TotalHitNum));
}

// A key that lifts by itself may begin a phase during the pause.
void PianoModel::Run(Countdown& countdown, int milliSeconds, int lead, eng::Callback<> eachSecond,
                     eng::Callback<> atEnd) {
    // A countdown is built once and later only reset, keeping its first callbacks. They must
    // therefore read the round's state from members, as tellTime does, and not capture its values.
    if (countdown) return countdown->ResetSeconds(milliSeconds, lead);
    countdown.emplace(milliSeconds, TimeFormat::SECOND, std::move(eachSecond), std::move(atEnd), true, lead,
                      TimeCountDownType::MilliSeconds);
    countdown->Pause(m_IsPaused);
}

void PianoModel::Pause(bool pause) {
    m_IsPaused = pause;
    for (Countdown* countdown : {&m_RoundTipCountdown, &m_ExampleCountdown, &m_FollowCountdown}) {
        if (*countdown) (*countdown)->Pause(pause);
    }
}

void PianoModel::StopAllTimer() {
    for (Countdown* countdown : {&m_RoundTipCountdown, &m_ExampleCountdown, &m_FollowCountdown}) {
        if (*countdown) (*countdown)->StopTimer();
    }
}

void PianoModel::ExitGame() {
    EventManager::Send(EventConstants::PianoExitGame, m_Score, m_AllCorrectScore);
    TimeCountDown::ClearMilliSeconds();
}
