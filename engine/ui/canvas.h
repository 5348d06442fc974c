// The surface of a screen: everything below it is drawn with it, in tree order, in units of 1280 x 720.
#pragma once

#include "engine/gfx/camera.h"
#include "engine/gfx/draw_list.h"
#include "engine/scene/node.h"

namespace eng {

class Canvas : public Component, public DrawSource {
public:
    Ref<Camera> camera;  // none: the canvas fills the screen by itself, in front of all cameras
    float distance = 5;  // of the plane from the camera
    int order = 0;       // among canvases and renderers; a canvas inside another has its own
    bool takesTouches = true;
    Vec2 reference{1280, 720};

    // Pixels per unit: the smaller of width / 1280 and height / 720.
    float Scale() const;

    // Nearest canvas above, the node's own included; none outside of canvases.
    static Canvas* Of(const Node* node);
    static const std::vector<Canvas*>& All();

    void OnCreate() override;
    void OnEnable() override;
    void OnDestroy() override;
    void Collect(const Camera& seenBy, DrawList& list) override;
};

}  // namespace eng
