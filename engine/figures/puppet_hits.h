// Which part of a puppet a finger hits. Added to its node on demand.
#pragma once

#include <optional>

#include "engine/gfx/camera.h"

namespace eng {

class PuppetHits final : public Component {
public:
    // The name of the area that the ray meets, of several the first one in the puppet's file.
    std::optional<std::string> Raycast(const Ray& ray) const;
};

}  // namespace eng
