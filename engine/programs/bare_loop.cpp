/*
 * Records what cameras see as flat copies of textures and replays them with SDL's software
 * renderer on a surface in memory. Add collects and sorts the draw items, and AddPart turns their
 * quads into copies in whole pixels, with textures that Prepare makes once for each picture and
 * size. Draw just goes through the copies of one frame, so meshes, scaling and uploads are paid
 * for in Add, which has to come first.
 */
#include "engine/programs/bare_loop.h"

#include <SDL.h>

#include <cmath>

#include "engine/gfx/camera.h"
#include "engine/gfx/sprite_pages.h"

namespace eng {
namespace {

// Halves go up on both sides of zero: 2.5 gives 3 and -2.5 gives -2, where std::round would give
// -3.
int Round(float value) {
    return static_cast<int>(std::floor(value + 0.5f));
}

}  // namespace

// m_Screen is declared before m_Renderer, which draws into it, so it is made first.
BareLoop::BareLoop(int width, int height)
    : m_Screen(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888)),
      m_Renderer(SDL_CreateSoftwareRenderer(m_Screen)),
      m_Width(width),
      m_Height(height) {}

BareLoop::~BareLoop() {
    SDL_DestroyRenderer(m_Renderer);  // with its textures
    SDL_FreeSurface(m_Screen);
}

void BareLoop::Add(const Camera& camera) {
    DrawList list;
    for (DrawSource* source : DrawSources())
        source->Collect(camera, list);
    list.Sort();
    const View view = camera.GetView();
    m_Frames.emplace_back();
    for (const DrawItem& item : list.items) {
        const auto& parts = item.mesh->parts;
        for (size_t i = 0; i < parts.size(); ++i) {
            // A part ends where the next one begins, the last one at the end of the mesh.
            const size_t end = i + 1 < parts.size() ? parts[i + 1].firstQuad : item.mesh->QuadCount();
            AddPart(item, parts[i], parts[i].firstQuad, end, view);
        }
    }
}

void BareLoop::AddPart(const DrawItem& item, const MeshPart& part, size_t firstQuad, size_t endQuad, const View& view) {
    const auto toPixels = [&](const Rect& area) {
        // SDL counts y downwards, hence the height minus the top. Both edges are rounded and the
        // size is their difference, so areas that share an edge neither overlap nor leave a gap: x
        // from 10.4 to 20.6 gives left 10 and width 11.
        const int left = Round(area.x), top = Round(static_cast<float>(m_Height) - area.Top());
        return PixelRect{left, top, Round(area.Right()) - left, Round(static_cast<float>(m_Height) - area.y) - top};
    };
    const float scale = (item.matrix.x * view.scale).Length();
    const PixelRect screen{0, 0, m_Width, m_Height};
    for (size_t quad = firstQuad; quad < endQuad; ++quad) {
        const Vertex* corners = &item.mesh->vertices[quad * 4];
        // Two opposite corners describe the quad, which holds only while nothing is turned.
        const Vec3 topLeft = view.ToScreen(item.matrix * Vec3(corners[0].at));
        const Vec3 bottomRight = view.ToScreen(item.matrix * Vec3(corners[2].at));
        Copy copy;
        copy.to = toPixels({topLeft.x, bottomRight.y, bottomRight.x - topLeft.x, topLeft.y - bottomRight.y});
        copy.clip = item.clip ? toPixels(*item.clip).Intersect(screen) : screen;
        copy.color = Rgba::From({corners->color.r / 255.f * item.tint.r, corners->color.g / 255.f * item.tint.g,
                                 corners->color.b / 255.f * item.tint.b, corners->color.a / 255.f * item.tint.a});
        // Quads that would leave no trace are dropped before a texture is made for them.
        if (copy.to.Intersect(copy.clip).Empty() || copy.color.a == 0) continue;
        const Vec2 shown = corners[2].uv - corners[0].uv;
        // A sprite is prepared at its size on the screen, so that drawing needs no scaling. A
        // texture without a sprite keeps its own size, and a plain colour has none.
        const int width = part.sprite ? Round(part.size.x * scale) : part.texture ? part.texture->Width() : 0;
        const int height = part.sprite ? Round(part.size.y * scale) : part.texture ? part.texture->Height() : 0;
        copy.texture = part.texture ? Prepare(part, width, height, scale) : nullptr;
        // Texture coordinates become pixels of the prepared picture: from 0.25 to 0.75 of a width
        // of 200 reads 100 pixels, beginning at 50.
        copy.from = {Round(corners[0].uv.x * static_cast<float>(width)),
                     Round(corners[0].uv.y * static_cast<float>(height)), Round(shown.x * static_cast<float>(width)),
                     Round(shown.y * static_cast<float>(height))};
        // Rounding can leave the sizes a pixel apart, such as 101 and 100, and SDL would then
        // stretch the copy. The target takes the size of the source instead.
        if (std::abs(copy.from.width - copy.to.width) <= 1) copy.to.width = copy.from.width;
        if (std::abs(copy.from.height - copy.to.height) <= 1) copy.to.height = copy.from.height;
        m_Frames.back().push_back(copy);
    }
}

SDL_Texture* BareLoop::Prepare(const MeshPart& part, int width, int height, float pixelsPerUnit) {
    const void* picture = part.sprite ? static_cast<const void*>(part.sprite.get()) : part.texture.get();
    // A new key gets a null entry, which the reference lets the lines below fill.
    SDL_Texture*& texture = m_Textures[{picture, width, height}];
    if (texture) return texture;
    if (!part.sprite) {
        Painter& painter = Painter::Instance();
        const Painter::Memory page = painter.MemoryOf(painter.DeviceOf(*part.texture));
        return texture = Upload(width, height, page.pixels, page.pitch, SDL_PIXELFORMAT_ARGB8888);
    }
    std::vector<Rgba> pixels;
    DrawCut({*part.texture, part.sprite->area, part.sprite->size, part.border, pixelsPerUnit}, width, height, pixels);
    return texture = Upload(width, height, pixels.data(), width, SDL_PIXELFORMAT_RGBA32);
}

SDL_Texture* BareLoop::Upload(int width, int height, void* pixels, int pitch, uint32_t format) {
    // The pitch comes in pixels and SDL wants bytes, four for each pixel. This surface refers to
    // the caller's memory, which has to last until the conversion below has copied it.
    SDL_Surface* read = SDL_CreateRGBSurfaceWithFormatFrom(pixels, width, height, 32, pitch * 4, format);
    SDL_Surface* packed = SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_ARGB8888, 0);
    SDL_Texture* texture = SDL_CreateTextureFromSurface(m_Renderer, packed);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    SDL_FreeSurface(packed);
    SDL_FreeSurface(read);
    return texture;
}

void BareLoop::Draw(size_t frame) {
    SDL_SetRenderDrawColor(m_Renderer, 0, 0, 0, 255);
    SDL_RenderClear(m_Renderer);
    SDL_SetRenderDrawBlendMode(m_Renderer, SDL_BLENDMODE_BLEND);
    PixelRect clip;
    for (const Copy& copy : m_Frames[frame]) {
        const SDL_Rect from{copy.from.x, copy.from.y, copy.from.width, copy.from.height};
        const SDL_Rect to{copy.to.x, copy.to.y, copy.to.width, copy.to.height};
        // The renderer keeps its clip until the next call, so equal ones in a row are set once.
        if (copy.clip != clip) {
            const SDL_Rect area{copy.clip.x, copy.clip.y, copy.clip.width, copy.clip.height};
            SDL_RenderSetClipRect(m_Renderer, &area);
            clip = copy.clip;
        }
        const Rgba color = copy.color;
        if (copy.texture) {
            // The colour stays with the texture, which several copies may share, so it is set for
            // each of them.
            SDL_SetTextureColorMod(copy.texture, color.r, color.g, color.b);
            SDL_SetTextureAlphaMod(copy.texture, color.a);
            SDL_RenderCopy(m_Renderer, copy.texture, &from, &to);
        } else {
            SDL_SetRenderDrawColor(m_Renderer, color.r, color.g, color.b, color.a);
            SDL_RenderFillRect(m_Renderer, &to);
        }
    }
    // SDL may hold its commands back; the flush makes the drawing happen within this call.
    SDL_RenderFlush(m_Renderer);
}

}  // namespace eng
