/*
 * Fills the rows of the guild list and a card with a player's name, level, sex and head. A tap on
 * a row goes to the context shared with the list, which holds the selected index, and each row
 * sets its toggle from that index. The apply button sends the guild's id with the present state of
 * the application, so one button serves to apply and to withdraw.
 */
#include "game/guild/joining/guild_apply_item.h"

#include <algorithm>

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_rows.h"
#include "res/sprites/sprite_tool.h"
#include "ui/controls/custom_toggle.h"

ENG_CLASS(GuildApplyItem, eng::Component)
ENG_CLASS(GuildScrollView, eng::CellList)
ENG_CLASS(GuildRoleInfo, UIBaseBehaviour)

namespace CUI::View {

void GuildApplyItem::Initialize() {
    node->Get<CustomToggle>()->onValueChanged.Add(Bind<&GuildApplyItem::OnTap>(this));
    m_ApplyBtn->onClickCustom = Bind<&GuildApplyItem::Apply>(this);
}

void GuildApplyItem::UpdateContent(const Velmark::GuildInfo& info) {
    const auto& own = DataAccess::guildModel->Info;
    m_GuildId = info.guild_id();
    // While the player's own record is missing, no guild counts as applied for.
    m_IsApply = own && std::ranges::count(own->apply_guilds(), m_GuildId) != 0;
    ShowSelection();
    ShowGuildPlace(info.rank(), *m_RankIcon, *m_Rank);
    m_Name->SetText(info.guild_name());
    m_Fame->SetText(std::to_string(info.guild_influence()));
    m_Level->SetText(std::to_string(info.guild_level()));
    m_Members->SetText(Format("{0}/{1}", info.members_size(), info.max_member()));
    m_ApplyBtn->SetLabel(m_IsApply ? "取消申请" : "申请");
    m_Mark->SetActive(m_IsApply);
}

void GuildApplyItem::ShowSelection() {
    // The callback is held back, since it would lead into OnTap and report the row a second time.
    node->Get<CustomToggle>()->Set(index == context->SelectedIndex, /*sendCallback=*/false);
}

// The toggle's new value is ignored. A second tap on the selected row switches its toggle off, and
// ShowSelection puts it on again.
void GuildApplyItem::OnTap(bool) {
    context->OnCellClicked(index);
    ShowSelection();
}

// A tap on the button leaves the list where it is, so that the next one isn't for a neighbour.
void GuildApplyItem::OnPointerClick(PointerEvent& event) {
    constexpr float kScrollSeconds = 0.3f;
    if (event.pressed != node) return;
    node->InParents<GuildScrollView>()->ScrollTo(index, kScrollSeconds, Ease::QuintInOut, Alignment::Middle);
}

void GuildApplyItem::Apply() {
    // True asks for withdrawal, in line with the label. Neither flag nor label changes here, but
    // at the next UpdateContent.
    DataAccess::guildModel->SendApplyReq(m_GuildId, m_IsApply);
}

void GuildRoleInfo::SetUI(const std::string& name, int lv, int sex, int headid) {
    m_RoleName->SetText(name);
    m_RoleLv->SetText(std::to_string(lv));
    SetSex(sex);
    SpriteTool::SetPlayerHeadIcon(headid, m_Icon.Get());
}

void GuildRoleInfo::SetSex(int sex) {
    SpriteTool::SetPlayerSexIcon(sex, m_Sex.Get());
}

}  // namespace CUI::View
