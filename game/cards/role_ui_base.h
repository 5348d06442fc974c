#pragma once

#include "game/cards/skill_item.h"
#include "ui/framework/ui_base_behaviour.h"

class RoleBase;

namespace CUI::View {

// A base for widgets that show a card with its two main skills.
class RoleUIBase : public UIBaseBehaviour {
public:
    void RefreshBaseUI();

protected:
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Lv{this, "Lv"};
    Widget<Image> m_Icon{this, "Icon", kOptional};
    Widget<Image> m_Rarity{this, "Rarity"};
    Widget<Image> m_Profession{this, "Profession", kOptional};
    Widget<SkillItem> m_SkillItem1{this, "SkillItem1"};
    Widget<SkillItem> m_SkillItem2{this, "SkillItem2"};

    virtual void SetName();
    virtual void SetLv();
    virtual void SetIcon() {}
    virtual void SetRarity();
    virtual void SetProfession() {}
    virtual void SetSkill();

    const RoleBase* m_RoleInfo = nullptr;  // set right before RefreshBaseUI
};

}  // namespace CUI::View
