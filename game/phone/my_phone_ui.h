#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The phone in the player's hand.
struct MyPhoneUI {
    static void OpenUI() { UIManager::Instance().OpenUI("MyPhoneUI"); }
};

}  // namespace CUI::View
