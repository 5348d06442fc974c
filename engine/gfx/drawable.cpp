/*
 * Builds a drawable's mesh only on demand. Setters merely mark it; GetMesh then runs the building,
 * the finishing step and the material's shader in that order, once a mark, another material stamp
 * or MeshIsOutdated calls for it.
 */
#include "engine/gfx/drawable.h"

#include "engine/gfx/material.h"
#include "engine/scene/world.h"

ENG_CLASS(eng::Drawable, eng::Component, FIELD_AS(color, m_Color), FIELD_AS(order, order.value), FIELD(culled))

namespace eng {

void Drawable::SetColor(const Color& value) {
    if (value == m_Color) return;
    m_Color = value;
    MarkMesh();
}

void Drawable::SetAlpha(float alpha) {
    SetColor({m_Color.r, m_Color.g, m_Color.b, alpha});
}

int Drawable::Queue() const {
    return material ? material->queue : Material::kDefaultQueue;
}

Material& Drawable::OwnMaterial() {
    if (!material) material = Material::Create("default");
    // A copy keeps the stamp until a value is set on it, so cloning alone causes no rebuild.
    if (material.use_count() > 1) material = material->Clone();
    return *material;
}

const Mesh& Drawable::GetMesh() {
    const uint32_t stamp = material ? material->Stamp() : 0;
    if (m_MeshMarked || stamp != m_MaterialStamp || MeshIsOutdated()) {
        // Cleared before building, so that a mark set meanwhile lasts until the next call.
        m_MeshMarked = false;
        m_MaterialStamp = stamp;
        m_Mesh.Clear();
        Guard(this, "BuildMesh", [&] {
            BuildMesh(m_Mesh);
            FinishMesh(m_Mesh);
            const Shader* shader = material ? Shaders::Find(material->ShaderName()) : nullptr;
            if (shader && *shader) (*shader)(m_Mesh, *material, MeshArea());
        });
    }
    return m_Mesh;
}

}  // namespace eng
