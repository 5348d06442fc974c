/*
 * Once a run, each active particle renderer is moved on by the clock's delta. Those that have
 * finished and ask for it are gathered first and switched off after the loop.
 */
#include "engine/gfx/particles.h"
#include "engine/gfx/stage.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

class ParticleSystem final : public System {
public:
    void Run() override {
        for (Renderer* renderer : Stage::All()) {
            auto* particles = dynamic_cast<Particles*>(renderer);
            if (!particles || !particles->ActiveAndEnabled()) continue;
            particles->Step(Clock::Delta());
            if (!particles->Playing() && particles->atEnd == AtEnd::Off) m_Over.push_back(particles);
        }
        // Switching one node off may take a later one with it, so each reference is tested right
        // before its use.
        for (const Ref<Particles>& particles : m_Over) {
            if (particles) particles->node->SetActive(false);
        }
        m_Over.clear();
    }

private:
    std::vector<Ref<Particles>> m_Over;  // hiding them runs code that may change the list
};

}  // namespace

std::unique_ptr<System> MakeParticles(const AppOptions&) {
    return std::make_unique<ParticleSystem>();
}

}  // namespace eng
