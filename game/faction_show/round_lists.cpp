/*
 * Fills two pop-ups with rows of contest entries from the model's RankInfos. The knockout list is
 * rebuilt from a filtered and sorted copy when a tab is switched on, and displaying the page
 * selects tab 0, so the first filling takes the same path as a click. The final list shows the
 * ranking in the order the model holds it.
 */
#include "game/faction_show/round_lists.h"

#include <algorithm>
#include <tuple>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(MatchGroupInfoItem, eng::Component)
ENG_CLASS(KnockoutRoundListUI, BasePop)
ENG_CLASS(FinalRoundListUI, BasePop)

namespace CUI::View {

void MatchGroupInfoItem::BindData(const ContestEntry& info) {
    // The label is optional and has to be tested. Team 0 means no group and gets the placeholder
    // text.
    if (m_GroupId) m_GroupId->SetText(info->team_id() ? Format("组{0}", info->team_id()) : "暂无");
    m_RoleName->SetText(info->name());
    if (const auto* platform = ConfigService::Instance().AllianceCfgList.GetOne(info->faction()))
        m_Platform->SetText(platform->Name);
    m_GuildName->SetText(info->guild_name());
    constexpr int kSmallMark = 2;
    // Ranking 0 means no rating: the icon is hidden and no sprite is set for it.
    m_Comment->node->SetActive(info->ranking() != 0);
    if (info->ranking()) SpriteTool::SetCommentIcon(info->ranking(), m_Comment.Get(), kSmallMark);
    m_Pow->SetText(std::to_string(info->fight_power()));
}

void KnockoutRoundListUI::OpenUI() {
    UIManager::Instance().OpenUI<KnockoutRoundListUI>();
}

void KnockoutRoundListUI::InitUI() {
    constexpr int kDescText = 303016;
    BasePop::InitUI();
    m_Desc->SetText(UiExt::GetTextCfgContent(kDescText));
    m_NavTabs->E_OnNotifyToggleOn = Bind<&KnockoutRoundListUI::ShowGroup>(this);
}

void KnockoutRoundListUI::OnDisplay() {
    BasePop::OnDisplay();
    m_NavTabs->SetToggleOn(0);
}

void KnockoutRoundListUI::ShowGroup(CustomToggle* tab) {
    const int group = tab->ToggleId();
    // A copy, because the filter and the sort below must not change the ranking held by the model.
    std::vector<ContestEntry> infos = DataAccess::allianceBattleModel->RankInfos;
    // Toggle ids are compared directly with team ids, so the tab for team 2 must have the id 2.
    if (group != 0) std::erase_if(infos, [&](const ContestEntry& info) { return info->team_id() != group; });
    // Ascending by team, then by rating, then descending by power: 900 and 500 become -900 and
    // -500, so 900 comes first. Entries equal in all three keep their order in the ranking.
    std::ranges::stable_sort(infos, {}, [](const ContestEntry& info) {
        const auto noneLast = [](int64_t value) { return value ? value : 4; };  // behind teams and ratings 1 to 3
        return std::tuple(noneLast(info->team_id()), noneLast(info->ranking()), -noneLast(info->fight_power()));
    });
    m_List->Create(infos);
    // Back to the start, since the offset of a long group may lie beyond the rows of a short one.
    m_Scroll->SetOffset({});
}

void FinalRoundListUI::OpenUI() {
    if (auto* pop = UIManager::Instance().OpenUI<FinalRoundListUI>())
        pop->m_List->Create(DataAccess::allianceBattleModel->RankInfos);
}

void FinalRoundListUI::InitUI() {
    constexpr int kDescText = 303023;
    BasePop::InitUI();
    m_Desc->SetText(UiExt::GetTextCfgContent(kDescText));
}

}  // namespace CUI::View
