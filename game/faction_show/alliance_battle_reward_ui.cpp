/*
 * Opens a pop-up of three pages on a tab the caller names. The tab is kept in a static, since it
 * must be set before the form exists, and OnDisplay applies it at each showing.
 */
#include "game/faction_show/alliance_battle_reward_ui.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(AllianceBattleRewardUI, BasePop)

namespace CUI::View {

void AllianceBattleRewardUI::OpenUI(int tabId) {
    TabId = tabId;
    UIManager::Instance().OpenUI<AllianceBattleRewardUI>();
}

void AllianceBattleRewardUI::InitUI() {
    BasePop::InitUI();
    RegisterSubForm(m_Page_MatchIntro.Get(), kIntro);
    RegisterSubForm(m_Page_MatchReward.Get(), kRewards);
    RegisterSubForm(m_Page_MatchReview.Get(), kReview);
    BindTabsWithPages(m_NavTabs.Get());
}

void AllianceBattleRewardUI::OnDisplay() {
    BasePop::OnDisplay();
    m_NavTabs->SetToggleOn(TabId);
}

}  // namespace CUI::View
