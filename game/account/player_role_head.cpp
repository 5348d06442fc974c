/*
 * Fills in a player's head and the details beside it through setters that don't depend on one
 * another. Name, level and sex are passed over where the template has no widget for them.
 */
#include "game/account/player_role_head.h"

#include "config/config_service.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(PlayerRoleHead, eng::Component)

using Velmark::Core::XProto::ConfigService;

// An id without a row leaves the picture as it was.
void PlayerRoleHead::SetIconByID(int32_t id) {
    const auto* row = ConfigService::Instance().HeadIconCfgList.GetOne(id);
    if (row) SpriteTool::SetSpriteByCfg(row->Icon, m_HeadIcon.Get());
}

void PlayerRoleHead::SetIconByCardCfg(const Velmark::Core::Model::CardCfg& cardCfg) {
    SpriteTool::SetRoleHeadIcon(cardCfg.HeadIcon, m_HeadIcon.Get());
}

void PlayerRoleHead::SetPlayerNpcHead(int32_t sex) {
    // Only 1 selects the first picture; any other value gets the second.
    SpriteTool::SetRoleHeadIcon(sex == 1 ? "nanzhu" : "nvzhu", m_HeadIcon.Get());
}

void PlayerRoleHead::SetName(const std::string& name) {
    // Escaped so that a name that looks like rich-text tags is shown as typed.
    if (m_RoleName) m_RoleName->SetText(eng::RichEscape(name));
}

void PlayerRoleHead::SetLevel(int32_t level) {
    if (m_TxtLevel) m_TxtLevel->SetText(std::to_string(level));
}

void PlayerRoleHead::SetSex(int32_t sex) {
    if (!m_SexIcon) return;
    SpriteTool::SetPlayerSexIcon(sex, m_SexIcon.Get());
    m_SexIcon->node->SetActive(true);
}

void PlayerRoleHead::UpdateHeadOnlineState(bool online) {
    // Offline halves red, green and blue but keeps alpha at 1, so the head darkens without turning
    // transparent.
    constexpr eng::Color kOnline{1, 1, 1, 1}, kOffline{0.5f, 0.5f, 0.5f, 1};
    if (m_HeadIcon) m_HeadIcon->SetColor(online ? kOnline : kOffline);
}
