/*
 * Names the skins as string constants and offers a lookup from a colour number. The constants
 * stand in alphabetical order, which isn't the order of the colour numbers.
 */
#pragma once

namespace CUI::View {

// The skins of the cheering cat, "ui_banbandacall".
struct SkinConst {
    static constexpr const char* Banban_blue = "blue";
    static constexpr const char* Banban_blue_green = "blue_green";
    static constexpr const char* Banban_green = "green";
    static constexpr const char* Banban_lemon_yellow = "lemon_yellow";
    static constexpr const char* Banban_light_purplr = "light_purplr";
    static constexpr const char* Banban_orange = "orange";
    static constexpr const char* Banban_pink = "pink";
    static constexpr const char* Banban_purple = "purple";
    static constexpr const char* Banban_red = "red";
    static constexpr const char* Banban_sliver = "sliver";
    // The same skin as colour 7, so the fallback can't be told from a real choice of blue.
    static constexpr const char* Banban_defalult = Banban_blue;

    static const char* GetBanBanColorCode(int color);  // the fans' colour, from 1
};

}  // namespace CUI::View
