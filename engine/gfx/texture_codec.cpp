// Pictures as files: reading by content, writing as PNG or JPEG.
#include <SDL_image.h>

#include <algorithm>

#include "engine/base/log.h"
#include "engine/gfx/svg.h"
#include "engine/gfx/texture.h"

namespace eng {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// A stream that collects what is written to it.
SDL_RWops* WriteTo(std::string& bytes) {
    SDL_RWops* stream = SDL_AllocRW();
    // The stream only borrows the string, which has to stay in place until the stream is closed.
    stream->hidden.unknown.data1 = &bytes;
    stream->size = [](SDL_RWops*) -> Sint64 { return -1; };
    // With no size and no seeking, an encoder can only write from front to back, so appending is
    // enough.
    stream->seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
    stream->read = [](SDL_RWops*, void*, size_t, size_t) -> size_t { return 0; };
    stream->write = [](SDL_RWops* self, const void* data, size_t size, size_t count) {
        static_cast<std::string*>(self->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
        return count;
    };
    // Frees the stream alone; the collected bytes stay with the caller.
    stream->close = [](SDL_RWops* self) {
        SDL_FreeRW(self);
        return 0;
    };
    return stream;
}

// The surface borrows the texture's pixels without a copy, so it may not outlive the texture. Rows
// follow each other without a gap: 4 bytes times the width.
Surface SurfaceOf(const Texture& texture) {
    auto* pixels = const_cast<Rgba*>(texture.Pixels().data());
    return {SDL_CreateRGBSurfaceWithFormatFrom(pixels, texture.Width(), texture.Height(), 32, texture.Width() * 4,
                                               SDL_PIXELFORMAT_RGBA32),
            &SDL_FreeSurface};
}

// The highest byte comes first.
size_t NumberAt(std::string_view bytes, size_t at, size_t size) {
    size_t number = 0;
    // A place behind the end gives 0 instead of an exception, and a number that is cut short is
    // made of the bytes there are. The cast keeps bytes from 0x80 up from turning negative. 01 02
    // gives 1 * 256 + 2 = 258.
    for (const char byte : bytes.substr(std::min(at, bytes.size()), size))
        number = number << 8 | static_cast<uint8_t>(byte);
    return number;
}

bool IsInLimits(size_t width, size_t height) {
    return std::max(width, height) <= kLongestSide;
}

// Behind the end of a file that was cut off, its decoder would read on for ever.
bool IsWholePng(std::string_view bytes) {
    constexpr size_t kSignature = 8, kFrame = 12;  // size and name before a chunk's data, a check sum behind
    // The signature may be cut off unseen because FromBytes has already matched it.
    for (bytes.remove_prefix(kSignature); bytes.size() >= kFrame;) {
        const size_t size = NumberAt(bytes, 0, 4);
        const std::string_view name = bytes.substr(4, 4);
        // Subtracting can't wrap, as the loop makes sure of at least kFrame bytes.
        if (size > bytes.size() - kFrame) return false;
        if (name == "IHDR" && !IsInLimits(NumberAt(bytes, 8, 4), NumberAt(bytes, 12, 4))) return false;
        // Whatever follows the end chunk is ignored.
        if (name == "IEND") return true;
        bytes.remove_prefix(kFrame + size);
    }
    return false;
}

// Its size stands in the first segment that begins a frame.
bool IsSmallJpeg(std::string_view bytes) {
    size_t at = 2;
    // Skips to the next 0xFF and over repeated ones, which may fill the space before a marker.
    while ((at = bytes.find_first_not_of('\xFF', bytes.find('\xFF', at))) != std::string_view::npos) {
        const auto marker = static_cast<uint8_t>(bytes[at++]);
        // These have no length behind them: 0x00 is an escaped 0xFF within the data, 0xD0 to 0xD9
        // are restarts, start and end.
        const bool standsAlone = marker <= 0x01 || (marker >= 0xD0 && marker <= 0xD9);
        if (standsAlone) continue;
        // 0xC4, 0xC8 and 0xCC lie in the range of the frames but don't begin one.
        const bool beginsFrame = marker / 16 == 0xC && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        // Length (2 bytes) and precision (1) come first, then height at 3 and width at 5.
        if (beginsFrame) return IsInLimits(NumberAt(bytes, at + 5, 2), NumberAt(bytes, at + 3, 2));
        // The length counts its own two bytes. At least 2 are skipped, so a length of 0 still
        // moves on.
        at += std::max<size_t>(NumberAt(bytes, at, 2), 2);
    }
    return false;
}

struct PixelFile {
    std::string_view start;
    bool (*isSound)(std::string_view bytes);
    SDL_Surface* (*load)(SDL_RWops* stream);
};
constexpr PixelFile kPixelFiles[] = {{"\x89PNG\r\n\x1a\n", &IsWholePng, &IMG_LoadPNG_RW},
                                     {"\xFF\xD8", &IsSmallJpeg, &IMG_LoadJPG_RW}};

Surface Load(const PixelFile& kind, std::string_view bytes) {
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> stream(
        SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), &SDL_RWclose);
    return {stream ? kind.load(stream.get()) : nullptr, &SDL_FreeSurface};
}

}  // namespace

std::shared_ptr<Texture> Texture::FromBytes(std::string_view bytes) {
    const auto* kind =
        std::ranges::find_if(kPixelFiles, [=](const auto& each) { return bytes.starts_with(each.start); });
    if (kind == std::end(kPixelFiles)) return LooksLikeSvg(bytes) ? ReadSvg(bytes) : nullptr;
    if (!kind->isSound(bytes)) {
        LogInfo("a picture can't be read: it is damaged, or a side is longer than {}", kLongestSide);
        return nullptr;
    }
    const Surface read = Load(*kind, bytes);
    const Surface plain(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                        &SDL_FreeSurface);
    if (!plain) return nullptr;
    std::vector<Rgba> pixels;
    pixels.reserve(static_cast<size_t>(plain->w) * static_cast<size_t>(plain->h));
    for (int y = 0; y < plain->h; ++y) {
        // A surface's rows can be padded, so each is found by its pitch and copied alone.
        const auto* row = reinterpret_cast<const Rgba*>(static_cast<const char*>(plain->pixels) + y * plain->pitch);
        pixels.insert(pixels.end(), row, row + plain->w);
    }
    return std::make_shared<Texture>(plain->w, plain->h, std::move(pixels));
}

std::string Texture::EncodePng() const {
    std::string bytes;
    const Surface surface = SurfaceOf(*this);
    // The 1 has the encoder close the stream, which frees it. Without a surface the result is
    // empty.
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
