/*
 * Keeps an entry for each delayed call under its id, for as long as the engine has the call
 * scheduled. Add replaces an entry with the same id, schedules the call and stores it. When the
 * time has come, Finish takes the entry out and runs its callback. Stopping by id or by callback
 * removes entries and cancels their calls, so the map and the engine stay in step.
 */
#include "core/delay_manager.h"

#include <cmath>

std::string DelayManager::AddDelay(float t, const DelegateEnums::NoneParam& fn, const std::string& ID,
                                   bool realTimeMode) {
    return Add(t, {fn, {}, {}}, ID, realTimeMode);
}

std::string DelayManager::AddDelay(float t, const DelegateEnums::DataParam& fn, const eng::Value& data,
                                   const std::string& ID, bool realTimeMode) {
    return Add(t, {{}, fn, data}, ID, realTimeMode);
}

std::string DelayManager::Add(float t, Caller caller, std::string ID, bool realTimeMode) {
    // The counter is raised first, so the first id made here is "10001".
    if (ID.empty()) ID = std::to_string(++m_AutoId);
    // Must come before the emplace below, which leaves an existing entry as it is: the old
    // callback would stay and the new one would be lost.
    StopDelay(ID);
    const eng::Callback<> finish = [this, ID] { Finish(ID); };
    // A negative t counts frames instead of seconds, and realTimeMode plays no part then: -1 waits
    // one frame, -2.5 is rounded up to three.
    if (t < 0) {
        caller.call = eng::AfterFrames(static_cast<int>(std::ceil(-t)), finish);
    } else {
        caller.call = realTimeMode ? eng::AfterReal(t, finish) : eng::After(t, finish);
    }
    m_Pending.emplace(ID, std::move(caller));
    return ID;
}

// The id is free again before the callback runs.
void DelayManager::Finish(const std::string& ID) {
    // The extracted node owns the callback and its data while they run, so the callback may add or
    // stop delays without pulling them away.
    const auto caller = m_Pending.extract(ID);
    if (!caller) return;
    // AddDelay fills in only one of the two callbacks, so at most one of these calls has something
    // to run.
    caller.mapped().none.CallSafely();
    caller.mapped().withData.CallSafely(caller.mapped().data);
}

void DelayManager::StopDelay(const std::string& ID) {
    // An unknown id, or one whose call has already run, yields an empty node and nothing happens.
    if (const auto caller = m_Pending.extract(ID)) eng::Cancel(caller.mapped().call);
}

template <class Match>
void DelayManager::StopAll(Match match) {
    std::erase_if(m_Pending, [&](const auto& entry) {
        const Caller& caller = entry.second;
        if (!match(caller)) return false;
        eng::Cancel(caller.call);
        return true;
    });
}

void DelayManager::StopDelay(const DelegateEnums::NoneParam& fn) {
    // An entry with data has an empty callback in this field. An empty fn could match all of
    // those, so it is turned away first; the overload below does the same for the other kind.
    if (fn) StopAll([&](const Caller& caller) { return caller.none == fn; });
}

void DelayManager::StopDelay(const DelegateEnums::DataParam& fn) {
    if (fn) StopAll([&](const Caller& caller) { return caller.withData == fn; });
}
