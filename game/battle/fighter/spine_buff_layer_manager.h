// The marks of buffs around the fighters.
#pragma once

#include "engine/scene/node.h"

class SpineBuffLayerManager final : public eng::Component {
public:
    void LoadSpineBuff(const std::string& /*name*/, eng::Node* /*trans*/, int /*roleId*/) {}
    void RemoveBuff(int /*roleId*/, const std::string& /*removeName*/) {}
    void Clear() {}  // the wave is over
};
