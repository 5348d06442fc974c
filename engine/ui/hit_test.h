// What lies under a finger.
#pragma once

#include "engine/base/math.h"

namespace eng {

class Camera;
class Graphic;

struct Hit {
    Graphic* graphic = nullptr;
    const Camera* camera = nullptr;
};

// The topmost graphic that takes touches there, over all canvases. Full transparency doesn't matter.
Hit HitTest(Vec2 screen);

}  // namespace eng
