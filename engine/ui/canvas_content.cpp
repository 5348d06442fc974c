/*
 * Keeps a flat list of what a canvas draws, with the canvases, groups and masks that act on it.
 * Update walks the tree again only when its stamp has changed. Refresh works out order, opacity,
 * touches and clipping from the current fields, so it has to run after Update and before these are
 * asked for. Items and states refer to each other by index, with -1 for none.
 */
#include "engine/ui/canvas_content.h"

#include <algorithm>

#include "engine/gfx/view.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/group.h"
#include "engine/ui/mask.h"

namespace eng {
namespace {

template <class T>
int Append(std::vector<T>& list, T state) {
    list.push_back(state);
    return static_cast<int>(list.size()) - 1;
}

// The state above stands before those below it, so it is up to date already.
template <class T>
const T* At(const std::vector<T>& list, int index) {
    // The pointer holds only until the list grows.
    return index < 0 ? nullptr : &list[static_cast<size_t>(index)];
}

// The rectangle around the node's corners, in pixels.
Rect ScreenArea(const Node& node, const View& view) {
    // Starts inside out, so that the first corner sets all sides. A turned node gets the upright
    // rectangle around it.
    Vec2 least{1e9f, 1e9f};
    Vec2 most{-1e9f, -1e9f};
    for (const Vec3& corner : node.WorldCorners()) {
        const Vec3 at = view.ToScreen(corner);
        least = {std::min(least.x, at.x), std::min(least.y, at.y)};
        most = {std::max(most.x, at.x), std::max(most.y, at.y)};
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

}  // namespace

void CanvasContent::Update(const Canvas& canvas) {
    const uint32_t stamp = World::Instance().TreeStamp();
    if (stamp == m_TreeStamp) return;
    m_TreeStamp = stamp;
    m_Items.clear();
    m_Canvases.clear();
    m_Groups.clear();
    m_Masks.clear();
    // Begins at the canvas's own node, so an item always has a canvas and its index needs no check
    // later.
    Walk(canvas.node, -1, -1, -1);
}

void CanvasContent::Walk(const Node* node, int canvas, int group, int mask) {
    const size_t first = m_Items.size();
    // A mask clips what is below its node. The node's own drawables keep the mask from above,
    // wherever the component stands.
    const int maskOfNode = mask;
    bool hidesGraphic = false;
    for (Component* component : node->Components()) {
        if (!component->Enabled()) {
            if (!As<Canvas>(component)) continue;
            // Also takes back drawables of this node that came before the canvas; the children are
            // not walked at all.
            m_Items.resize(first);
            return;  // a canvas that is off shows nothing
        }
        if (auto* drawable = As<Drawable>(component)) {
            m_Items.push_back({drawable, As<Graphic>(drawable), canvas, group, maskOfNode, false});
        } else if (const auto* inner = As<Canvas>(component)) {
            // Only the link to the canvas above is final here; order and touches are filled in by
            // Refresh.
            canvas = Append(m_Canvases, {inner, canvas, 0, true});
        } else if (const auto* found = As<Group>(component)) {
            group = Append(m_Groups, {found, group, 1, true});
        } else if (const auto* clip = As<RectMask>(component)) {
            mask = Append(m_Masks, {node, mask, {}});
            hidesGraphic = clip->HidesGraphic();
        }
    }
    // Whatever the order of the components, canvas and group act on the node's own drawables too.
    for (size_t i = first; i < m_Items.size(); ++i) {
        m_Items[i].canvas = canvas;
        m_Items[i].group = group;
        // Hidden drawables stay in the list with this mark, and Collect passes over them.
        m_Items[i].hidden = hidesGraphic;
    }
    // Children follow their parent, which gives tree order to the items and puts each state behind
    // the one above it. The indices go by value, so siblings don't pass theirs on to each other.
    for (const Node* child : node->Children()) {
        if (child->ActiveInTree()) Walk(child, canvas, group, mask);
    }
}

void CanvasContent::Refresh(const View& view) {
    for (CanvasState& state : m_Canvases) {
        const CanvasState* above = At(m_Canvases, state.above);
        // An inner 0 takes the order from above: inside a canvas of order 3, 0 becomes 3 and 5
        // stays 5.
        state.order = state.canvas->order || !above ? state.canvas->order : above->order;
        state.takesTouches = state.canvas->takesTouches && (!above || above->takesTouches);
    }
    for (GroupState& state : m_Groups) {
        const GroupState* above = At(m_Groups, state.above);
        // Opacities multiply down the tree: 0.5 inside 0.5 gives 0.25.
        state.alpha = Clamp01(state.group->alpha) * (above ? above->alpha : 1);
        state.takesTouches = state.group->takesTouches && (!above || above->takesTouches);
    }
    for (MaskState& state : m_Masks) {
        state.area = ScreenArea(*state.node, view);
        // The area above is already cut by its own masks, so one step covers the whole chain.
        if (const MaskState* above = At(m_Masks, state.above)) state.area = state.area.Intersect(above->area);
    }
}

int CanvasContent::Order(const Item& item) const {
    // A drawable's own order wins once it is set, even to 0.
    return item.drawable->order ? *item.drawable->order : At(m_Canvases, item.canvas)->order;
}

// Opacity acts on graphics only; figures and effects keep theirs.
float CanvasContent::Alpha(const Item& item) const {
    return item.group < 0 || !item.graphic ? 1 : At(m_Groups, item.group)->alpha;
}

bool CanvasContent::TakesTouches(const Item& item) const {
    return At(m_Canvases, item.canvas)->takesTouches && (item.group < 0 || At(m_Groups, item.group)->takesTouches);
}

const Rect* CanvasContent::Clip(const Item& item) const {
    // Points into m_Masks, so it is good only until the next Update that walks the tree.
    return item.mask < 0 ? nullptr : &At(m_Masks, item.mask)->area;
}

}  // namespace eng
