// The base of everything that is seen: graphics of a canvas, sprites and figures of a stage, particles.
#pragma once

#include <memory>
#include <optional>

#include "engine/gfx/mesh.h"
#include "engine/scene/node.h"

namespace eng {

class Material;

class Drawable : public Component {
public:
    std::shared_ptr<Material> material;  // none means the default; shared until code asks for an own copy
    Material& OwnMaterial();

    // Order among the canvases and renderers of a camera. Without one, a drawable below a canvas is drawn at its place
    // in the tree, and one on a stage counts as 0.
    std::optional<int> order;

    bool culled = false;  // not drawn, while the node stays active

    // The mesh after shader and effects, rebuilt only when something marked it.
    const Mesh& GetMesh();
    virtual void MarkMesh() { m_MeshMarked = true; }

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
    Mesh m_Mesh;
    uint32_t m_MaterialStamp = 0;
    bool m_MeshMarked = true;
};

}  // namespace eng
