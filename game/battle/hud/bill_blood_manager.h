// What the clips of effects ask for at their key frames.
#pragma once

#include "engine/scene/node.h"

class BillBloodManager final : public eng::Component {
public:
    void BillBloodShow(int /*index*/) {}
    void EffectShow(int /*effectId*/) {}
};
