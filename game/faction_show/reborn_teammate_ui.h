// The finalist picks exactly as many teammates to bring back as the knockout has earned.
#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/alliance_battle_model.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A row whose on state is the pick itself, so there is no second record of the selection to keep
// in step.
class RebItem final : public CustomToggle, public IPoolItem<ContestEntry> {
public:
    // Taken from the entry on binding. Picked reads it back from the rows that are on, so it must
    // belong to the player whose name is shown.
    uint64_t PlayerId = 0;

    using CustomToggle::BindData;
    // The using line above keeps the base's own BindData overloads visible, which this one would
    // otherwise hide.
    void BindData(const ContestEntry& info) override;

private:
    Widget<Text> m_RebName{this, "RebName"};
    Widget<Text> m_GuildName{this, "GuildName"};
    Widget<Text> m_Pow{this, "Pow"};
};

class RebornTeammateUI final : public BasePop {
public:
    static void OpenUI(const std::vector<ContestEntry>& infos);

private:
    Widget<Text> m_Desc{this, "Desc"};
    Widget<CustomToggleGroup> m_RebList{this, "RebList"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void RefreshUI(const std::vector<ContestEntry>& infos);
    bool AllowsChange(bool toOn) const;
    std::vector<uint64_t> Picked() const;
    void OnClickConfirmBtn();

    // RefreshUI replaces this with the model's number before it creates the rows; the cap and the
    // confirm check both read it.
    int m_MaxRebCount = 3;
};

}  // namespace CUI::View
