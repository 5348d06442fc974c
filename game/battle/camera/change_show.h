// The portrait that sweeps across the screen before an ultimate.
#pragma once

#include "engine/scene/node.h"
#include "game/battle/fight_records.h"

class ChangeShow final : public eng::Component {
public:
    void DoChangeShow(const Velmark::Core::Model::SkillCfg& /*curSkill*/, const EntityPtr& /*entity*/,
                      bool /*isUltimateSkill*/, const eng::Callback<>& fightComplete) {
        fightComplete();
    }
};
