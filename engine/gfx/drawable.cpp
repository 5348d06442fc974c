#include "engine/gfx/drawable.h"

#include "engine/gfx/material.h"

namespace eng {

Material& Drawable::OwnMaterial() {
    if (!material) material = Material::Create("default");
    if (material.use_count() > 1) material = material->Clone();
    return *material;
}

const Mesh& Drawable::GetMesh() {
    const uint32_t stamp = material ? material->Stamp() : 0;
    if (m_MeshMarked || stamp != m_MaterialStamp || MeshIsOutdated()) {
        m_MeshMarked = false;
        m_MaterialStamp = stamp;
        m_Mesh.Clear();
        BuildMesh(m_Mesh);
        FinishMesh(m_Mesh);
        const Shader* shader = material ? Shaders::Find(material->ShaderName()) : nullptr;
        if (shader && *shader) (*shader)(m_Mesh, *material, MeshArea());
    }
    return m_Mesh;
}

}  // namespace eng
