/*
 * Offers the positions a member can be appointed to and sends the choice. OpenUI hands the member
 * to SetUI, which labels the toggles and hides those the player may not give. OnSelectItem notes
 * the chosen position, and Appoint checks it against the model's present state before sending.
 * Smaller numbers stand higher, so a player can give only numbers greater than their own.
 */
#include "game/guild/members/guild_appoint_ui.h"

#include "core/data_access.h"
#include "core/texts.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/guild/guild_model.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildAppointUI, BasePop)

namespace CUI::View {

void GuildAppointUI::OpenUI(uint64_t playerId) {
    if (auto* pop = UIManager::Instance().OpenUI<GuildAppointUI>()) pop->SetUI(playerId);
}

void GuildAppointUI::InitUI() {
    BasePop::InitUI();
    m_ItemsGrids->E_OnNotifyToggleOn = Bind<&GuildAppointUI::OnSelectItem>(this);
    m_ConfirmBtn->onClickCustom = Bind<&GuildAppointUI::Appoint>(this);
}

void GuildAppointUI::SetUI(uint64_t playerId) {
    const GuildModel& model = *DataAccess::guildModel;
    const auto* member = model.GetMemberInfo(playerId);
    const auto* own = model.MyInfo();
    // Without both records there is nothing to name or compare, so the form closes at once.
    if (!member || !own) return ReleaseSelf();
    m_playerId = playerId;
    // The name is escaped because it is set into a text with colour markup.
    m_Tips->SetText(Format("<color=#BEBE89>{0}</color> 目前是 <color=#31AC97>{1}</color> ,您要将其任命为:",
                           RichEscape(member->name()), GuildModel::GetPositionTxt(member->guild_position())));
    // Hidden toggles are visited too, so that they can be shown again.
    for (auto* toggle : m_ItemsGrids->node->Below<CustomToggle>(/*withInactive=*/true)) {
        // The size of the literal includes its closing zero, so 4 - 1 = 3 characters are cut off
        // and pos4 gives 4. A rest that is no number gives 0.
        const int position = ParseNumber<int>(toggle->node->name.substr(std::size("pos") - 1)).value_or(0);
        toggle->SetToggleId(position);
        // For a player in position 3, positions 4 to 6 are shown and 1 to 3 are not.
        toggle->Show(position > own->guild_position());
        toggle->Label->SetText(Format("{0}({1}/{2})", GuildModel::GetPositionTxt(position),
                                      model.GetPositionNum(position),
                                      GuildModel::GetPositionMaxNum(position, model.Status()->guild_level())));
    }
}

void GuildAppointUI::OnSelectItem(CustomToggle* toggle) {
    m_posId = toggle->ToggleId();
    m_Caption->SetText(GuildModel::GetPositionDesc(m_posId));
}

// Nobody stands above the chairman, so the chair is never given here, but on the member's row.
void GuildAppointUI::Appoint() {
    constexpr int kHoldsItText = 300006, kFullText = 300007;
    GuildModel& model = *DataAccess::guildModel;
    if (m_playerId == 0) return;
    if (m_posId == 0) return MsgCenter::ShowToast("请选择职位");
    const auto* own = model.MyInfo();
    // The larger of the two numbers is the limit, so the chair is refused even if the own position
    // reads 0.
    if (!own || std::max(own->guild_position(), GuildModel::kChairman) >= m_posId) return;
    // Looked up afresh, since the member may have left the guild after the form was opened.
    const auto* member = model.GetMemberInfo(m_playerId);
    if (!member) return;
    if (member->guild_position() == m_posId) return MsgCenter::ShowToast(kHoldsItText);
    // Tested after the member's present position, so someone who already holds a full position
    // gets the message about holding it.
    if (model.GetPositionNum(m_posId) == GuildModel::GetPositionMaxNum(m_posId, model.Status()->guild_level()))
        return MsgCenter::ShowToast(kFullText);
    model.SendAppointReq(m_playerId, m_posId);
    ReleaseSelf();
}

}  // namespace CUI::View
