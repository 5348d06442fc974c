// All routines that wait, and their steps. Belongs to the App; for the engine's own use.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/loop/routine.h"

namespace eng {

class Component;

class Routines {
public:
    Routines();
    ~Routines();
    static Routines& Instance();

    RoutineHandle Start(Component* component, Routine routine);
    void Stop(uint64_t id);
    void StopAll(const Component* component);
    bool Running(uint64_t id) const;

    void RunDue();
    void RunEndOfFrame();
    void Sweep();  // frees what has ended; never while a routine runs

private:
    struct Entry;

    void Resume(Entry& entry);
    void RunStep(bool endOfFrame);

    std::vector<std::unique_ptr<Entry>> m_Entries;
    uint64_t m_LastId = 0;
    uint64_t m_Pass = 0;
};

}  // namespace eng
