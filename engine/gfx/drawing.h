// Draws what the cameras see. Without a window, pictures are drawn only when somebody looks at them. For the engine's
// own use.
#pragma once

#include <memory>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng {

class Camera;

// Draws the whole screen anew; the second also reads it.
void PaintScreen();
std::shared_ptr<Texture> CaptureScreen();

// What the cameras have drawn into a texture.
std::vector<Rgba> ReadTarget(const RenderTexture& target);

// The camera goes off, its target keeps the last picture.
void KeepPicture(const Camera& camera);

}  // namespace eng
