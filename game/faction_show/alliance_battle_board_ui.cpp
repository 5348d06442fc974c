/*
 * Puts the contest's dates and description on a pop-up and wires its two buttons, one to the intro
 * page of the reward form, the other to the model's own way into the contest.
 */
#include "game/faction_show/alliance_battle_board_ui.h"

#include "core/data_access.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_reward_ui.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AllianceBattleBoardUI, BasePop)

namespace CUI::View {

void AllianceBattleBoardUI::OpenUI() {
    UIManager::Instance().OpenUI<AllianceBattleBoardUI>();
}

void AllianceBattleBoardUI::InitUI() {
    BasePop::InitUI();
    m_FuncBtn->onClickCustom = Callback<>([] { AllianceBattleRewardUI::OpenUI(AllianceBattleRewardUI::kIntro); });
    m_GotoBtn->onClickCustom = Callback<>(&AllianceBattleModel::OpenUI);
}

void AllianceBattleBoardUI::OnDisplay() {
    constexpr int kDescText = 303041;
    BasePop::OnDisplay();
    // Runs from the start of the audition to the end of the last part. It is empty until the model
    // knows MatchStartTime.
    m_DateTxt->SetText(DataAccess::allianceBattleModel->GetPeriod(ContestPart::Audition, ContestPart::After));
    m_DescTxt->SetText(UiExt::GetTextCfgContent(kDescText));
}

}  // namespace CUI::View
