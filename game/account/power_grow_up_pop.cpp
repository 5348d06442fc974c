/*
 * Shows the player's power, grade and fan count, with buttons that lead to the places where power
 * is gained. InitUI gives the buttons their links, and OnDisplay reads the current values again. A
 * tap closes this pop-up and then follows the link.
 */
#include "game/account/power_grow_up_pop.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"

ENG_CLASS(PowerGrowUpPop, BasePop)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

void PowerGrowUpPop::InitUI() {
    BasePop::InitUI();
    // The list is gone when InitUI returns, so the callbacks copy their link instead of referring
    // to it. A new way needs a line here and a button in the header.
    const std::pair<CustomButton*, Link> ways[] = {{m_GoGradeBtn.Get(), Link::GradeArena},
                                                   {m_GoFansBtn.Get(), Link::Fans},
                                                   {m_GoRoleBtn.Get(), Link::Cards},
                                                   {m_GoMovieBtn.Get(), Link::StarVideos},
                                                   {m_GoPartnerBtn.Get(), Link::Partners}};
    for (const auto& [button, link] : ways) {
        button->onClickCustom = Callback<>{this, [this, link] {
                                               OnClickCloseBtn(nullptr);
                                               LinkNavigation::UILink(link);
                                           }};
    }
}

void PowerGrowUpPop::OnDisplay() {
    BasePop::OnDisplay();
    m_PowerTxt->SetText(std::to_string(PlayerRoleInfo::PlayerPower));
    ShowGrade();
    ShowFans();
}

void PowerGrowUpPop::ShowGrade() {
    const auto* grade = ConfigService::Instance().GradeCfgList.GetOne(PlayerRoleInfo::PlayerGrade);
    // An unknown grade leaves the name and both pictures as they were; the power above is already
    // shown.
    if (!grade) return;
    m_GradeNameTxt->SetText(grade->Name);
    SpriteTool::SetSpriteByCfg(grade->GradeIcon, m_GradeCupImg.Get());
    SpriteTool::SetCommonSprite(grade->RankLabel, m_GradeCupBg.Get());
}

void PowerGrowUpPop::ShowFans() {
    const Velmark::PlayerFansInfo* fans = DataAccess::fansManagerModel->GetPlayerFansInfo();
    // Without fan data the text stays as it is, instead of showing a 0 that may be wrong.
    if (fans) m_FansNumTxt->SetText(std::to_string(fans->fans()));
}

}  // namespace CUI::View
