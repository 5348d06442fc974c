/*
 * Places a tip so that it opens towards the middle of the screen: the anchor's position is
 * projected to the screen, and that point gives both the pivot and the place.
 */
#include "ui/framework/tips_base.h"

#include "engine/gfx/camera.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(TipsBase, BasePop)

namespace CUI::View {
namespace {

// Towards the middle of the screen.
Vec2 PivotAt(Vec2 screen) {
    const int area = UiTool::GetScreenArea(screen.x, screen.y);
    // With x above and y below its middle the area is 8: 8 % 3 is 2 and 8 isn't less than 3, so
    // the pivot is {1, 0}.
    return {area % 3 ? 1.0f : 0.0f, area < 3 ? 1.0f : 0.0f};
}

}  // namespace

TipsBase::TipsBase() {
    surface = Surface::T2;
    isMask = false;
}

void TipsBase::SetPosAndPivot(const Node* anchorPos, const Camera* targetCam) {
    Node* placed = PivotNode();
    if (!placed) return;
    const Vec2 screen = targetCam->WorldToScreen((anchorPos ? anchorPos : node)->Position()).Xy();
    placed->SetPivot(PivotAt(screen));
    // Without a local point the new pivot stays, but the place isn't changed.
    if (const auto local = UINodesManager::UICamera()->ScreenToLocal(node, screen)) placed->SetAnchoredPosition(*local);
}

}  // namespace CUI::View
