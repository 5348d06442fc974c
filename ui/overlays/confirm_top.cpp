/*
 * Adds a second answer, for cancelling, to the question it inherits. SetData stores both, and each
 * button gives its own. The countdown runs on the cancel button, whereas AlertTop puts it on the
 * confirm button.
 */
#include "ui/overlays/confirm_top.h"

ENG_CLASS(ConfirmTop, QuestionPop)

namespace CUI::View {

void ConfirmTop::InitUI() {
    QuestionPop::InitUI();
    m_CancelBtn->onClickCustom = Bind<&ConfirmTop::OnCancelBtnClick>(this);
}

void ConfirmTop::SetData(const std::string& desc, const DelegateEnums::DataParam& cancelFn, const Value& cancelPara,
                         const DelegateEnums::DataParam& doneFn, const Value& donePara, int autoCloseTime) {
    Ask(desc, {doneFn, donePara});
    m_Cancel = {cancelFn, cancelPara};
    CountDown(m_CancelBtn.Get(), "取消({0})", autoCloseTime);
}

void ConfirmTop::Clear() {
    // The base clears its part, and the cancel answer is dropped here.
    QuestionPop::Clear();
    m_Cancel = {};
}

}  // namespace CUI::View
