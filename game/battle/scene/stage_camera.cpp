/*
 * Recomputes the field of view from the angle on each frame, so a change of the screen's shape or
 * of the angle takes effect without further calls.
 */
#include "game/battle/scene/stage_camera.h"

#include <algorithm>
#include <cmath>

ENG_CLASS(StageCamera, eng::Camera, FIELD(angle))

void StageCamera::OnFrame() {
    constexpr float kWide = 16.f / 9;
    const float shape = static_cast<float>(eng::Screen::Width()) / static_cast<float>(eng::Screen::Height());
    // The tangent is scaled, not the angle, because the visible extent grows with the tangent. At
    // 4:3 the factor is 4/3, and 22 degrees become about 29. Screens wider than 16:9 keep the
    // factor 1.
    const float half = std::tan(eng::Radians(angle / 2)) * std::max(kWide / shape, 1.f);
    fieldOfView = 2 * eng::Degrees(std::atan(half));
}
