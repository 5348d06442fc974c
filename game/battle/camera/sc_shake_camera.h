// A tremor of the camera with the tag "MainCamera", for scenes and effects that want one.
#pragma once

#include "engine/gfx/camera.h"

// Trembles for a tenth of a second whenever somebody asks.
class SC_shakeCamera final : public eng::Component {
public:
    static void shakeCamera() { isshakeCamera = true; }

    void OnStart() override;
    void OnFrame() override;

private:
    static constexpr float kBurstSeconds = 0.1f, kFirstFrameTime = 0.01f;
    static inline bool isshakeCamera = false;

    eng::Ref<eng::Camera> cam;
    float shakeTime = kBurstSeconds, frameTime = kFirstFrameTime;
};

// Asks for a while, once.
class shakecameraControl final : public eng::Component {
public:
    float StartTime = 2, shaketime = 2;  // seconds until it begins, and for how long

    void OnFrame() override;

private:
    float time = 0, Time0 = 0;
    bool end = false;
};
