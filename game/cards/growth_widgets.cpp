/*
 * Fills a material cell with the owned and the needed amount, or hides it when the item id or the
 * needed amount is 0.
 */
#include "game/cards/growth_widgets.h"

#include "game/items/item_prop_manager.h"

namespace CUI::View {

void ShowMaterial(StuffItemUI& cell, int itemId, int needed) {
    const bool isNeeded = itemId != 0 && needed != 0;
    cell.Show(isNeeded);
    if (!isNeeded) return;
    const int owned = ItemPropManager::Instance().GetItemCount(itemId);
    cell.Bind(std::make_shared<ItemInfoBase>(itemId, owned, ThingType::Item));
    cell.Refresh(needed);
}

}  // namespace CUI::View
