// Films the stage.
#pragma once

#include "config/rows/battle.h"
#include "engine/scene/node.h"

class CameraModel final : public eng::Component {
public:
    const Velmark::Core::Model::FightCameraCfg* fightCameraCfg = nullptr;

    void SetCamera(int /*cameraId*/) {}
    void AfterChangeShow() {}
    void FinishFeatureCompleteHit() {}
    void ResetView() {}
};
