/*
 * Lists the rewards that the player is owed for guild stages and claims them with one request.
 * OpenUI turns an empty list away with a toast and otherwise hands it to SetUI, which makes a row
 * for each entry. A row looks up the stage and the place in the config tables and shows up to
 * three separate drops.
 */
#include "game/guild/stages/guild_activity_rewards_ui.h"

#include <string>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildActivityRewardsItem, UIBaseBehaviour)
ENG_CLASS(GuildActivityRewardsUI, BasePop)

namespace CUI::View {

// A dropId of 0 means that nothing is due: the list is hidden and Init is not reached.
static void ShowStageDrop(ItemList& list, int dropId, const std::string& label) {
    list.Show(dropId != 0);
    if (dropId == 0) return;
    list.SetLabel(label);
    list.Init(dropId);
}

void GuildActivityRewardsItem::SetUI(const GuildStageRewardData& entry) {
    const auto& tables = ConfigService::Instance();
    const auto* stage = tables.GuildStageCfgList.GetOne(entry.StageId);
    const auto* place = tables.GuildStageRewardsCfgList.Find(
        [&](const auto& row) { return row.StageId == entry.StageId && row.Rank == entry.DamageRank; });
    m_ActName->SetText(stage ? stage->Name : "");
    // A DamageRank of 0 withholds both this reward and the one for the place. The last hit depends
    // on its own flag, so an entry with rank 0 and IsLastHit can still show that drop.
    ShowStageDrop(*m_ForPassing, stage && entry.DamageRank != 0 ? stage->PassDrop : 0, "通关奖励");
    ShowStageDrop(*m_ForPlace, place && entry.DamageRank != 0 ? place->DropId : 0,
                  Format("总伤害排名第{0}", entry.DamageRank));
    ShowStageDrop(*m_ForLastHit, stage && entry.IsLastHit ? stage->LastHitDrop : 0, "最后一击奖励");
}

void GuildActivityRewardsUI::OpenUI(const std::vector<GuildStageRewardData>& list) {
    if (list.empty()) return MsgCenter::ShowToast("当前无奖励信息");
    // OpenUI can yield null, and then there is no pop-up to fill.
    if (auto* pop = UIManager::Instance().OpenUI<GuildActivityRewardsUI>()) pop->SetUI(list);
}

void GuildActivityRewardsUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&GuildActivityRewardsUI::Claim>(this);
}

void GuildActivityRewardsUI::SetUI(const std::vector<GuildStageRewardData>& list) {
    // The list passed in is the caller's, and GuildActivityUI has its own filled again on each
    // update of the rewards; the copy keeps index and entry in step.
    m_ContentList->Create(static_cast<int>(list.size()), [this, kept = list](int index) {
        m_ContentList->GetItemComponent<GuildActivityRewardsItem>(index)->SetUI(kept[static_cast<size_t>(index)]);
    });
}

void GuildActivityRewardsUI::Claim() {
    DataAccess::guildModel->SendGuildStageRewardsReq();
    ReleaseSelf();
}

}  // namespace CUI::View
