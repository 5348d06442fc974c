// Before the knockout, those who have qualified join one of their platform's three teams.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/team_battle_item.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class AllianceBattleChooseTeamUI final : public BaseFullScreen {
public:
    static void OpenUI();

private:
    Widget<Text> m_DateTxt{this, "DateTxt"};
    Widget<Text> m_JoinLabel{this, "JoinLabel"};
    Widget<Text> m_Tips{this, "Tips"};
    WidgetList<TeamBattleItem> m_Teams{this, "Team"};
    Widget<CustomButton> m_GroupListBtn{this, "GroupListBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void RefreshUI();

    Timer m_Timer;
};

}  // namespace CUI::View
