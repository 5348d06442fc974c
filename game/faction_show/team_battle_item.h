// The card of one knockout group, on which its team is joined, left and renamed.
#pragma once

#include <memory>
#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/base_battle_item.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

class TeamBattleItem final : public BaseBattleItem {
public:
    static int BattlePartOf(int teamId);
    static std::string GetTeamMatchTime(int teamId, bool isMD);  // with month and day, or without

    void Bind(int teamId);
    void RefreshUI(const Velmark::FShowMatchInfo* match, int myTeamId);

private:
    Widget<Text> m_GroupName{this, "GroupName"};
    Widget<Text> m_MembersCountL{this, "MembersCountL"};
    Widget<Text> m_MembersCountR{this, "MembersCountR"};
    Widget<Text> m_LeaderTxt{this, "LeaderTxt"};
    Widget<CustomButton> m_JoinBtn{this, "JoinBtn"};
    Widget<CustomButton> m_ReName{this, "ReName"};
    Widget<CustomButton> m_CaptainL{this, "RoleIconL"};
    Widget<CustomButton> m_CaptainR{this, "RoleIconR"};

    void OnCreate() override;
    void SetMyTeam(const Velmark::FShowTeamInfo& team) override;
    void SetOtherTeam(const Velmark::FShowTeamInfo& team) override;

    void JoinOrLeave();
    static void Rename();
    static void ShowCaptain(const Velmark::FShowTeamInfo* team);

    int m_CurTeamId = 0;  // of this card
    int m_MyTeamId = 0;
    std::shared_ptr<const Velmark::FShowTeamInfo> team1, team2;  // the other platform's, and the own
};

}  // namespace CUI::View
