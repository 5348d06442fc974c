// Draws what the cameras see. Without a window, pictures are drawn only when somebody looks at them. For the engine
// itself, measurements and tests.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng {

class Camera;
struct DrawItem;

// Draws the whole screen anew; the second also reads it.
void PaintScreen();
std::shared_ptr<Texture> CaptureScreen();

// For measurements without a window: prepares for a picture in every frame, as opening a window does.
void ExpectEveryFrame();
void PrepareScreen();  // all of PaintScreen but putting the pictures on it

// What the cameras have drawn into a texture.
std::vector<Rgba> ReadTarget(const RenderTexture& target);

// The camera goes off, its target keeps the last picture.
void KeepPicture(const Camera& camera);

// See draw_ahead.h. A plan runs after the next picture, and orders pictures; not while none are drawn.
void PlanAhead(std::function<void()> plan);
void OrderPictures(const Camera& camera, const DrawItem& item, float zoom);
bool HasPlansAhead();

}  // namespace eng
