/*
 * Measures and draws characters of a packaged font file with FreeType. OpenFont hands out one
 * shared FileFont; its Draw loads a glyph into the face, AddLayers turns it into bitmaps of stroke
 * and form, a second time for bold, and Merge combines them into one alpha picture. Face, stroker
 * and the table of widths are shared by all callers, so Advance and Draw hold m_Mutex, while
 * Ascent and LineHeight only read fixed values of the face.
 */
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <climits>
#include <mutex>

#include "engine/base/log.h"
#include "engine/base/utf8.h"
#include "engine/host/files.h"
#include "engine/text/font.h"

namespace eng {
namespace {

constexpr const char* kFile = "font/wqy-microhei.ttc";
// Bitmaps embedded in the font are left out, because only an outline can be stroked.
constexpr FT_Int32 kLoad = FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP;

struct GlyphDeleter {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using GlyphPointer = std::unique_ptr<FT_GlyphRec_, GlyphDeleter>;

// One drawn copy of a glyph: its stroke, its form, or a second copy of either.
struct Layer {
    GlyphPointer glyph;
    float strength;

    // The cast holds because AddLayer keeps a glyph only after its conversion to a bitmap has
    // succeeded.
    FT_BitmapGlyph Bitmap() const { return reinterpret_cast<FT_BitmapGlyph>(glyph.get()); }
};

void Draw(const Layer& layer, GlyphImage& to) {
    const FT_BitmapGlyph from = layer.Bitmap();
    for (int y = 0; y < static_cast<int>(from->bitmap.rows); ++y) {
        // Tops count upwards from the baseline, rows downwards: with an image top of 14, a layer
        // with top 12 starts in row 2. Merge has sized the image to hold every layer, so no bounds
        // are tested here.
        uint8_t* line = &to.alpha[static_cast<size_t>((to.top - from->top + y) * to.width + from->left - to.left)];
        const uint8_t* source = from->bitmap.buffer + y * from->bitmap.pitch;
        for (unsigned x = 0; x < from->bitmap.width; ++x) {
            const float above = static_cast<float>(source[x]) * layer.strength;
            // Covers what is there in proportion to the new alpha, so the sum can't pass 255. A
            // full pixel at strength 0.62 gives 158 on an empty one, and the same again gives 218.
            line[x] = static_cast<uint8_t>(std::lround(above + static_cast<float>(line[x]) * (1 - above / 255)));
        }
    }
}

GlyphImage Merge(const std::vector<Layer>& layers) {
    int left = INT_MAX, right = INT_MIN, top = INT_MIN, bottom = INT_MAX;
    for (const Layer& layer : layers) {
        const FT_BitmapGlyph from = layer.Bitmap();
        left = std::min(left, from->left);
        right = std::max(right, from->left + static_cast<int>(from->bitmap.width));
        top = std::max(top, from->top);
        bottom = std::min(bottom, from->top - static_cast<int>(from->bitmap.rows));
    }
    // Catches blanks, whose bitmaps have no area, and an empty list, whose starting limits would
    // overflow in the subtractions below.
    if (right <= left || top <= bottom) return {};
    GlyphImage image{left, top, right - left, top - bottom, {}};
    image.alpha.resize(static_cast<size_t>(image.width * image.height));
    for (const Layer& layer : layers)
        Draw(layer, image);
    return image;
}

class FileFont final : public Font {
public:
    explicit FileFont(const std::string& file) {
        if (FT_Init_FreeType(&m_Library)) return;
        if (FT_New_Face(m_Library, file.c_str(), 0, &m_Face)) return;
        // The stroker is made last and stays null if an earlier step fails, so Ready needs to test
        // nothing else.
        FT_Stroker_New(m_Library, &m_Stroker);
    }
    ~FileFont() override {
        // The stroker was made from the library and must go before it.
        if (m_Stroker) FT_Stroker_Done(m_Stroker);
        if (m_Library) FT_Done_FreeType(m_Library);  // the face with it
    }

    bool Ready() const { return m_Stroker; }

    float Advance(char32_t character, float size) const override {
        if (IsInvisible(character)) return 0;
        const std::lock_guard lock(m_Mutex);
        float& advance = m_Advances[character];
        // Zero marks a width not measured yet. It is kept as a fraction of the em, so one entry
        // serves all sizes: 500 units of 1000 are stored as 0.5 and give 10 at size 20.
        if (advance == 0) {
            FT_Fixed units = 0;
            FT_Get_Advance(m_Face, FT_Get_Char_Index(m_Face, character), FT_LOAD_NO_SCALE, &units);
            advance = static_cast<float>(units) / static_cast<float>(m_Face->units_per_EM);
        }
        return advance * size;
    }

    float Ascent(float size) const override { return Whole(m_Face->ascender, size); }
    float LineHeight(float size) const override { return Whole(m_Face->ascender - m_Face->descender, size); }

    GlyphImage Draw(const GlyphLook& look) const override {
        if (IsInvisible(look.character)) return {};
        const std::lock_guard lock(m_Mutex);
        // A missing character is logged once, yet drawing goes on with glyph 0, the font's sign
        // for missing ones.
        if (!FT_Get_Char_Index(m_Face, look.character)) {
            std::string letter;
            AppendCodePoint(letter, look.character);
            LogOnce(LogLevel::Warning, letter, Format("the font has no character {}", letter));
        }
        // Must precede the load, which scales to the current size. A resolution of zero means 72
        // dpi, so the 64ths of a point are 64ths of a pixel.
        FT_Set_Char_Size(m_Face, 0, look.size, 0, 0);
        if (FT_Load_Char(m_Face, look.character, kLoad)) return {};
        std::vector<Layer> layers;
        if (look.bold) {
            // Small texts would clog with a full second copy.
            const bool large = static_cast<float>(look.size) > 21.5f * static_cast<float>(look.bold);
            // With bold at 64, one pixel, the limit is 1376, or 21.5 pixels: above it the shifted
            // copy has strength 0.95, otherwise 0.62.
            AddLayers(layers, look, look.bold, large ? 0.95f : 0.62f);
        }
        AddLayers(layers, look, 0, 1);
        return Merge(layers);
    }

private:
    float Whole(int units, float size) const {
        return std::ceil(static_cast<float>(units) * size / static_cast<float>(m_Face->units_per_EM));
    }

    void AddLayers(std::vector<Layer>& layers, const GlyphLook& look, int shift, float strength) const {
        // The stroke covers only a band along the contour, so the form is added as well to fill
        // the inside.
        if (look.outline) {
            FT_Stroker_Set(m_Stroker, look.outline, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
            AddLayer(layers, shift, strength, true);
        }
        AddLayer(layers, shift, strength, false);
    }

    void AddLayer(std::vector<Layer>& layers, int shift, float strength, bool stroked) const {
        FT_Glyph glyph = nullptr;
        // Takes a copy from the face, so the loaded glyph stays unchanged for the next layer.
        if (FT_Get_Glyph(m_Face->glyph, &glyph)) return;
        if (stroked) FT_Glyph_Stroke(&glyph, m_Stroker, true);
        FT_Vector origin{shift, 0};
        // The shift, in 64ths of a pixel, is applied before rendering and so keeps its fractions.
        // The final true frees the glyph that the bitmap replaces; owner frees whatever is left,
        // also after a failure.
        const bool drawn = !FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &origin, true);
        GlyphPointer owner(glyph);
        if (drawn) layers.push_back({std::move(owner), strength});
    }

    mutable std::mutex m_Mutex;
    FT_Library m_Library = nullptr;
    FT_Face m_Face = nullptr;
    FT_Stroker m_Stroker = nullptr;
    mutable std::unordered_map<char32_t, float> m_Advances;
};

}  // namespace

std::shared_ptr<const Font> OpenFont() {
    static std::mutex s_Mutex;
    static std::string s_Path;
    static std::shared_ptr<const Font> s_Font;  // opening it takes some milliseconds

    const std::string path = Files::FindPackaged(kFile).value_or("");
    const std::lock_guard lock(s_Mutex);
    // A different path opens the font anew, while those who hold the earlier one keep it alive. A
    // failed attempt isn't stored, so the next call tries again.
    if (s_Font && path == s_Path) return s_Font;
    auto font = std::make_shared<FileFont>(path);
    if (!font->Ready()) {
        LogError("the font {} is missing or broken", kFile);
        return nullptr;
    }
    s_Path = path;
    return s_Font = std::move(font);
}

}  // namespace eng
