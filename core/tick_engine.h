// Calls what is registered once per frame, in the order of registration.
#pragma once

#include <vector>

#include "engine/scene/component.h"

struct ITickable {
    virtual void Tick(float delta) = 0;  // seconds of game time

protected:
    ~ITickable() = default;
};

class TickBehaviour final : public eng::Component {
public:
    void Add(const eng::Ref<ITickable>& tickable) { m_Ticked.push_back(tickable); }

private:
    void OnFrame() override;

    std::vector<eng::Ref<ITickable>> m_Ticked;
};

class TickEngine {
public:
    TickEngine();  // all share one node, "Ticker"

    void Add(const eng::Ref<ITickable>& tickable) { m_Ticker->Add(tickable); }

private:
    eng::Ref<TickBehaviour> m_Ticker;
};
