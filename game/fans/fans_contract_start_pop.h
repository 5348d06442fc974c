#pragma once

#include "engine/scene/widget.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The cat invites the player to sign the contract.
class FansContractStartPop final : public BasePop {
    Widget<Node> m_EffectPos{this, "effectPos"};
    Widget<UISpineLoader> m_Cat{this, "spineLoader"};
    Widget<CustomButton> m_Btn{this, "btn"};

    void InitUI() override;
    void OnDisplay() override;
    void OnClickMask(CustomButton*) override {}

    void BtnConfirm(CustomButton* button);
};

}  // namespace CUI::View
