/*
 * Keeps the coroutines that components start and resumes each one when its wait is over.
 * Component::Start runs a routine at once up to its first co_await; from then on RunDue and
 * RunEndOfFrame go through the entries, and Resume carries on those that are due. Stopping and
 * ending only set a flag, and Sweep frees the flagged entries later, because the coroutine to be
 * freed may be the one that is running.
 */
#include "engine/loop/routines.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/loop/clock.h"
#include "engine/scene/world.h"

namespace eng {
namespace {
Routines* s_Routines = nullptr;
}

// Held by pointer, since a running routine may start another: m_Entries then moves its pointers as
// it grows, while the Entry& in Resume and RunStep stays good.
struct Routines::Entry {
    uint64_t id;
    Component* component;
    Routine routine;
    int64_t frame = 0;  // in which the present wait began
    uint64_t pass = 0;
    bool ended = false;
};

Routines::Routines() {
    s_Routines = this;
}
Routines::~Routines() {
    s_Routines = nullptr;
}
Routines& Routines::Instance() {
    return *s_Routines;
}

RoutineHandle Routines::Start(Component* component, Routine routine) {
    m_Entries.push_back(std::make_unique<Entry>(Entry{++m_LastId, component, std::move(routine)}));
    Entry& entry = *m_Entries.back();
    Resume(entry);
    return RoutineHandle(entry.id);
}

// Runs to the next wait. A routine that was stopped meanwhile, by its own doing, ends there.
void Routines::Resume(Entry& entry) {
    const auto handle = entry.routine.m_Handle;
    // The promise rethrows, so an error leaves resume() inside Guard. The flag is set but never
    // cleared, so a Stop made during the run isn't undone.
    if (!Guard(entry.component, "routine", [&] { handle.resume(); }) || handle.done()) entry.ended = true;
    entry.frame = Clock::Frame();
    entry.pass = m_Pass;
}

void Routines::Stop(uint64_t id) {
    for (const auto& entry : m_Entries) {
        if (entry->id == id) entry->ended = true;
    }
}

void Routines::StopAll(const Component* component) {
    for (const auto& entry : m_Entries) {
        if (entry->component == component) entry->ended = true;
    }
}

bool Routines::Running(uint64_t id) const {
    return std::any_of(m_Entries.begin(), m_Entries.end(),
                       [&](const auto& entry) { return entry->id == id && !entry->ended; });
}

void Routines::RunDue() {
    RunStep(false);
}
void Routines::RunEndOfFrame() {
    RunStep(true);
}

void Routines::RunStep(bool endOfFrame) {
    const uint64_t pass = ++m_Pass;
    const size_t count = m_Entries.size();
    for (size_t i = 0; i < count; ++i) {
        Entry& entry = *m_Entries[i];
        Wait& wait = entry.routine.m_Handle.promise().wait;
        if (entry.ended || (wait.kind == Wait::kEndOfFrame) != endOfFrame) continue;
        if (endOfFrame) {
            // Compares passes and not frames, so that a routine which reached EndOfFrame in this
            // frame's RunDue still goes on in the same frame.
            if (entry.pass < pass) Resume(entry);
            continue;
        }
        if (entry.frame >= Clock::Frame()) continue;
        // Seconds(0.05f) at 60 frames a second goes 0.05, 0.033, 0.017, about 0 and so ends in the
        // third frame. NextFrame has 0 from the beginning.
        if (wait.kind == Wait::kSeconds) wait.seconds -= Clock::Delta();
        constexpr float kRounding = 1e-4f;  // thirty frames of 1/30 s are a second
        if (wait.kind == Wait::kOperation ? wait.operation->Done() : wait.seconds <= kRounding) Resume(entry);
    }
}

void Routines::Sweep() {
    std::erase_if(m_Entries, [](const auto& entry) { return entry->ended; });
}

bool RoutineHandle::Running() const {
    return m_Id && s_Routines && s_Routines->Running(m_Id);
}

RoutineHandle Component::Start(Routine routine) {
    if (!node->ActiveInTree() || Destroyed()) {
        LogError("{}: a routine can't start while the node is inactive", Describe());
        return {};
    }
    // Set before the start, because the first stretch of the routine may already call StopAll,
    // which looks for nothing without it.
    m_HasRoutines = true;
    return Routines::Instance().Start(this, std::move(routine));
}

void Component::Stop(const RoutineHandle& routine) {
    Routines::Instance().Stop(routine.m_Id);
}

void Component::StopAll() {
    if (m_HasRoutines) Routines::Instance().StopAll(this);
    m_HasRoutines = false;
}

}  // namespace eng
