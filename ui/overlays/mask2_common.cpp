/*
 * Hands out the masks that dim the screen behind pop-ups, and lets only the last of several open
 * ones dim it. Two shared lists drive this: one of the living masks, for reuse, and one of those
 * in use, in stacking order. SetMask puts a mask on top of that stack, and HideMask takes it off
 * and hands the dimming back to the one before.
 */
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

using MaskList = std::vector<Ref<Mask2Common>>;

struct Masks : SingletonClass<Masks> {
    MaskList all;   // in the order in which they were made
    MaskList open;  // the latest at the end

    // Masks that were destroyed with their pop-up are forgotten.
    static MaskList& Living(MaskList Masks::*list) {
        MaskList& masks = Instance().*list;
        std::erase_if(masks, [](const Ref<Mask2Common>& mask) { return !mask; });
        return masks;
    }
};

}  // namespace

Mask2Common* Mask2Common::GetMask(Node* parent) {
    MaskList& all = Masks::Living(&Masks::all);
    for (const Ref<Mask2Common>& mask : all) {
        // Being invisible marks a mask as free, so a caller has to follow up with SetMask, which
        // shows it.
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

    MaskList& open = Masks::Living(&Masks::open);
    // Taken out first, so that a mask set again moves to the end instead of standing there twice.
    std::erase(open, this);
    if (!open.empty()) open.back()->SetIsTop(false);
    open.push_back(this);
    SetIsTop(true);
}

void Mask2Common::HideMask() {
    Show(false);
    MaskList& open = Masks::Living(&Masks::open);
    std::erase(open, this);
    if (!open.empty()) open.back()->SetIsTop(true);
}

void Mask2Common::SetIsTop(bool top) {
    m_IsTop = top;
    // m_Alpha is kept while a mask is covered, so it regains its own dimming later.
    node->Get<Image>()->SetColor({1, 1, 1, top ? m_Alpha : 0});
}

void Mask2Common::Hide() {
    UiTool::SetParent(UINodesManager::HideUIRoot(), node, false);
}

}  // namespace CUI::View
