// Ultimates that are staged by a list of cues. SkillCfg names their begin effects; the cues say what each of those is
// for and when it comes. FightRole plays them.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "config/rows/cards.h"

namespace Sequences {

enum class Step {
    HideStage,  // controls, scenery and role camera; the action now waits for the end of an effect
    HideControls,
    HideScenery,
    HideMask,
    CameraOff,  // the role camera: an effect brings its own
    CameraOn,
    HideSelf,
    HideTargets,
    HideFirstTarget,
    ShowTargets,
    ToEffectLayer,
    ToStageLayer,

    Play,
    PlayTransition,  // the skill's first SkillTransEffect
    AwaitEffect,
    TakeNumbers,    // the first camera at that place shows them
    LowerMask,      // "BlackMask" below the camera of the numbers
    RaiseBackdrop,  // "BG" there

    Strike,    // the targets react
    Conclude,  // in place of the end of the animation
    Sing,      // the figure's second animation
    GoToEdge,
    Slide,  // across the stage
    WalkToTarget,
    StepAside,
};

enum How : unsigned {
    // The place; without one it is the actor.
    kAtFarSide = 1 << 0,  // turned when the actor is an opponent
    kAtFirstTarget = 1 << 1,

    kTurned = 1 << 2,     // as the actor's plain effects are
    kSided = 1 << 3,      // the player's side has its own effect, with "_you" behind the name
    kLeftSided = 1 << 4,  // with "_l"
    kShifted = 1 << 5,
    kEnds = 1 << 6,    // the action waits for it
    kMayEnd = 1 << 7,  // unless the skill has strike effects

    kIfOwnSide = 1 << 8,
    kIfOtherSide = 1 << 9,
    kIfHitsAll = 1 << 10,
    kIfHitsOne = 1 << 11,
};

constexpr int kEach = -1, kLast = -2, kAllButLast = -3;

struct Cue {
    int index;  // among the begin effects
    float at;   // seconds after the skill began
    Step step;
    unsigned how = 0;
    float seconds = 0;  // of a move

    bool IsFor(int place, const Velmark::Core::Model::SkillCfg& skill) const;
    const char* OwnSideEnding() const;
};

struct Sequence {
    std::vector<int> skills;
    std::vector<Cue> cues;
    float warmUp = 0;  // seconds for which the figure dances before the skill's animation

    bool Has(Step step) const;
};

const Sequence* Find(int skillId);  // none for a plain skill

// What the skill plays on the player's side in place of the effects that its row names.
std::set<std::string> OwnSideEffects(const Velmark::Core::Model::SkillCfg& skill);

}  // namespace Sequences
