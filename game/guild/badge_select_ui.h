// The badges that a guild can wear.
#pragma once

#include "engine/scene/widget.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class BadgeSelectUI final : public BasePop {
public:
    static void OpenUI(Callback<int> callback);  // gets the badge's id, or 0 when none was chosen
    void SetUI(Callback<int> action);

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<CustomToggleGroup> m_ItemsGroup{this, "ItemsGrids"};

    void InitUI() override;

    void OnSelectItem(CustomToggle* toggle) { m_SelectId = toggle->ToggleId() + 1; }
    void OnClickConfirmBtn();

    Callback<int> m_CallBack;
    int m_SelectId = 0;
};

}  // namespace CUI::View
