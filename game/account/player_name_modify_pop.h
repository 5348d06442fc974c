#pragma once

#include "engine/ui/input_field.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Asks for a new name or nickname. It closes when the server has agreed.
class PlayerNameModifyPop final : public BasePop {
public:
    static constexpr int32_t kName = 1;
    static constexpr int32_t kNickname = 2;

    void SetData(int32_t type);

private:
    Widget<TextBase> m_TxtTitle{this, "txtTitle"};
    Widget<TextBase> m_TxtType{this, "txtType"};
    Widget<InputField> m_NameInput{this, "nameInput"};
    Widget<TextBase> m_Placeholder{this, "Placeholder"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void AddListeners() override;
    void InitUI() override;

    void OnClickConfirm();

    int32_t m_ChangeType = kName;
};

}  // namespace CUI::View
