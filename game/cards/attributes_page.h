/*
 * Declares a page with two faces for one card, switched by a toggle. The owner passes a card to
 * RefreshUI, which fills both faces at once, so turning the page needs no new data.
 */
#pragma once

#include "game/cards/role_base.h"
#include "game/cards/skill_item.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// Who a card is and what it can do. Its back tells its story.
class AttributesPage final : public SubBaseForms {
public:
    static constexpr const char* NOSKILL_DESC = "本角色无大招和被动技能";

    void RefreshUI(const RoleBase& info);

private:
    Widget<Image> m_ProfessionIcon{this, "ProfessionIcon"};
    Widget<TextBase> m_RoleSubLabel{this, "RoleSubLabel"};
    Widget<TextBase> m_RoleLv{this, "RoleLv"};
    Widget<TextBase> m_BreakLabel{this, "BreakLabel"};
    Widget<Node> m_AwakenStars{this, "AwakenStars"};
    Widget<TextBase> m_PowValue{this, "PowValue"};
    Widget<Node> m_Face1{this, "Face1"};
    // The attribute items aren't bound one by one; SetAttrs collects them from below this node.
    Widget<Node> m_AttrsGroup{this, "AttrsGroup"};
    Widget<TextBase> m_NoSkillLabel{this, "NoSkillLabel"};
    // Indexed by skill type, in step with RoleBase::SkillSlots.
    WidgetList<SkillItem> m_SkillItems{this, "SkillItem"};
    Widget<Node> m_Face2{this, "Face2"};
    Widget<Image> m_RoleIcon{this, "RoleIcon"};
    Widget<TextBase> m_RoleDesc{this, "RoleDesc"};
    Widget<CustomToggle> m_BaseInfos{this, "BaseInfos"};
    Widget<CustomButton> m_ChangeSkillBtn{this, "ChangeSkillBtn"};

    void InitUI() override;
    // Puts the toggle back on at each display, the state that belongs to Face1, however the page
    // was left.
    void OnDisplay() override { m_BaseInfos->Set(true); }

    void OnClickIntroSwitch(bool ison);
    void OnClickChangeSkillBtn();
    void SetSkill(const RoleBase::SkillSlots& skills);
    void SetAttrs(const RoleAttrList& attrs, int lv);
};

}  // namespace CUI::View
