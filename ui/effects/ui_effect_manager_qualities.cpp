/*
 * Maps the quality of a card or an item to names of effects and pictures. Each getter hands Pick a
 * row of five names, and Pick chooses one by the number.
 */
#include "ui/effects/ui_effect_manager.h"

namespace {

// The order of the fields matters, since the getters fill them by position.
struct Names {
    const char *n, *r, *sr, *ssr, *ssrPlus;
};

// 3 to 6 pick r, sr, ssr and ssrPlus; any other number, such as 0, 2 or 7, gets n. The result
// points to a literal, so it outlives the Names made for the call.
const char* Pick(int quality, const Names& names) {
    switch (quality) {
        case 3:
            return names.r;
        case 4:
            return names.sr;
        case 5:
            return names.ssr;
        case 6:
            return names.ssrPlus;
        default:
            return names.n;
    }
}

}  // namespace

std::string UIEffectManager::GetQualityEffect(int quality) {
    return Pick(quality, {"ui_huode_n", "ui_huode_r", "ui_huode_sr", "ui_huode_ssr", "ui_huode_n"});
}

std::string UIEffectManager::GetQualityBg(int quality) {
    // The three lower steps share one background; only ssr and ssrPlus have their own.
    return Pick(quality, {"RollsNBg", "RollsNBg", "RollsNBg", "RollsSSRBg", "RollsSSR+Bg"});
}

std::string UIEffectManager::GetQualityNameBg(int quality) {
    // Here all five differ: 5 gives "RollsSSRTitle", and 1 gives "RollsNTitle".
    return Pick(quality, {"RollsNTitle", "RollsRTitle", "RollsSRTitle", "RollsSSRTitle", "RollsSSR+Title"});
}

std::string UIEffectManager::GetQualityEffectZa(int quality) {
    // n and r share one effect, so its name stands twice to keep the others in position.
    return Pick(quality, {"ui_chouka_003_n+r", "ui_chouka_003_n+r", "ui_chouka_003_sr", "ui_chouka_003_ssr",
                          "ui_chouka_003_ssr+"});
}

std::string UIEffectManager::GetQualityEffectSaomiao(int quality) {
    return Pick(quality, {"ui_chouka_004_n+r_saomiao", "ui_chouka_004_n+r_saomiao", "ui_chouka_004_sr_saomiao",
                          "ui_chouka_004_ssr_saomiao", "ui_chouka_004_ssr+_saomiao"});
}
