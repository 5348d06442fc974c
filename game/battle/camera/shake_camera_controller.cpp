/*
 * Moves an offset from one random point to the next in straight lines and lets the steps shrink
 * until it heads back to zero. SetData restarts it: Apply resets the state, then OnFrame counts
 * down the current step and calls BeginStep when it is over. With autoApplyCamera the node is
 * placed at its resting position plus Offset; otherwise Offset is only there to be read. The field
 * of view jumps on a timer of its own.
 */
#include "game/battle/camera/shake_camera_controller.h"

#include <algorithm>

#include "engine/base/random.h"
#include "engine/loop/clock.h"

ENG_CLASS(ShakeCameraController, eng::Component, FIELD(autoApplyCamera), FIELD(shakeRange), FIELD(shakeRangeAccSpeed),
          FIELD(shakeInterval), FIELD(shakeAccInterval), FIELD(shakeOffsetMin), FIELD(shakeOffsetMax), FIELD(scale),
          FIELD(allScale), FIELD(firstMinAngle), FIELD(firstMaxAngle), FIELD(minAngle), FIELD(maxAngle), FIELD(isFirst),
          FIELD(isFirstMaxRange), FIELD(isDoubleSidedAngle), FIELD(startFov), FIELD(cScaleRange), FIELD(scaleInterval),
          FIELD(scaleAccSpeed), METHOD(SetData), METHOD(Done))

void ShakeCameraController::Apply() {
    mCamera = node->Get<eng::Camera>();
    Offset = stepPos = {};
    isGoBack = false;
    isPositive = true;
    mShakeInterval = shakeInterval;
    curDis = shakeRange * scale * allScale;
    curScaleRange = cScaleRange;
    // With both timers at zero, the first frame begins a step and a jump at once.
    nextShakeTime = scaleNextTime = 0;
    if (autoApplyCamera) fOffset = node->Position();
}

void ShakeCameraController::OnEnable() {
    if (autoApplyCamera) Apply();
}

void ShakeCameraController::SetData() {
    // A running shake has moved the node. Without going back first, Apply would store the shaken
    // position as the resting one, and the camera would drift with each restart.
    if (isRunning) OnDisable();  // it begins at rest
    Apply();
    SetEnabled(true);
    isRunning = true;
}

void ShakeCameraController::OnDisable() {
    if (mCamera) mCamera->fieldOfView = startFov;
    Offset = {};
    isRunning = false;
    if (autoApplyCamera) node->SetPosition(fOffset);
}

void ShakeCameraController::OnFrame() {
    constexpr float kShortestStep = 0.01f;
    const float seconds = eng::Clock::Delta();
    if (autoApplyCamera) node->SetPosition(fOffset + Offset);
    // The floor also keeps BeginStep from dividing by a step time of zero.
    mShakeInterval = std::max(mShakeInterval + shakeAccInterval * seconds, kShortestStep);
    // With the defaults the length falls from 5 by 1 a second, so after about 5 seconds it reaches
    // zero and the next step leads home.
    curDis += shakeRangeAccSpeed * scale * allScale * seconds;
    if ((nextShakeTime -= seconds) <= 0) {
        if (isGoBack) return Done();
        BeginStep();
    }
    // The part of the step already done: with 0.005 of 0.02 seconds left it is 0.75. A step
    // without duration counts as done, which puts the offset straight on its goal.
    const float part = tmpTime > 0 ? std::clamp(1 - nextShakeTime / tmpTime, 0.f, 1.f) : 1;
    Offset = preStepPos + (stepPos - preStepPos) * part;
    JoltFieldOfView(seconds);
}

void ShakeCameraController::BeginStep() {
    preStepPos = stepPos;
    isGoBack = curDis <= 0;
    if (isGoBack) {
        stepPos = {};
        // The way home is taken at the speed of the last step. If that covered 5 units in 0.02
        // seconds, the speed is 250, and 2 units back take 0.008 seconds.
        nextShakeTime = tmpTime = speed > 0 ? preStepPos.Length() / speed : 0;
        return;
    }
    const bool first = std::exchange(isFirst, false);
    stepPos =
        GetRandomAngle(first ? eng::Vec2(firstMinAngle, firstMaxAngle) : eng::Vec2(minAngle, maxAngle), curDis, first);
    nextShakeTime = tmpTime = mShakeInterval;
    speed = (stepPos - preStepPos).Length() / tmpTime;
}

eng::Vec3 ShakeCameraController::GetRandomAngle(eng::Vec2 range, float dis, bool first) {
    eng::Random& random = eng::Random::Shared();
    const float angle = random.Range(range.x, range.y);
    const float length = isFirstMaxRange && first ? dis : random.Range(shakeOffsetMin * dis, shakeOffsetMax * dis);
    // For double-sided angles the sign flips at each step, starting upwards; otherwise it stays
    // positive. The node's rotation then turns the step into the plane of the picture, however the
    // camera is tilted.
    isPositive = first || !isDoubleSidedAngle || !isPositive;
    return node->Rotation() * (eng::Quat::FromEuler({0, 0, angle}) * eng::Vec3(0, isPositive ? length : -length, 0));
}

void ShakeCameraController::JoltFieldOfView(float seconds) {
    if (!mCamera) return;
    // Once the range has reached zero it stays there, and the field of view is held at startFov.
    curScaleRange = curScaleRange > 0 ? std::max(curScaleRange + scaleAccSpeed * seconds, 0.f) : 0;
    if (curScaleRange == 0) mCamera->fieldOfView = startFov;
    if ((scaleNextTime -= seconds) > 0 || curScaleRange == 0) return;
    scaleNextTime = scaleInterval;
    mCamera->fieldOfView = startFov + eng::Random::Shared().Range(-curScaleRange, curScaleRange);
}
