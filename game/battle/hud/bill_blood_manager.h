// What the clips of effects ask for at their key frames.
#pragma once

#include "engine/scene/node.h"

class BillBloodManager final : public eng::Component {
public:
    void BillBloodShow(int index);  // everybody who was hit shows this one of their blows, from 0
    void EffectShow(int effectId);  // the actor's side lights up

    static std::vector<std::string> Calulate(int number);  // its characters
};
