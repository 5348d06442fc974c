#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

// Shows the player's power for the first time.
class PlayerPowerUnLock final : public BasePop {
    Widget<TextBase> m_TxtPower{this, "txtPower"};
    Widget<CustomButton> m_BtnClose{this, "btnClose"};

    void InitUI() override;

    void Leave();
};

}  // namespace CUI::View
