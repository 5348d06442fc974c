// What the live page shows around its screen in the knockout and in the final. Both draw on the same screen.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/faction_show/team_battle_state.h"
#include "game/faction_show/team_stage.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

class LivePage_KnockoutRound final : public UIBaseBehaviour {
public:
    void RefreshUI(TeamStage* stage);

private:
    Widget<BaseBattleItem> m_TeamResult{this, "TeamResult"};
    WidgetList<TeamBattleState> m_TeamStates{this, "TeamState"};

    void AddListeners() override;

    void Redraw();
    void ShowResult();

    Ref<TeamStage> m_TeamStage;
};

class LivePage_FinalRound final : public UIBaseBehaviour {
public:
    void RefreshUI(TeamStage* stage);

private:
    // The other platform's first.
    WidgetList<Image> m_TutorPics{this, "TutorPic"};
    WidgetList<Text> m_TutorLabels{this, "TutorLabel"};
    WidgetList<Text> m_TutorNames{this, "TutorName"};

    bool ShowAdvisor(size_t side, int advisor);
};

}  // namespace CUI::View
