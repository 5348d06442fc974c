/*
 * Opens a popup about a thing beside a given node, and hides it again through the shared Instance.
 */
#include "game/items/item_tips_ui.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(ItemTipsUI, TipsBase)

namespace CUI::View {

ItemTipsUI* ItemTipsUI::OpenTipsUI(const ItemInfoPtr& info, const Node* anchorPos, const Camera* targetCam) {
    // A null result tells the caller that nothing was opened.
    auto* tips = info ? UIManager::Instance().OpenUI<ItemTipsUI>() : nullptr;
    if (!tips) return nullptr;
    tips->SetPosAndPivot(anchorPos, targetCam);
    tips->m_Itembase->Bind(info, false);
    tips->m_Desc->SetText(info->Desc);
    return tips;
}

void ItemTipsUI::HideTips() {
    // Instance is empty until InitUI has run for the first time.
    if (Instance) Instance->Show(false);
}

}  // namespace CUI::View
