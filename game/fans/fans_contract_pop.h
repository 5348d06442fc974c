/*
 * Adds to the shared form what can be entered only at the signing: the birthday, the fans' name
 * and the colour. The date and the colour are kept in fields as the player picks them, while the
 * other entries are read from their widgets when the contract is sent.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/input_field.h"
#include "game/fans/fans_contract_forms.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The contract with the fans, filled in once and signed with a thumb.
class FansContractPop final : public FansContractForms {
    // Inactive from InitUI until ShowContents.
    Widget<Node> m_Container{this, "Container"};
    Widget<Dropdown> m_Month{this, "Dropdown_Month"};
    Widget<Dropdown> m_Day{this, "Dropdown_Day"};
    Widget<InputField> m_FansCall{this, "InputFieldNick"};
    Widget<CustomButton> m_BtnRandomNickName{this, "BtnRandomNickName"};
    Widget<CustomButton> m_FansColorBtn{this, "FansColorBtn"};
    Widget<CustomButton> m_ClickBtn{this, "ClickBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnClickCloseBtn(CustomButton* button) override;

    void ShowContents();
    void Dropdown_MonthDayValueChanged(int index);
    void RandomNickName();
    void FansColorBtnClick();
    void SetThisColr(const std::string& color, int index);
    void ClickBtnHandler();
    void FansSignContract();
    void PutAway();

    // These are the numbers themselves, not positions in the dropdowns. Until the player changes a
    // dropdown they are sent as they stand, so they have to agree with the first options.
    int month = 1;
    int day = 1;
    // ClickBtnHandler sends nothing while this is 0.
    int colorSelectIndex = 0;  // none yet
};

}  // namespace CUI::View
