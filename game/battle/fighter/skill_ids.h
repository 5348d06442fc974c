// Skills that are shown in a way of their own. All others go by their rows in SkillCfg alone.
#pragma once

#include <algorithm>
#include <initializer_list>

namespace SkillIds {

constexpr bool IsOneOf(int id, std::initializer_list<int> ids) {
    return std::ranges::find(ids, id) != ids.end();
}

constexpr bool IsFemaleLead(int id) {
    return id >= 110011 && id <= 110043;
}
constexpr bool IsMaleLead(int id) {
    return id >= 120011 && id <= 120043;
}

// Who has one of these normal skills has no other.
constexpr bool HasNoUltimate(int id) {
    return IsOneOf(id, {130011, 130021, 130031, 130041});
}

// Ultimates without close-ups.
constexpr bool IsR_USkill(int id) {
    return IsOneOf(id, {140011, 140012, 141011, 141012, 142011, 142012, 143011, 143012});
}

constexpr bool NeedsNoTarget(int id) {
    return IsOneOf(id, {161011, 161012, 361011, 161031, 161032, 171021, 171022});
}

// The camera doesn't take their name off the screen.
constexpr bool HidesOwnBanner(int id) {
    return IsR_USkill(id) || IsOneOf(id, {161011, 161012, 361011});
}

// The camera doesn't swing to their targets.
constexpr bool EndsViewAtHit(int id) {
    return IsOneOf(id, {150011, 150012, 350011});
}

// Their numbers come from the clips of their effects.
constexpr bool ShowsNumbersByEffect(int id) {
    return IsOneOf(id, {140011, 140012, 142011, 142012, 152011, 152012, 153011, 153012, 160011, 160012, 160021,
                        160022, 161021, 161022, 161031, 161032, 162031, 162032, 163021, 163022, 172011, 172012});
}

constexpr bool MakesNobodyFlinch(int id) {
    return IsOneOf(id, {143011, 143012});
}

// The effects begin, and the figure follows later.
constexpr bool BeginsLate(int id) {
    return IsOneOf(id, {171011, 171012, 371011});
}

// The figure slides across the stage in a second animation.
constexpr bool Slides(int id) {
    return IsOneOf(id, {140011, 140012});
}

constexpr int kBackTurned = 160010;   // is played with the back to the target
constexpr int kSidedEffect = 141010;  // has a begin effect for each side

}  // namespace SkillIds
