// Buys more fights for today.
#pragma once

#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/input_num.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GradeChallengePop final : public BasePop {
public:
    // Call it after opening: until then the fee and the purchases left are 0. It may be called
    // again to refresh them.
    void SetInfo();

private:
    Widget<CustomButton> m_CancelBtn{this, "cancelBtn"};
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};
    Widget<Text> m_MoneyNumTxt{this, "moneyNumTxt"};
    Widget<Text> m_LeftTxt{this, "leftTxt"};
    Widget<InputNum> m_InputNum{this, "inputNum"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void OnGradeInfo();
    void OnCount(int count);
    void OnClickConfirmBtn();

    int m_Fee = 0;  // diamonds for one
    // The count last reported by the input, which the order is made for.
    int m_CurCount = 0;
    // Kept as last shown, to be compared with the model when news arrives.
    int m_Left = 0;  // that can be bought
};

}  // namespace CUI::View
