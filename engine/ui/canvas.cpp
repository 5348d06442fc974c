/*
 * Places canvases in front of their cameras and hands their contents to the draw list. The
 * outermost canvas does the work for those inside it: Root finds it, and scale, camera and
 * visibility are taken from there. Fit sets size, place and scale of its node. Collect then brings
 * the content up to date and adds an entry for each visible drawable.
 */
#include "engine/ui/canvas.h"

#include <algorithm>

#include "engine/scene/world.h"
#include "engine/ui/canvas_content.h"
#include "engine/ui/graphic.h"

ENG_CLASS(eng::Canvas, eng::Component, FIELD(camera), FIELD(distance), FIELD(order), FIELD(takesTouches),
          FIELD(reference))

namespace eng {

// Constructor and destructor stand here because the unique_ptr needs the whole CanvasContent,
// which the header only declares.
Canvas::Canvas() : m_Content(std::make_unique<CanvasContent>()) {}
Canvas::~Canvas() = default;

Canvas* Canvas::Of(const Node* node) {
    return node->InParents<Canvas>();
}

Canvas* Canvas::Root() const {
    Canvas* root = const_cast<Canvas*>(this);
    // Starts at the parent each time, since Of would find the canvas itself again.
    for (const Node* above = node->Parent(); above; above = root->node->Parent()) {
        Canvas* next = Of(above);
        if (!next) break;
        root = next;
    }
    return root;
}

const Camera& Canvas::Viewer() const {
    const Camera* viewer = camera.Get();
    return viewer ? *viewer : Camera::Overlay();
}

std::optional<Vec2> Canvas::ScreenToLocal(const Node* node, Vec2 screen) {
    const Canvas* canvas = Of(node);
    return canvas ? canvas->Root()->Viewer().ScreenToLocal(node, screen) : std::nullopt;
}

const Camera* Canvas::SeenBy() const {
    const Canvas* root = Root();
    // An id without an object means the camera is gone. The canvas is then hidden instead of
    // moving to the overlay.
    const bool lostCamera = root->camera.Id() && !root->camera;
    if (!root->ActiveAndEnabled() || lostCamera) return nullptr;
    const Camera& viewer = root->Viewer();
    // The overlay has no node and so neither a state nor layers to check.
    const bool seen = !viewer.node || (viewer.ActiveAndEnabled() && viewer.Sees(root->node->layer));
    return seen ? &viewer : nullptr;
}

float Canvas::Scale() const {
    const Canvas* root = Root();
    const Vec2 pixels = root->Viewer().GetView().area.Size();
    // 2400 x 1080 gives min(1.875, 1.5) = 1.5. Fit then makes the canvas 1600 x 720, wider than
    // the reference but never smaller.
    return std::min(pixels.x / root->reference.x, pixels.y / root->reference.y);
}

void Canvas::Fit() {
    if (Root() != this) return;
    const View view = Viewer().GetView();
    const float scale = Scale();
    node->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    node->SetPivot({0.5f, 0.5f});
    node->SetSize(view.area.Size() / scale);
    node->SetPosition(view.ToWorld(Vec3(view.area.Center(), distance)));
    node->SetRotation(Viewer().node ? Viewer().node->Rotation() : Quat());

    // World size of one canvas unit; in perspective it grows with the distance, so that the canvas
    // still fills the view.
    const float unit = scale / view.scale * (view.orthographic ? 1 : distance);
    const Vec3 above = node->Parent() ? node->Parent()->WorldScale() : Vec3{1, 1, 1};
    // Dividing by the parent's scale cancels it. If a side of that is zero, the old scale stays.
    if (above.x != 0 && above.y != 0 && above.z != 0) {
        node->SetLocalScale({unit / above.x, unit / above.y, unit / above.z});
    }
    // Marking meshes on every call would rebuild all of them in each frame. The stored 0 lets the
    // first call through.
    if (scale == m_FittedScale) return;
    m_FittedScale = scale;
    for (Graphic* graphic : node->Below<Graphic>(true))
        graphic->MarkMesh();  // texts are drawn at their size in pixels
}

CanvasContent& Canvas::Content() {
    m_Content->Update(*this);
    return *m_Content;
}

const std::vector<Canvas*>& Canvas::Roots() {
    static std::vector<Canvas*> roots;
    static uint32_t stamp = 0;
    // The list is shared and refilled after a change of the tree, so a caller who needs it beyond
    // that must copy it.
    if (stamp == World::Instance().TreeStamp()) return roots;
    stamp = World::Instance().TreeStamp();
    roots.clear();
    for (DrawSource* source : DrawSources()) {
        auto* canvas = dynamic_cast<Canvas*>(source);
        if (canvas && !canvas->Destroyed() && canvas->ActiveAndEnabled() && canvas->Root() == canvas)
            roots.push_back(canvas);
    }
    return roots;
}

void Canvas::OnEnable() {
    Fit();
}

void Canvas::Collect(const Camera& seenBy, DrawList& list) {
    // Inner canvases add nothing themselves, as their drawables are already among the items of the
    // outermost.
    if (Destroyed() || !node || Root() != this || SeenBy() != &seenBy) return;
    CanvasContent& content = Content();
    // Must come before Alpha, Clip and Order, which read what it works out.
    content.Refresh(seenBy.GetView());
    for (const CanvasContent::Item& item : content.Items()) {
        const float alpha = content.Alpha(item);
        const Rect* clip = content.Clip(item);
        // Decided before GetMesh, so that no mesh is asked for in vain.
        if (item.hidden || item.drawable->culled || alpha == 0 || (clip && clip->Empty())) continue;
        DrawItem drawn;
        drawn.mesh = &item.drawable->GetMesh();
        drawn.matrix = item.drawable->node->Matrix();
        if (item.graphic) drawn.tint = item.graphic->tint;
        drawn.tint.a *= alpha;
        if (clip) drawn.clip = *clip;
        drawn.order = content.Order(item);
        drawn.distance = distance;
        drawn.queue = item.drawable->Queue();
        list.Add(drawn);
    }
}

}  // namespace eng
