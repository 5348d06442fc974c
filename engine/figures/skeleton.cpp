/*
 * Puts skeletons on nodes, as a graphic on a canvas or a renderer on a stage. Both join the
 * animation when enabled and then begin to play; the template chooses between them by onCanvas.
 */
#include "engine/figures/skeleton.h"

#include "engine/scene/world.h"

ENG_CLASS(eng::SkeletonGraphic, eng::Graphic, FIELD(data), FIELD(firstSkin), FIELD(firstAnimation),
          FIELD_AS(scaleX, m_ScaleX), FIELD(onEvent), FIELD(onCompleted))
ENG_CLASS(eng::SkeletonRenderer, eng::Renderer, FIELD(data), FIELD(firstSkin), FIELD(firstAnimation),
          FIELD_AS(scaleX, m_ScaleX), FIELD(onEvent), FIELD(onCompleted))

namespace eng {

void SkeletonGraphic::OnEnable() {
    JoinAnimation(this);
    Begin();
}

void SkeletonRenderer::OnEnable() {
    JoinAnimation(this);
    Begin();
}

Vec2 SkeletonGraphic::NaturalSize() const {
    return data ? RestArea(*data).Size() : Vec2();
}

Node* SkeletonTemplate::Build() const {
    Node* root = Assembly::NewNode(name, nullptr);
    if (m_Data->onCanvas) {
        auto* figure = static_cast<SkeletonGraphic*>(Assembly::NewComponent(root, ClassOf<SkeletonGraphic>()));
        figure->data = m_Data;
        const Rect area = RestArea(*m_Data);
        root->SetSize(area.Size());
        // Puts the pivot at the figure's origin. An area of {-30, 15, 60, 90} gives {0.5, -0.17},
        // just below the rectangle. An empty area would divide by zero.
        if (!area.Empty()) root->SetPivot({-area.x / area.width, -area.y / area.height});
    } else {
        static_cast<SkeletonRenderer*>(Assembly::NewComponent(root, ClassOf<SkeletonRenderer>()))->data = m_Data;
    }
    return root;
}

}  // namespace eng
