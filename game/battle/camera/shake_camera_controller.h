// Shakes the camera on its node by random steps that grow shorter, then goes back and switches itself off.
#pragma once

#include "engine/gfx/camera.h"

class ShakeCameraController final : public eng::Component {
public:
    bool autoApplyCamera = false;                       // else it only computes the offset
    float shakeRange = 5, shakeRangeAccSpeed = -1;      // the length of a step, and its change in a second
    float shakeInterval = 0.02f, shakeAccInterval = 0;  // the same for its time
    float shakeOffsetMin = 1, shakeOffsetMax = 1;       // factors of the length
    float scale = 1, allScale = 1;
    float firstMinAngle = 0, firstMaxAngle = 0, minAngle = 0, maxAngle = 0;  // degrees from upwards
    bool isFirst = false, isFirstMaxRange = false;
    bool isDoubleSidedAngle = false;  // the steps alternate

    // The field of view jumps about startFov.
    float startFov = 0, cScaleRange = 0, scaleInterval = 0, scaleAccSpeed = 0;

    eng::Vec3 Offset;

    void SetData();  // begins again
    void Apply();
    void Done() { SetEnabled(false); }

    void OnEnable() override;
    void OnStart() override { SetData(); }
    void OnFrame() override;
    void OnDisable() override;

private:
    void BeginStep();
    eng::Vec3 GetRandomAngle(eng::Vec2 range, float dis, bool first);
    void JoltFieldOfView(float seconds);

    eng::Ref<eng::Camera> mCamera;
    eng::Vec3 fOffset, stepPos, preStepPos;
    float curDis = 0, speed = 0;
    float mShakeInterval = 0, nextShakeTime = 0, tmpTime = 0;
    float curScaleRange = 0, scaleNextTime = 0;
    bool isRunning = false, isGoBack = false, isPositive = true;
};
