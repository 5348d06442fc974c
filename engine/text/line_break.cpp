/*
 * Decides from the two neighbouring characters alone whether a line may end between them.
 */
#include "engine/text/line_break.h"

#include <string_view>

namespace eng {
namespace {

constexpr std::u32string_view kNeverFirst = U"!%),.:;?]}·’”‰′″℃…‥—～、。〃々〉》」』】〕〗〞！％），．：；？］｝￠°";
constexpr std::u32string_view kNeverLast = U"$([{£¥‘“〈《「『【〔〖〝＄（［｛￡￥#＃@";

// Scripts that are written without blanks, and pictures.
bool IsWide(char32_t c) {
    return c >= 0x2190;
}

}  // namespace

bool IsBlank(char32_t c) {
    return c == ' ' || c == '\n' || c == 0x3000;
}

bool MayBegin(char32_t c) {
    return kNeverFirst.find(c) == std::u32string_view::npos;
}

// The order of the tests matters: a blank before "!" gives no break, since closing punctuation is
// refused first. In a run of blanks only the place after the last one counts. Two Latin letters
// stay together.
bool MayBreak(char32_t before, char32_t after) {
    if (IsBlank(after)) return false;
    if (!MayBegin(after)) return false;
    if (IsBlank(before)) return true;
    if (kNeverLast.find(before) != std::u32string_view::npos) return false;
    return IsWide(before) || IsWide(after);
}

}  // namespace eng
