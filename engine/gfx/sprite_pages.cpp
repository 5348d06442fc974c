/*
 * Keeps sprites as pixels at the sizes they are shown in, on pages found by a Look. Find returns
 * the place of a drawing; when it isn't there, it takes in the order for it or draws it on the
 * spot. Order has the crew draw shapes ahead: Begin starts the work, at once or from m_Waiting,
 * and TakeIn awaits it and passes the pixels to Store. BeginFrame takes in finished orders up to a
 * limit, then begins waiting ones. m_Begun grows in Begin and shrinks in TakeIn, so the two must
 * stay paired.
 */
#include "engine/gfx/sprite_pages.h"

#include "engine/gfx/known_picture.h"

namespace eng {
namespace {

constexpr size_t kLargeBuffer = 250'000;  // pixels
constexpr size_t kKeptBuffers = 3;

size_t CountOf(PixelSize size) {
    return static_cast<size_t>(size.width) * static_cast<size_t>(size.height);
}

bool IsOfShapes(const Cut& cut) {
    const Texture& texture = cut.texture;
    // DrawWhole uses the same test to have the source draw itself, so the texels aren't read for
    // such a cut.
    return texture.Source() &&
           cut.area == Rect{0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
}

}  // namespace

size_t SpritePages::Hash::operator()(const Look& look) const {
    const uint64_t size = static_cast<uint64_t>(look.size.width) << 32 | static_cast<uint32_t>(look.size.height);
    // Border and natural size are left out: looks that differ only there collide, and operator==
    // tells them apart.
    const auto place = static_cast<uint64_t>(look.area.x * 4099 + look.area.y);
    return ((look.picture * 0x9E3779B97F4A7C15u ^ size) * 0x9E3779B97F4A7C15u ^ place) * 0x9E3779B97F4A7C15u >> 16;
}

SpritePages::~SpritePages() {
    for (auto& [look, order] : m_Orders) {
        // The work writes to pixels that m_Orders owns, so it is dropped before they are
        // destroyed.
        if (order.work) Painter::Instance().GetCrew().Drop(*order.work);
    }
}

SpritePages::Look SpritePages::LookOf(const Cut& cut, PixelSize size) {
    const Texture& texture = cut.texture;
    const uint64_t key = KnownPicture::KeyOf(texture.Source().get());
    // Without borders the units don't matter and become zero, so that equal drawings are found
    // again; with them, 10 units at scale 2 equal 20 at scale 1.
    const float scale = cut.border.Any() ? cut.pixelsPerUnit : 0;
    const Border& sides = cut.border;
    return {key ? key : uint64_t{texture.Number()} << 32 | texture.Stamp(),
            cut.area,
            {sides.left * scale, sides.top * scale, sides.right * scale, sides.bottom * scale},
            cut.size * scale,
            size};
}

void SpritePages::BeginFrame() {
    constexpr size_t kMostInAFrame = 500'000;  // pixels; their pages may be fresh memory
    m_Pages.BeginFrame();
    size_t taken = 0;
    // The limit is tested before each order, so the last may go past it: two of 400'000 pixels are
    // both taken.
    for (auto next = m_Orders.begin(); next != m_Orders.end() && taken < kMostInAFrame;) {
        // Steps on first, since TakeIn removes the entry.
        const auto& [look, order] = *next++;
        if (!order.work || !Painter::Instance().GetCrew().IsDone(*order.work)) continue;
        taken += CountOf(look.size);
        TakeIn(look);
    }
    BeginWaiting();
}

void SpritePages::BeginWaiting() {
    constexpr size_t kMostBegun = 1'500'000;  // pixels
    for (; !m_Waiting.empty() && m_Begun < kMostBegun; m_Waiting.pop_front()) {
        // Passes over orders that were taken in meanwhile; Begin leaves alone those already begun.
        if (const auto order = m_Orders.find(m_Waiting.front()); order != m_Orders.end())
            Begin(order->second, order->first.size);
    }
}

PagePlace SpritePages::Find(const Cut& cut, PixelSize size) {
    const Look look = LookOf(cut, size);
    if (const PagePlace* place = m_Pages.Find(look)) return *place;
    if (m_Orders.contains(look)) return TakeIn(look);
    Remember(look);
    std::vector<Rgba> pixels = TakeBuffer(size);
    DrawCut(cut, size.width, size.height, pixels);
    return Store(look, std::move(pixels));
}

void SpritePages::Order(const Cut& cut, PixelSize size, Needed needed) {
    const Look look = LookOf(cut, size);
    if (m_Pages.Find(look)) return;
    if (!IsOfShapes(cut)) {  // its pixels may change meanwhile
        Find(cut, size);
        return;
    }
    if (!m_Orders.contains(look)) {
        Remember(look);
        Ordered& order = m_Orders[look];
        // The order gets a texture of its own, so the work doesn't depend on how long the caller's
        // lives.
        order.texture = std::make_unique<Texture>(cut.texture.Width(), cut.texture.Height(), cut.texture.Source());
        order.cut.emplace(Cut{*order.texture, cut.area, cut.size, cut.border, cut.pixelsPerUnit});
        if (needed == Needed::Later) m_Waiting.push_back(look);
    }
    needed == Needed::Now ? Begin(m_Orders.at(look), size) : BeginWaiting();
}

void SpritePages::Begin(Ordered& order, PixelSize size) {
    if (order.work) return;
    m_Begun += CountOf(size);
    order.pixels = TakeBuffer(size);
    order.pixels.reserve(CountOf(size));  // this thread's memory is ready
    // The lambda refers to order.pixels, which keeps its address: neither a rehash nor the extract
    // in TakeIn moves the contents of a node.
    order.work = Painter::Instance().GetCrew().Begin(
        [cut = *order.cut, size, &pixels = order.pixels] { DrawCut(cut, size.width, size.height, pixels); });
}

std::optional<PixelSize> SpritePages::SizeNear(const Cut& cut, PixelSize wanted, float least) {
    Look look = LookOf(cut, {});
    const auto known = m_Sizes.find(look);
    if (known == m_Sizes.end()) return {};
    std::optional<PixelSize> best;
    float bestLoss = 0;
    for (const PixelSize size : known->second) {
        const auto [low, high] = std::minmax({static_cast<float>(size.width) / static_cast<float>(wanted.width),
                                              static_cast<float>(size.height) / static_cast<float>(wanted.height)});
        // For a wanted 100 x 100, a square of 120 loses 1.2, 150 loses 1.5 and 90 loses 2 / 0.9 =
        // 2.22, so 120 wins.
        const float loss = low >= 0.98f ? high : 2 / low;  // any larger one is sharper than a smaller one
        look.size = size;
        if (low < least || high > 2 || (best && loss >= bestLoss) || !Has(look)) continue;
        best = size;
        bestLoss = loss;
    }
    return best;
}

void SpritePages::Remember(const Look& look) {
    constexpr size_t kMostPictures = 8192;
    const auto forgetGone = [this](Look picture, std::vector<PixelSize>& sizes) {
        std::erase_if(sizes, [&](PixelSize size) {
            picture.size = size;
            return !Has(picture);
        });
        return sizes.empty();
    };
    if (m_Sizes.size() >= kMostPictures) {
        for (auto at = m_Sizes.begin(); at != m_Sizes.end();)
            at = forgetGone(at->first, at->second) ? m_Sizes.erase(at) : std::next(at);
    }
    Look picture = look;
    picture.size = {};
    std::vector<PixelSize>& sizes = m_Sizes[picture];
    // The look isn't stored or ordered yet, so an old entry of the same size goes here and isn't
    // listed twice.
    forgetGone(picture, sizes);
    sizes.push_back(look.size);
}

std::vector<Rgba> SpritePages::TakeBuffer(PixelSize size) {
    if (CountOf(size) < kLargeBuffer) return {};
    // Store keeps the buffers sorted by capacity, so the first fit is also the smallest.
    const auto fits =
        std::ranges::find_if(m_Buffers, [&](const auto& kept) { return kept.capacity() >= CountOf(size); });
    if (fits == m_Buffers.end()) return {};
    std::vector<Rgba> buffer = std::move(*fits);
    m_Buffers.erase(fits);
    return buffer;
}

PagePlace SpritePages::TakeIn(Look look) {
    auto order = m_Orders.extract(look);
    // An order that still waits is begun now, so that Await has its work and m_Begun stays in
    // balance.
    Begin(order.mapped(), look.size);
    m_Begun -= CountOf(look.size);
    Painter::Instance().GetCrew().Await(*order.mapped().work);
    return Store(look, std::move(order.mapped().pixels));
}

PagePlace SpritePages::Store(const Look& look, std::vector<Rgba> pixels) {
    const PagePlace& place = m_Pages.Add(look, look.size.width, look.size.height);
    Painter::Instance().UploadFramed(place.texture, place.area, pixels.data());
    if (pixels.capacity() >= kLargeBuffer) {
        m_Buffers.push_back(std::move(pixels));
        std::ranges::sort(m_Buffers, {}, [](const auto& kept) { return kept.capacity(); });
        // The smallest goes: of 300'000, 400'000, 500'000 and 600'000 pixels the first is given
        // up.
        if (m_Buffers.size() > kKeptBuffers) m_Buffers.erase(m_Buffers.begin());
    }
    return place;
}

}  // namespace eng
