// Routines: functions that wait. They belong to a component and end without notice when its node is destroyed or
// becomes inactive in the tree; an error ends only the routine that raised it.
//
//     Routine RankingUI::ShowRows() {
//         for (const auto& row : m_Rows) {
//             row->node->SetActive(true);
//             co_await Seconds(0.05f);
//         }
//     }
//     …
//     Start(ShowRows());
//
// A condition is awaited by a loop over NextFrame. Two rules for authors: parameters are taken by value, and no lambda
// with captures stands inside a co_await expression (the compiler frees it twice).
#pragma once

#include <coroutine>
#include <cstdint>
#include <memory>

namespace eng {

// Something that takes several frames: loading an asset or a scene, a web request.
class Operation {
public:
    virtual ~Operation() = default;
    virtual bool Done() const = 0;  // also true after a failure
};

struct Wait {
    enum Kind : uint8_t { kFrame, kSeconds, kEndOfFrame, kOperation };
    Kind kind = kFrame;
    float seconds = 0;
    std::shared_ptr<const Operation> operation = nullptr;
};

inline Wait NextFrame() {
    return {};
}
inline Wait Seconds(float seconds) {
    return {Wait::kSeconds, seconds};
}  // game time, at least one frame
inline Wait EndOfFrame() {
    return {Wait::kEndOfFrame};
}

class Routine {
public:
    struct promise_type {
        Wait wait;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { throw; }

        std::suspend_always await_transform(Wait next) {
            wait = std::move(next);
            return {};
        }
        template <class T>
        std::suspend_always await_transform(const std::shared_ptr<T>& operation) {
            wait = {Wait::kOperation, 0, operation};
            return {};
        }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (m_Handle) m_Handle.destroy();
    }

private:
    friend class Routines;
    explicit Routine(Handle handle) : m_Handle(handle) {}

    Handle m_Handle;
};

class RoutineHandle {
public:
    RoutineHandle() = default;
    bool Running() const;

private:
    friend class Routines;
    friend class Component;
    explicit RoutineHandle(uint64_t id) : m_Id(id) {}

    uint64_t m_Id = 0;
};

}  // namespace eng
