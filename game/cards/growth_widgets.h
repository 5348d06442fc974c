#pragma once

#include "ui/widgets/stuff_item_ui.h"

namespace CUI::View {

// What the cards screen and its pages have in common.
constexpr int kGrowthSuccessSound = 39;

void ShowMaterial(StuffItemUI& cell, int itemId, int needed);  // hidden when none is needed

}  // namespace CUI::View
