// The base of everything that is seen: graphics of a canvas, sprites and figures of a stage, particles.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/gfx/mesh.h"
#include "engine/scene/node.h"

namespace eng {

class Material;

// A number, or none.
struct DrawOrder {
    static constexpr int32_t kNone = INT32_MIN;
    int32_t value = kNone;

    explicit operator bool() const { return value != kNone; }
    int operator*() const { return value; }
    DrawOrder& operator=(int number) {
        value = number;
        return *this;
    }
    void reset() { value = kNone; }
};

class Drawable : public Component {
public:
    const Color& GetColor() const { return m_Color; }
    void SetColor(const Color& value);
    void SetAlpha(float alpha);

    std::shared_ptr<Material> material;  // none means the default; shared until code asks for an own copy
    Material& OwnMaterial();

    // Order among the canvases and renderers of a camera. Without one, a drawable below a canvas is drawn at its place
    // in the tree, and one on a stage counts as 0.
    DrawOrder order;
    int Queue() const;  // that of the material

    bool culled = false;  // not drawn, while the node stays active

    // The mesh after shader and effects, rebuilt only when something marked it.
    const Mesh& GetMesh();
    virtual void MarkMesh() { m_MeshMarked = true; }

    void OnAnimated() override { MarkMesh(); }

protected:
    // In own units; the texture and colour of each part included.
    virtual void BuildMesh(Mesh& mesh) = 0;

    // Asked each time that the mesh is drawn: whether it has to be rebuilt though nothing marked it.
    virtual bool MeshIsOutdated() { return false; }

    // Between building and shader.
    virtual void FinishMesh(Mesh&) {}

    // The rectangle that shaders see.
    virtual Rect MeshArea() const { return node->LocalRect(); }

private:
    template <class T>
    friend struct ClassMembers;

    Color m_Color;
    Mesh m_Mesh;
    uint32_t m_MaterialStamp = 0;
    bool m_MeshMarked = true;
};

}  // namespace eng
