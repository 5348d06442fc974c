// The connection to the game server.
#pragma once

#include "engine/scene/component.h"

class NetManager final : public eng::Component {
public:
    static inline eng::Ref<NetManager> Instance;

    void SendConnect();   // to the server that the player chose
    void OnRemove();      // drops the connection, whether open or still connecting
    void DropReceived();  // forgets the messages that no model has got yet

private:
    void OnCreate() override { Instance = this; }
};
