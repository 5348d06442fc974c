/*
 * Fills fixed reward lists from the configuration tables and one ranked list that follows the
 * chosen tab. Each display redraws the fixed lists first and then switches on the tab of the
 * current phase, which leads to ShowRankRewards.
 */
#include "game/faction_show/page_match_reward.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"

ENG_CLASS(Page_MatchReward, SubBaseForms)

namespace CUI::View {

void Page_MatchReward::InitUI() {
    m_Tabs->E_OnNotifyToggleOn = Bind<&Page_MatchReward::ShowRankRewards>(this);
}

void Page_MatchReward::OnDisplay() {
    RefreshUI();
    // Tabs count from 0 and phases from 1, so phase 2 switches on tab 1 and ShowRankRewards adds
    // the 1 back. The clamp keeps a phase outside the range on an existing tab.
    m_Tabs->SetToggleOn(
        std::clamp<int>(DataAccess::allianceBattleModel->CurPhase, ContestPhase::Audition, ContestPhase::After) - 1);
}

void Page_MatchReward::RefreshUI() {
    const auto& tables = ConfigService::Instance();
    if (const auto* grade = tables.FactionShowGradeCfgList.GetOne(PlayerRoleInfo::PlayerGrade))
        m_ForVotes->Init(grade->Reward);
    if (const auto* row = tables.FactionShowPhaseCfgList.GetOne(ContestPhase::Knockout)) {
        m_KnockoutWon->Init(row->WinnerRewards);
        m_KnockoutLost->Init(row->LoserRewards);
        m_KnockoutCheer->Init(std::vector<int>(row->CheerRewards.begin(), row->CheerRewards.end()));
    }
    if (const auto* row = tables.FactionShowPhaseCfgList.GetOne(ContestPhase::Final)) {
        m_FinalWon->Init(row->WinnerRewards);
        m_FinalLost->Init(row->LoserRewards);
        m_FinalVoters->Init(row->WinnerVoteRewards);
        m_FinalCheer->Init(std::vector<int>(row->CheerRewards.begin(), row->CheerRewards.end()));
    }
}

void Page_MatchReward::ShowRankRewards(CustomToggle* tab) {
    const int phase = tab->ToggleId() + 1;
    const auto rows = ConfigService::Instance().FactionRankRewardsCfgList.FindAll(
        [&](const auto& row) { return row.Phase == phase; });
    m_RankRewardsList->Clear();
    // The row pointers are captured by copy, so the callback doesn't depend on this method's local
    // vector.
    m_RankRewardsList->Create(static_cast<int>(rows.size()), [this, rows](int index) {
        const auto& row = *rows[static_cast<size_t>(index)];
        auto* entry = m_RankRewardsList->GetItemComponent<ItemList>(index);
        // Ranks 4 to 10 give "第4-10名"; a row from 1 to 1 gives "第1名" and leaves the second number
        // unused.
        entry->SetLabel(Format(row.RankStart == row.RankEnd ? "第{0}名" : "第{0}-{1}名", row.RankStart, row.RankEnd));
        entry->Init(row.Rewards);
    });
}

}  // namespace CUI::View
