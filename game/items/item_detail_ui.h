#pragma once

#include "game/items/item_info_base.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

// Everything about an item, and where to get more.
struct ItemDetailUI {
    static void OpenUI(const ItemInfoPtr&) { UIManager::Instance().OpenUI("ItemDetailUI"); }
};

}  // namespace CUI::View
