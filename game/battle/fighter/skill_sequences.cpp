/*
 * Holds the staging of certain ultimates as constant lists of timed cues and finds the list for a
 * skill. Find picks a list by skill ID. Each cue then decides with IsFor whether it belongs to a
 * begin effect at a given place, and OwnSideEnding gives what is added to that effect's name.
 * OwnSideEffects joins these steps to work out names without playing anything. The lists are
 * constants that last as long as the program, so a pointer from Find stays valid.
 */
#include "game/battle/fighter/skill_sequences.h"

#include <algorithm>

#include "config/config_service.h"
#include "game/battle/fighter/skill_ids.h"

namespace Sequences {
namespace {

using enum Step;

// It is added to the start of an effect: one that starts at 3.63 has its camera looked for at
// 3.83.
constexpr float kLook = 0.2f;  // seconds until the camera of an effect is looked for

// clang-format off
Sequence LeadSequence(float hit) {
    // Both leads share this course and differ only in the moment of the hit. The first effect
    // starts at 0, the second at the hit, together with the return of the targets and their
    // reaction. The last two cues drop out for a skill whose IsHitAllEffect isn't 1.
    return {{}, {{kEach, 0, HideStage}, {0, 0, HideTargets}, {0, 0, Play},
                 {1, hit, ShowTargets}, {1, hit, Conclude}, {1, hit, Strike}, {1, hit, CameraOff},
                 {1, hit, Play, kIfHitsAll | kAtFarSide | kEnds}, {1, hit + kLook, TakeNumbers, kIfHitsAll | kAtFarSide}}};
}

// Their lists of skills are empty, because Find picks them by ranges of IDs and not by search.
const Sequence kMaleLead = LeadSequence(3.63f), kFemaleLead = LeadSequence(4.5f);

// Cues of a row needn't stand in order of time. Two cues for the same effect can exclude each
// other: the second effect of 152011 plays at the far side if the skill hits all, otherwise at the
// first target.
const Sequence kSequences[] = {
    {{140011, 140012},
     {{0, 0, GoToEdge}, {0, 0, Slide, 0, 3},
      {0, 0.5f, AwaitEffect}, {0, 0.5f, Conclude}, {0, 0.5f, Strike}, {0, 0.5f, Play, kSided | kEnds}}},
    {{142011, 142012},
     {{0, 0, Strike}, {0, 0, Play, kSided | kEnds}}},
    {{150011, 150012, 350011},
     {{kAllButLast, 0, Play, kAtFarSide}, {kLast, 0, Play, kLeftSided | kMayEnd}}},
    {{152011, 152012},
     {{kEach, 0, HideStage}, {0, 0, HideTargets}, {0, 0, HideSelf}, {0, 0, Play, kSided},
      {1, 4.26f, ShowTargets}, {1, 4.26f, Conclude}, {1, 4.26f, Strike}, {1, 4.26f, CameraOff},
      {1, 4.26f, Play, kIfHitsAll | kAtFarSide | kEnds}, {1, 4.26f + kLook, TakeNumbers, kIfHitsAll},
      {1, 4.26f, Play, kIfHitsOne | kAtFirstTarget | kEnds}, {1, 4.26f + kLook, TakeNumbers, kIfHitsOne | kAtFirstTarget}}},
    {{153011, 153012},
     {{kEach, 0, HideStage}, {0, 0, HideTargets}, {0, 0, Play, kSided},
      {1, 5, ShowTargets}, {1, 5, Conclude}, {1, 5, Strike}, {1, 5, CameraOff},
      {1, 5, Play, kAtFarSide | kSided | kEnds}, {1, 5 + kLook, TakeNumbers, kAtFarSide}}},
    {{160011, 160012},
     {{kEach, 0, HideStage}, {0, 0, Play, kSided},
      {1, 1, Conclude}, {1, 1, Strike}, {1, 1, CameraOff}, {1, 1, HideSelf},
      {1, 1, Play, kAtFirstTarget | kSided | kEnds}, {1, 1 + kLook, TakeNumbers, kAtFirstTarget}}},
    {{160021, 160022},
     {{kEach, 0, HideStage}, {0, 0, Strike}, {0, 0, Play, kSided | kEnds}, {0, kLook, TakeNumbers}, {0, kLook, LowerMask}}},
    {{161021, 161022},
     {{kEach, 0, HideStage}, {kEach, 0, HideMask}, {0, 0, Strike}, {0, 0, Play, kSided | kEnds}, {0, kLook, TakeNumbers}}},
    {{161031, 161032},
     {{kEach, 0, HideStage}, {0, 0, Strike}, {0, 0, Play, kSided | kEnds}}},
    {{162021, 162022, 362021},
     {{0, 0, ToEffectLayer}, {0, 0, CameraOff}, {0, 0, Play, kTurned}, {1, 0, Play, kTurned},
      {2, 4, ToStageLayer, kIfOtherSide}, {2, 4, Play, kIfOtherSide | kTurned}, {2, 5.3f, CameraOn, kIfOtherSide},
      {3, 4, ToStageLayer, kIfOwnSide}, {3, 4, Play, kIfOwnSide | kTurned}, {3, 5.3f, CameraOn, kIfOwnSide}},
     4.5f},
    {{162031, 162032},
     {{0, 0, Strike}, {0, 0, Play, kSided | kEnds}, {0, kLook, TakeNumbers}, {0, 0, AwaitEffect}, {0, 0, CameraOff},
      {0, 0, HideScenery}, {0, 0, WalkToTarget, 0, 1.3f}, {0, 2, HideFirstTarget}}},
    {{163021, 163022},
     {{kEach, 0, HideControls}, {0, 0, ToEffectLayer}, {0, 0, CameraOff}, {0, 8, ToStageLayer}, {0, 8, CameraOn},
      {0, 0, Play, kSided},
      {1, 3.1f, Play, kSided}, {1, 3.1f, Sing}, {1, 3.1f, Slide, 0, 4}, {1, 7, Conclude}, {1, 7, Strike}}},
    {{163031, 163032, 363031},
     {{0, 0, Play, kTurned}, {1, 0, Play, kTurned}, {2, 4.2f, Play, kTurned}, {2, 5.7f, PlayTransition}, {2, 6, StepAside}},
     4.9f},
    {{170021, 170022, 370021},
     {{kEach, 0, HideStage}, {0, 0, HideTargets}, {0, 0, Play}, {1, 2.3f, Play},
      {2, 4.9f, ShowTargets}, {2, 4.9f, Conclude}, {2, 4.9f, Strike}, {2, 4.9f, CameraOff},
      {2, 4.9f, Play, kIfHitsAll | kAtFarSide | kEnds}, {2, 4.9f + kLook, TakeNumbers, kIfHitsAll | kAtFarSide}}},
    {{171011, 171012, 371011},
     {{0, 0, CameraOff}, {0, 0, Play, kTurned}, {1, 3.03f, Play, kTurned | kShifted}, {1, 3.2f, CameraOn},
      {2, 3.03f, Play, kTurned}}},
    {{171021, 171022},
     {{kEach, 0, HideStage}, {0, 0, Strike}, {0, 0, Play, kSided | kEnds}, {0, kLook, TakeNumbers}, {0, kLook, RaiseBackdrop}}},
    {{172011, 172012},
     {{kEach, 0, HideStage}, {0, 0, Play},
      {1, 1.8f, Conclude}, {1, 1.8f, Strike}, {1, 1.8f, CameraOff}, {1, 1.8f, Play, kAtFarSide},
      {2, 3.16f, Play, kSided | kEnds}, {2, 3.16f + kLook, TakeNumbers}, {2, 3.5f, Sing}}},
};
// clang-format on

}  // namespace

// Of three effects, place 2 takes cues for 2, kEach and kLast, and place 0 takes those for 0,
// kEach and kAllButLast. The flags for the actor's side are not looked at here.
bool Cue::IsFor(int place, const Velmark::Core::Model::SkillCfg& skill) const {
    // It looks for the flag of the opposite case, so a cue with neither flag passes for both kinds
    // of skill.
    if (how & (skill.IsHitAllEffect == 1 ? kIfHitsOne : kIfHitsAll)) return false;
    const bool isLast = place + 1 == std::ssize(skill.SkillBeginEffect);
    return index == place || index == kEach || index == (isLast ? kLast : kAllButLast);
}

// If a cue had both flags, kSided would win. Without either, the name stays as the row gives it.
const char* Cue::OwnSideEnding() const {
    return how & kSided ? "_you" : how & kLeftSided ? "_l" : "";
}

bool Sequence::Has(Step step) const {
    return std::ranges::find(cues, step, &Cue::step) != cues.end();
}

// The ranges of the leads come first, then the first row that lists the ID.
const Sequence* Find(int skillId) {
    if (SkillIds::IsMaleLead(skillId)) return &kMaleLead;
    if (SkillIds::IsFemaleLead(skillId)) return &kFemaleLead;
    for (const Sequence& sequence : kSequences) {
        if (std::ranges::find(sequence.skills, skillId) != sequence.skills.end()) return &sequence;
    }
    return nullptr;
}

// A set, since several cues often name the same effect.
std::set<std::string> OwnSideEffects(const Velmark::Core::Model::SkillCfg& skill) {
    const Sequence* sequence = Find(skill.SkillID);
    std::set<std::string> names;
    int count = 0;
    for (const int id : skill.SkillBeginEffect) {
        // An empty slot uses up no place: in {0, 7, 8}, effect 7 has place 0.
        if (!id) continue;
        // It counts before the row is looked up, so an effect without a row still keeps its place
        // and the later ones stay matched to their cues.
        const int place = count++;
        const auto* row = Velmark::Core::XProto::ConfigService::Instance().FightEffectCfgList.GetOne(id);
        if (!row || row->EffectName.empty()) continue;
        // This skill has no sequence, so its name must be added before the check below skips the
        // cues.
        if (skill.SkillID == SkillIds::kSidedEffect) names.insert(row->EffectName + "_you");
        if (!sequence) continue;
        for (const Cue& cue : sequence->cues) {
            if (cue.IsFor(place, skill)) names.insert(row->EffectName + cue.OwnSideEnding());
        }
    }
    return names;
}

}  // namespace Sequences
