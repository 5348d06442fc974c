// The surface of a screen: everything below it is drawn with it, in tree order, in units of 1280 x 720. Its node takes
// the size of the screen and lies in front of the camera, so that world positions hold across canvases.
#pragma once

#include "engine/gfx/camera.h"
#include "engine/gfx/draw_list.h"
#include "engine/scene/node.h"

namespace eng {

class CanvasContent;

class Canvas : public Component, public DrawSource {
public:
    Canvas();
    ~Canvas() override;

    Ref<Camera> camera;  // none: it is drawn in front of all cameras
    float distance = 5;  // of the plane from the camera
    int order = 0;       // among canvases and renderers; inside another canvas, 0 is its place in the tree
    bool takesTouches = true;
    Vec2 reference{1280, 720};  // in units; the screen shows at least this much

    // Pixels per unit: the smaller of width / 1280 and height / 720.
    float Scale() const;

    // Nearest canvas above, the node's own included; none outside of canvases.
    static Canvas* Of(const Node* node);

    // A canvas inside another is drawn, placed and hidden with it. This is the outermost.
    Canvas* Root() const;

    // Where the finger is in the units of a node's rectangle, as the camera of its canvas sees it.
    static std::optional<Vec2> ScreenToLocal(const Node* node, Vec2 screen);

    // The camera that draws it; none while that is off or doesn't draw the layer of the outermost canvas.
    const Camera* SeenBy() const;

    // Takes its place in front of the camera. Happens by itself in every frame.
    void Fit();

    // Everything that is drawn with it, for those who look for what lies under a finger.
    CanvasContent& Content();

    // The outermost ones that are active.
    static const std::vector<Canvas*>& Roots();

    void OnEnable() override;
    void Collect(const Camera& seenBy, DrawList& list) override;

private:
    const Camera& Viewer() const;

    std::unique_ptr<CanvasContent> m_Content;
    float m_FittedScale = 0;
};

}  // namespace eng
