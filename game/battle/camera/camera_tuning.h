// How the camera films an ultimate. Each row of FightCameraCfg changes what it names, for the rest of the battle.
#pragma once

#include "config/rows/battle.h"
#include "engine/base/math.h"

struct CameraTuning {
    // From the attacker, and the drift from there.
    eng::Vec3 featureCLeftOffset{1, 0, 2}, featureCRightOffset{-1, 0, 2}, featureCCenterOffset{0, 0, 2};
    eng::Vec3 featureSlowLeftOffset{-2, 0.5f, 1}, featureSlowRightOffset{-2, -0.5f, -1}, featureSlowCenterOffset;
    eng::Vec3 featureOneClosePosition{0, 0.8f, -4}, featureOneUpPosition{0, 0.2f, 0}, featureOneFarPosition{0, 0, 2};

    // Before the side that is hit.
    eng::Vec3 featureAllLeftPosition{3.65f, 5.61f, 17}, featureAllRightPosition{-4, 6, 17};

    // All of these are seconds.
    float normalSpeed = 0.1f, featureHurtSpeed = 5, featureSlowSpeed = 0.15f;
    float featureFaceCloseSpeed = 0.68f, featureFaceUpSpeed = 0.68f, featureFaceFarSpeed = 0.5f;
    float featureBeforeMoveStayTime = 1, featureBeforeFaceSlowTime = 1, featureFaceStayTime = 1;

    void Take(const Velmark::Core::Model::FightCameraCfg& row);
};
