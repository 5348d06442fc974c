/*
 * Compares how many the player owns of the item in ID with the number needed, and shows both.
 */
#include "ui/widgets/stuff_item_ui.h"

#include "engine/base/format.h"
#include "game/items/item_prop_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(StuffItemUI, ItemToggle)

namespace CUI::View {

void StuffItemUI::Refresh(int needCount) {
    const int owned = ItemPropManager::Instance().GetItemCount(ID);
    // Set before the text is checked, so it holds without one, too.
    IsEnough = owned >= needCount;
    if (!m_NumberText) return;
    // The colour is argument 2, though it stands first in the text.
    m_NumberText->SetText(Format("<color=#{2}>{0}/{1}</color>", UiTool::NumberToSimpleStr(owned),
                                 UiTool::NumberToSimpleStr(needCount), IsEnough ? "6F596F" : "d46c7f"));
}

}  // namespace CUI::View
