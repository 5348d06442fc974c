#pragma once

#include "engine/ui/input_field.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Asks for what the host needs for its real-name check. Who doesn't want to tell can't play.
class GameRealNamePop final : public BasePop {
    Widget<InputField> m_NameInput{this, "NameInput"};
    Widget<InputField> m_IdInput{this, "IdInput"};
    Widget<CustomButton> m_BtnCancel{this, "btnCancel"};
    Widget<CustomButton> m_BtnDone{this, "btnDone"};

    void AddListeners() override;
    void InitUI() override;

    void OnClickDone();
};

}  // namespace CUI::View
