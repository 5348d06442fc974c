/*
 * Recolours a finished mesh quad by quad: the first two vertices get the top colour, the other two
 * the bottom one.
 */
#include "ui/texts/gradient_ui.h"

ENG_CLASS(GradientUI, eng::MeshEffect, FIELD(topColor), FIELD(bottomColor))

void GradientUI::Change(eng::Mesh& mesh) {
    const auto top = eng::Rgba::From(topColor), bottom = eng::Rgba::From(bottomColor);
    // Vertices that don't fill a last group of four keep their colour.
    for (size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
        mesh.vertices[i].color = mesh.vertices[i + 1].color = top;
        mesh.vertices[i + 2].color = mesh.vertices[i + 3].color = bottom;
    }
}
