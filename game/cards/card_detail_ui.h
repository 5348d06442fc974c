#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// A card that the player may not have yet.
struct CardDetailUI {
    static constexpr int kOfDebris = 1;  // the number is that of the card's debris
    static constexpr int kOfCard = 2;

    static void OpenUI(int, int) { UIManager::Instance().OpenUI("CardDetailUI"); }
};

}  // namespace CUI::View
