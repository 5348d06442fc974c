/*
 * Shows another player's profile above a set of tabs, and routes the server's answers to the tab
 * panels. SetData stores the player, draws the profile, resets the panels and selects the cards
 * tab; ShowTab then enables the chosen panel, which asks the server if it has no answer yet.
 * Replies arrive through an event and reach a panel only if they fit the viewed player.
 */
#include "game/cards/other_formation_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(OtherFormationUI, BasePop)

namespace CUI::View {

void OtherFormationUI::AddListeners() {
    Listen(EventConstants::Player_ShowPlayerQueryOtherInfo, Bind<&OtherFormationUI::GetOtherPlayerInfo>(this));
}

void OtherFormationUI::InitUI() {
    BasePop::InitUI();
    m_TabBar->E_OnNotifyToggleOn = Bind<&OtherFormationUI::ShowTab>(this);
}

// A page asks as long as it has no answer.
void OtherFormationUI::AskServer() {
    // The id is 0 until SetData has run, so there is nobody to ask about yet.
    if (m_PlayerId == 0) return;
    for (CustomToggle* tab : m_TabBar->ActiveToggles())
        ShowTab(tab);
}

void OtherFormationUI::SetData(uint64_t playerId, const Velmark::PlayerCache& profile) {
    // The id must be stored before a tab is switched on, since ShowTab hands it to the panel that
    // sends the query.
    m_PlayerId = playerId;
    m_PlayerName = profile.open_info().name();
    ShowProfile(profile);
    // The resets come before the tab selection. Otherwise a panel would still count the previous
    // player's answer as its own and not ask again.
    m_CardsPanel->Reset();
    m_VideosPanel->Reset();
    m_TabBar->SetAllTogglesOff();
    m_TabBar->SetToggleOn(kCardsTab);
}

void OtherFormationUI::ShowProfile(const Velmark::PlayerCache& profile) {
    const Velmark::PlayerOpenInfo& info = profile.open_info();
    m_Head->SetIconByID(info.system_head_id());
    m_Head->SetSex(profile.sex());
    m_Head->SetLevel(profile.level());
    m_Head->SetName(info.name());
    m_Faction->SetText(PlayerRoleInfo::GetFactionName(info.faction()));
    const std::string factionIcon = PlayerRoleInfo::GetFactionSpriteName(info.faction());
    // A faction without a sprite name hides its icon instead of showing a blank image.
    m_FactionIcon->node->SetActive(!factionIcon.empty());
    SpriteTool::SetCommonSprite(factionIcon, m_FactionIcon.Get());
    m_Power->SetText(std::to_string(info.fight_power()));
    m_Guild->SetText(profile.guild_name().empty() ? "暂无" : profile.guild_name());
    DataAccess::fansManagerModel->SetFansBigGradeByFansNum(profile.fans(), m_Fans.Get());
    const auto* grade = ConfigService::Instance().GradeCfgList.GetOne(info.grade());
    m_Grade->SetText(grade ? grade->Name : "");
    // An unknown grade hides the cup and leaves the grade text empty.
    m_Cup->node->SetActive(grade);
    if (grade) SpriteTool::SetSpriteByCfg(grade->GradeIcon, m_Cup.Get());
    m_Signature->SetText(profile.sign().empty() ? "这个人很懒，什么都没留下" : profile.sign());
}

void OtherFormationUI::ShowTab(CustomToggle* tab) {
    // Disabling the panels first means that only the one matching the toggle id ends up visible.
    // The partners panel takes no player id because it sends no query.
    m_CardsPanel->Disable();
    m_VideosPanel->Disable();
    m_PartnersPanel->Disable();
    if (tab->ToggleId() == kCardsTab) m_CardsPanel->Enable(m_PlayerId);
    if (tab->ToggleId() == kVideosTab) m_VideosPanel->Enable(m_PlayerId);
    if (tab->ToggleId() == kPartnersTab) m_PartnersPanel->Enable();
}

// An answer may still come for the player who was viewed before.
void OtherFormationUI::GetOtherPlayerInfo(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_QUERY_PLAYER>>(0);
    if (!reply) return;
    MsgCenter::HideLoadingTips();  // even if it lacks what was asked for
    // An id of 0 in the cache is accepted as belonging to the viewed player. Another id must equal
    // m_PlayerId, or that part of the reply is dropped.
    const auto isViewed = [this](uint64_t id) { return id == 0 || id == m_PlayerId; };
    if (reply->has_role_cache() && isViewed(reply->role_cache().player_id()))
        m_CardsPanel->Init(reply->role_cache(), m_PlayerName);
    if (reply->has_avworks_cache() && isViewed(reply->avworks_cache().player_id()))
        m_VideosPanel->Init(reply->avworks_cache());
}

}  // namespace CUI::View
