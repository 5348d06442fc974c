/*
 * Lifts a node above its form, and mirrors it vertically when it does not fit the screen.
 */
#include "ui/controls/floating.h"

#include "engine/ui/canvas.h"

namespace CUI::UI {
namespace {

constexpr int kAboveForm = 10;  // its effects lie 1 or 2 above it

bool FitsScreen(const Node& node, const Node& screen) {
    const auto corners = node.WorldCorners();
    const Rect area = screen.LocalRect();
    return screen.ToLocal(corners[0]).y >= area.y && screen.ToLocal(corners[2]).y <= area.Top();
}

// Mirrors anchors, pivot and position: anchors from 0 to 0.25 become 0.75 to 1, and a y of -40
// becomes 40. Turning twice restores the node.
void Turn(Node* node) {
    const Vec2 min = node->AnchorMin(), max = node->AnchorMax(), pivot = node->Pivot(), at = node->AnchoredPosition();
    node->SetAnchors({min.x, 1 - max.y}, {max.x, 1 - min.y});
    node->SetPivot({pivot.x, 1 - pivot.y});
    node->SetAnchoredPosition({at.x, -at.y});
}

}  // namespace

void Float(Node* node) {
    auto* canvas = node->GetOrAdd<Canvas>();
    canvas->order = canvas->Root()->order + kAboveForm;
}

void TurnOntoScreen(Node* node) {
    const Node& screen = *Canvas::Of(node)->Root()->node;
    if (FitsScreen(*node, screen)) return;
    Turn(node);
    // If neither side fits, it goes back to where it was.
    if (!FitsScreen(*node, screen)) Turn(node);
}

}  // namespace CUI::UI
