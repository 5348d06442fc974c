#pragma once

#include <array>

#include "game/cards/skill_ui_base.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class ChooseSkillItem final : public SkillUIBase {
public:
    void BindToggleGroup(CustomToggleGroup* group) { m_SelectToggle->SetGroup(group); }
    void SetUI(int type, int id, const SkillInfo& inUse, int chosenId);

private:
    Widget<Node> m_CurSkMark{this, "CurSkMark"};
    Widget<CustomToggle> m_SelectToggle{this, "SelectToggle"};
};

// The player picks the ultimate and the passive skill of the own card.
class ChooseSkillUI final : public BasePop {
    Widget<CustomToggleGroup> m_SkList{this, "SkList"};
    Widget<CustomToggleGroup> m_SkTabs{this, "SkTabs"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void SelectTab(CustomToggle* tab);
    void Refresh();
    void Choose(CustomToggle* entry) { m_Chosen[m_SelectTabId] = entry->Uid; }
    void Confirm();

    size_t m_SelectTabId = 0;       // the type of skill
    std::array<int, 2> m_Chosen{};  // by type; 0 until one is chosen
};

}  // namespace CUI::View
