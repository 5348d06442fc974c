/*
 * Shakes the picture by enlarging the viewport by random amounts for 0.3 seconds. Shake sets the
 * axis and the timers, OnFrame jolts at most 40 times a second and ends with ResetCamera, which
 * restores the full viewport.
 */
#include "game/battle/camera/shake_camera_main.h"

#include "engine/base/random.h"
#include "engine/gfx/camera.h"
#include "engine/loop/clock.h"

ENG_CLASS(ShakeCameraMain, eng::Component)

void ShakeCameraMain::Shake(std::string_view shakeType) {
    constexpr float setShakeTime = 0.3f, kJoltAtOnce = 0.03f;
    if (std::exchange(isShakeCamera, true)) return;
    // Any other word sets neither axis: the picture stays still, yet further calls are ignored
    // until the time is up.
    isShakeX = shakeType == "Shake_X";
    isShakeY = shakeType == "Shake_Y";
    shakeTime = setShakeTime;
    // More than the 1/40 = 0.025 seconds between jolts, so the very next frame shows one.
    frameTime = kJoltAtOnce;
}

void ShakeCameraMain::OnFrame() {
    constexpr float shakeLevel = 6, shakeFps = 40, kEbbSeconds = 0.1f;
    constexpr eng::Vec2 kStrong{0.005f, 0.007f}, kEbbing{0.002f, 0.004f};  // parts of the screen
    if (!isShakeCamera) return;
    if ((shakeTime -= eng::Clock::Delta()) <= 0) return ResetCamera();
    if ((frameTime += eng::Clock::Delta()) <= 1 / shakeFps) return;
    frameTime = 0;

    const eng::Vec2 delta = shakeTime <= kEbbSeconds ? kEbbing : kStrong;
    // At full strength the width grows by up to 6 * 0.005 = 0.03 of the screen, and in the last
    // 0.1 seconds by up to 0.012.
    const float jolt = shakeLevel * eng::Random::Shared().Range(0.f, 1.f);
    // Only ever larger than the screen, so that no edge shows.
    const float left = isShakeX ? delta.x * jolt : 0, above = isShakeY ? delta.y * jolt : 0;
    node->Get<eng::Camera>()->viewport = {-left, 0, 1 + left, 1 + above};
}

void ShakeCameraMain::ResetCamera() {
    isShakeCamera = false;
    if (auto* camera = node->Get<eng::Camera>()) camera->viewport = {0, 0, 1, 1};
}
