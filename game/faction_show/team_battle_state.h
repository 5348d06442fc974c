// One of the knockout's three matches below the live page's screen: to come, live, or over with its result.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

class TeamBattleState final : public UIBaseBehaviour {
public:
    void RefreshUI(const Velmark::FShowMatchInfo* match, int part, bool isMyMatch);

private:
    Widget<Image> m_WinFlagL{this, "WinFlagL"};
    Widget<Image> m_WinFlagR{this, "WinFlagR"};
    Widget<Image> m_TeamLiveFlag{this, "TeamLiveFlag"};
    Widget<Node> m_MyMatch{this, "MyMatch"};
    Widget<Node> m_Select{this, "Select"};
    Widget<Text> m_TeamName1{this, "TeamName1"};
    Widget<Text> m_TeamName2{this, "TeamName2"};
    Widget<Text> m_TimePre{this, "TimePre"};
};

}  // namespace CUI::View
