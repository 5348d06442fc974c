// Pictures as files: reading by content, writing as PNG or JPEG.
#include <SDL_image.h>

#include "engine/gfx/svg.h"
#include "engine/gfx/texture.h"

namespace eng {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// A stream that collects what is written to it.
SDL_RWops* WriteTo(std::string& bytes) {
    SDL_RWops* stream = SDL_AllocRW();
    stream->hidden.unknown.data1 = &bytes;
    stream->size = [](SDL_RWops*) -> Sint64 { return -1; };
    stream->seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
    stream->read = [](SDL_RWops*, void*, size_t, size_t) -> size_t { return 0; };
    stream->write = [](SDL_RWops* self, const void* data, size_t size, size_t count) {
        static_cast<std::string*>(self->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
        return count;
    };
    stream->close = [](SDL_RWops* self) {
        SDL_FreeRW(self);
        return 0;
    };
    return stream;
}

Surface SurfaceOf(const Texture& texture) {
    auto* pixels = const_cast<Rgba*>(texture.Pixels().data());
    return {SDL_CreateRGBSurfaceWithFormatFrom(pixels, texture.Width(), texture.Height(), 32, texture.Width() * 4,
                                               SDL_PIXELFORMAT_RGBA32),
            &SDL_FreeSurface};
}

}  // namespace

std::shared_ptr<Texture> Texture::FromBytes(std::string_view bytes) {
    if (LooksLikeSvg(bytes)) return ReadSvg(bytes);
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!stream) return nullptr;
    const Surface read(IMG_Load_RW(stream, 1), &SDL_FreeSurface);
    const Surface plain(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                        &SDL_FreeSurface);
    if (!plain) return nullptr;
    std::vector<Rgba> pixels;
    pixels.reserve(static_cast<size_t>(plain->w) * static_cast<size_t>(plain->h));
    for (int y = 0; y < plain->h; ++y) {
        const auto* row = reinterpret_cast<const Rgba*>(static_cast<const char*>(plain->pixels) + y * plain->pitch);
        pixels.insert(pixels.end(), row, row + plain->w);
    }
    return std::make_shared<Texture>(plain->w, plain->h, std::move(pixels));
}

std::string Texture::EncodePng() const {
    std::string bytes;
    const Surface surface = SurfaceOf(*this);
    if (surface) IMG_SavePNG_RW(surface.get(), WriteTo(bytes), 1);
    return bytes;
}

std::string Texture::EncodeJpeg(int quality) const {
    std::string bytes;
    const Surface surface = SurfaceOf(*this);
    if (surface) IMG_SaveJPG_RW(surface.get(), WriteTo(bytes), 1, quality);
    return bytes;
}

}  // namespace eng
