#pragma once

#include <optional>

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/cards/role_attr.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// An attribute of a card. It explains itself as long as a finger holds it.
class AttrItem final : public CustomButton {
public:
    void SetUI(const RoleAttr& attr, int lv);
    std::string GetAttrTipsText(RoleAttrType type, int val) const;

    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    Widget<TextBase> m_Name{this, "AttrLabel", kOptional};
    Widget<TextBase> m_Val{this, "AttrValue", kOptional};
    Widget<Image> m_AttrIcon{this, "AttrIcon", kOptional};

    void HideTips();

    bool m_ShowsTips = false;
    std::optional<RoleAttr> m_AttrInfo;
    int m_RoleLv = 0;
};

}  // namespace CUI::View
