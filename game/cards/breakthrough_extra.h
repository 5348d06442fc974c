#pragma once

#include "config/rows/cards.h"
#include "game/cards/skill_item.h"

class RoleBase;

namespace CUI::View {

// What a breakthrough gives beside its gains: more of one attribute, or a better skill.
class BreakthroughExtra final : public Component {
public:
    using CardBreakthroughCfg = Velmark::Core::Model::CardBreakthroughCfg;

    void Show(const CardBreakthroughCfg& step, const RoleBase& role);  // hidden when the step has nothing to tell

    static std::optional<SkillInfo> TryGetSkillInfo(const CardBreakthroughCfg& step, const RoleBase& role);

private:
    Widget<TextBase> m_ExtraAttrTxt{this, "ExtraAttrTxt"};
    Widget<Node> m_Spark{this, "Spark"};  // beside a mere remark
    Widget<Image> m_BkAttrIcon{this, "BkAttrIcon"};
    Widget<SkillItem> m_BkSkillItem{this, "BkSkillItem"};
};

}  // namespace CUI::View
