/*
 * Drops tickables that are gone and ticks the others; every TickEngine reaches the same
 * TickBehaviour through its node's name.
 */
#include "core/tick_engine.h"

#include "engine/loop/clock.h"
#include "engine/scene/node.h"

void TickBehaviour::OnFrame() {
    std::erase_if(m_Ticked, [](const auto& tickable) { return !tickable; });
    // A Tick may call Add, which can move m_Ticked's storage, so the loop runs over a copy.
    for (const auto& tickable : std::vector(m_Ticked)) {
        if (tickable) tickable->Tick(eng::Clock::Delta());
    }
}

TickEngine::TickEngine() {
    eng::Node* ticker = eng::Node::FindAnywhere("Ticker");
    if (!ticker) ticker = eng::Node::Create("Ticker");
    m_Ticker = ticker->GetOrAdd<TickBehaviour>();
}
