#include "engine/ui/hit_test.h"

#include <tuple>

#include "engine/input/pointer.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_content.h"
#include "engine/ui/graphic.h"

namespace eng {
namespace {

constexpr float kOverlay = 1e9f;  // canvases without a camera lie in front of all cameras

// Also for a node that is flat in any direction or turned about any axis.
bool Covers(const Node& node, const View& view, Vec2 screen) {
    std::array<Vec2, 4> corners;
    size_t index = 0;
    for (const Vec3& corner : node.WorldCorners())
        corners[index++] = view.ToScreen(corner).Xy();
    bool left = false;
    bool right = false;
    for (size_t i = 0; i < 4; ++i) {
        const Vec2 edge = corners[(i + 1) % 4] - corners[i];
        const Vec2 to = screen - corners[i];
        const float side = edge.x * to.y - edge.y * to.x;
        left |= side > 0;
        right |= side < 0;
    }
    return left != right;
}

// Cards that show their back are not touched.
bool ShowsItsFace(const Node& node, const View& view) {
    return Dot(node.Rotation() * Vec3{0, 0, 1}, view.camera.z) > 0;
}

bool Refused(const Node& node, const Camera& camera, Vec2 screen) {
    for (const Node* at = &node; at; at = at->Parent()) {
        for (Component* component : at->Components()) {
            auto* filter = component->Enabled() ? As<HitFilter>(component) : nullptr;
            if (filter && !filter->Accepts(screen, &camera)) return true;
        }
    }
    return false;
}

}  // namespace

Hit HitTest(Vec2 screen) {
    // As they are drawn: depth of the camera, order, queue, nearness; then later ones lie above.
    using Place = std::tuple<float, int, int, float>;
    Hit top;
    Place topPlace;
    for (Canvas* canvas : Canvas::Roots()) {
        const Camera* camera = canvas->SeenBy();
        if (!camera || camera->target) continue;
        const View view = camera->GetView();
        CanvasContent& content = canvas->Content();
        content.Refresh(view);
        bool found = false;  // in this canvas, which lies above those before it
        for (size_t i = content.Items().size(); i > 0; --i) {
            const CanvasContent::Item& item = content.Items()[i - 1];
            Graphic* graphic = item.graphic;
            if (!graphic || graphic->culled || !content.TakesTouches(item)) continue;
            const Place place{camera->node ? camera->depth : kOverlay, content.Order(item), graphic->Queue(),
                              -canvas->distance};
            if (top.graphic && (found ? place <= topPlace : place < topPlace)) continue;
            const Rect* clip = content.Clip(item);
            if (clip && !clip->Contains(screen)) continue;
            const Node& node = *graphic->node;
            if (!Covers(node, view, screen) || !graphic->CatchesTouches() || !ShowsItsFace(node, view)) continue;
            if (Refused(node, *camera, screen)) continue;
            top = {graphic, camera};
            topPlace = place;
            found = true;
        }
    }
    return top;
}

}  // namespace eng
