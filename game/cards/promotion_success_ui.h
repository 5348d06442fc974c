#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The player's own card has its next quality.
struct PromotionSuccessUI {
    static void OpenUI(int, int) { UIManager::Instance().OpenUI("PromotionSuccessUI"); }
};

}  // namespace CUI::View
