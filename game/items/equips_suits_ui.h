#pragma once

#include "game/items/ep_suit_data.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

// A suit has become active or grown. The callback runs when it is closed.
struct EquipsSuitsUI {
    static void OpenUI(const std::vector<EpSuitData>&, const Callback<>& callback) { callback(); }
};

}  // namespace CUI::View
