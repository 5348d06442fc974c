/*
 * Opens the tips form, places it at the given node and then fills its list; if no form opens,
 * nothing happens.
 */
#include "game/cards/attrs_detail_tips_ui.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(AttrsDetailTipsUI, TipsBase)

namespace CUI::View {

void AttrsDetailTipsUI::ShowTips(const Node* anpos, const Camera* cam, const std::vector<GrowData>& info) {
    auto* tips = UIManager::Instance().OpenUI<AttrsDetailTipsUI>();
    if (!tips) return;
    tips->SetPosAndPivot(anpos, cam);
    tips->SetUI(info);
}

void AttrsDetailTipsUI::InitUI() {
    TipsBase::InitUI();
    // Set during setup, so Instance refers to the form initialised last.
    Instance = this;
}

}  // namespace CUI::View
