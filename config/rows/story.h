// Tables about stories and touch reactions.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Steps of the stories, counted from 1 in each story.
CONFIG_ROW(PlotMain2Cfg, {
    int PlotId;
    int StepID;
    int64_t SoundID;
    int TransitionsType;  // 0 none, 1 fade, 2 wipe, -1 goes on
    std::string BgResourceID;
    std::string RoleMovement;  // person-movement-gaze
    std::string AnimExp;       // person-animation-expression
    int PlotSceneEffect REFERS_TO(PlotSceneEffectCfg.Id);
    std::string PoltSceneAnim;
    int SceneShock;
    int PlotDialog REFERS_TO(PlotDialogCfg.Id);  // -1 hides the box
    int PlotInteractive REFERS_TO(PlotInteractiveCfg.Id);
    std::string Extend;
});

// Lines spoken in stories.
CONFIG_ROW(PlotDialogCfg, {
    int Style;
    std::string RolesName;
    std::string Talk;
    std::string Content;
    int Speed;
    std::string AudioId;  // a voice, or "stop"
});

// How people enter, move and leave.
CONFIG_ROW(RoleMovementCfg, {
    int Operation;  // 0 enters, 1 leaves, else moves
    int RoleRotate;
    int MoveTime;        // milliseconds; 0 is half a second
    int MoveTargetPosX;  // hundredths of a unit
    int MoveTargetPosY;  // hundredths of a unit
});

// Effects in stories.
CONFIG_ROW(PlotSceneEffectCfg, {
    int Operation;
    int Delay;  // seconds; below 0 frames
    std::string EffectName;
    int Layer;
    int HideType;  // 1 with the next step, 2 by a row with Operation 0
    int IsSkip;
    std::optional<Vec2> EffectInitPos;
    int64_t AudioId;
});

// Choices, calls and chats in stories. Lists are separated by ";".
CONFIG_ROW(PlotInteractiveCfg, {
    int Type;  // 1 against time, 2 choice, 3 call, 4 chat
    std::string SelectionContent;
    std::string Parm1;
    std::string Parm2;
    std::string PlotId;
    int Timeout;  // seconds
    int GotoPlotID;
    int GobackPlotId REFERS_TO(PlotMain2Cfg.PlotId);
});

// Notes shown at a step of a story.
CONFIG_ROW(PlotNotebookCfg, {
    int PlotId REFERS_TO(PlotMain2Cfg.PlotId);
    int StepId;
    int Type;
    std::string Content;
});

// What a story loads before it starts.
CONFIG_ROW(PlotResPreloadCfg, {
    Key PlotId REFERS_TO(PlotMain2Cfg.PlotId);
    TextList BgRes;
    TextList RoleRes;
});

// Parts of the chapters, for each sex of the player.
CONFIG_ROW(PlotReviewPartCfg, {
    int Sex;
    int Part;
    int Index;
    int TaskID REFERS_TO(TaskCfg.Id);
    std::string PartName;
    int BgResourceID;
    std::string PlotName;
    IntList Leafs REFERS_TO(PlotReviewPartCfg.Id);
    std::string SelectTitle;
    TextList SelectDescs;
    IntList Trunk REFERS_TO(PlotReviewPartCfg.Id);  // 0 is open from the start
    int Cost;
    int PlotID REFERS_TO(PlotMain2Cfg.PlotId);
    int AddFans;
    int SubFans;
    int AddBlackRatio;
    int SubBlackRatio;
    std::string FansContent;
});

// Steps of stories in an older layout that nothing plays.
CONFIG_ROW(PlotMainCfg, {
    int PlotId;
    int StepID;
    std::string BgResourceID;
    int TransitionsType;
    int AutoPlay;
    IntList PlotRole;
    int PlotSceneEffect;
    int SceneShock;
    int PlotDialog;
    std::string PoltSceneAnim;
    int PlotInteractive;
    int64_t SoundID;
    std::string Extend;
});

// People of the older layout.
CONFIG_ROW(PlotRoleCfg, {
    std::string RoleResourceID;
    int RoleType;
    int Operation;
    int RoleRotate;
    int LookAt;
    int InTime;
    std::string RoleInitPos;
    int MoveTime;
    std::string RoleExpression;
    std::string RoleAction;
    int MoveTargetPosX;
    int MoveTargetPosY;
});

// How characters react to a touch.
CONFIG_ROW(InteractiveCfg, {
    std::string Res;
    int Parm;
    int Weight;  // out of 10000
    std::string Area;
    int Time;  // milliseconds
    std::string Exp;
    std::string Motion;
    int Content REFERS_TO(IContentCfg.Id);
    int64_t Audio;
});

// Speech bubbles of these reactions.
CONFIG_ROW(IContentCfg, {
    int type;
    int Style;
    std::optional<Vec3> TextPos;
    std::string Content;
    int64_t Audio;
});

// The client does not load the tables below.

CONFIG_ROW(PlotIntimacyCfg, {
    int PlotID;
    std::string Note;
    int PartnerID;
    int AddIntimacy;
    int AddProgress;
});

}  // namespace Velmark::Core::Model
