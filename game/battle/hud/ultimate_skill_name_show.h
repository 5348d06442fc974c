// The banner with the name of an ultimate.
#pragma once

#include "engine/scene/node.h"

class UltimateSkillNameShow final : public eng::Component {
public:
    void DoShowSkillName(const std::string& /*skillName*/) {}
};
