#include "engine/ui/graphic.h"

#include "engine/ui/layout_mark.h"

ENG_CLASS(eng::Graphic, eng::Drawable, FIELD_AS(color, m_Color), FIELD(catchesTouches))
ENG_CLASS(eng::MeshEffect, eng::Component)

namespace eng {

void Graphic::SetColor(const Color& value) {
    if (value == m_Color) return;
    m_Color = value;
    MarkMesh();
}

void Graphic::SetAlpha(float alpha) {
    SetColor({m_Color.r, m_Color.g, m_Color.b, alpha});
}

void Graphic::TakeNaturalSize() {
    node->SetSize(NaturalSize());
}

void Graphic::MarkSize() {
    MarkLayout(node);
}

void Graphic::FinishMesh(Mesh& mesh) {
    for (Component* component : node->Components()) {
        auto* effect = component->Enabled() ? dynamic_cast<MeshEffect*>(component) : nullptr;
        if (effect) effect->Change(mesh);
    }
}

void MeshEffect::Mark() {
    for (Component* component : node->Components()) {
        if (auto* graphic = dynamic_cast<Graphic*>(component)) graphic->MarkMesh();
    }
}

}  // namespace eng
