/*
 * Builds a number from key taps and reports each change. Open sets the limit and the callbacks,
 * enabling resets the number, and Close reports the final one if a digit was accepted.
 */
#include "ui/controls/number_keyboard.h"

#include "ui/controls/floating.h"

ENG_CLASS(NumberKeyboard, CustomButtonGroup)

namespace CUI::UI {

void NumberKeyboard::OnCreate() {
    BindClickAction(nullptr, Bind<&NumberKeyboard::PressKey>(this));
    m_ClickMaskBtn->onClickCustom = Bind<&NumberKeyboard::Close>(this);
    Float(node);
}

void NumberKeyboard::OnEnable() {
    m_CurNum = 0;
    m_IsInit = false;
}

void NumberKeyboard::Open(const Node* position, int maxNum, Callback<int> changeAct, Callback<int> inputEndAct) {
    if (position) node->SetPosition(position->Position());
    m_MaxNum = maxNum;
    m_OnValueChanged = std::move(changeAct);
    m_OnInputEnd = std::move(inputEndAct);
    node->SetActive(true);
    if (!position) TurnOntoScreen(node);
}

void NumberKeyboard::Close() {
    node->SetActive(false);
    m_OnValueChanged = nullptr;
    // Taken out before the call, so that it can open the keyboard again without its new callbacks
    // being cleared.
    const Callback<int> end = std::exchange(m_OnInputEnd, nullptr);
    if (m_IsInit) end(m_CurNum);
}

void NumberKeyboard::PressKey(CustomButton* key) {
    const std::string& name = key->goName();
    if (name == "ok") return Close();
    if (name == "back") return Back();
    // Any other name must begin with a number, or stoi throws.
    AddDigit(std::stoi(name));
}

void NumberKeyboard::AddDigit(int digit) {
    if (m_CurNum == m_MaxNum || (!m_IsInit && digit == 0)) return;
    m_IsInit = true;
    // Needs 64 bits, because 999999999 followed by another 9 no longer fits a 32-bit int.
    SetCurNum(int64_t{m_CurNum} * 10 + digit);
}

void NumberKeyboard::Back() {
    if (!m_IsInit || m_CurNum == MIN_NUM) return;
    // Does not go below 1: 123 becomes 12, but 7 becomes 1.
    SetCurNum(m_CurNum < 11 ? MIN_NUM : m_CurNum / 10);
}

void NumberKeyboard::SetCurNum(int64_t number) {
    m_CurNum = static_cast<int>(std::min<int64_t>(number, m_MaxNum));
    m_OnValueChanged(m_CurNum);
}

}  // namespace CUI::UI
