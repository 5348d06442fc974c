/*
 * Jolts the viewport of the main camera at random while a shared flag is set. shakecameraControl
 * raises the flag on each frame of its span, and SC_shakeCamera plays a burst and lowers it.
 */
#include "game/battle/camera/sc_shake_camera.h"

#include "engine/base/random.h"
#include "engine/loop/clock.h"

ENG_CLASS(SC_shakeCamera, eng::Component)
ENG_CLASS(shakecameraControl, eng::Component, FIELD(StartTime), FIELD(shaketime))

void SC_shakeCamera::OnStart() {
    if (const eng::Node* main = eng::Node::FindByTag("MainCamera")) cam = main->Get<eng::Camera>();
}

void SC_shakeCamera::OnFrame() {
    constexpr float fps = 60, shakeDelta = 0.005f;
    if (!isshakeCamera || !cam) return;
    // Asking during a burst does not lengthen it. A request after its end starts another, so
    // steady asking gives a chain of bursts.
    if ((shakeTime -= eng::Clock::Delta()) <= 0) {
        cam->viewport = {0, 0, 1, 1};
        isshakeCamera = false;
        shakeTime = kBurstSeconds;
        // Starting at 0.01 brings the first jolt after about 0.007 seconds instead of 1/60.
        frameTime = kFirstFrameTime;
    } else if ((frameTime += eng::Clock::Delta()) > 1 / fps) {
        frameTime = 0;
        eng::Random& random = eng::Random::Shared();
        cam->viewport = {random.Range(-shakeDelta, shakeDelta), random.Range(-shakeDelta, shakeDelta), 1, 1};
    }
}

void shakecameraControl::OnFrame() {
    if (end || (time += eng::Clock::Delta()) < StartTime) return;
    SC_shakeCamera::shakeCamera();
    end = (Time0 += eng::Clock::Delta()) >= shaketime;
}
