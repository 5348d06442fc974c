// How a graphic's mesh is changed on its way to the screen. A shader is a function that rewrites the mesh from the
// material's values; built in are "default" and "grey".
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "engine/base/math.h"

namespace eng {

class Mesh;
class Material;

using Shader = std::function<void(Mesh& mesh, const Material& material, const Rect& area)>;

class Shaders {
public:
    static void Define(std::string name, Shader shader);
    static const Shader* Find(std::string_view name);
};

struct Vec4 {
    float x = 0, y = 0, z = 0, w = 0;
    friend bool operator==(const Vec4&, const Vec4&) = default;
};

class Material {
public:
    // None when no such shader is defined.
    static std::shared_ptr<Material> Create(std::string_view shader);
    std::shared_ptr<Material> Clone() const { return std::make_shared<Material>(*this); }

    const std::string& ShaderName() const { return m_Shader; }

    float GetFloat(std::string_view name) const;  // 0 when never set
    void SetFloat(std::string_view name, float value);
    Vec4 GetVector(std::string_view name) const;
    void SetVector(std::string_view name, Vec4 value);
    Color GetColor(std::string_view name) const;
    void SetColor(std::string_view name, const Color& value);
    bool Has(std::string_view word) const;
    void Switch(std::string_view word, bool on);

    static constexpr int kDefaultQueue = 3000;
    int queue = kDefaultQueue;

    uint32_t Stamp() const { return m_Stamp; }  // changes with every value, and is another for each material

private:
    std::string m_Shader;
    std::map<std::string, float, std::less<>> m_Floats;
    std::map<std::string, Vec4, std::less<>> m_Vectors;
    std::set<std::string, std::less<>> m_Words;
    uint32_t m_Stamp = 0;
};

}  // namespace eng
