/*
 * Holds a number between MIN_NUM and MAX_NUM; the buttons and the keyboard change it through
 * SetCurNum, which updates the buttons, the text and the listener.
 */
#include "ui/controls/input_num.h"

ENG_CLASS(InputNum, UIBaseBehaviour, FIELD(MIN_NUM))

namespace CUI::UI {

void InputNum::OnCreate() {
    m_InputFieldBtn->onClickCustom = Bind<&InputNum::OpenKeyboard>(this);
    m_PlusBtn->onClickCustom = {this, [this] { SetCurNum(m_CurNum + 1); }};
    m_MinusBtn->onClickCustom = {this, [this] { SetCurNum(m_CurNum - 1); }};
    m_MaxBtn->onClickCustom = {this, [this] { SetCurNum(MAX_NUM); }};
    m_MinBtn->onClickCustom = {this, [this] { SetCurNum(MIN_NUM); }};
}

void InputNum::InitUI(int count, int maxNum) {
    // Set first, because SetCurNum limits count by it.
    MAX_NUM = maxNum;
    SetCurNum(count);
}

void InputNum::SetCurNum(int number) {
    // With limits of 0 and 10, -1 gives 0 and 12 gives 10. The callback below runs even if the
    // number stays the same.
    m_CurNum = number < MIN_NUM ? MIN_NUM : std::min(number, MAX_NUM);
    m_MinBtn->SetInteractable(m_CurNum > MIN_NUM);
    m_MinusBtn->SetInteractable(m_CurNum > MIN_NUM);
    m_PlusBtn->SetInteractable(m_CurNum < MAX_NUM);
    m_MaxBtn->SetInteractable(m_CurNum < MAX_NUM);
    m_NumStrText->SetText(std::to_string(m_CurNum));
    OnValueChangeAct(m_CurNum);
}

void InputNum::OpenKeyboard() {
    if (m_Keyboard) m_Keyboard->Open(nullptr, MAX_NUM, Bind<&InputNum::SetCurNum>(this), {});
}

}  // namespace CUI::UI
