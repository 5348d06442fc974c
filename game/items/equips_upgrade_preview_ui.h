#pragma once

#include "game/cards/roles_model.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Asks before all slots are strengthened: what each would gain, and what it costs.
class EquipsUpgradePreviewUI final : public BasePop {
public:
    using Gains = std::array<int, 5>;  // levels, by slot

    static void OpenUI(const RolesModel::EquipSlots& infos, const Gains& grow, int coin, Callback<> onclick);
    void SetUI(const RolesModel::EquipSlots& infos, const Gains& grow, int coin, Callback<> onclick);

private:
    Widget<TextBase> m_ConsumeNum{this, "ConsumeNum"};
    Widget<TextBase> m_Tips{this, "Tips"};
    Widget<CustomToggle> m_Switch{this, "Switch"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<ListPool> m_ItemPool{this, "AttrsList"};

    void InitUI() override;

    void OnClick();
    void OnSwitchValChange(bool isOn);

    Callback<> m_OnClick;
};

}  // namespace CUI::View
