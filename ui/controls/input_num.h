// How many to buy, sell or use: the template InputNum.
//
//     Widget<InputNum> m_Count{this, "InputNum"};
//     m_Count->OnValueChangeAct = Bind<&ShopUI::ShowPrice>(this);  // void ShowPrice(int count)
//     m_Count->InitUI(1, limit);
#pragma once

#include "ui/controls/number_keyboard.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::UI {

class InputNum final : public View::UIBaseBehaviour {
public:
    Callback<int> OnValueChangeAct;  // with every value that is set
    int MAX_NUM = 999;
    int MIN_NUM = 0;

    void InitUI(int count, int maxNum);

    int CurNum() const { return m_CurNum; }
    void SetCurNum(int number);  // within its range

    void OnCreate() override;

private:
    Widget<CustomButton> m_InputFieldBtn{this, "NumInputBtn"};
    Widget<NumberKeyboard> m_Keyboard{this, "KeyBoard", kOptional};
    Widget<TextBase> m_NumStrText{this, "NumText"};
    Widget<CustomButton> m_PlusBtn{this, "Plus"};
    Widget<CustomButton> m_MinusBtn{this, "Minus"};
    Widget<CustomButton> m_MaxBtn{this, "Max"};
    Widget<CustomButton> m_MinBtn{this, "Min"};

    void OpenKeyboard();

    int m_CurNum = 1;
};

}  // namespace CUI::UI
