// What a camera draws in one frame. Canvases and the stage fill it, the painter sorts and draws it.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/base/math.h"

namespace eng {

class Camera;
class Mesh;

struct DrawItem {
    const Mesh* mesh = nullptr;
    Affine matrix;             // from the mesh's units to the world
    Color tint;                // opacity of the groups above, colour of a whole figure
    std::optional<Rect> clip;  // in pixels of the camera's target, from the lower left corner
    int order = 0;             // first by order, then by queue,
    int queue = 3000;
    float distance = 0;     // then far before near (a canvas gives all its items that of its plane),
    uint32_t sequence = 0;  // then as they were added
};

class DrawList {
public:
    std::vector<DrawItem> items;

    void Add(DrawItem item) {
        item.sequence = static_cast<uint32_t>(items.size());
        items.push_back(item);
    }
    void Sort();
};

// Gives its content to the cameras that draw it. Canvases are sources; the stage is one. Each is asked for every active
// camera, and last for Camera::Overlay(), which sees the canvases without a camera.
class DrawSource {
public:
    DrawSource();
    virtual void Collect(const Camera& camera, DrawList& list) = 0;

protected:
    ~DrawSource();
};
const std::vector<DrawSource*>& DrawSources();

}  // namespace eng
