/*
 * Turns the renderers that are active and below no DrawSource into draw items for a camera. Add
 * and Remove work on one shared list and raise a counter. Collect first calls Update, which
 * rebuilds m_Free when the tree's stamp or that counter has moved, and then walks m_Free.
 */
#include "engine/gfx/stage.h"

#include "engine/gfx/camera.h"
#include "engine/gfx/renderer.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

// Built on first use, so a renderer can be added while other globals are still being made.
std::vector<Renderer*>& Renderers() {
    static std::vector<Renderer*> renderers;
    return renderers;
}

uint32_t s_Changes = 0;

}  // namespace

void Stage::Add(Renderer* renderer) {
    Renderers().push_back(renderer);
    ++s_Changes;
}

void Stage::Remove(Renderer* renderer) {
    std::erase(Renderers(), renderer);
    ++s_Changes;
}

const std::vector<Renderer*>& Stage::All() {
    return Renderers();
}

void Stage::Update() {
    const uint32_t tree = World::Instance().TreeStamp();
    if (tree == m_TreeStamp && s_Changes == m_Changes) return;
    m_TreeStamp = tree;
    m_Changes = s_Changes;
    m_Free.clear();
    for (Renderer* renderer : Renderers()) {
        if (renderer->node->ActiveInTree() && !renderer->node->InParents<DrawSource>()) m_Free.push_back(renderer);
    }
}

void Stage::Collect(const Camera& camera, DrawList& list) {
    if (&camera == &Camera::Overlay()) return;
    Update();
    const View view = camera.GetView();
    for (Renderer* renderer : m_Free) {
        const Node* node = renderer->node;
        // These states are asked anew at each collection, so a change of them needs no rebuild of
        // m_Free.
        if (!renderer->Enabled() || renderer->Destroyed() || renderer->culled || !camera.Sees(node->layer)) continue;
        DrawItem item;
        item.mesh = &renderer->GetMesh();
        item.matrix = node->Matrix();
        item.order = renderer->order ? *renderer->order : 0;
        item.queue = renderer->Queue();
        item.distance = (view.inverse * item.matrix.origin).z;
        list.Add(item);
    }
}

}  // namespace eng
