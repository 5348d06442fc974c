/*
 * Runs one question at a time, from Ask through an optional countdown to the answer and the
 * closing. Asking and closing both go through Clear, so the answer and timer of an earlier
 * question don't outlive it. A countdown that runs out calls the button's own click handler and so
 * takes the same path as a tap.
 */
#include "ui/overlays/question_pop.h"

#include "engine/base/format.h"

ENG_CLASS(QuestionPop, BasePop)

namespace CUI::View {

void QuestionPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&QuestionPop::OnDoneBtnClick>(this);
}

void QuestionPop::Ask(const std::string& desc, Answer confirm) {
    Clear();
    ++m_Questions;
    m_Content->SetText(desc);
    m_Confirm = std::move(confirm);
    if (!IsVisible()) return;
    node->ToLast();  // it may have been open already, below another pop-up
    SetMask();
}

void QuestionPop::Give(const Answer& answer) {
    const int question = m_Questions;
    const Answer given = answer;  // the next question replaces it
    CustomButton::ActFor(given.asker, [&] { given.call(given.parameter); });
    // A count of 3 before the call and 4 after it means that the call asked again, and the new
    // question must not be closed. Destroyed comes first, since the call may have ended this form.
    if (!Destroyed() && m_Questions == question) OnClickCloseBtn(nullptr);
}

void QuestionPop::OnClickCloseBtn(CustomButton* btn) {
    Clear();
    BasePop::OnClickCloseBtn(btn);
}

void QuestionPop::Clear() {
    m_Confirm = {};
    StopCountdown();
}

void QuestionPop::CountDown(CustomButton* button, const char* label, int seconds) {
    if (seconds == 0) return;
    m_CountingBtn = button;
    // Read before the label is overwritten, so that StopCountdown can put it back.
    m_PlainLabel = button->txtLabel->GetText();
    m_CountingLabel = label;
    m_SecondsLeft = seconds;
    button->SetLabel(Format(label, seconds));
    m_Timer.Start(0, 1000, Bind<&QuestionPop::OnSecond>(this));
}

void QuestionPop::OnSecond() {
    m_CountingBtn->SetLabel(Format(m_CountingLabel, --m_SecondsLeft));
    if (m_SecondsLeft == 0) m_CountingBtn->onClickCustom(m_CountingBtn.Get());
}

void QuestionPop::StopCountdown() {
    m_Timer.Stop();
    if (m_CountingBtn) m_CountingBtn->SetLabel(m_PlainLabel);
    m_CountingBtn = nullptr;
}

}  // namespace CUI::View
