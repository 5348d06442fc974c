/*
 * Lists the guilds a player can apply to, with a search by name and a panel of details for the
 * selected one. AskServer requests the guilds, and each answer runs Refresh, which filters a copy
 * of the model's list, hands it to the scroll view and selects again. Taps and searches end in
 * Select as well, so the mark in the list and the details stay together. The form closes itself
 * when the player is admitted somewhere or has founded a guild.
 */
#include "game/guild/joining/guild_apply_ui.h"

#include <vector>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_ui.h"
#include "game/guild/joining/guild_build_ui.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildApplyUI, BasePop)

namespace CUI::View {

void GuildApplyUI::OpenUI() {
    UIManager::Instance().OpenUI<GuildApplyUI>();
}

void GuildApplyUI::OpenOnMainScreen() {
    // The main screen is opened first, so that the list comes to lie over it.
    UIManager::OpenMainUI();
    OpenUI();
}

void GuildApplyUI::AddListeners() {
    Listen(GuildModel::E_OnAllGuildInfoRes, Bind<&GuildApplyUI::Refresh>(this));
    Listen(GuildModel::E_OnUpdateMyGuildInfo, Bind<&GuildApplyUI::OnOwnStateChanged>(this));
    Listen(GuildModel::E_OnBuildGuildRes, Bind<&GuildApplyUI::OnFounded>(this));
}

void GuildApplyUI::InitUI() {
    constexpr int kIntroductionText = 300011;
    BasePop::InitUI();
    UiExt::SetTxtById(m_Desc.Get(), kIntroductionText, /*isdecode=*/false);
    ScrollView->OnCellClicked(Bind<&GuildApplyUI::Select>(this));
    m_BuildBtn->onClickCustom = [] { UIManager::Instance().OpenUI<GuildBuildUI>(); };
}

void GuildApplyUI::OnDisplay() {
    BasePop::OnDisplay();
    // Stays hidden until ShowDetails has a guild to show.
    m_LeftPanel->SetActive(false);
    m_SelectIndex = 0;
    m_Search->Init(/*isOn=*/false, Bind<&GuildApplyUI::OnSearch>(this));
}

void GuildApplyUI::AskServer() {
    DataAccess::guildModel->SendAllGuildInfosReq(1);
}

void GuildApplyUI::OnSearch(bool, const std::string& text) {
    m_SearchText = text;
    // The old index belonged to other results, so a search starts again at the first row.
    m_SelectIndex = 0;
    Refresh();
    // Refresh jumps only if the index wasn't listed before, so a search over a filled list needs a
    // jump of its own.
    ScrollView->JumpTo(0, Alignment::Middle);
}

void GuildApplyUI::Refresh() {
    if (const auto* platform = ConfigService::Instance().AllianceCfgList.GetOne(PlayerRoleInfo::Faction))
        m_RankTitle->SetText(Format("{0}协会列表", platform->Name));
    // This is a copy because the filter erases from it, while the model must keep the full list
    // for the next search.
    std::vector<Velmark::GuildInfo> guilds = DataAccess::guildModel->GuildsInfo;
    std::erase_if(guilds,
                  [&](const auto& guild) { return guild.guild_name().find(m_SearchText) == std::string::npos; });
    m_EmptyNode->SetActive(guilds.empty());
    if (guilds.empty()) m_LeftPanel->SetActive(false);
    // Read before UpdateData, while DataCount still speaks of the old list. With index 0 an empty
    // list gives false and leads to a jump; once 20 rows are there it gives true, and a further
    // page leaves the scroll position alone.
    const bool wasListed = m_SelectIndex < ScrollView->DataCount();
    ScrollView->UpdateData(std::move(guilds));
    if (!wasListed) ScrollView->JumpTo(m_SelectIndex, Alignment::Middle);  // the list comes page by page
    Select(m_SelectIndex);
}

void GuildApplyUI::Select(int index) {
    m_SelectIndex = index;
    ScrollView->UpdateSelection(index);
    // An index outside the list, such as 0 in an empty one, is remembered but shows no details.
    if (index >= 0 && index < ScrollView->DataCount()) ShowDetails(ScrollView->Entries()[static_cast<size_t>(index)]);
}

void GuildApplyUI::ShowDetails(const Velmark::GuildInfo& guild) {
    const auto& tables = ConfigService::Instance();
    // An id of 0 reads row 1 of its table, any other id its own row.
    const auto orFirst = [](int id) { return id == 0 ? 1 : id; };
    m_LeftPanel->SetActive(true);
    if (const auto* row = tables.GuildLvConditionCfgList.GetOne(orFirst(guild.require_level_id())))
        m_LvLimit->SetText(std::to_string(row->Level));
    if (const auto* row = tables.GuildRankConditionCfgList.GetOne(orFirst(guild.require_kawei_id())))
        m_RankLimit->SetText(row->RankName);
    if (const auto* row = tables.AllianceCfgList.GetOne(orFirst(guild.faction())))
        SpriteTool::SetCommonSprite(row->Icon, m_Logo.Get());
    m_CheckLimit->SetText(guild.is_auto_examine() == 1 ? "自动审批" : "需要审批");
    m_Tenet->SetText(guild.tenet());
    if (const auto* leader = GuildModel::GetLeader(&guild))
        m_Leader->SetUI(leader->name(), leader->level(), leader->sex(), leader->head_id());
}

// An admission may come at any time, and doesn't take a player away from another screen.
void GuildApplyUI::OnOwnStateChanged() {
    const auto& own = DataAccess::guildModel->Info;
    // An update without a guild id is no admission and leaves the form open.
    if (Destroyed() || !own || own->guild_id() == 0) return;
    // Read before ReleaseSelf, as the form's visibility can't be asked reliably once it is given
    // up.
    const bool isWaiting = IsVisible();
    MsgCenter::ShowToast("加入协会成功");
    ReleaseSelf();
    if (isWaiting) GuildUI::OpenUI();
}

void GuildApplyUI::OnFounded() {
    if (Destroyed()) return;
    ReleaseSelf();
    // Released before the hall opens, so that the hall isn't among the forms this call deals with.
    UIStackMgr::Instance().Release();
    GuildUI::OpenUI();
}

}  // namespace CUI::View
