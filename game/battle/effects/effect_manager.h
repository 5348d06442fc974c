// The effects of a battle.
#pragma once

#include "engine/loop/calls.h"
#include "game/battle/effects/effect_play.h"
#include "game/battle/fight_records.h"

class EffectManager final : public eng::Component {
public:
    void InitEffect(const eng::Callback<>& func) { eng::After(0, func); }

    // None when there is no such effect.
    EffectPlay* PlayEffect(const std::string& /*effect*/, const eng::Callback<>& cb) {
        eng::After(0.3f, cb);
        return eng::Node::Create("effect", node)->Add<EffectPlay>();
    }
    EffectPlay* PlayEffect(const std::string& /*effect*/, const EntityPtr& /*attacter*/, const EntityPtr& /*target*/,
                           bool /*isTurn*/) {
        return nullptr;
    }
};
