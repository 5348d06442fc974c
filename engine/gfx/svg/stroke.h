// Lines as areas.
#pragma once

#include "engine/gfx/svg/edges.h"
#include "engine/gfx/svg/shape.h"

namespace eng::svg {

// Points close enough together to look round, for a picture drawn at that scale.
std::vector<Vec2> Flatten(const Contour& contour, float scale);

void AddStroke(const Stroke& stroke, const Outline& outline, Vec2 scale, Edges& edges);

}  // namespace eng::svg
