#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/lists/pool_item.h"

class RoleBase;

namespace CUI::View {

// A card in the order in which the team acts, with the price of its ultimate skill.
class RoleSortItem final : public Component, public IPoolItem<const RoleBase*> {
public:
    void BindData(const RoleBase* const& card) override;

private:
    Widget<Image> m_IconBg{this, "IconBg"};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_LvNum{this, "LvNum"};
    Widget<TextBase> m_EngNum{this, "EngNum"};
    Widget<TextBase> m_CDLabel{this, "CDLabel"};
    Widget<Image> m_SkillImage{this, "SkillImage"};
};

}  // namespace CUI::View
