/*
 * Declares a question with two answers: the base keeps the one for confirming, and this class the
 * one for cancelling. Both callbacks may be left out.
 */
#pragma once

#include "ui/overlays/question_pop.h"

namespace CUI::View {

// Yes or no. Open it with MsgCenter::ShowConfirm.
class ConfirmTop : public QuestionPop {
public:
    void SetData(const std::string& desc, const DelegateEnums::DataParam& cancelFn = {}, const Value& cancelPara = {},
                 const DelegateEnums::DataParam& doneFn = {}, const Value& donePara = {}, int autoCloseTime = 0);

protected:
    Widget<CustomButton> m_CancelBtn{this, "CancelBtn"};

    void InitUI() override;

    void OnCancelBtnClick() { Give(m_Cancel); }
    void Clear() override;

private:
    // Set by SetData and emptied by Clear, so it belongs to one question.
    Answer m_Cancel;
};

}  // namespace CUI::View
