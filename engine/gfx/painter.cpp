/*
 * Draws textured quads with SDL, or in software straight into the pixels of textures. Draw gathers
 * quads while the texture stays the same, and Flush puts them on the target; changes of target,
 * texture or clip, clearing and reading flush first. A render target holds colours multiplied with
 * their alpha while it is drawn on. In software, BeginDrawing brings them into that form before
 * the first change, and SetTarget turns them back on leaving. The clip has to be set after the
 * target, which resets it.
 */
#include "engine/gfx/painter.h"

#include <SDL.h>

#include <cmath>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/soft_quads.h"
#include "engine/loop/app.h"

namespace eng {
namespace {

// Flush hands the vertices to SDL as they lie in memory, so both layouts have to agree.
static_assert(sizeof(ScreenVertex) == sizeof(SDL_Vertex) &&
              offsetof(ScreenVertex, color) == offsetof(SDL_Vertex, color));

// Pictures drawn onto a transparent ground come out multiplied with their alpha.
Rgba Divided(Rgba c) {
    // Alpha 0 would divide by zero, and 255 changes nothing.
    if (c.a == 0 || c.a == 255) return c;
    // Rounded and capped at 255: a red of 64 with alpha 128 gives (16320 + 64) / 128 = 128, and
    // Multiplied turns that back into 64.
    const auto part = [&](int value) { return static_cast<uint8_t>(std::min((value * 255 + c.a / 2) / c.a, 255)); };
    return {part(c.r), part(c.g), part(c.b), c.a};
}

Rgba Multiplied(Rgba c) {
    const auto part = [&](int value) { return static_cast<uint8_t>((value * c.a + 127) / 255); };
    return {part(c.r), part(c.g), part(c.b), c.a};
}

// Without a graphics card the system may pretend to have one, which is slower than the library's own drawing.
bool IsEmulated() {
    constexpr unsigned kNameOfRenderer = 0x1F01;
    using GetString = const unsigned char* (*)(unsigned);
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    // Without an OpenGL context there is no name to ask for, and the renderer counts as a real
    // one.
    const auto* name = SDL_GL_GetCurrentContext() && getString ? getString(kNameOfRenderer) : nullptr;
    return name && std::string_view(reinterpret_cast<const char*>(name)).find("llvmpipe") != std::string_view::npos;
}

SDL_Rect ToSdl(const PixelRect& area) {
    return {area.x, area.y, area.width, area.height};
}

// The whole pixels that the quads touch, as one rectangle around all of them. Needs at least one
// quad.
PixelRect Covered(const ScreenVertex* corners, size_t quads) {
    const auto byX = [](const ScreenVertex& a, const ScreenVertex& b) { return a.x < b.x; };
    const auto byY = [](const ScreenVertex& a, const ScreenVertex& b) { return a.y < b.y; };
    const auto [left, right] = std::minmax_element(corners, corners + quads * 4, byX);
    const auto [top, bottom] = std::minmax_element(corners, corners + quads * 4, byY);
    // Clamped first, since converting a float beyond the range of int is undefined.
    const auto pixel = [](float place) { return static_cast<int>(std::floor(std::clamp(place, -1e6f, 1e6f))); };
    const int x = pixel(left->x), y = pixel(top->y);
    // The last pixel is included: corners from 2.5 to 5 give x = 2 and a width of 5 + 1 - 2 = 4.
    return {x, y, pixel(right->x) + 1 - x, pixel(bottom->y) + 1 - y};
}

}  // namespace

Painter::Painter(const AppOptions& options) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that activates the window counts, too
    if (options.headless) {
        // One pixel is enough to get a renderer, as software drawing goes into textures and not
        // onto this surface.
        m_Ground = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_ARGB8888);
        m_Renderer = SDL_CreateSoftwareRenderer(m_Ground);
    } else {
        OpenWindow(options);
    }
    if (!m_Renderer) throw Error(Format("nothing can be drawn: {}", SDL_GetError()));
    SDL_RendererInfo info;
    SDL_GetRendererInfo(m_Renderer, &info);
    m_Software = info.flags & SDL_RENDERER_SOFTWARE;
    // SDL reads this hint when a texture is created, so it has to be set before the first one.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, m_Software ? "nearest" : "linear");
    if (!m_Software) SDL_RenderSetVSync(m_Renderer, 1);
    // A renderer that knows no limit reports 0.
    m_MaxSide = info.max_texture_width > 0 ? info.max_texture_width : 8192;
    // Comes last, so that a constructor that throws leaves no instance behind.
    s_Instance = this;
}

Painter::~Painter() {
    s_Instance = nullptr;
    // Destroying the renderer also frees its textures, while the Texture objects may live on and
    // must not keep pointers to them.
    for (const Texture* texture : m_Known)
        texture->m_Device = nullptr;
    SDL_SetRenderTarget(m_Renderer, nullptr);  // or the library forgets some memory
    SDL_DestroyRenderer(m_Renderer);
    SDL_FreeSurface(m_Ground);
    if (m_Window) {
        SDL_DestroyWindow(m_Window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
}

Painter& Painter::Instance() {
    if (!s_Instance) throw Error("pictures are drawn only while there is an application");
    return *s_Instance;
}

void Painter::OpenWindow(const AppOptions& options) {
    // Without a screen the library would otherwise open a window that nobody sees.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11,wayland", SDL_HINT_DEFAULT);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw Error(Format("no screen: {}", SDL_GetError()));
    m_Window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                                options.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!m_Window) throw Error(Format("no window: {}", SDL_GetError()));
    m_Renderer = SDL_CreateRenderer(m_Window, -1, 0);
    // A missing renderer is left to the constructor, which throws for it.
    if (!m_Renderer || !IsEmulated()) return;
    SDL_DestroyRenderer(m_Renderer);
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // or the window itself is emulated again
    m_Renderer = SDL_CreateRenderer(m_Window, -1, SDL_RENDERER_SOFTWARE);
}

void Painter::PixelSize(int& width, int& height) const {
    SDL_GetRendererOutputSize(m_Renderer, &width, &height);
}

void Painter::SetTarget(const RenderTexture* target) {
    // Staying on a target keeps its clip and the waiting quads. The screen goes on regardless, as
    // its size may have changed.
    if (target && target == m_Target) return;
    Flush();
    // Works on the target being left, so it belongs after the flush and before m_Target changes.
    if (m_TargetChanged && m_Software) ChangeTarget(Divided);
    m_TargetChanged = false;
    m_Target = target;
    // The negative size equals no ordinary clip, so the next SetClip isn't skipped as unchanged.
    m_Clip = {0, 0, -1, -1};  // each target has its own
    SDL_Texture* device = target ? DeviceOf(*target) : nullptr;
    if (!m_Software) return void(SDL_SetRenderTarget(m_Renderer, device));
    // The software screen is a texture of its own, made anew only when the size differs.
    if (target || (m_ScreenWidth == Screen::Width() && m_ScreenHeight == Screen::Height())) return;
    if (m_Screen) SDL_DestroyTexture(m_Screen);
    m_ScreenWidth = Screen::Width();
    m_ScreenHeight = Screen::Height();
    m_Screen = SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, m_ScreenWidth,
                                 m_ScreenHeight);
}

SDL_Texture* Painter::TargetDevice() const {
    return m_Target ? static_cast<SDL_Texture*>(m_Target->m_Device) : m_Screen;
}

void Painter::SetClip(const PixelRect& clip) {
    if (clip == m_Clip) return;
    // The waiting quads were meant for the old clip.
    Flush();
    m_Clip = clip;
    // In software, Flush passes the clip along with each quad.
    if (m_Software) return;
    const SDL_Rect area = ToSdl(clip);
    SDL_RenderSetClipRect(m_Renderer, &area);
}

void Painter::Clear(Rgba color) {
    Flush();
    // When the whole target is overwritten, its old pixels needn't be multiplied first.
    BeginDrawing(m_Target && m_Clip == PixelRect{0, 0, m_Target->Width(), m_Target->Height()});
    PixelRect cleared = m_Clip;
    if (m_Target) {
        color = Multiplied(color);
        // The rectangle outside of which the target is still transparent. Clearing with a visible
        // colour widens it. Clearing to transparent touches only what lies inside, and empties it
        // once the clip covers all of it; otherwise it stays as large as it was.
        PixelRect& drawn = Drawn(*m_Target);
        if (color.a) {
            drawn = drawn.Include(m_Clip);
        } else {
            cleared = m_Clip.Intersect(drawn);
            if (cleared == drawn) drawn = {};
        }
    }
    if (m_Software) {
        const SoftPicture target = SoftPicture::Of(TargetDevice());
        cleared = cleared.Intersect(target.Whole());
        // An empty area has no first row to point to.
        if (cleared.Empty()) return;
        uint32_t* const first = target.Row(cleared.y) + cleared.x;
        std::fill_n(first, cleared.width, SoftColor(color));
        for (int y = 1; y < cleared.height; ++y)
            std::copy_n(first, cleared.width, target.Row(cleared.y + y) + cleared.x);
        return;
    }
    // The colour has to replace what is there, alpha included, instead of being blended over it.
    SDL_SetRenderDrawBlendMode(m_Renderer, SDL_BLENDMODE_NONE);
    SDL_SetRenderDrawColor(m_Renderer, color.r, color.g, color.b, color.a);
    const SDL_Rect area = ToSdl(cleared);
    SDL_RenderFillRect(m_Renderer, &area);
    SDL_SetRenderDrawBlendMode(m_Renderer, SDL_BLENDMODE_BLEND);
}

void Painter::Draw(SDL_Texture* texture, const ScreenVertex* corners, size_t quads) {
    if (texture != m_Waiting) Flush();
    // Has to precede the flush of these quads, which blends them with pixels that must be
    // multiplied by then.
    BeginDrawing(false);
    // Noted at once, though the quads still wait; the part outside the clip doesn't count.
    if (m_Target) Drawn(*m_Target) = Drawn(*m_Target).Include(Covered(corners, quads).Intersect(m_Clip));
    m_Waiting = texture;
    m_Vertices.insert(m_Vertices.end(), corners, corners + quads * 4);
}

void Painter::Flush() {
    if (m_Vertices.empty()) return;
    if (m_Software) {
        const SoftPicture target = SoftPicture::Of(TargetDevice()), texture = SoftPicture::Of(m_Waiting);
        for (size_t first = 0; first < m_Vertices.size(); first += 4)
            DrawSoftQuad(target, m_Clip, texture, &m_Vertices[first]);
        return m_Vertices.clear();
    }
    const size_t quads = m_Vertices.size() / 4;
    // The indices are kept between flushes and only grow. Each quad takes six for its two
    // triangles, so after 12 indices the next quad starts at vertex 12 / 6 * 4 = 8.
    for (int first = static_cast<int>(m_Indices.size() / 6 * 4); m_Indices.size() < quads * 6; first += 4)
        m_Indices.insert(m_Indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    if (m_Waiting && SDL_GetTextureUserData(m_Waiting)) {
        for (ScreenVertex& vertex : m_Vertices)
            vertex.color = Multiplied(vertex.color);
    }
    if (SDL_RenderGeometry(m_Renderer, m_Waiting, reinterpret_cast<const SDL_Vertex*>(m_Vertices.data()),
                           static_cast<int>(m_Vertices.size()), m_Indices.data(), static_cast<int>(quads * 6)) != 0)
        LogOnce(LogLevel::Error, "geometry", Format("a picture can't be drawn: {}", SDL_GetError()));
    // Also after a failure, so that the same quads aren't tried again with the next ones.
    m_Vertices.clear();
}

void Painter::Present() {
    // Flushes what still waits and leaves a render target, if one is set.
    SetTarget(nullptr);
    if (!m_Window) return;
    const SDL_Rect whole{0, 0, m_ScreenWidth, m_ScreenHeight};
    // Only software drawing has this texture; a graphics card has drawn into the window's own
    // buffer.
    if (m_Screen) SDL_RenderCopy(m_Renderer, m_Screen, nullptr, &whole);
    SDL_RenderPresent(m_Renderer);
}

std::vector<Rgba> Painter::Read(const PixelRect& area) {
    std::vector<Rgba> pixels = ReadRaw(area);
    // Targets on a graphics card stay multiplied, those in software only until SetTarget leaves
    // them.
    if (m_Target && (m_TargetChanged || !m_Software))
        std::transform(pixels.begin(), pixels.end(), pixels.begin(), Divided);
    return pixels;
}

std::vector<Rgba> Painter::ReadRaw(const PixelRect& area) {
    Flush();
    std::vector<Rgba> pixels(static_cast<size_t>(area.width) * static_cast<size_t>(area.height));
    if (m_Software) {
        const SoftPicture target = SoftPicture::Of(TargetDevice());
        // The area may reach beyond the target. With area.x = -2, the target's column 0 lands in
        // column 2 of the result, and the pixels outside keep their initial value.
        const PixelRect there = area.Intersect(target.Whole());
        // The screen's format has no alpha, so its pixels are made opaque here.
        const uint32_t opaque = m_Target ? 0 : 0xFF000000;
        for (int y = there.y; y < there.y + there.height; ++y) {
            for (int x = there.x; x < there.x + there.width; ++x)
                pixels[static_cast<size_t>((y - area.y) * area.width + x - area.x)] =
                    PlainColor(target.Row(y)[x] | opaque);
        }
        return pixels;
    }
    const SDL_Rect part = ToSdl(area);
    if (SDL_RenderReadPixels(m_Renderer, &part, SDL_PIXELFORMAT_RGBA32, pixels.data(), area.width * 4) != 0)
        LogError("the picture can't be read back: {}", SDL_GetError());
    return pixels;
}

// The processor draws only pictures with plain colours, so there the textures get theirs back
// when a camera is done, and are multiplied again when another one goes on.
template <class F>
void Painter::ChangeTarget(const F& change) {
    const SoftPicture target = SoftPicture::Of(TargetDevice());
    // Everything outside is transparent and the same in both forms, which spares a walk over the
    // whole target.
    const PixelRect part = Drawn(*m_Target).Intersect(target.Whole());
    for (int y = part.y; y < part.y + part.height; ++y) {
        for (uint32_t& pixel : std::span(target.Row(y) + part.x, static_cast<size_t>(part.width))) {
            const uint32_t alpha = pixel >> 24;
            if (alpha != 0 && alpha != 255) pixel = SoftColor(change(PlainColor(pixel)));
        }
    }
}

void Painter::BeginDrawing(bool overAll) {
    // Once per stay on a target is enough: a second multiplication would darken it. SetTarget
    // resets the flag.
    if (!m_Target || m_TargetChanged) return;
    m_TargetChanged = true;
    if (m_Software && !overAll) ChangeTarget(Multiplied);
}

}  // namespace eng
