// Tables about the midnight bar and the mini-games.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Opening hours: 4 and 6 begin, 5 and 7 last so many hours.
CONFIG_ROW(PlayBarConfCfg, {
    int Value;
    std::string Note;
});

// Guests of the bar.
CONFIG_ROW(PlayBarEventCfg, {
    Key EventID;
    std::string Desc;
    std::string CustomerName;
    int CustomerID;
    int PartnerID;
    int FitBondage;
    int GeneralBondage;
    int NotFitBondage;
    int WaitTime;
    int EventDialog;
    std::string EndDialog;
    std::string EventStyle;
    IntList PlotId REFERS_TO(PlotMain2Cfg.PlotId);  // for sex 1, then for sex 2
    IntList GotoStepID;
    IntList ChooseWineStepID;
    int FitWineID REFERS_TO(PlayBarWineCfg.Id);
    IntList FitRewardID REFERS_TO(DropCfg.DropID);
    int GeneralWineID1 REFERS_TO(PlayBarWineCfg.Id);
    int GeneralWineID2 REFERS_TO(PlayBarWineCfg.Id);
    IntList GeneralRewardID REFERS_TO(DropCfg.DropID);
    IntList NotFitRewardID REFERS_TO(DropCfg.DropID);
    int TreasureID REFERS_TO(PlayBarTreasureCfg.Id);
    std::string ShowTips;
});

// Drinks of the bar.
CONFIG_ROW(PlayBarWineCfg, {
    std::string WineName;
    std::string WineIcon;
    std::string WineDesc;
});

// Collectibles that guests leave.
CONFIG_ROW(PlayBarTreasureCfg, {
    Key TreasureID;
    std::string Type;
    std::string RelevantTreasure;
    std::string Icon;
    std::string Desc;
    std::string Inscription;
    int LetterID1 REFERS_TO(PlayBarLetterCfg.Id);
    int LetterID2 REFERS_TO(PlayBarLetterCfg.Id);
    int LetterID3 REFERS_TO(PlayBarLetterCfg.Id);
    IntList DelayLetter1;
    IntList DelayLetter2;
    IntList DelayLetter3;
});

// Letters that guests write.
CONFIG_ROW(PlayBarLetterCfg, { std::string Content; });

// Lines of the guests.
CONFIG_ROW(PlayBarStoryCfg, {
    int EventID;
    int DialogOrder;
    int Speaker;
    std::string Content;
});

// Forms of the mini-games.
CONFIG_ROW(MiniGameCfg, {
    std::string GameName;
    std::string UIName;
});

// Stages of a whac-a-mole level, in order. Percentages count in units of 10000.
CONFIG_ROW(MoleGameCfg, {
    int LevelID;
    int MonsterWave;
    int MonsterMaxNumPerWave;
    int MonsterMinNumPerWave;
    int MonsterDurationPerWave;  // seconds
    int Monster1ID REFERS_TO(MoleMonsterCfg.Id);
    int Monster1Percentage;
    int Monster2ID REFERS_TO(MoleMonsterCfg.Id);
    int Monster2Percentage;
    int Monster3ID REFERS_TO(MoleMonsterCfg.Id);
    int Monster3Percentage;
    int BombID REFERS_TO(MoleMonsterCfg.Id);
    int BombPercentage;
});

// What comes out of the holes.
CONFIG_ROW(MoleMonsterCfg, {
    int AppearAnim;
    int AppearDuration;  // tenths of a second
    int IdleAnim;
    int IdleDuration;  // seconds
    int FirstHitAnim;
    int SecondHitAnim;
    int DisappearAnim;
    int DisappearDuration;  // tenths of a second
    int FirstHitBasicScore;
    int SecondHitBasicScore;
    int ComboCoef;
    std::string NormalSpriteName;
    std::string FirstHitSpriteName;
    std::string SecondHitSpriteName;
});

// Levels of whac-a-mole.
CONFIG_ROW(MoleScoreCfg, {
    int Difficulty;
    int TotalDuration;  // seconds
    int ScoreLimit;
});

// Rounds of a piano level, in order.
CONFIG_ROW(PianoGameCfg, {
    int LevelID;
    int Sequence;
    int MinNoteNum;
    int MaxNoteNum;
    int TimeLimitPerConf;  // seconds
    int OneNoteProbability;
    int TwoNoteProbability;
    int ThreeNoteProbability;
    int CorrectScore;
    int WrongScore;
});

// Levels of the piano.
CONFIG_ROW(PianoScoreCfg, {
    Key LevelID;
    int Difficulty;
    int RandomMelodyPercentage;
    int FixMelodyPercentage;
    IntList FixMelodyIDSets REFERS_TO(PianoFixMelodyCfg.Id);
    int WhiteKeyPercentage;
    int BlackKeyPercentage;
});

// Melodies for the piano.
CONFIG_ROW(PianoFixMelodyCfg, {
    Key FixMelodyID;
    std::string MelodyInfo;
    IntList MelodyNote REFERS_TO(PianoKeyCfg.Id);
});

// Keys of the piano, in the order of the keyboard.
CONFIG_ROW(PianoKeyCfg, {
    Key KeySoundID REFERS_TO(SoundCfg.Id);
    int KeyIndex;  // white keys first
});

}  // namespace Velmark::Core::Model
