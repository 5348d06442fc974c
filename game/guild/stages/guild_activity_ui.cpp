/*
 * Shows the guild's current stage with its boss, rewards and remaining attempts, and starts the
 * challenge. News of the stages rebuilds the tabs, which settle GuildActivityTab::CurIndex as they
 * are filled, and RefreshUI then draws the stage it names. Rewards and attempts have events of
 * their own and are redrawn without touching the tabs. RefreshRewards also fills m_RewardDatas,
 * which the reward button opens.
 */
#include "game/guild/stages/guild_activity_ui.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/guild/stages/guild_activity_rank_ui.h"
#include "game/guild/stages/guild_activity_rewards_ui.h"
#include "game/guild/stages/guild_activity_tab.h"
#include "game/items/item_prop_manager.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

ENG_CLASS(GuildActivityUI, BaseFullScreen)

namespace CUI::View {

// Has static lifetime, so the link is tied to this screen without anyone opening it first. The
// callback offered by the link is not called.
static const LinkNavigation::Entry s_GuildStagesEntry(Link::GuildStages,
                                                      [](const Callback<BaseForms*>&) { GuildActivityUI::OpenUI(); });

static void ShowCurrencyGain(ItemToggle& item, CurrencyID currency, int count) {
    item.Bind(ItemPropManager::Instance().GetCurrencyItem(static_cast<int>(currency)));
    item.SetCount(count);
}

void GuildActivityUI::OpenUI() {
    // The first check that fails ends it, so a player without a platform is not asked about a
    // guild yet.
    if (!GuildModel::IsAllianceChoose(/*istips=*/false) || !GuildModel::IsGuildChoose(/*istips=*/false)) return;
    UIManager::Instance().OpenUI<GuildActivityUI>();
}

void GuildActivityUI::AddListeners() {
    Listen(GuildModel::E_OnUpdateGuildStageInfos, Bind<&GuildActivityUI::BuildTabs>(this));
    Listen(GuildModel::E_OnUpdateGuildInfo, Bind<&GuildActivityUI::BuildTabs>(this));  // it brings the stages, too
    Listen(GuildModel::E_OnUpdateGuildRewards, Bind<&GuildActivityUI::RefreshRewards>(this));
    Listen(GuildModel::E_OnUpdateMyGuildInfo, Bind<&GuildActivityUI::RefreshTimes>(this));
}

void GuildActivityUI::InitUI() {
    BaseFullScreen::InitUI();
    // The index is static and outlives the screen, so a value from an earlier opening has to be
    // dropped before anything reads it.
    GuildActivityTab::CurIndex = 0;
    m_Tabs->GroupLock = true;  // the screen always shows the current stage
    m_ChanBtn->onClickCustom = Bind<&GuildActivityUI::Challenge>(this);
    m_RankBtn->onClickCustom = [] { GuildActivityRankUI::OpenUI(); };
    m_RewardBtn->onClickCustom = Bind<&GuildActivityUI::OpenRewards>(this);
}

void GuildActivityUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112025");
}

void GuildActivityUI::AskServer() {
    DataAccess::guildModel->SendGuildStageReq();
}

void GuildActivityUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void GuildActivityUI::BuildTabs() {
    std::vector<const Velmark::Core::Model::GuildStageCfg*> rows;
    for (const auto& row : ConfigService::Instance().GuildStageCfgList)
        rows.push_back(&row);
    // TakeTurn builds on what it finds here. Left at 3 by the last round, the index would go to 4
    // on a cleared stage 1 and name the wrong stage.
    GuildActivityTab::CurIndex = 0;
    // ToggleId is used as an index into rows, not as a stage id, and at() throws if it is out of
    // range. The closure copies the vector, but its pointers lead into the config table.
    const auto fill = [rows](CustomToggle* tab) {
        static_cast<GuildActivityTab*>(tab)->BindData(*rows.at(static_cast<size_t>(tab->ToggleId())));
    };
    m_Tabs->Create(static_cast<int>(rows.size()), fill, Bind<&GuildActivityUI::RefreshUI>(this), "GuildActivityTab");
}

void GuildActivityUI::RefreshUI() {
    // 0 means that no tab has settled on a stage, so there is nothing to draw yet.
    if (GuildActivityTab::CurIndex == 0) return;
    const auto& stages = ConfigService::Instance().GuildStageCfgList;
    const auto* row = stages.GetOne(GuildActivityTab::CurIndex);
    // With stages 1 to 5 cleared the index is 6, which has no row, so the fifth is shown as
    // beaten.
    if (!row) row = stages.GetLast();  // all are cleared
    m_ActTitle->SetText(row->Name);
    m_Desc->SetText(row->Pack);
    m_RoleLabel->SetText(row->BossName);
    m_RoleTexture->node->SetActive(true);
    SpriteTool::SetRoleTexture(row->ShowSource, m_RoleTexture.Get());
    m_ItemList->Init(row->PassDrop);
    ShowCurrencyGain(*m_Influence, CurrencyID::CyAinfluence, row->Influence);
    ShowCurrencyGain(*m_Contribution, CurrencyID::CyAcontribution, row->ChallengeDrop);
    RefreshTimes();
    RefreshBoss(row->GuildStageID);
    RefreshRewards();
}

void GuildActivityUI::RefreshBoss(int stageId) {
    constexpr int kAsPercent = 1;
    const auto* stage = DataAccess::guildModel->GetStageInfo(stageId);
    // At least 1, so the bar never gets a whole of 0. A stage the model lacks counts as untouched:
    // 1 of 1 is left, the bar is empty and the button can be pressed.
    const int whole = stage ? std::max(stage->boss_hp(), 1) : 1;
    // Capped at the whole, so the damage dealt cannot come out negative. With 1000 health and 250
    // left, the bar gets 750 of 1000.
    const int left = stage ? std::min(GuildModel::CalcuProgress(*stage), whole) : whole;
    m_ActProgress->SetValue(whole - left, whole, kAsPercent);
    m_ChanBtn->SetInteractable(left > 0);
    m_ChanBtn->SetLabel(left > 0 ? "挑战" : "已通关");
}

void GuildActivityUI::RefreshRewards() {
    // One call does two things: it fills m_RewardDatas for OpenRewards and tells whether anything
    // is owed, which drives both the button and the red dot.
    const bool isOwed = DataAccess::guildModel->TryGetStageRewards(m_RewardDatas);
    m_RewardBtn->Show(isOwed);
    RedTipManager::Instance().Notice(TipType::GuildActivityReward, isOwed);
}

void GuildActivityUI::RefreshTimes() {
    m_ChanTimes->SetText(std::to_string(DataAccess::guildModel->ChanTimes()));
}

// The challenge is for the boss whom the pop-up shows, also when the tabs are made anew behind it.
void GuildActivityUI::Challenge() {
    // Read once and captured by value below, because BuildTabs may move the shared index while the
    // pop-up is open.
    const int stageId = GuildActivityTab::CurIndex;
    if (DataAccess::guildModel->ChanTimes() < 1 || stageId == 0) return MsgCenter::ShowToast("挑战次数不足");
    // Once all stages are cleared the index lies past the last one; no row is found and nothing
    // opens.
    const auto* row = ConfigService::Instance().GuildStageCfgList.GetOne(stageId);
    if (!row) return;
    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!pop) return;
    // Two ids are in play: the pop-up is set up with the row's StageID, while the request names
    // the guild stage by the index of the tabs. They must not be swapped.
    pop->SetPanelInfo(FightMode::Guild, row->StageID, row->PassDrop,
                      [stageId] { DataAccess::fightModel->CsGuildChallengeStage(stageId); });
}

void GuildActivityUI::OpenRewards() {
    GuildActivityRewardsUI::OpenUI(m_RewardDatas);
}

}  // namespace CUI::View
