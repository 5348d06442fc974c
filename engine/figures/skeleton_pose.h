// Where the bones of a figure are. For the engine's own use.
#pragma once

#include <array>

#include "engine/figures/skeleton_data.h"

namespace eng {

struct BoneState {
    BoneState(const Bone& bone) : place(bone.place), turn(bone.turn), scale(bone.scale) {}

    Vec2 place;  // on the bone above
    float turn;
    Vec2 scale;
    Vec2 x{1, 0}, y{0, 1}, joint;  // on the whole figure

    // Of a picture with its middle on the joint: top left, top right, bottom right, bottom left.
    std::array<Vec2, 4> Corners(const Sprite& sprite) const;
};

// The rest pose as the animation, if there is one, has moved it at that time.
void PoseBones(const SkeletonData& data, const SkeletonAnimation* moves, float time, float scaleX,
               std::vector<BoneState>& bones);

// What the figure covers at rest, counted from its feet.
Rect RestArea(const SkeletonData& data);

}  // namespace eng
