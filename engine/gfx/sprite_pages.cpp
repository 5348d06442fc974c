#include "engine/gfx/sprite_pages.h"

#include "engine/gfx/painter.h"

namespace eng {
namespace {

constexpr int kPageSide = 1024;
constexpr int kLargest = 400;                // what is larger gets a texture of its own
constexpr int64_t kMostPixels = 16'000'000;  // in all pages, unless one frame needs more

}  // namespace

SpritePages::~SpritePages() {
    for (const auto& page : m_Pages)
        Painter::Destroy(page->texture);
}

size_t SpritePages::Hash::operator()(const Look& look) const {
    const uint64_t size = static_cast<uint64_t>(look.width) << 32 | static_cast<uint32_t>(look.height);
    const auto place = static_cast<uint64_t>(look.area.x * 4099 + look.area.y);
    return ((look.texture * 0x9E3779B97F4A7C15u ^ size) * 0x9E3779B97F4A7C15u ^ place) * 0x9E3779B97F4A7C15u >> 16;
}

SpritePages::Place SpritePages::Find(const Cut& cut, int width, int height) {
    const bool sliced = cut.border.Any();
    const Look look{
        cut.texture.Number(), cut.texture.Stamp(), cut.area, cut.border, sliced ? cut.pixelsPerUnit : 0, width, height};
    auto found = m_Drawn.find(look);
    if (found == m_Drawn.end()) {
        DrawCut(cut, width, height, m_Pixels);
        const Drawn drawn = MakeRoom(width, height);
        Painter::Instance().Upload(drawn.page->texture, drawn.area, m_Pixels.data(), width);
        found = m_Drawn.emplace(look, drawn).first;
    }
    Page& page = *found->second.page;
    page.lastUse = m_Frame;
    return {page.texture, page.width, page.height, found->second.area};
}

SpritePages::Drawn SpritePages::MakeRoom(int width, int height) {
    const bool own = width > kLargest || height > kLargest;
    for (const auto& page : m_Pages) {
        if (own || page->width != kPageSide || page->height != kPageSide) continue;
        // A free line and column between neighbours keeps smooth edges apart.
        if (page->end + width + 1 > kPageSide) {
            page->shelf += page->shelfHeight;
            page->shelfHeight = page->end = 0;
        }
        if (page->shelf + height + 1 > kPageSide) continue;
        const PixelRect area{page->end, page->shelf, width, height};
        page->end += width + 1;
        page->shelfHeight = std::max(page->shelfHeight, height + 1);
        return {page.get(), area};
    }
    const int pageWidth = own ? width : kPageSide, pageHeight = own ? height : kPageSide;
    FreeOldest(int64_t{pageWidth} * pageHeight);
    SDL_Texture* texture = Painter::Instance().Create(pageWidth, pageHeight);
    m_Pages.push_back(std::make_unique<Page>(Page{texture, pageWidth, pageHeight, 0, height + 1, width + 1, m_Frame}));
    return {m_Pages.back().get(), {0, 0, width, height}};
}

void SpritePages::FreeOldest(int64_t pixels) {
    m_Total += pixels;
    while (m_Total > kMostPixels) {
        const auto oldest = std::min_element(m_Pages.begin(), m_Pages.end(),
                                             [](const auto& a, const auto& b) { return a->lastUse < b->lastUse; });
        if (oldest == m_Pages.end() || (*oldest)->lastUse == m_Frame) return;
        m_Total -= int64_t{(*oldest)->width} * (*oldest)->height;
        std::erase_if(m_Drawn, [&](const auto& entry) { return entry.second.page == oldest->get(); });
        Painter::Destroy((*oldest)->texture);
        m_Pages.erase(oldest);
    }
}

}  // namespace eng
