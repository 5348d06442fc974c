// Where the bones of a figure are. For the engine's own use.
#pragma once

#include "engine/figures/skeleton_data.h"

namespace eng {

struct BoneState {
    BoneState(const Bone& bone) : place(bone.place), turn(bone.turn), scale(bone.scale) {}

    Vec2 place;  // on the bone above
    float turn;
    Vec2 scale;
    FigurePlace whole;  // on the whole figure, with the joint in the middle
};

// The rest pose as the animation, if there is one, has moved it at that time.
void PoseBones(const SkeletonData& data, const SkeletonAnimation* moves, float time, float scaleX,
               std::vector<BoneState>& bones);

// What the figure covers at rest, counted from its feet.
Rect RestArea(const SkeletonData& data);

}  // namespace eng
