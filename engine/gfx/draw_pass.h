// One camera's picture: projects the meshes of a list and hands them to the painter. For the engine's own use.
#pragma once

#include <vector>

#include "engine/gfx/draw_list.h"
#include "engine/gfx/mesh.h"
#include "engine/gfx/painter.h"
#include "engine/gfx/sprite_pages.h"
#include "engine/gfx/turned_quads.h"
#include "engine/gfx/view.h"

namespace eng {

class DrawPass {
public:
    explicit DrawPass(Painter& painter) : m_Painter(painter) {}

    bool onlyPrepares = false;  // the pictures that are missing are made, but nothing is put on the target

    void BeginFrame() {
        m_Pages.BeginFrame();
        m_Turned.BeginFrame();
    }

    // Everything goes into the area of the target that the view fills.
    void Begin(const View& view, int targetWidth, int targetHeight);
    void Clear(Rgba color);
    void Draw(const DrawList& list);  // in its order

    // Other threads begin to draw the pictures of an item that isn't shown yet, so many times as large.
    void OrderAhead(const eng::DrawItem& item, float zoom);
    bool HasOrders() const { return m_Pages.HasOrders(); }

private:
    // What the texture coordinates of a part mean, in texels.
    struct Source {
        SDL_Texture* texture = nullptr;
        uint64_t number = 0;  // stands for what the texture contains
        float x = 0, y = 0, width = 1, height = 1;
        float pageWidth = 1, pageHeight = 1;
    };

    // What has to be drawn for a part.
    struct Raster {
        Cut cut;
        PixelSize size;
    };

    template <class F>
    void ForShownParts(const eng::DrawItem& item, const F& use);
    void OrderItem(const eng::DrawItem& item);
    void DrawItem(const eng::DrawItem& item);
    bool Project(const eng::DrawItem& item);
    bool ProjectDeep(const eng::DrawItem& item, Affine matrix);
    Vec2 SettledScale(const Mesh& mesh) const;
    size_t DropHidden(size_t first, size_t end);
    Vec2 PixelsOf(const Mesh& mesh, const MeshPart& part, size_t first, size_t end);
    std::optional<Raster> RasterOf(const Mesh& mesh, const MeshPart& part, size_t first, size_t end, float least);
    PixelSize SizeInDepth(const Cut& cut, Vec2 wanted, bool exact, float least);
    bool IsWhole(size_t first, size_t end) const;
    bool FindSource(const Mesh& mesh, const MeshPart& part, size_t first, size_t end, Source& source);

    PixelRect ClipOf(const MeshPart& part, size_t first, size_t end) const;
    void DrawQuads(size_t first, size_t end, const Source& source);

    Painter& m_Painter;
    SpritePages m_Pages;
    TurnedQuads m_Turned;
    View m_View;
    PixelRect m_Area;
    PixelRect m_Clip;
    float m_Height = 0;

    // Of the present item.
    std::vector<ScreenVertex> m_Vertices;
    Vec2 m_Scale;            // pixels per unit
    bool m_Upright = false;  // its quads are parallel to the edges of the screen
};

}  // namespace eng
