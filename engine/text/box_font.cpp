/*
 * Provides a font that needs no file: a visible character is a solid box, half as wide as the size
 * up to 0xFF and as wide as the size above that. Its measures follow from the size alone.
 * IsInvisible also serves the font read from a file, so both give the same characters neither
 * width nor picture.
 */
#include "engine/text/font.h"

namespace eng {
namespace {

class BoxFont final : public Font {
public:
    float Advance(char32_t character, float size) const override {
        if (IsInvisible(character)) return 0;
        return character > 0xFF ? size : size / 2;
    }
    float Ascent(float size) const override { return size - size / 5; }
    float LineHeight(float size) const override { return size; }

    // A frame with a gap of a tenth on all sides; the blank has none.
    GlyphImage Draw(const GlyphLook& look) const override {
        GlyphImage image;
        if (look.character == ' ' || IsInvisible(look.character)) return image;
        // Sizes come in 64ths of a pixel. For a plain 'A' at 1280, size is 20 and gap 2, so the
        // box has left 2, top 14, width 6 and height 16.
        const int size = look.size / 64;
        const int gap = size / 10;
        const int reach = look.outline / 64;
        image.left = gap - reach;
        image.top = size - size / 5 - gap + reach;
        image.width = (look.character > 0xFF ? size : size / 2) - 2 * gap + look.bold / 64 + 2 * reach;
        image.height = size - 2 * gap + 2 * reach;
        image.alpha.assign(static_cast<size_t>(image.width * image.height), 255);
        return image;
    }
};

}  // namespace

std::shared_ptr<const Font> MakeBoxFont() {
    return std::make_shared<BoxFont>();
}

bool IsInvisible(char32_t c) {
    return c < ' ' || (c >= 0x7F && c < 0xA0) || c == 0xAD || (c >= 0x200B && c <= 0x200F) ||
           (c >= 0x2028 && c <= 0x202E) || (c >= 0x2060 && c <= 0x206F) || (c >= 0xFE00 && c <= 0xFE0F) || c == 0xFEFF;
}

}  // namespace eng
