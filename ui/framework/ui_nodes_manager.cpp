/*
 * Builds the persistent root of the interface with one camera and seven canvases, and hands them
 * out. InitRoot makes the root first, then the camera, then the canvases, since each step uses the
 * one before. The file-wide references hold the results, and the getters return null until they
 * are set.
 */
#include "ui/framework/ui_nodes_manager.h"

#include "engine/ui/canvas.h"

using eng::Camera;
using eng::Canvas;
using eng::Node;
using eng::Ref;

namespace {

// One canvas: its settings are fixed below, and MakeCanvas fills in the node.
struct Layer {
    const char* name;
    float distance;
    int order;
    Ref<Node> node = nullptr;
};

Ref<Node> s_Root;
Ref<Camera> s_Camera;
// The distance of -1000 lies outside the camera's range from -22 to 1601; those of the other
// canvases, 100 to 1400, lie within it. A new canvas has to stay inside that range.
Layer s_Hide{UINodeName::HideUIRootName, -1000, 0};
Layer s_Normal{UINodeName::NormalUIRootName, 100, UINodesManager::NORMAL_SORTING_ORDER};
Layer s_Middle{UINodeName::MiddleUIRootName, 300, UINodesManager::MIDDLE_SORTING_ORDER};
Layer s_Top{UINodeName::TopUIRootName, 800, UINodesManager::TOP_SORTING_ORDER};
Layer s_T2{UINodeName::T2RootName, 1000, UINodesManager::TOP2_SORTING_ORDER};
Layer s_T3{UINodeName::T3RootName, 1200, UINodesManager::TOP3_SORTING_ORDER};
Layer s_T4{UINodeName::T4RootName, 1400, UINodesManager::TOP4_SORTING_ORDER};

void MakeCamera() {
    Node* node = Node::Create("UICamera", s_Root.Get());
    node->tag = "MainCamera";
    node->layer = UINodesManager::kLayer;
    auto* camera = node->Add<Camera>();
    // Clearing depth alone keeps the picture that was drawn before, so the scene stays visible
    // behind the interface.
    camera->clear = eng::ClearKind::Depth;
    // A mask with one bit per layer: 1 << 5 is 32, which leaves out layer 0, where the hidden
    // canvas lies.
    camera->layers = 1u << UINodesManager::kLayer;
    camera->halfHeight = 5;
    camera->near = -22;
    camera->far = 1601;
    camera->depth = 90;
    s_Camera = camera;
}

// Hidden forms lie on a layer that the camera doesn't draw.
void MakeCanvas(Layer& layer) {
    const bool hides = &layer == &s_Hide;
    Node* node = Node::Create(layer.name, s_Root.Get());
    node->layer = hides ? 0 : UINodesManager::kLayer;
    auto* canvas = node->Add<Canvas>();
    canvas->camera = s_Camera;
    canvas->distance = layer.distance;
    canvas->order = layer.order;
    // Forms kept on the hidden canvas stay active, so touches have to be turned off for it.
    canvas->takesTouches = !hides;
    canvas->Fit();
    layer.node = node;
}

}  // namespace

void UINodesManager::InitRoot() {
    // The old root has to be gone at once, before another of the same name is made.
    if (Node* old = Node::FindAnywhere(UINodeName::UIRootName)) DestroyNow(old);
    s_Root = Node::Create(UINodeName::UIRootName);
    s_Root->Persist();
    MakeCamera();
    for (Layer* layer : {&s_Hide, &s_Normal, &s_Middle, &s_Top, &s_T2, &s_T3, &s_T4})
        MakeCanvas(*layer);
}

bool UINodesManager::Is2DCanvasRoot(const Node* target) {
    // Before InitRoot the roots are null, and a null target would equal them without the first
    // check.
    return target && (target == NormalUIRoot() || target == MiddleUIRoot() || target == TopUIRoot());
}

Node* UINodesManager::Root(Surface surface) {
    // The order must match the enum Surface, whose value is the index: Surface::Top is 2 and gives
    // s_Top. The hidden canvas has no Surface and is reached through HideUIRoot.
    const Layer* const layers[] = {&s_Normal, &s_Middle, &s_Top, &s_T2, &s_T3, &s_T4};
    return layers[static_cast<size_t>(surface)]->node.Get();
}

// clang-format off
Node* UINodesManager::UIRoot() { return s_Root.Get(); }
Camera* UINodesManager::UICamera() { return s_Camera.Get(); }
Node* UINodesManager::HideUIRoot() { return s_Hide.node.Get(); }
Node* UINodesManager::NormalUIRoot() { return s_Normal.node.Get(); }
Node* UINodesManager::MiddleUIRoot() { return s_Middle.node.Get(); }
Node* UINodesManager::TopUIRoot() { return s_Top.node.Get(); }
Node* UINodesManager::T2UIRoot() { return s_T2.node.Get(); }
Node* UINodesManager::T3UIRoot() { return s_T3.node.Get(); }
Node* UINodesManager::T4UIRoot() { return s_T4.node.Get(); }
// clang-format on
