/*
 * Calls Animate once a frame on components that have joined and are still active. They enter the
 * list through JoinAnimation, and Run drops those it finds switched off, so nobody has to sign off
 * but everybody must join again on being enabled.
 */
#include "engine/anim/animated.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"
#include "engine/scene/world.h"

namespace eng {
namespace {

class AnimationSystem;
AnimationSystem* s_System = nullptr;

class AnimationSystem final : public System {
public:
    AnimationSystem() { s_System = this; }
    ~AnimationSystem() override { s_System = nullptr; }

    void Add(Component* component, Animated* animated) {
        // A component switched off and on between two runs is still listed; a second entry would
        // animate it twice a frame.
        const auto same = [component](const Entry& entry) { return entry.component == component; };
        if (std::none_of(m_Active.begin(), m_Active.end(), same)) m_Active.push_back({component, animated});
    }

    // What becomes active meanwhile waits for the next frame.
    void Run() override {
        const size_t count = m_Active.size();
        for (size_t i = 0; i < count; ++i) {
            // A copy, since Animate may let others join, and the growing vector would move its
            // entries.
            const Entry entry = m_Active[i];
            if (!entry.IsOn()) continue;
            Guard(entry.component.Get(), "Animate", [&] { entry.animated->Animate(Clock::Delta()); });
        }
        std::erase_if(m_Active, [](const Entry& entry) { return !entry.IsOn(); });
    }

private:
    struct Entry {
        Ref<Component> component;
        Animated* animated;

        bool IsOn() const { return component && component->ActiveAndEnabled(); }
    };
    std::vector<Entry> m_Active;
};

}  // namespace

void Animated::JoinAnimation(Component* self) {
    if (s_System) s_System->Add(self, this);
}

std::unique_ptr<System> MakeAnimation(const AppOptions&) {
    return std::make_unique<AnimationSystem>();
}

}  // namespace eng
