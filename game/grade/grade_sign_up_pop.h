// Who has signed up for the contest, and the way out of it.
#pragma once

#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GradeSignUpPop final : public BasePop {
public:
    void SetInfo();

private:
    Widget<Text> m_TittleTxt{this, "tittleTxt"};
    Widget<Text> m_SignTxt{this, "signTxt"};
    Widget<Text> m_GetTxt{this, "GetTxt"};
    Widget<Text> m_InfoTxt{this, "InfoTxt"};
    Widget<Text> m_ContentTxt{this, "contentTxt"};
    Widget<CustomButton> m_CancelBtn{this, "cancelBtn"};

    void InitUI() override;

    void OnClickCancelBtn();
};

}  // namespace CUI::View
