/*
 * Keeps pictures in memory and notes which part of them is not drawn yet. A Texture holds pixels,
 * or a Picture that makes them when they are first asked for. Write turns the second kind into the
 * first and widens the changed rectangle; a RenderTexture reads its pixels back from its target
 * instead. Painter is told to forget the device side when a texture goes or is released.
 */
#include "engine/gfx/texture.h"

#include <algorithm>

#include "engine/base/error.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/known_picture.h"
#include "engine/gfx/painter.h"

namespace eng {
namespace {

void RemoveColors(std::span<Rgba> pixels) {
    for (Rgba& pixel : pixels)
        pixel = GreyOf(pixel);
}

class GreyPicture final : public KnownPicture {
public:
    // The base is initialised first, so colored.get() still sees the picture before it is moved
    // into the member.
    explicit GreyPicture(std::shared_ptr<const Picture> colored)
        : KnownPicture(colored.get(), "grey"), m_Colored(std::move(colored)) {}
    void Draw(int width, int height, Rgba* pixels) const override {
        m_Colored->Draw(width, height, pixels);
        RemoveColors({pixels, static_cast<size_t>(width) * static_cast<size_t>(height)});
    }

private:
    std::shared_ptr<const Picture> m_Colored;
};

// Widening each factor before the product avoids an overflow of int.
size_t Area(int width, int height) {
    if (width < 0 || height < 0) throw Error("a texture can't have a negative size");
    return static_cast<size_t>(width) * static_cast<size_t>(height);
}

}  // namespace

Rgba GreyOf(Rgba color) {
    // The weights add up to 256, so the shift brings white back to exactly 255; pure red becomes
    // 76.
    const auto light = static_cast<uint8_t>((color.r * 77 + color.g * 150 + color.b * 29) >> 8);
    return {light, light, light, color.a};
}

// Rectangles apart from each other give a size of 0, not a negative one: x from 0 to 4 and from 6
// to 8 give 4 - 6 = -2, raised to 0.
PixelRect PixelRect::Intersect(const PixelRect& other) const {
    const int left = std::max(x, other.x), top = std::max(y, other.y);
    return {left, top, std::max(std::min(x + width, other.x + other.width) - left, 0),
            std::max(std::min(y + height, other.y + other.height) - top, 0)};
}

PixelRect PixelRect::Include(const PixelRect& other) const {
    // An empty rectangle must not count, or its place would stretch the result.
    if (Empty()) return other;
    if (other.Empty()) return *this;
    const int left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(x + width, other.x + other.width) - left,
            std::max(y + height, other.y + other.height) - top};
}

Texture::Texture(int width, int height)
    : m_Width(width),
      m_Height(height),
      m_Pixels(Area(width, height), Rgba{0, 0, 0, 0}),
      m_Changed{0, 0, width, height} {}

Texture::Texture(int width, int height, std::vector<Rgba> pixels)
    : m_Width(width), m_Height(height), m_Pixels(std::move(pixels)), m_Changed{0, 0, width, height} {
    if (m_Pixels.size() != Area(width, height)) throw Error("a texture's pixels don't fit its size");
}

Texture::Texture(int width, int height, std::shared_ptr<const Picture> picture)
    : m_Width(width), m_Height(height), m_Picture(std::move(picture)), m_Changed{0, 0, width, height} {}

Texture::~Texture() {
    if (m_Device) Painter::Forget(*this);
}

std::span<const Rgba> Texture::Pixels() const {
    if (m_Pixels.empty() && m_Picture) {
        m_Pixels.resize(Area(m_Width, m_Height));
        m_Picture->Draw(m_Width, m_Height, m_Pixels.data());
    }
    return m_Pixels;
}

void Texture::Write(int x, int y, int width, int height, std::span<const Rgba> pixels) {
    const PixelRect part{x, y, width, height};
    if (part.Intersect({0, 0, m_Width, m_Height}) != part || pixels.size() != Area(width, height))
        throw Error("pixels were written outside of a texture");
    // The picture must be drawn into the pixels before it is dropped, or everything outside the
    // written part would be lost. The grey copy is out of date too and gets made again on demand.
    Pixels();
    m_Picture = nullptr;
    m_Grey = nullptr;
    ++m_Stamp;
    for (int row = 0; row < height; ++row) {
        const Rgba* from = pixels.data() + Area(width, row);
        std::copy(from, from + width, m_Pixels.begin() + static_cast<ptrdiff_t>(Area(m_Width, y + row)) + x);
    }
    m_Changed = m_Changed.Include(part);
}

std::shared_ptr<const Texture> Texture::Grey() const {
    if (m_Grey) return m_Grey;
    // A picture stays a picture, so the grey texture can be drawn at any size as well.
    if (m_Picture) {
        m_Grey = std::make_shared<Texture>(m_Width, m_Height, std::make_shared<GreyPicture>(m_Picture));
    } else {
        const auto colored = Pixels();
        std::vector<Rgba> pixels(colored.begin(), colored.end());
        RemoveColors(pixels);
        m_Grey = std::make_shared<Texture>(m_Width, m_Height, std::move(pixels));
    }
    return m_Grey;
}

// The empty picture picks the constructor that sets aside no pixels.
RenderTexture::RenderTexture(int width, int height) : Texture(width, height, std::shared_ptr<const Picture>()) {
    if (width <= 0 || height <= 0) throw Error("a render texture needs a size");
}

void RenderTexture::Fill(std::span<const Rgba> pixels) {
    if (pixels.size() != Area(m_Width, m_Height)) throw Error("a texture's pixels don't fit its size");
    Painter& painter = Painter::Instance();
    SDL_Texture* device = painter.DeviceOf(*this);
    if (!device) return;
    const PixelRect whole{0, 0, m_Width, m_Height};
    painter.Upload(device, whole, pixels.data(), m_Width);
    painter.Drawn(*this) = whole;
}

void RenderTexture::Release() {
    m_Released = true;
    m_Pixels = {};
    if (m_Device) Painter::Forget(*this);
}

std::span<const Rgba> RenderTexture::Pixels() const {
    // Each call replaces the stored pixels, so a span from an earlier call must not be kept. After
    // Release the result is empty.
    if (!m_Released) m_Pixels = ReadTarget(*this);
    return m_Pixels;
}

}  // namespace eng
