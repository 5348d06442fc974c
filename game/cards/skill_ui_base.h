#pragma once

#include "game/cards/skill_item.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// A skill with all that is to be said about it. Its template is SkillBlock.
class SkillUIBase : public UIBaseBehaviour {
public:
    void SetUI(int type, int id, int level);  // an unknown skill changes nothing

private:
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Intro{this, "Intro"};
    Widget<TextBase> m_Caption{this, "Caption"};
    Widget<TextBase> m_EngNum{this, "EngNum"};
    Widget<SkillItem> m_SkillItem{this, "SkillItem"};
    Widget<Node> m_Active{this, "Active"};
};

}  // namespace CUI::View
