// Glyphs as they were drawn for the screen, in pages of our own. Belongs to the application that runs.
#pragma once

#include <array>
#include <unordered_map>

#include "engine/gfx/shape_texture.h"
#include "engine/text/font.h"

namespace eng {

struct Glyph {
    int page = 0;
    int x = 0, y = 0;  // in the page, from the upper left corner
    int width = 0, height = 0;
    int left = 0, top = 0;  // from the pen on the base line to the upper left corner, y upwards
};

class GlyphPages {
public:
    static constexpr int kSide = 1024;
    static constexpr int kCount = 8;

    static GlyphPages& Instance();

    // Texts from now on are measured and drawn in this font; see MakeBoxFont.
    void Use(std::shared_ptr<const Font> font);
    const Font& GetFont() const { return *m_Font; }

    // Draws the glyph when it isn't there yet. The answer holds until the next call.
    const Glyph& Find(const GlyphLook& look);
    std::shared_ptr<const Texture> Page(int page) const { return m_Pages[static_cast<size_t>(page)].texture; }

    // When all pages are full, the one unused for longest is emptied. Texts tell which ones they still show, a bit for
    // each, and are built again when the stamp has changed.
    void Keep(uint32_t pages);
    uint32_t Stamp() const { return m_Stamp; }

private:
    struct Shelf {
        int y, height, end;
    };
    struct PageState {
        std::shared_ptr<ShapeTexture> texture;
        std::vector<Shelf> shelves;
        int64_t lastUse = 0;
    };
    struct Hash {
        size_t operator()(const GlyphLook& look) const {
            const uint64_t form = uint64_t{look.size} << 32 | uint64_t{look.bold} << 16 | look.outline;
            return std::hash<uint64_t>()(form * 0x9E3779B97F4A7C15u ^ look.character);
        }
    };

    GlyphPages();
    void Place(Glyph& glyph);
    static bool PlaceIn(PageState& page, Glyph& glyph);
    void Empty(int page);
    void Write(const Glyph& glyph, const GlyphImage& image);

    std::shared_ptr<const Font> m_Font;
    std::array<PageState, kCount> m_Pages;
    std::unordered_map<GlyphLook, Glyph, Hash> m_Glyphs;
    uint32_t m_Stamp = 1;
};

}  // namespace eng
