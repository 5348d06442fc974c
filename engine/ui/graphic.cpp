/*
 * Links a graphic with the layout and with the mesh effects on its node.
 */
#include "engine/ui/graphic.h"

#include "engine/ui/layout_mark.h"

ENG_CLASS(eng::Graphic, eng::Drawable, FIELD(catchesTouches))
ENG_CLASS(eng::MeshEffect, eng::Component)

namespace eng {

void Graphic::TakeNaturalSize() {
    node->SetSize(NaturalSize());
}

void Graphic::MarkSize() {
    MarkLayout(node);
}

void Graphic::FinishMesh(Mesh& mesh) {
    // Effects run in the order of the components, each on the mesh that the one before left, so
    // their order can change the result.
    for (Component* component : node->Components()) {
        auto* effect = component->Enabled() ? As<MeshEffect>(component) : nullptr;
        if (effect) effect->Change(mesh);
    }
}

void MeshEffect::Mark() {
    for (Component* component : node->Components()) {
        if (auto* graphic = As<Graphic>(component)) graphic->MarkMesh();
    }
}

}  // namespace eng
