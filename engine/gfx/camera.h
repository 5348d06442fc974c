// Looks at the scene along its node's z axis, x to the right, y upwards. Screen positions are pixels from the lower
// left corner.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/gfx/texture.h"
#include "engine/gfx/view.h"
#include "engine/scene/node.h"

namespace eng {

class Screen {
public:
    static int Width();
    static int Height();
    static void Resize(int width, int height);

    // What it shows, drawn anew.
    static std::shared_ptr<Texture> Capture();
};

struct Ray {
    Vec3 origin;
    Vec3 direction;
};

enum class ClearKind { Color, Depth, Nothing };

class Camera : public Component {
public:
    bool orthographic = true;
    float halfHeight = 5;    // in world units, when orthographic
    float fieldOfView = 60;  // degrees from the lower to the upper edge, when not
    float near = 0.3f;
    float far = 1000;
    Rect viewport{0, 0, 1, 1};  // part of the target; values slightly outside of 0 to 1 shift the picture
    ClearKind clear = ClearKind::Color;
    Color background{0, 0, 0, 1};
    uint32_t layers = ~0u;                  // a bit per layer
    float depth = 0;                        // lower ones draw first
    std::shared_ptr<RenderTexture> target;  // none is the screen

    bool Sees(int layer) const { return layers >> layer & 1; }
    View GetView() const;

    // x and y in pixels, z is the distance from the camera.
    Vec3 WorldToScreen(Vec3 world) const;
    Vec3 ScreenToWorld(Vec3 screen) const;
    Vec3 WorldToViewport(Vec3 world) const;
    Vec3 ViewportToWorld(Vec3 viewport) const;
    Ray ScreenRay(Vec2 screen) const;

    // Where the finger is in the units of that node's rectangle; none when the node lies edge-on or behind the camera.
    std::optional<Vec2> ScreenToLocal(const Node* node, Vec2 screen) const;

    // All that are active, by depth. Good until the next call.
    static const std::vector<Camera*>& All();

    // Sees what has no camera of its own, in front of all others: its world units are the pixels of the screen. It has
    // no node.
    static const Camera& Overlay();

    void OnCreate() override;
    void OnDisable() override;
    void OnDestroy() override;
};

}  // namespace eng
