/*
 * Queues plans that build or fetch the meshes of nodes and order their pictures before they are
 * shown. A plan measures its node when it runs, not when it is queued, and holds it by a Ref, so a
 * node that is gone by then is skipped.
 */
#include "engine/ui/draw_ahead.h"

#include "engine/gfx/drawing.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"

namespace eng {
namespace {

void OrderAt(const Node* node, const Mesh& mesh, float zoom) {
    const DrawItem item{&mesh, node->Matrix()};
    // On a canvas the camera of the root counts, or the overlay if it has none. Elsewhere the
    // first camera that sees the layer decides the size; if none does, nothing is ordered.
    if (const Canvas* canvas = Canvas::Of(node)) {
        const Camera* camera = canvas->Root()->camera.Get();
        return OrderPictures(camera ? *camera : Camera::Overlay(), item, zoom);
    }
    for (const Camera* camera : Camera::All()) {
        if (camera->Sees(node->layer)) return OrderPictures(*camera, item, zoom);
    }
}

void OrderFilling(Node* place, std::function<void(Mesh&, Vec2 size)> use) {
    PlanAhead([place = Ref<Node>(place), use = std::move(use)] {
        if (!place) return;
        Mesh mesh;
        use(mesh, place->LocalRect().Size());
        mesh.AddQuad(place->LocalRect(), {0, 0, 1, 1}, {});
        OrderAt(place.Get(), mesh, 1);
    });
}

}  // namespace

void DrawAhead(Node* root, float zoom) {
    PlanAhead([root = Ref<Node>(root), zoom] {
        if (!root) return;
        for (Drawable* drawable : root->Below<Drawable>(true)) {
            // Texts are left out; only other drawables hand over their mesh.
            if (!dynamic_cast<TextBase*>(drawable)) OrderAt(drawable->node, drawable->GetMesh(), zoom);
        }
    });
}

void DrawAhead(std::shared_ptr<const Sprite> sprite, Node* place) {
    if (sprite) OrderFilling(place, [sprite](Mesh& mesh, Vec2 size) { mesh.Use(sprite, size, sprite->border); });
}

void DrawAhead(std::shared_ptr<const Texture> texture, Node* place) {
    if (texture) OrderFilling(place, [texture](Mesh& mesh, Vec2) { mesh.Use(texture); });
}

bool IsDrawingAhead() {
    return HasPlansAhead();
}

}  // namespace eng
