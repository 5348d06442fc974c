// Presses a button by itself after a moment, and counts down on it: lessons that follow one another.
#pragma once

#include "core/timer_heap.h"
#include "ui/controls/custom_button.h"

class ButtonCountdown {
public:
    void Start(CustomButton* button, const std::string& pattern, const eng::Callback<>& action);  // "挑战({0})"
    void Reset();

private:
    eng::Ref<CustomButton> m_Button;
    int m_AutoChallengeTime = 0;
    Timer m_Timer;
};
