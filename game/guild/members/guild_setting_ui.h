// What applicants need, and whether they are admitted without asking.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/dropdown.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GuildSettingUI final : public BasePop {
    Widget<Dropdown> m_LvLimitDropdown{this, "LvLimitDropdown"};  // an option's place, from 1, is the id of its row
    Widget<Dropdown> m_RankLimitDropdown{this, "RankLimitDropdown"};
    Widget<CustomToggle> m_AutoProcess{this, "AutoProcess"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void InitDropdown();
    void RefreshUI();
    void OnClickConfirm();
};

}  // namespace CUI::View
