/*
 * Shows the three knockout teams and keeps them current while the form is on display. Opening it
 * asks the server for ranking and phase, and a five-second timer then repeats the question. The
 * form draws from the shared model, at display and again on E_OnUpdateBattleTeamInfos, and keeps
 * no contest data itself.
 */
#include "game/faction_show/alliance_battle_choose_team_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/round_lists.h"
#include "net/net_manager.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AllianceBattleChooseTeamUI, BaseFullScreen)

namespace CUI::View {

// The ranking tells the list of groups who is in which.
static void AskForTeams() {
    NetManager::Instance->AskRepeatedly([] {
        DataAccess::allianceBattleModel->RankInfoReq();
        DataAccess::allianceBattleModel->PhaseInfoReq();
    });
}

void AllianceBattleChooseTeamUI::OpenUI() {
    AskForTeams();
    UIManager::Instance().OpenUI<AllianceBattleChooseTeamUI>();
}

void AllianceBattleChooseTeamUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleTeamInfos, Bind<&AllianceBattleChooseTeamUI::RefreshUI>(this));
}

void AllianceBattleChooseTeamUI::InitUI() {
    constexpr int kTipsText = 303015;
    m_Tips->SetText(UiExt::GetTextCfgContent(kTipsText));
    m_GroupListBtn->onClickCustom = Callback<>(this, [] { KnockoutRoundListUI::OpenUI(); });
}

void AllianceBattleChooseTeamUI::OnDisplay() {
    constexpr int kPollMilliseconds = 5000;
    BaseFullScreen::OnDisplay();
    // Teams count from 1, as CurTeamId does, so the widget at index 0 is bound to team 1.
    for (size_t index = 0; index < m_Teams.Size(); ++index)
        m_Teams[index]->Bind(static_cast<int>(index) + 1);
    m_Timer.Start(0, kPollMilliseconds, {this, &AskForTeams});
    RefreshUI();
}

void AllianceBattleChooseTeamUI::OnHide() {
    BaseFullScreen::OnHide();
    // The timer has no other stop here, so without this the hidden form would go on asking.
    m_Timer.Stop();
}

void AllianceBattleChooseTeamUI::RefreshUI() {
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    m_DateTxt->SetText(contest.GetPeriod(ContestPart::Grouping, ContestPart::Grouping));
    m_JoinLabel->SetText(Format("第{0}届ve101导师阵容", contest.CurMatchId));
    // The indexes are fixed, so the scene needs at least three Team widgets. A record is null
    // until the server has sent it, and the item must cope with that.
    m_Teams[0]->RefreshUI(contest.TeamInfo1.get(), contest.CurTeamId);
    m_Teams[1]->RefreshUI(contest.TeamInfo2.get(), contest.CurTeamId);
    m_Teams[2]->RefreshUI(contest.TeamInfo3.get(), contest.CurTeamId);
}

}  // namespace CUI::View
