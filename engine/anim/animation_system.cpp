#include "engine/anim/animated.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"
#include "engine/scene/world.h"

ENG_CLASS(eng::Animated, eng::Component)

namespace eng {
namespace {

class AnimationSystem;
AnimationSystem* s_System = nullptr;

class AnimationSystem final : public System {
public:
    AnimationSystem() { s_System = this; }
    ~AnimationSystem() override { s_System = nullptr; }

    void Add(Animated* component) {
        if (std::find(m_Active.begin(), m_Active.end(), component) == m_Active.end()) m_Active.push_back(component);
    }

    // What becomes active meanwhile waits for the next frame.
    void Run() override {
        const size_t count = m_Active.size();
        for (size_t i = 0; i < count; ++i) {
            Animated* component = m_Active[i].Get();
            if (!component || !component->ActiveAndEnabled()) continue;
            Guard(component, "Animate", [component] { component->Animate(Clock::Delta()); });
        }
        std::erase_if(m_Active,
                      [](const Ref<Animated>& component) { return !component || !component->ActiveAndEnabled(); });
    }

private:
    std::vector<Ref<Animated>> m_Active;
};

}  // namespace

void Animated::OnEnable() {
    if (s_System) s_System->Add(this);
}

std::unique_ptr<System> MakeAnimation(const AppOptions&) {
    return std::make_unique<AnimationSystem>();
}

}  // namespace eng
