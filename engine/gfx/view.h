// How a camera maps the world to the pixels of its target, from the lower left corner.
#pragma once

#include "engine/base/math.h"

namespace eng {

struct View {
    Affine camera;   // from the camera's space to the world
    Affine inverse;  // and back
    Rect area;       // the viewport
    bool orthographic = true;
    float scale = 1;  // pixels per world unit; with a perspective, at distance 1
    float near = 0;
    float far = 0;

    // z is the distance along the camera's axis.
    Vec3 ToScreen(const Vec3& world) const {
        const Vec3 at = inverse * world;
        const float pixels = orthographic ? scale : scale / at.z;
        return {area.x + area.width / 2 + at.x * pixels, area.y + area.height / 2 + at.y * pixels, at.z};
    }
    Vec3 ToWorld(const Vec3& screen) const {
        const float units = (orthographic ? 1 : screen.z) / scale;
        return camera * Vec3{(screen.x - area.x - area.width / 2) * units,
                             (screen.y - area.y - area.height / 2) * units, screen.z};
    }
};

}  // namespace eng
