/*
 * Fits a perspective camera to the shape of the window, and pins nodes of a screen to points that
 * this camera sees.
 */
#include "engine/demo/stage.h"

#include <cmath>

#include "engine/ui/canvas.h"

ENG_CLASS(eng::demo::StageCamera, eng::Camera, FIELD(angle))
ENG_CLASS(eng::demo::Follow, eng::Component, FIELD(target), FIELD(offset))

namespace eng::demo {

void StageCamera::OnFrame() {
    constexpr float kWide = 16.f / 9;
    const float shape = static_cast<float>(eng::Screen::Width()) / static_cast<float>(eng::Screen::Height());
    // At 4:3 the factor is 1.778 / 1.333 = 1.333, so 60 degrees become about 75.
    const float half = std::tan(Radians(angle / 2)) * std::max(kWide / shape, 1.f);
    fieldOfView = 2 * Degrees(std::atan(half));
}

void Follow::OnLate() {
    const Node* figure = Node::FindAnywhere(target);
    const Node* stage = Node::FindAnywhere("StageCamera");
    if (!figure || !stage) return;
    const Vec3 seen = stage->Get<Camera>()->WorldToScreen(figure->Position() + offset);
    if (const auto place = Canvas::ScreenToLocal(node->Parent(), seen.Xy())) node->SetLocalPosition(Vec3(*place));
}

}  // namespace eng::demo
