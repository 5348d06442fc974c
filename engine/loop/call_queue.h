// Delayed and posted calls. Belongs to the App; for the engine's own use.
#pragma once

#include <mutex>
#include <vector>

#include "engine/loop/calls.h"

namespace eng {

class CallQueue {
public:
    enum Unit { kSeconds, kRealSeconds, kFrames };

    CallQueue();
    ~CallQueue();
    static CallQueue& Instance();

    CallId Add(Unit unit, double wait, Callback<> call);
    void Cancel(CallId id);
    bool Pending(CallId id) const;
    void RunDue();

    static void Post(Callback<> call);  // from any thread; dropped when there is no application
    void RunPosted();

private:
    struct Entry {
        CallId id;
        Unit unit;
        double left;
        int64_t frame;  // in which it was added
        Callback<> call;
    };

    std::vector<Entry> m_Entries;
    std::vector<Entry> m_Due;
    CallId m_LastId = 0;
    std::mutex m_Mutex;
    std::vector<Callback<>> m_Posted;
};

}  // namespace eng
