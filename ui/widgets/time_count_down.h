// Counts seconds down (or up) for forms and models. All of them move together, once per second of the server's clock.
//
//     std::optional<TimeCountDown> m_Rest;           // ends with the form
//     m_Rest.emplace(secondsLeft, TimeFormat::MMSS, Bind<&ShopUI::ShowRest>(this), Bind<&ShopUI::Reload>(this));
//     m_RestTxt->SetText(m_Rest->GetTime());         // 02:05
#pragma once

#include <vector>

#include "core/time_converter.h"
#include "engine/base/callback.h"

enum class TimeCountDownType { Seconds, MilliSeconds };

class TimeCountDown {
public:
    // The first callback runs after every second, the other one instead of it at the end. Counting up goes from 0 to
    // the value. After as many ticks as `delays` says it begins. The values of the other type are milliseconds.
    explicit TimeCountDown(int seconds, TimeFormat format = TimeFormat::SECOND, eng::Callback<> actionSecondPast = {},
                           eng::Callback<> actionEnd = {}, bool isMinus = true, int delays = 0,
                           TimeCountDownType timeType = TimeCountDownType::Seconds);
    TimeCountDown(const TimeCountDown&) = delete;
    TimeCountDown& operator=(const TimeCountDown&) = delete;
    ~TimeCountDown() { Dispose(); }

    int GetSeconds() const { return m_Seconds; }
    std::string GetTime() const { return TimeConverter::GetTime(m_Seconds, m_TimeFormat); }

    void ResetSeconds(int seconds, int delays = 0);  // runs again from there
    void Pause(bool pause);
    void StopTimer() { IsStop = true; }  // without a callback
    void Dispose();                      // for good

    bool IsStop = false;  // also true at the end

    static void SecondTick();
    static void MilliSecondTick();
    static void Clear();              // ends all
    static void ClearMilliSeconds();  // those of the mini-games
    static bool AreMilliSecondsTicking();

private:
    using List = std::vector<TimeCountDown*>;

    void CheckSkipFlag();
    void Advance();
    static void Tick(const List& list);
    static void UpdateMilliSecondTimer();

    static inline List SecondsCountDowns;
    static inline List MilliSecondsCountDowns;

    TimeFormat m_TimeFormat;
    eng::Callback<> m_ActionSecondPast;
    eng::Callback<> m_ActionEnd;
    bool m_IsMinus;
    int m_Delays;
    TimeCountDownType m_TimeType;
    int m_MaxOfAdd;
    int m_Seconds;
    int m_MilliSeconds = 0;  // since the last full second
    bool m_IsPaused = false;
    bool m_SkipFlag = false;
};
