#pragma once

#include "core/delegate_enums.h"
#include "core/timer_heap.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What confirms and alerts have in common: a text, buttons that answer, and a countdown after which one of them is
// pressed by itself. A tap beside them does nothing.
class QuestionPop : public BasePop {
protected:
    struct Answer {
        DelegateEnums::DataParam call;
        Value parameter;
        Ref<CustomButton> asker = CustomButton::WhoseClick;  // whose click led to the question
    };

    Widget<TextBase> m_Content{this, "Content"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    // Takes the place of an earlier question.
    void Ask(const std::string& desc, Answer confirm);

    // Shows the seconds in the button's label, at {0}. Without seconds nothing happens.
    void CountDown(CustomButton* button, const char* label, int seconds);

    // The call may ask the next question, which then stays open.
    void Give(const Answer& answer);

    virtual void Clear();

    void InitUI() override;
    void OnClickMask(CustomButton*) override {}
    void OnClickCloseBtn(CustomButton* btn) override;

    virtual void OnDoneBtnClick() { Give(m_Confirm); }

private:
    void OnSecond();
    void StopCountdown();

    Answer m_Confirm;
    int m_Questions = 0;  // asked so far
    Ref<CustomButton> m_CountingBtn;
    std::string m_PlainLabel;
    const char* m_CountingLabel = "";
    int m_SecondsLeft = 0;
    Timer m_Timer;
};

}  // namespace CUI::View
