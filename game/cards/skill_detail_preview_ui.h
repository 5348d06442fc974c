#pragma once

#include "game/cards/skill_ui_base.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A card's skills at their first and at their highest level.
class SkillDetailPreviewUI final : public BasePop {
public:
    static void OpenUI(int cardId);

private:
    WidgetList<SkillUIBase> m_Details{this, "SkillDetail"};  // ultimate and passive, then both at their highest

    void ShowSkill(int type, const Velmark::Core::Model::IntList& byLevel);
};

}  // namespace CUI::View
