// The first component that runs: it starts everything else and carries the frame of the core services.
#pragma once

#include <string>

#include "engine/loop/calls.h"
#include "engine/scene/node.h"

class GameInit final : public eng::Component {
public:
    static inline eng::Ref<eng::Node> gameRoot;  // what lives as long as the application stands below it
    static inline bool GamePause = false;

    void SetServerPlat(std::string plat);  // from the host

private:
    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;
    void OnDestroy() override;

    void InitIpComplete();

    eng::CallId m_SlowStart = 0;  // tells the player that there is something to wait for
};
