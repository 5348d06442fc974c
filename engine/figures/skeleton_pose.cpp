/*
 * Works out where the bones are. PoseBones starts from the rest pose, applies the tracks and then
 * places each bone on its parent; RestArea uses the same path without an animation and measures
 * the default skin's pictures.
 */
#include "engine/figures/skeleton_pose.h"

#include <cmath>

namespace eng {

void PoseBones(const SkeletonData& data, const SkeletonAnimation* moves, float time, float scaleX,
               std::vector<BoneState>& bones) {
    using Value = SkeletonAnimation::Value;
    bones.assign(data.bones.begin(), data.bones.end());
    for (size_t i = 0; moves && i < moves->tracks.size(); ++i) {
        const SkeletonAnimation::Track& track = moves->tracks[i];
        BoneState& bone = bones[static_cast<size_t>(track.bone)];
        const AnimatedValue value = track.curve.At(time);
        if (track.value == Value::X) bone.place.x += value;
        if (track.value == Value::Y) bone.place.y += value;
        if (track.value == Value::Turn) bone.turn += value;
        // Scale multiplies while the others add, so a track at rest is 1 here and 0 there.
        if (track.value == Value::Scale) bone.scale = bone.scale * Vec2(value);
    }
    // Stands in as parent of the root bones, so a scaleX of -1 mirrors the whole figure about x =
    // 0.
    const FigurePlace ground{{}, {scaleX, 0}, {0, 1}};
    for (size_t i = 0; i < bones.size(); ++i) {
        const int parent = data.bones[i].parent;
        // Relies on parents coming before their children: `whole` of a later bone isn't worked out
        // yet.
        const FigurePlace& above = parent < 0 ? ground : bones[static_cast<size_t>(parent)].whole;
        BoneState& bone = bones[i];
        const float c = std::cos(Radians(bone.turn)), s = std::sin(Radians(bone.turn));
        bone.whole = above * FigurePlace{bone.place, Vec2{c, s} * bone.scale.x, Vec2{-s, c} * bone.scale.y};
    }
}

Rect RestArea(const SkeletonData& data) {
    std::vector<BoneState> bones;
    PoseBones(data, nullptr, 0, 1, bones);
    std::optional<std::pair<Vec2, Vec2>> area;
    for (size_t i = 0; i < data.slots.size(); ++i) {
        const Slot& slot = data.slots[i];
        const auto picture = data.skins[0]->Get(static_cast<int>(i), slot.attachment);
        // A slot without a default picture adds nothing to the area, even if another skin has one
        // for it.
        if (!picture) continue;
        for (const Vec2 corner : picture->Corners(bones[static_cast<size_t>(slot.bone)].whole)) {
            if (!area) area = {corner, corner};
            area->first = {std::min(area->first.x, corner.x), std::min(area->first.y, corner.y)};
            area->second = {std::max(area->second.x, corner.x), std::max(area->second.y, corner.y)};
        }
    }
    if (!area) return {};
    const Vec2 size = area->second - area->first;
    return {area->first.x, area->first.y, size.x, size.y};
}

}  // namespace eng
