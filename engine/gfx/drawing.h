// Draws what the cameras see. Without a window, pictures are drawn only when somebody looks at them. For the engine's
// own use.
#pragma once

#include <memory>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng {

class Camera;

// The whole screen, drawn anew.
std::shared_ptr<Texture> DrawScreen();

// What the cameras have drawn into a texture.
std::vector<Rgba> ReadTarget(const RenderTexture& target);

// The camera goes off, its target keeps the last picture.
void KeepPicture(const Camera& camera);

}  // namespace eng
