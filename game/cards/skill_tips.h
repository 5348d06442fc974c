#pragma once

#include "game/cards/skill_ui_base.h"
#include "ui/framework/tips_base.h"

namespace CUI::View {

// What a skill does, as long as a finger holds its icon.
class SkillTips final : public TipsBase {
public:
    static inline Ref<SkillTips> Instance;

    static void OpenSkillTips(const Node* anchor, const Camera* camera, const SkillInfo& skill);
    void SetUI(const SkillInfo& skill);

private:
    Widget<Node> m_Bg{this, "Bg"};
    Widget<SkillUIBase> m_Skill{this, "Skill"};
    Widget<TextBase> m_Condition{this, "Condition1"};

    void InitUI() override { Instance = this; }
    Node* PivotNode() override { return m_Bg.Get(); }
};

}  // namespace CUI::View
