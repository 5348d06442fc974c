// The drawing library: a window or a picture in memory, and the textures there. For the engine's own use.
// Places are pixels from the upper left corner.
#pragma once

#include <memory>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/gfx/crew.h"
#include "engine/gfx/texture.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

namespace eng {

struct AppOptions;

struct ScreenVertex {
    float x, y;
    Rgba color;
    float u, v;  // 0 to 1
};

class Painter {
public:
    explicit Painter(const AppOptions& options);
    ~Painter();
    static Painter& Instance();

    bool Headless() const { return !m_Window; }
    bool Software() const { return m_Software; }  // draws with the processor
    int MaxSide() const { return m_MaxSide; }
    SDL_Window* Window() const { return m_Window; }
    Crew& GetCrew() { return m_Crew; }
    void PixelSize(int& width, int& height) const;  // of the window

    // Everything until the next call goes into that texture; none is the screen.
    void SetTarget(const RenderTexture* target);
    void SetClip(const PixelRect& clip);
    void Clear(Rgba color);  // within the clip
    // Four corners each, clockwise from the upper left one.
    void Draw(SDL_Texture* texture, const ScreenVertex* corners, size_t quads);
    void Present();

    std::vector<Rgba> Read(const PixelRect& area);  // of the present target

    // The library's copy of a texture, brought up to date.
    SDL_Texture* DeviceOf(const Texture& texture);
    static void Forget(const Texture& texture);

    // Around this part of a camera's picture everything is transparent.
    PixelRect& Drawn(const RenderTexture& target) { return m_Drawn[&target]; }

    // Textures without pixels on this side.
    SDL_Texture* Create(int width, int height);
    static void Destroy(SDL_Texture* texture);
    void Upload(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels, int pitch);
    void UploadFramed(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels);  // transparent around it

    // Where the pixels of a texture lie when the processor draws, as alpha, red, green and blue from the highest byte
    // on; none for textures that cameras draw into.
    struct Memory {
        uint32_t* pixels = nullptr;
        int pitch = 0;  // in pixels
    };
    Memory MemoryOf(SDL_Texture* texture);

private:
    inline static Painter* s_Instance = nullptr;

    std::vector<Rgba> ReadRaw(const PixelRect& area);
    void OpenWindow(const AppOptions& options);
    SDL_Texture* TargetDevice() const;
    void Flush();
    void BeginDrawing(bool overAll);
    template <class F>
    void ChangeTarget(const F& change);
    void ClearNew(SDL_Texture* target);

    Crew m_Crew;
    SDL_Window* m_Window = nullptr;
    SDL_Renderer* m_Renderer = nullptr;
    SDL_Surface* m_Ground = nullptr;  // stands in for the window when headless
    SDL_Texture* m_Screen = nullptr;  // what the processor draws into; a window gets a copy
    int m_ScreenWidth = 0, m_ScreenHeight = 0;
    bool m_Software = true;
    int m_MaxSide = 0;
    const RenderTexture* m_Target = nullptr;
    bool m_TargetChanged = false;
    PixelRect m_Clip;

    // Neighbours with the same texture and clip wait here and go in one call.
    SDL_Texture* m_Waiting = nullptr;
    std::vector<ScreenVertex> m_Vertices;
    std::vector<int> m_Indices;

    std::vector<uint32_t> m_Upload;
    std::unordered_set<const Texture*> m_Known;
    std::unordered_map<const Texture*, PixelRect> m_Drawn;
};

}  // namespace eng
