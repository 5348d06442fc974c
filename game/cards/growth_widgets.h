#pragma once

#include "ui/reddot/ui_red_tip.h"
#include "ui/widgets/stuff_item_ui.h"

namespace CUI::View {

// What the cards screen and its pages have in common.
constexpr int kGrowthSuccessSound = 39;

void FollowTip(UI_RedTip* dot, TipType type, int index);       // the dot tells of that position from now on
void ShowMaterial(StuffItemUI& cell, int itemId, int needed);  // hidden when none is needed

}  // namespace CUI::View
