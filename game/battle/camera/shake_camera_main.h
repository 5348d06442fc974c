// Shakes the picture of its camera at a critical hit. The camera itself stays where it is.
#pragma once

#include "engine/scene/node.h"

class ShakeCameraMain final : public eng::Component {
public:
    void Shake(std::string_view shakeType);  // "Shake_X" or "Shake_Y"; nothing while one runs

    void OnFrame() override;
    void OnDestroy() override { ResetCamera(); }

private:
    void ResetCamera();

    bool isShakeCamera = false, isShakeX = false, isShakeY = false;
    float shakeTime = 0;  // seconds left
    float frameTime = 0;  // since the last jolt
};
