// Gives a member one of the positions below the player's own.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GuildAppointUI final : public BasePop {
public:
    static void OpenUI(uint64_t playerId);

private:
    Widget<TextBase> m_Tips{this, "Tips"};
    Widget<TextBase> m_Caption{this, "Caption"};
    Widget<CustomToggleGroup> m_ItemsGrids{this, "ItemsGrids"};  // "pos1" to "pos6"
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void SetUI(uint64_t playerId);
    void OnSelectItem(CustomToggle* toggle);
    void Appoint();

    uint64_t m_playerId = 0;
    int m_posId = 0;
};

}  // namespace CUI::View
