/*
 * Gives a drawable the shared "grey" material or takes it off again, and marks its mesh after
 * either change.
 */
#include "ui/controls/ui_gray.h"

#include "engine/gfx/drawable.h"
#include "engine/gfx/material.h"

void UIGray::SetUIGray(eng::Drawable* graphic) {
    graphic->material = GetGrayMat();
    graphic->MarkMesh();
}

void UIGray::Recovery(eng::Drawable* graphic) {
    // A material the drawable had before SetUIGray does not come back; it is left with none.
    graphic->material = nullptr;
    graphic->MarkMesh();
}

std::shared_ptr<eng::Material> UIGray::GetGrayMat() {
    static const std::shared_ptr<eng::Material> s_GrayMat = eng::Material::Create("grey");
    return s_GrayMat;
}
