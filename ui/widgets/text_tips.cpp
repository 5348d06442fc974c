/*
 * Opens a tip, places it by the given node and camera, then sets its text. If the form doesn't
 * open, nothing happens.
 */
#include "ui/widgets/text_tips.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(TextTips, TipsBase)

namespace CUI::View {

void TextTips::OpenTips(const Node* anpos, const Camera* cam, const std::string& content) {
    auto* tips = UIManager::Instance().OpenUI<TextTips>();
    if (!tips) return;
    tips->SetPosAndPivot(anpos, cam);
    tips->SetUI(content);
}

void TextTips::InitUI() {
    TipsBase::InitUI();
    Instance = this;
}

}  // namespace CUI::View
