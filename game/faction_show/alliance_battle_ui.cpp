/*
 * Shows the contest's phase with its title, dates and tabs, and asks for the ranking while it is
 * open. ShowPhase does the drawing: OnDisplay calls it for a form that opens, OpenUI for one
 * already on screen. A chosen tab comes back through OnSelectTab, which switches the page and the
 * help button. The timer started in ShowPhase runs until OnHide stops it.
 */
#include "game/faction_show/alliance_battle_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/battle/fight_model.h"
#include "game/faction_show/alliance_battle_model.h"
#include "net/net_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AllianceBattleUI, BaseFullScreen)

namespace CUI::View {

void AllianceBattleUI::OpenUI() {
    const bool wasShown = UIManager::Instance().IsUIShow(UIConst::AllianceBattleUI);
    auto* form = UIManager::Instance().OpenUI<AllianceBattleUI>();
    if (!form) return;
    form->m_Page_MatchVote->ShowAllPlatforms();
    // A form that has just opened was drawn by OnDisplay; only one that was there before has to be
    // redrawn by hand.
    if (!wasShown) return;
    // The offer of a new part was taken on this very form.
    form->HideSubForms();
    form->ShowPhase();
}

void AllianceBattleUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattlePhase, Bind<&AllianceBattleUI::OnPartChange>(this));
}

void AllianceBattleUI::InitUI() {
    RegisterSubForm(m_Page_MatchVote.Get(), kVoteTab);
    RegisterSubForm(m_Page_MatchLive.Get(), kLiveTab);
    m_NavTabs->E_OnNotifyToggleOn = Bind<&AllianceBattleUI::OnSelectTab>(this);
}

void AllianceBattleUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    ShowPhase();
}

void AllianceBattleUI::AskServer() {
    DataAccess::allianceBattleModel->PhaseInfoReq();
}

void AllianceBattleUI::OnHide() {
    BaseFullScreen::OnHide();
    HideSubForms();
    m_Timer.Stop();
}

void AllianceBattleUI::ShowPhase() {
    constexpr int kPollMilliseconds = 5000;
    const auto& contest = *DataAccess::allianceBattleModel;
    if (contest.CurPhase >= ContestPhase::Audition && contest.CurPhase <= ContestPhase::After)
        SpriteTool::SetMatchTitle(contest.CurPhase, m_Title.Get());
    // A phase without a period keeps the text there was. The date's box is hidden only when that
    // text is empty.
    if (const std::string dates = contest.GetPhasePeriod(contest.CurPhase); !dates.empty()) m_DateTxt->SetText(dates);
    m_DateTxt->node->Parent()->SetActive(!m_DateTxt->GetText().empty());

    const bool hasTabs = contest.CurPhase != ContestPhase::Audition;
    m_NavGroup->alpha = hasTabs ? 1 : 0;
    // Alpha alone would leave invisible tabs that still react, so touches are switched off with
    // it.
    m_NavGroup->takesTouches = hasTabs;
    // The audition has only the vote page. Later, whoever can join a match is taken to the live
    // page, and others stay on the tab they last had.
    m_NavTabs->SetToggleOn(!hasTabs ? kVoteTab : contest.IsCanJoinMatch() ? kLiveTab : tabId);

    const auto ask = [] { DataAccess::allianceBattleModel->RankInfoReq(); };
    // Starts with no delay and then repeats every 5 seconds.
    m_Timer.Start(0, kPollMilliseconds, {this, [ask] { NetManager::Instance->AskRepeatedly(ask); }});
}

void AllianceBattleUI::OnSelectTab(CustomToggle* tab) {
    constexpr int kVoteHelp = 100036, kLiveHelp = 100037;
    tabId = tab->ToggleId();
    FormsToggle(tabId);
    if (HeaderUI::Instance) HeaderUI::Instance->SetHelpBtn(tabId == kVoteTab ? kVoteHelp : kLiveHelp);
}

// The revival has a screen of its own, which the model offers. Who is elsewhere meanwhile is left there.
void AllianceBattleUI::OnPartChange() {
    if (!IsVisible() || DataAccess::fightModel->IsFightingStatus) return;
    if (DataAccess::allianceBattleModel->CurPart == ContestPart::Revival) UIManager::OpenMainUI();
}

}  // namespace CUI::View
