// Who takes part in the knockout and in the final, as the last ranking had them.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "game/faction_show/alliance_battle_model.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Row of one participant. It keeps no copy of the entry, so a change in the model shows only once
// the row is bound again.
class MatchGroupInfoItem final : public Component, public IPoolItem<ContestEntry> {
    // Missing in layouts that have no group label, so it is the one widget here that may be tested
    // as empty.
    Widget<Text> m_GroupId{this, "GroupId", kOptional};
    Widget<Text> m_RoleName{this, "RoleName"};
    Widget<Text> m_Platform{this, "Platform"};
    Widget<Text> m_GuildName{this, "GuildName"};
    Widget<Text> m_Pow{this, "Pow"};
    Widget<Image> m_Comment{this, "Comment"};

    void BindData(const ContestEntry& info) override;
};

class KnockoutRoundListUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<Text> m_Desc{this, "Desc"};
    // Filled by ShowGroup alone, so it stays empty until a tab has been switched on.
    Widget<ListPool> m_List{this, "List"};
    Widget<ScrollView> m_Scroll{this, "Scroll"};
    Widget<CustomToggleGroup> m_NavTabs{this, "NavTabs"};

    void InitUI() override;
    // Selects tab 0 at each display, whichever tab was left open before.
    void OnDisplay() override;

    void ShowGroup(CustomToggle* tab);  // the first tab shows all
};

class FinalRoundListUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<Text> m_Desc{this, "Desc"};
    // OpenUI fills this after the pop-up is open; InitUI only sets the fixed text.
    Widget<ListPool> m_List{this, "List"};

    void InitUI() override;
};

}  // namespace CUI::View
