#include "ui/framework/tips_base.h"

#include "engine/gfx/camera.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(TipsBase, BasePop)

namespace CUI::View {
namespace {

// Towards the middle of the screen, in whole pixels.
Vec2 PivotAt(Vec2 screen) {
    const auto width = static_cast<float>(Screen::Width() / 2);
    const auto height = static_cast<float>(Screen::Height() / 2);
    if (screen.x == width || screen.y == height) return {0, 1};
    return {screen.x < width ? 0.0f : 1.0f, screen.y < height ? 0.0f : 1.0f};
}

}  // namespace

void TipsBase::Preprocessing() {
    BasePop::Preprocessing();
    ParentNode = UINodesManager::T2UIRoot();
    isMask = false;
}

void TipsBase::SetPosAndPivot(const Node* anchorPos, const Camera* targetCam) {
    Node* placed = PivotNode();
    if (!placed) return;
    const Vec2 screen = targetCam->WorldToScreen((anchorPos ? anchorPos : node)->Position()).Xy();
    placed->SetPivot(PivotAt(screen));
    if (const auto local = UINodesManager::UICamera()->ScreenToLocal(node, screen)) placed->SetAnchoredPosition(*local);
}

}  // namespace CUI::View
