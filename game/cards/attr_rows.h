/*
 * Declares list rows for attributes that a pool can fill through BindData. The row for a step can
 * also be filled directly with Init or SetVal, and the rows for a single value differ only in the
 * pattern they give to a shared BindData.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/cards/role_attr.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// An attribute now and after a step.
class AttrPreGrowItem final : public Component, public IPoolItem<GrowData> {
public:
    // Sets the whole row, icon included. A row that is filled by BindData alone keeps the icon it
    // has.
    void Init(int type, int curVal, int grow);
    // Changes both numbers and the colour of the second, leaving name and icon, so it suits a row
    // already set up.
    void SetVal(int curVal, int grow);
    void SetLabel(const std::string& label) { m_Label->SetText(label); }
    void BindData(const GrowData& data) override;  // leaves the icon

private:
    Widget<TextBase> m_Label{this, "Label"};
    Widget<TextBase> m_CurVal{this, "CurVal"};
    Widget<TextBase> m_NextVal{this, "NextVal"};
    Widget<Image> m_AttrIcon{this, "AttrIcon"};
};

// What an attribute has gained.
class AttrGrowItem : public Component, public IPoolItem<RoleAttr> {
public:
    void BindData(const RoleAttr& attr) override;

private:
    Widget<TextBase> m_AttrLabel{this, "AttrLabel"};
    // Optional, so a layout without this label still shows the name.
    Widget<TextBase> m_AttrValue{this, "AttrValue", kOptional};
    Widget<Image> m_AttrIcon{this, "AttrIcon", kOptional};

    // The one point where subclasses differ. The pattern must keep the {0}, where the value goes.
    virtual const char* ValuePattern() const { return "+{0}"; }
};

// How much of it there is.
class AttrGrowItem3 final : public AttrGrowItem {
    const char* ValuePattern() const override { return "{0}"; }
};

}  // namespace CUI::View
