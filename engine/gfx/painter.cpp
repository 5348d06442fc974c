#include "engine/gfx/painter.h"

#include <SDL.h>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/loop/app.h"

namespace eng {
namespace {

Painter* s_Painter = nullptr;

static_assert(sizeof(ScreenVertex) == sizeof(SDL_Vertex) &&
              offsetof(ScreenVertex, color) == offsetof(SDL_Vertex, color));

// The one format that all of the library's renderers draw fast.
constexpr uint32_t kFormat = SDL_PIXELFORMAT_ARGB8888;

uint32_t Pack(Rgba c) {
    return uint32_t{c.a} << 24 | uint32_t{c.r} << 16 | uint32_t{c.g} << 8 | c.b;
}

// Pictures drawn onto a transparent ground come out multiplied with their alpha.
uint8_t Divided(uint32_t part, uint32_t alpha) {
    return static_cast<uint8_t>(std::min((part * 255 + alpha / 2) / alpha, 255u));
}

SDL_BlendMode MultipliedBlend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

SDL_Rect ToSdl(const PixelRect& area) {
    return {area.x, area.y, area.width, area.height};
}

}  // namespace

Painter::Painter(const AppOptions& options) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, options.headless ? "nearest" : "linear");
    if (options.headless) {
        m_Ground = SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, kFormat);
        m_Renderer = SDL_CreateSoftwareRenderer(m_Ground);
    } else {
        OpenWindow(options);
    }
    if (!m_Renderer) throw Error(Format("nothing can be drawn: {}", SDL_GetError()));
    SDL_RendererInfo info;
    SDL_GetRendererInfo(m_Renderer, &info);
    m_Software = info.flags & SDL_RENDERER_SOFTWARE;
    m_MaxSide = info.max_texture_width > 0 ? info.max_texture_width : 8192;
    s_Painter = this;
}

Painter::~Painter() {
    s_Painter = nullptr;
    for (const Texture* texture : m_Known)
        texture->m_Device = nullptr;
    SDL_DestroyRenderer(m_Renderer);
    SDL_FreeSurface(m_Ground);
    if (m_Window) {
        SDL_DestroyWindow(m_Window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
}

Painter& Painter::Instance() {
    if (!s_Painter) throw Error("pictures are drawn only while there is an application");
    return *s_Painter;
}

void Painter::OpenWindow(const AppOptions& options) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw Error(Format("no screen: {}", SDL_GetError()));
    m_Window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                                options.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!m_Window) throw Error(Format("no window: {}", SDL_GetError()));
    m_Renderer = SDL_CreateRenderer(m_Window, -1, 0);
}

void Painter::PixelSize(int& width, int& height) const {
    SDL_GetRendererOutputSize(m_Renderer, &width, &height);
}

void Painter::SetTarget(const RenderTexture* target) {
    if (target && target == m_Target) return;
    Flush();
    if (m_Target && m_Software) DivideByAlpha();
    m_Target = target;
    m_Clip = {0, 0, -1, -1};  // each target has its own
    SDL_Texture* device = target ? DeviceOf(*target) : nullptr;
    if (!target && Headless()) {
        if (m_ScreenWidth != Screen::Width() || m_ScreenHeight != Screen::Height()) {
            if (m_Screen) SDL_DestroyTexture(m_Screen);
            m_ScreenWidth = Screen::Width();
            m_ScreenHeight = Screen::Height();
            m_Screen = SDL_CreateTexture(m_Renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_TARGET, m_ScreenWidth,
                                         m_ScreenHeight);
        }
        device = m_Screen;
    }
    SDL_SetRenderTarget(m_Renderer, device);
}

void Painter::SetClip(const PixelRect& clip) {
    if (clip == m_Clip) return;
    Flush();
    m_Clip = clip;
    const SDL_Rect area = ToSdl(clip);
    SDL_RenderSetClipRect(m_Renderer, &area);
}

void Painter::Clear(Rgba color) {
    Flush();
    SDL_SetRenderDrawBlendMode(m_Renderer, SDL_BLENDMODE_NONE);
    SDL_SetRenderDrawColor(m_Renderer, color.r, color.g, color.b, color.a);
    const SDL_Rect area = ToSdl(m_Clip);
    SDL_RenderFillRect(m_Renderer, &area);
    SDL_SetRenderDrawBlendMode(m_Renderer, SDL_BLENDMODE_BLEND);
}

void Painter::Draw(SDL_Texture* texture, const ScreenVertex* corners, size_t quads) {
    if (texture != m_Waiting) Flush();
    m_Waiting = texture;
    m_Vertices.insert(m_Vertices.end(), corners, corners + quads * 4);
}

void Painter::Flush() {
    if (m_Vertices.empty()) return;
    const size_t quads = m_Vertices.size() / 4;
    for (int first = static_cast<int>(m_Indices.size() / 6 * 4); m_Indices.size() < quads * 6; first += 4)
        m_Indices.insert(m_Indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
    if (m_Waiting && SDL_GetTextureUserData(m_Waiting)) {
        for (ScreenVertex& vertex : m_Vertices) {
            Rgba& c = vertex.color;
            c = {static_cast<uint8_t>(c.r * c.a / 255), static_cast<uint8_t>(c.g * c.a / 255),
                 static_cast<uint8_t>(c.b * c.a / 255), c.a};
        }
    }
    if (SDL_RenderGeometry(m_Renderer, m_Waiting, reinterpret_cast<const SDL_Vertex*>(m_Vertices.data()),
                           static_cast<int>(m_Vertices.size()), m_Indices.data(), static_cast<int>(quads * 6)) != 0)
        LogOnce(LogLevel::Error, "geometry", Format("a picture can't be drawn: {}", SDL_GetError()));
    m_Vertices.clear();
}

void Painter::Present() {
    SetTarget(nullptr);
    if (m_Window) SDL_RenderPresent(m_Renderer);
}

std::vector<Rgba> Painter::Read(const PixelRect& area) {
    Flush();
    std::vector<Rgba> pixels(static_cast<size_t>(area.width) * static_cast<size_t>(area.height));
    const SDL_Rect part = ToSdl(area);
    if (SDL_RenderReadPixels(m_Renderer, &part, SDL_PIXELFORMAT_RGBA32, pixels.data(), area.width * 4) != 0)
        LogError("the picture can't be read back: {}", SDL_GetError());
    return pixels;
}

// Only where the library can't draw such pictures as they are.
void Painter::DivideByAlpha() {
    const int width = m_Target->Width(), height = m_Target->Height();
    std::vector<Rgba> pixels = Read({0, 0, width, height});
    for (Rgba& c : pixels) {
        if (c.a != 0 && c.a != 255) c = {Divided(c.r, c.a), Divided(c.g, c.a), Divided(c.b, c.a), c.a};
    }
    Upload(static_cast<SDL_Texture*>(m_Target->m_Device), {0, 0, width, height}, pixels.data(), width);
}

SDL_Texture* Painter::DeviceOf(const Texture& texture) {
    auto* device = static_cast<SDL_Texture*>(texture.m_Device);
    const auto* target = dynamic_cast<const RenderTexture*>(&texture);
    if (!device) {
        if (texture.Width() <= 0 || texture.Height() <= 0 || (target && target->Released())) return nullptr;
        if (target) {
            device =
                SDL_CreateTexture(m_Renderer, kFormat, SDL_TEXTUREACCESS_TARGET, texture.Width(), texture.Height());
            SDL_SetTextureBlendMode(device, SDL_BLENDMODE_BLEND);
            if (!m_Software && SDL_SetTextureBlendMode(device, MultipliedBlend()) == 0)
                SDL_SetTextureUserData(device, this);
            ClearNew(device);
        } else {
            device = Create(texture.Width(), texture.Height());
        }
        texture.m_Device = device;
        texture.m_Changed = {0, 0, texture.Width(), texture.Height()};
        m_Known.insert(&texture);
    }
    if (!target && !texture.m_Changed.Empty()) {
        const PixelRect part = texture.m_Changed;
        Flush();
        Upload(device, part, texture.Pixels().data() + part.y * texture.Width() + part.x, texture.Width());
        texture.m_Changed = {};
    }
    return device;
}

void Painter::ClearNew(SDL_Texture* target) {
    SDL_Texture* present = SDL_GetRenderTarget(m_Renderer);
    SDL_SetRenderTarget(m_Renderer, target);
    SDL_SetRenderDrawColor(m_Renderer, 0, 0, 0, 0);
    SDL_RenderClear(m_Renderer);
    SDL_SetRenderTarget(m_Renderer, present);
}

void Painter::Forget(const Texture& texture) {
    if (s_Painter) {
        s_Painter->Flush();
        s_Painter->m_Known.erase(&texture);
        SDL_DestroyTexture(static_cast<SDL_Texture*>(texture.m_Device));
    }
    texture.m_Device = nullptr;
}

SDL_Texture* Painter::Create(int width, int height) {
    const int access = m_Software ? SDL_TEXTUREACCESS_STREAMING : SDL_TEXTUREACCESS_STATIC;
    SDL_Texture* texture = SDL_CreateTexture(m_Renderer, kFormat, access, width, height);
    if (!texture) throw Error(Format("no texture of {} x {}: {}", width, height, SDL_GetError()));
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    return texture;
}

void Painter::Destroy(SDL_Texture* texture) {
    if (s_Painter) s_Painter->Flush();
    SDL_DestroyTexture(texture);
}

void Painter::Upload(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels, int pitch) {
    m_Upload.resize(static_cast<size_t>(area.width) * static_cast<size_t>(area.height));
    uint32_t* to = m_Upload.data();
    for (int y = 0; y < area.height; ++y, to += area.width)
        std::transform(pixels + y * pitch, pixels + y * pitch + area.width, to, Pack);
    const SDL_Rect part = ToSdl(area);
    SDL_UpdateTexture(texture, &part, m_Upload.data(), area.width * 4);
}

void Painter::UploadFramed(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels) {
    const int width = area.width + 2;
    m_Upload.assign(static_cast<size_t>(width) * static_cast<size_t>(area.height + 2), 0);
    for (int y = 0; y < area.height; ++y)
        std::transform(pixels + y * area.width, pixels + (y + 1) * area.width,
                       &m_Upload[static_cast<size_t>((y + 1) * width + 1)], Pack);
    const SDL_Rect part{area.x - 1, area.y - 1, width, area.height + 2};
    SDL_UpdateTexture(texture, &part, m_Upload.data(), width * 4);
}

// The library's own renderer hands out the memory that it draws from.
Painter::Memory Painter::MemoryOf(SDL_Texture* texture) {
    int access = 0, pitch = 0;
    void* pixels = nullptr;
    if (!m_Software || SDL_QueryTexture(texture, nullptr, &access, nullptr, nullptr) != 0 ||
        access != SDL_TEXTUREACCESS_STREAMING || SDL_LockTexture(texture, nullptr, &pixels, &pitch) != 0)
        return {};
    SDL_UnlockTexture(texture);
    return {static_cast<uint32_t*>(pixels), pitch / 4};
}

}  // namespace eng
