// One effect on the stage.
#pragma once

#include "engine/scene/node.h"

class EffectPlay final : public eng::Component {
public:
    void InitPosition(eng::Node* /*parent*/, bool /*isTurn*/, eng::Vec3 /*leftOffset*/) {}
};
