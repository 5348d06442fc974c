// The banner with the name of an ultimate.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"

class UltimateSkillNameShow final : public eng::Component {
public:
    void DoShowSkillName(const std::string& skillName) { m_NameTxt->SetText(skillName); }

private:
    eng::Widget<eng::Text> m_NameTxt{this, "NameTxt"};
};
