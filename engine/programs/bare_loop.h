// The measure for the engine's drawing: the same pictures and letters, drawn by the library alone.
#pragma once

#include <map>
#include <vector>

#include "engine/gfx/draw_list.h"
#include "engine/gfx/mesh.h"
#include "engine/gfx/view.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

namespace eng {

class BareLoop {
public:
    BareLoop(int width, int height);
    ~BareLoop();
    BareLoop(const BareLoop&) = delete;
    BareLoop& operator=(const BareLoop&) = delete;

    // Keeps what the camera sees now as one frame more. Everything has to be upright.
    void Add(const Camera& camera);

    void Draw(size_t frame);
    size_t Frames() const { return m_Frames.size(); }
    size_t Pictures() const { return m_Frames.empty() ? 0 : m_Frames[0].size(); }

private:
    struct Copy {
        SDL_Texture* texture;
        PixelRect from, to, clip;
        Rgba color;
    };

    void AddPart(const DrawItem& item, const MeshPart& part, size_t firstQuad, size_t endQuad, const View& view);
    SDL_Texture* Prepare(const MeshPart& part, int width, int height, float pixelsPerUnit);
    SDL_Texture* Upload(int width, int height, void* pixels, int pitch, uint32_t format);

    SDL_Surface* m_Screen;
    SDL_Renderer* m_Renderer;
    std::map<std::tuple<const void*, int, int>, SDL_Texture*> m_Textures;  // by picture and size
    std::vector<std::vector<Copy>> m_Frames;
    int m_Width, m_Height;
};

}  // namespace eng
