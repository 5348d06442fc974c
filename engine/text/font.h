// Where glyphs and their measures come from. Sizes are in the units of the canvas, images in pixels.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace eng {

// One drawn form of a character. Lengths are in 1/64 pixels.
struct GlyphLook {
    char32_t character = 0;
    uint16_t size = 0;
    uint16_t bold = 0;     // how far to the right the second copy stands; the font has one weight
    uint16_t outline = 0;  // reach of the stroke around the glyph; 0 is the glyph itself

    friend bool operator==(const GlyphLook&, const GlyphLook&) = default;
};

struct GlyphImage {
    int left = 0;  // from the pen to the left edge
    int top = 0;   // from the base line up to the upper edge
    int width = 0;
    int height = 0;
    std::vector<uint8_t> alpha;  // row by row from the top
};

class Font {
public:
    virtual ~Font() = default;

    virtual float Advance(char32_t character, float size) const = 0;
    virtual float Ascent(float size) const = 0;  // of a line, above its base line
    virtual float LineHeight(float size) const = 0;
    virtual GlyphImage Draw(const GlyphLook& look) const = 0;
};

// The font of the game's texts, opened once. None, with an error line, when its file is missing. From any thread, as is
// its use.
std::shared_ptr<const Font> OpenFont();

// Has no file and round numbers: characters above U+00FF are boxes as wide as the size, others half as wide, and a line
// is as high as the size, a fifth of it below the base line.
std::shared_ptr<const Font> MakeBoxFont();

// All texts of the running application take it: tests of layout know every number.
void UseBoxFont();

// Characters without width or ink: controls, joiners, direction marks, variation selectors.
bool IsInvisible(char32_t character);

}  // namespace eng
