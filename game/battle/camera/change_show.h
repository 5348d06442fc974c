// The portrait that sweeps across the screen before an ultimate. The skill starts as it leaves.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/battle/fight_records.h"

class ChangeShow final : public eng::Component {
public:
    // L is the player's side. "Begin" slides, the others are its stations.
    eng::Widget<eng::RawImage> RoleL{this, "RoleL"}, RoleR{this, "RoleR"};
    eng::Widget<eng::Node> BeginL{this, "BeginL"}, MiddelL{this, "MiddelL"}, FadeL{this, "FadeL"}, EndL{this, "EndL"};
    eng::Widget<eng::Node> BeginR{this, "BeginR"}, MiddelR{this, "MiddelR"}, FadeR{this, "FadeR"}, EndR{this, "EndR"};

    void DoChangeShow(const Velmark::Core::Model::SkillCfg& curSkill, const EntityPtr& entity, bool isUltimateSkill,
                      const eng::Callback<>& fightComplete);
    void SetImage(const std::string& imageName, bool isMyRole);
};
