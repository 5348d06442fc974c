/*
 * Shows the damage ranking of one guild stage per page, with the reward for each place and the
 * player's own line below. The model's event leads to Refresh, which draws the current page again,
 * while the two buttons step through the pages by way of Turn. Both pass through ShowPage, which
 * keeps the page within the list and hands the stage to ShowStage. The rows and the player's own
 * line are filled by the same BindData.
 */
#include "game/guild/stages/guild_activity_rank_ui.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_rows.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GuildActivityRankItem, UIBaseBehaviour)
ENG_CLASS(GuildActivityRankUI, BasePop)

namespace CUI::View {

void GuildActivityRankItem::BindData(int stageId, int place, const std::string& name, int damage) {
    // The reward row with this Rank stands for the places that have no row of their own.
    constexpr int kOtherPlaces = 0;
    m_Name->SetText(name);
    m_Value->SetText(std::to_string(damage));
    // Without damage the place is dropped, whatever the caller passed, and the row gets the text
    // for not having taken part.
    ShowGuildPlace(damage == 0 ? 0 : place, *m_RankIcon, *m_Rank, "未参与");
    const auto rewardOf = [=](int rank) {
        return ConfigService::Instance().GuildStageRewardsCfgList.Find(
            [=](const auto& row) { return row.StageId == stageId && row.Rank == rank; });
    };
    // Given rows for ranks 1, 2, 3 and 0, place 2 gets its own and place 7 falls back to rank 0.
    // If neither exists the result is null.
    const auto* reward = rewardOf(place) ? rewardOf(place) : rewardOf(kOtherPlaces);
    // Damage has to be checked as well: a player without any comes in with place 0, which would
    // match the row for the other places and show a reward that was not earned.
    const bool isRewarded = damage != 0 && reward;
    m_ItemList->Show(isRewarded);
    if (isRewarded) m_ItemList->Init(reward->DropId);
}

void GuildActivityRankUI::OpenUI() {
    UIManager::Instance().OpenUI<GuildActivityRankUI>();
}

void GuildActivityRankUI::AddListeners() {
    Listen(GuildModel::E_OnUpdateGuildStageInfos, Bind<&GuildActivityRankUI::Refresh>(this));
}

void GuildActivityRankUI::InitUI() {
    BasePop::InitUI();
    for (CustomButton* button : {m_PreBtn.Get(), m_NextBtn.Get()})
        button->onClickCustom = Bind<&GuildActivityRankUI::Turn>(this);
}

void GuildActivityRankUI::OnDisplay() {
    BasePop::OnDisplay();
    // Each display starts at the first page; a Refresh afterwards stays on the page the player has
    // turned to.
    m_CurRankID = MIN_ID;
}

void GuildActivityRankUI::AskServer() {
    DataAccess::guildModel->SendGuildStageReq();
}

void GuildActivityRankUI::ShowPage(int page) {
    const auto& stages = DataAccess::guildModel->GuildStageInfos;
    // Five stages give a last page of 4. For an empty list the size less one is -1, and max lifts
    // it to 0, as std::clamp needs a lower bound that is not above the upper one.
    const int lastPage = std::max(static_cast<int>(stages.size()) - 1, MIN_ID);
    m_CurRankID = std::clamp(page, MIN_ID, lastPage);
    m_PreBtn->SetInteractable(m_CurRankID > MIN_ID);
    m_NextBtn->SetInteractable(m_CurRankID < lastPage);
    // With no stages a default message is drawn. It holds no damage lines, so the page shows the
    // hint and the player's own line with 0.
    ShowStage(stages.empty() ? Velmark::GuildStageInfo() : stages[static_cast<size_t>(m_CurRankID)]);
}

void GuildActivityRankUI::ShowStage(const Velmark::GuildStageInfo& stage) {
    const int stageId = stage.guild_stage_id();
    const auto& lines = stage.damage_rank();
    const auto* row = ConfigService::Instance().GuildStageCfgList.GetOne(stageId);
    m_StageName->SetText(row ? row->Name : "");
    // The line on the last hit needs a known stage whose progress, the part still left, is down to
    // 0. The player's name goes through RichEscape because it lands between colour tags.
    m_Intro->SetText(!row || GuildModel::CalcuProgress(stage) > 0
                         ? ""
                         : Format("<color=#d46c7f>{0}</color>已结束,由<color=#d46c7f>{1}</color>最后一击", row->Name,
                                  RichEscape(stage.last_hit_player_name())));
    m_NoDamage->SetActive(lines.empty());
    // lines refers into stage, which can be a temporary of ShowPage, so the closure keeps a copy.
    // Places are the order of the list: index 0 is shown as place 1.
    m_ContentList->Create(lines.size(), [this, stageId, kept = lines](int index) {
        m_ContentList->GetItemComponent<GuildActivityRankItem>(index)->BindData(
            stageId, index + 1, kept[index].player_name(), kept[index].damage());
    });

    // The own place is counted the same way: found two entries after the first, the player is
    // third. Whoever is not in the list gets place 0 and damage 0.
    const auto own = std::ranges::find(lines, PlayerRoleInfo::PlayerId, &Velmark::GuildStageDamageRank::player_id);
    m_MyInfoItem->node->SetActive(true);
    if (own == lines.end()) return m_MyInfoItem->BindData(stageId, 0, PlayerRoleInfo::Name, 0);
    m_MyInfoItem->BindData(stageId, static_cast<int>(own - lines.begin()) + 1, own->player_name(), own->damage());
}

}  // namespace CUI::View
