#pragma once

#include "game/items/item_toggle.h"

namespace CUI::View {

// A material: how many the player has of how many are needed.
class StuffItemUI final : public ItemToggle {
public:
    bool IsEnough = false;

    void Refresh(int needCount);  // Bind comes first
};

}  // namespace CUI::View
