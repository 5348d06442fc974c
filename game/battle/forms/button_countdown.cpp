#include "game/battle/forms/button_countdown.h"

#include "core/timer_heap.h"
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
        const eng::Callback<> kept = action;  // this call ends with its timer
        Reset();
        kept();
    };
    m_TimerId = TimerHeap::AddTimer(0, kMillisecondsPerCount, {button, count});
}

void ButtonCountdown::Reset() {
    TimerHeap::DelTimer(std::exchange(m_TimerId, 0));
    if (m_Button) m_Button->SetLabel("挑战");
}

ButtonCountdown::~ButtonCountdown() {
    if (m_Button) TimerHeap::DelTimer(m_TimerId);  // else it has ended with the button
}
