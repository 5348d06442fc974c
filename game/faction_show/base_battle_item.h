// Two sides of a match: the other platform at the left, the player's at the right.
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Widgets ending in L belong to the left side and those ending in R to the right, so the order in
// which a caller passes the two teams decides who appears where.
class BaseBattleItem : public UIBaseBehaviour {
public:
    void SetInfo(const Velmark::FShowMatchInfo* match);
    // LivePage_KnockoutRound::ShowResult swaps its pair before this call if needed, so that the
    // finalist of the player's own platform arrives as right.
    void SetInfo(const Velmark::FactionShowPacInfo* left, const Velmark::FactionShowPacInfo* right);
    void SetFinalists(const Velmark::FinalFactionInfo& theirs, const Velmark::FinalFactionInfo& own);
    void SetTime(const std::string& text) { m_StartTime->SetText(text); }

protected:
    Widget<Text> m_StartTime{this, "StartTime"};

    // Virtual, so a derived item can change how a team is shown; the badges, icons and names stay
    // private to this class.
    virtual void SetMyTeam(const Velmark::FShowTeamInfo& team);
    virtual void SetOtherTeam(const Velmark::FShowTeamInfo& team);

private:
    Widget<Image> m_BadgeL{this, "badge1"};
    Widget<Image> m_BadgeR{this, "badge2"};
    Widget<Image> m_RoleIconL{this, "RoleIconL"};
    Widget<Image> m_RoleIconR{this, "RoleIconR"};
    Widget<Text> m_TeamNameL{this, "TeamNameL"};
    Widget<Text> m_TeamNameR{this, "TeamNameR"};

    void ShowLeft(int faction, int headId, const std::string& name);
    void ShowRight(int faction, int headId, const std::string& name);
};

}  // namespace CUI::View
