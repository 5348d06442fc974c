#include "engine/gfx/svg.h"

#include <SDL_image.h>

#include "engine/gfx/texture.h"

namespace eng {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface Load(std::string_view text, int width, int height) {
    SDL_RWops* stream = SDL_RWFromConstMem(text.data(), static_cast<int>(text.size()));
    Surface read(stream ? IMG_LoadSizedSVG_RW(stream, width, height) : nullptr, &SDL_FreeSurface);
    if (stream) SDL_RWclose(stream);
    return read;
}

class SvgPicture final : public Picture {
public:
    explicit SvgPicture(std::string_view text) : m_Text(text) {}

    void Draw(int width, int height, Rgba* pixels) const override {
        std::fill_n(pixels, width * height, Rgba{0, 0, 0, 0});
        const Surface drawn = Load(m_Text, width, height);
        if (!drawn) return;
        for (int y = 0; y < std::min(height, drawn->h); ++y) {
            const auto* row = reinterpret_cast<const Rgba*>(static_cast<const char*>(drawn->pixels) + y * drawn->pitch);
            std::copy_n(row, std::min(width, drawn->w), pixels + y * width);
        }
    }

private:
    std::string m_Text;
};

}  // namespace

bool LooksLikeSvg(std::string_view bytes) {
    return bytes.substr(0, 1024).find("<svg") != std::string_view::npos;
}

std::shared_ptr<Texture> ReadSvg(std::string_view text) {
    const Surface natural = Load(text, 0, 0);
    if (!natural) return nullptr;
    return std::make_shared<Texture>(natural->w, natural->h, std::make_shared<SvgPicture>(text));
}

}  // namespace eng
