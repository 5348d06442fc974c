/*
 * Picks the skin name for a colour number from a fixed table.
 */
#include "game/fans/skin_const.h"

#include <array>
#include <cstddef>

namespace CUI::View {

const char* SkinConst::GetBanBanColorCode(int color) {
    // The position is the colour number, so reordering changes what players see.
    constexpr std::array kSkins{Banban_lemon_yellow, Banban_orange, Banban_blue_green, Banban_sliver,
                                Banban_pink,         Banban_red,    Banban_blue,       Banban_purple,
                                Banban_light_purplr, Banban_green};
    // 1 gives lemon_yellow and 10 green; 0 and 11 fall back to the default.
    return color >= 1 && color <= std::ssize(kSkins) ? kSkins[static_cast<size_t>(color - 1)] : Banban_defalult;
}

}  // namespace CUI::View
