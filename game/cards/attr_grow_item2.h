#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/cards/role_attr.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// By how much an attribute has changed, up or down.
class AttrGrowItem2 final : public Component, public IPoolItem<RoleAttr> {
public:
    void BindData(const RoleAttr& attr) override;

private:
    Widget<TextBase> m_Name{this, "Name", kOptional};
    Widget<TextBase> m_Value{this, "Value", kOptional};
};

}  // namespace CUI::View
