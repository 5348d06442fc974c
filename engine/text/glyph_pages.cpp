/*
 * Keeps drawn glyphs in a fixed set of texture pages, so that each look is drawn by the font once
 * while its page lasts. Find looks a glyph up; for a new one the font draws it, Place finds room
 * and Write copies its alpha into the page. When no page has room, the one with the oldest lastUse
 * is emptied. Emptying a page or changing the font raises the stamp, since places handed out
 * before may no longer hold. Keep renews pages whose glyphs are shown without being found again.
 */
#include "engine/text/glyph_pages.h"

#include "engine/loop/app.h"
#include "engine/loop/clock.h"

namespace eng {
namespace {
std::unique_ptr<GlyphPages> s_Pages;
}

GlyphPages& GlyphPages::Instance() {
    if (!s_Pages) {
        s_Pages.reset(new GlyphPages);
        App::OnShutdown([] { s_Pages.reset(); });
    }
    return *s_Pages;
}

GlyphPages::GlyphPages() : m_Font(OpenFont()) {
    if (!m_Font) m_Font = MakeBoxFont();
}

void GlyphPages::Use(std::shared_ptr<const Font> font) {
    m_Font = std::move(font);
    m_Glyphs.clear();
    m_Pages = {};
    ++m_Stamp;
}

void UseBoxFont() {
    GlyphPages::Instance().Use(MakeBoxFont());
}

const Glyph& GlyphPages::Find(const GlyphLook& look) {
    // Glyphs without width are entered too, so blanks aren't drawn again; they take no room and
    // stay on page 0.
    const auto [place, isNew] = m_Glyphs.try_emplace(look);
    Glyph& glyph = place->second;
    if (isNew) {
        const GlyphImage image = m_Font->Draw(look);
        // The largest glyph still fits an empty page: 1 pixel before it, 1022 for itself and 1 for
        // the gap make 1024. Place relies on this after emptying a page.
        glyph.width = std::min(image.width, kSide - 2);
        glyph.height = std::min(image.height, kSide - 2);
        glyph.left = image.left;
        glyph.top = image.top;
        if (glyph.width) {
            Place(glyph);
            Write(glyph, image);
        }
    }
    m_Pages[static_cast<size_t>(glyph.page)].lastUse = Clock::Frame();
    return glyph;
}

void GlyphPages::Keep(uint32_t pages) {
    for (size_t i = 0; i < kCount; ++i) {
        if (pages >> i & 1) m_Pages[i].lastUse = Clock::Frame();
    }
}

void GlyphPages::Place(Glyph& glyph) {
    for (glyph.page = 0; glyph.page < kCount; ++glyph.page) {
        if (PlaceIn(m_Pages[static_cast<size_t>(glyph.page)], glyph)) return;
    }
    const auto oldest = std::min_element(m_Pages.begin(), m_Pages.end(),
                                         [](const auto& a, const auto& b) { return a.lastUse < b.lastUse; });
    const int page = static_cast<int>(oldest - m_Pages.begin());
    // The new entry is already in m_Glyphs; with the number of this page Empty would erase it and
    // the reference would dangle.
    glyph.page = kCount;  // not among those that go
    Empty(page);
    glyph.page = page;
    PlaceIn(*oldest, glyph);
}

// Glyphs stand on shelves of similar height, one pixel apart.
bool GlyphPages::PlaceIn(PageState& page, Glyph& glyph) {
    const int width = glyph.width + 1;
    const int height = glyph.height + 1;
    for (Shelf& shelf : page.shelves) {
        // A glyph 20 high needs 21 with its gap and takes shelves from 21 to 28 high, so low
        // glyphs don't waste tall shelves.
        if (shelf.height < height || shelf.height > height + height / 4 + 2 || shelf.end + width > kSide) continue;
        glyph.x = shelf.end;
        glyph.y = shelf.y;
        shelf.end += width;
        return true;
    }
    const int y = page.shelves.empty() ? 1 : page.shelves.back().y + page.shelves.back().height;
    if (y + height > kSide) return false;
    page.shelves.push_back({y, height, 1 + width});
    glyph.x = 1;
    glyph.y = y;
    return true;
}

void GlyphPages::Empty(int page) {
    PageState& state = m_Pages[static_cast<size_t>(page)];
    // A text that was built in this frame still shows the old picture.
    if (state.lastUse == Clock::Frame()) state.texture.reset();
    state.shelves.clear();
    // Entries without width occupy nothing on the page and stay.
    std::erase_if(m_Glyphs, [&](const auto& entry) { return entry.second.page == page && entry.second.width; });
    ++m_Stamp;
}

void GlyphPages::Write(const Glyph& glyph, const GlyphImage& image) {
    auto& texture = m_Pages[static_cast<size_t>(glyph.page)].texture;
    if (!texture) texture = std::make_shared<ShapeTexture>(kSide, kSide);
    // With the gap to the right and below, where another glyph may have been.
    const int width = glyph.width + 1;
    const int height = glyph.height + 1;
    // White with alpha 0: the extra column and row remain clear and wipe out what stood there.
    std::vector<Rgba> pixels(static_cast<size_t>(width * height), Rgba{255, 255, 255, 0});
    for (int y = 0; y < glyph.height; ++y) {
        for (int x = 0; x < glyph.width; ++x)
            pixels[static_cast<size_t>(y * width + x)].a = image.alpha[static_cast<size_t>(y * image.width + x)];
    }
    texture->Write({glyph.x, glyph.y, width, height}, pixels);
}

}  // namespace eng
