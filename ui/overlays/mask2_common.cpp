#include "ui/overlays/mask2_common.h"

#include <vector>

#include "core/singleton_class.h"
#include "engine/ui/image.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(Mask2Common, SubBaseForms)

namespace CUI::View {
namespace {

struct Masks : SingletonClass<Masks> {
    std::vector<Ref<Mask2Common>> all;  // in the order in which they were made
    std::vector<Ref<Mask2Common>> open;
};

}  // namespace

Mask2Common* Mask2Common::GetMask(Node* parent) {
    auto& all = Masks::Instance().all;
    std::erase_if(all, [](const Ref<Mask2Common>& mask) { return !mask; });
    for (const Ref<Mask2Common>& mask : all) {
        if (!mask->IsVisible()) return mask.Get();
    }
    auto* made = UIManager::Instance().AddFormsTo<Mask2Common>("Mask2Common", parent, false);
    if (made) all.push_back(made);
    return made;
}

void Mask2Common::SetMask(bool isClick, float alpha, Callback<CustomButton*> onClickMask) {
    Show(true);
    auto* button = node->Get<CustomButton>();
    button->IsNormalSound = false;
    button->onClickCustom = isClick ? std::move(onClickMask) : nullptr;
    m_Alpha = alpha;
    node->ToFirst();

    auto& open = Masks::Instance().open;
    if (!open.empty() && open.back()) open.back()->SetIsTop(false);
    open.push_back(this);
    SetIsTop(true);
}

void Mask2Common::HideMask() {
    Show(false);
    auto& open = Masks::Instance().open;
    if (!open.empty()) open.pop_back();
    if (!open.empty() && open.back()) open.back()->SetIsTop(true);
}

void Mask2Common::SetIsTop(bool top) {
    m_IsTop = top;
    node->Get<Image>()->SetColor({1, 1, 1, top ? m_Alpha : 0});
}

void Mask2Common::Hide() {
    UiTool::SetParent(UINodesManager::HideUIRoot(), node, false);
}

}  // namespace CUI::View
