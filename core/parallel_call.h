// Waits for things that run side by side: each adds a mark when it starts and removes it when it ends. The end call
// comes with the last one.
#pragma once

#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/callback.h"

class ParallelMarks {
public:
    void AddMark(const std::string& mark) {
        if (!mark.empty()) m_MarkList.insert(mark);
    }
    void AddMarkList(const std::vector<std::string>& markList) {
        for (const std::string& mark : markList)
            AddMark(mark);
    }

protected:
    std::set<std::string> m_MarkList;
};

// ParallelCall<> calls whenever a removal leaves no mark.
template <class T = void>
class ParallelCall : public ParallelMarks {
public:
    explicit ParallelCall(eng::Callback<> endCall = {}) : m_EndCall(std::move(endCall)) {}

    void RemoveMark(const std::string& mark) {
        m_MarkList.erase(mark);
        if (m_MarkList.empty()) CallNow();
    }
    void CallNow() {
        m_MarkList.clear();
        const eng::Callback<> endCall = m_EndCall;
        endCall();
    }
    void Reset(eng::Callback<> endCall) {
        m_MarkList.clear();
        m_EndCall = std::move(endCall);
    }

private:
    eng::Callback<> m_EndCall;
};

// With an argument it calls once, and only when IsEndPush says that all marks have been added.
template <class T>
requires(!std::is_void_v<T>) class ParallelCall<T> : public ParallelMarks {
public:
    ParallelCall() = default;
    ParallelCall(eng::Callback<const T&> endCall, T arg) : m_EndCall(std::move(endCall)), m_Arg(std::move(arg)) {}

    bool IsEndPush = false;

    void RemoveMark(const std::string& mark) {
        m_MarkList.erase(mark);
        if (m_MarkList.empty() && IsEndPush) CallNow();
    }
    void CallNow() {
        m_MarkList.clear();
        IsEndPush = false;
        const auto endCall = m_EndCall;
        const T arg = m_Arg;
        endCall(arg);
    }
    void Reset(eng::Callback<const T&> endCall, T arg) { *this = ParallelCall(std::move(endCall), std::move(arg)); }

private:
    eng::Callback<const T&> m_EndCall;
    T m_Arg{};
};
