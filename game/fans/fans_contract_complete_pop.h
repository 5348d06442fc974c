#pragma once

#include "engine/scene/widget.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The contract is signed. Others hear of it when this is closed.
class FansContractCompletePop final : public BasePop {
    Widget<Node> m_EffectPos{this, "effectPos"};
    Widget<UISpineLoader> m_Cat{this, "spineLoader"};
    Widget<CustomButton> m_CustomBtn{this, "CustomBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void OnOpenMainUI(CustomButton* button);
};

}  // namespace CUI::View
