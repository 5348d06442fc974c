#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button_group.h"

namespace CUI::UI {

// Types a number from 1 to a maximum. Its keys are buttons named "0" to "9", "back" and "ok".
class NumberKeyboard final : public CustomButtonGroup {
public:
    // Stays at its own place unless it gets another. The second callback runs when it closes, if anything was typed.
    void Open(const Node* position, int maxNum, Callback<int> changeAct, Callback<int> inputEndAct);
    void Close();

    int CurNum() const { return m_CurNum; }

    void OnCreate() override;
    void OnEnable() override;

private:
    static constexpr int MIN_NUM = 1;

    Widget<CustomButton> m_ClickMaskBtn{this, "ClickMask"};

    void PressKey(CustomButton* key);
    void AddDigit(int digit);
    void Back();
    void SetCurNum(int64_t number);

    Callback<int> m_OnValueChanged;
    Callback<int> m_OnInputEnd;
    int m_MaxNum = 999;
    int m_CurNum = 0;
    bool m_IsInit = false;  // a first digit was typed
};

}  // namespace CUI::UI
