// Shakes the picture at a critical hit.
#pragma once

#include "engine/scene/node.h"

class ShakeCameraMain final : public eng::Component {
public:
    void Shake(std::string_view /*shakeType*/) {}
};
