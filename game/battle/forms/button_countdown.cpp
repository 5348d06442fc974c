/*
 * Counts down from 3 in a button's label, then restores the label and runs the action.
 */
#include "game/battle/forms/button_countdown.h"

#include "engine/base/format.h"

void ButtonCountdown::Start(CustomButton* button, const std::string& pattern, const eng::Callback<>& action) {
    constexpr int kFirstCount = 3, kMillisecondsPerCount = 1000;
    Reset();
    m_Button = button;
    m_AutoChallengeTime = kFirstCount;
    button->SetLabel(eng::Format(pattern, m_AutoChallengeTime));
    const auto count = [=, this] {
        button->SetLabel(eng::Format(pattern, --m_AutoChallengeTime));
        if (m_AutoChallengeTime > 0) return;
        // It must come before the action, which may start the next countdown; a later reset would
        // stop that one.
        Reset();
        action();
    };
    m_Timer.Start(0, kMillisecondsPerCount, {button, count});
}

void ButtonCountdown::Reset() {
    m_Timer.Stop();
    if (m_Button) m_Button->SetLabel("挑战");
}
