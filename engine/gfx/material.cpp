/*
 * Keeps the shaders by name and the values that materials hand to them. A material stores only its
 * shader's name, and each change through a setter takes a new stamp from one common counter, by
 * which a drawable notices that its mesh is out of date.
 */
#include "engine/gfx/material.h"

#include "engine/gfx/mesh.h"
#include "engine/gfx/shape_texture.h"

namespace eng {
namespace {

void DrawGrey(Mesh& mesh, const Material& material, const Rect& area);

std::map<std::string, Shader, std::less<>>& AllShaders() {
    // Made at the first call, so that Define also works while other statics are being set up. The
    // empty function of "default" counts as known, but callers must test it before calling.
    static std::map<std::string, Shader, std::less<>> shaders{{"default", nullptr}, {"grey", DrawGrey}};
    return shaders;
}

template <class M>
auto Find(const M& values, std::string_view name) {
    const auto found = values.find(name);
    return found == values.end() ? typename M::mapped_type{} : found->second;
}

uint32_t s_LastStamp = 0;
uint32_t NextStamp() {
    // The first stamp is 1, which leaves 0 to drawables without a material.
    return ++s_LastStamp;
}

void DrawGrey(Mesh& mesh, const Material&, const Rect&) {
    for (MeshPart& part : mesh.parts) {
        // Shape textures and render targets stay as they are; the vertex colours below turn grey
        // in any case.
        const bool isWhite = dynamic_cast<const ShapeTexture*>(part.texture.get());
        if (part.texture && !part.texture->IsTarget() && !isWhite) part.texture = part.texture->Grey();
    }
    for (Vertex& vertex : mesh.vertices)
        vertex.color = GreyOf(vertex.color);
}

}  // namespace

void Shaders::Define(std::string name, Shader shader) {
    // A known name gets the new function, which meshes take up at their next rebuild.
    AllShaders()[std::move(name)] = std::move(shader);
}

const Shader* Shaders::Find(std::string_view name) {
    const auto found = AllShaders().find(name);
    // Entries of a map don't move, so the pointer outlasts later definitions.
    return found == AllShaders().end() ? nullptr : &found->second;
}

std::shared_ptr<Material> Material::Create(std::string_view shader) {
    if (!Shaders::Find(shader)) return nullptr;
    auto material = std::make_shared<Material>();
    material->m_Shader = shader;
    material->m_Stamp = NextStamp();
    return material;
}

float Material::GetFloat(std::string_view name) const {
    return Find(m_Floats, name);
}
Vec4 Material::GetVector(std::string_view name) const {
    return Find(m_Vectors, name);
}
Color Material::GetColor(std::string_view name) const {
    const Vec4 value = GetVector(name);
    return {value.x, value.y, value.z, value.w};
}
bool Material::Has(std::string_view word) const {
    return m_Words.contains(word);
}

void Material::SetFloat(std::string_view name, float value) {
    m_Floats[std::string(name)] = value;
    m_Stamp = NextStamp();
}
void Material::SetVector(std::string_view name, Vec4 value) {
    m_Vectors[std::string(name)] = value;
    m_Stamp = NextStamp();
}
void Material::SetColor(std::string_view name, const Color& value) {
    SetVector(name, {value.r, value.g, value.b, value.a});
}
void Material::Switch(std::string_view word, bool on) {
    if (on) {
        m_Words.emplace(word);
    } else if (const auto found = m_Words.find(word); found != m_Words.end()) {
        m_Words.erase(found);
    }
    m_Stamp = NextStamp();
}

}  // namespace eng
