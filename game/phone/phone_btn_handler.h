#pragma once

#include "engine/scene/component.h"

// The phone on the main screen. It shakes while a chat waits.
class PhoneBtnHandler final : public eng::Component {
public:
    void UpdateState() {}  // a chat has come or is over
    void StartShake() {}
    void StopShake() {}
};
