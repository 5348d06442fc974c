/*
 * Draws one position of the team and decides what a tap on it does. Refresh picks one of three
 * states: a card, empty or locked. Membership in the toggle group marks the difference: with a
 * card the item belongs to the group and taps select it, otherwise it stands outside and taps run
 * OnClickAct.
 */
#include "game/cards/role_select_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_formation_ui.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(RoleSelectItem, CustomToggle)

namespace CUI::View {

// Both are passed in place of a card's quality to get the frame of a position without a card.
constexpr int kEmptyFrame = 0;
constexpr int kLockedFrame = -1;

void RoleSelectItem::Init(CustomToggleGroup* group, int index) {
    m_Positions = group;
    m_Index = index;
    SetToggleId(index);
    if (UI_RedTip* dot = RedTip()) dot->Show(TipType::RoleSelectSlot, index);
}

void RoleSelectItem::Refresh(int playerLevel, const RoleBase* role) {
    const auto opened =
        ConfigService::Instance().CardConfCfgList.FindAll([=](const auto& row) { return row.Parms <= playerLevel; });
    // A position is open when at least as many rows are reached as its index. With two rows
    // reached, index 2 is open and index 3 locked, while index 0 needs no row. SetLock names the
    // level of the row with this index, which fits as long as the levels rise with the rows.
    if (m_Index > std::ssize(opened)) return SetLock();
    role ? SetRole(role->Quality(), role->Icon(), role->Level()) : SetEmpty();
}

void RoleSelectItem::SetRole(int quality, const std::string& icon, int lv) {
    SpriteTool::SetRoleQualityFrame(quality, m_IconBg.Get());
    SpriteTool::SetRoleHeadIcon(icon, m_Icon.Get());
    m_Icon->node->SetActive(true);
    m_LvNum->SetText(std::to_string(lv));
    OnClickAct = nullptr;
    // ShowNobody takes the item out of the group, so a card that arrives later has to bring it
    // back.
    if (!group()) SetGroup(m_Positions.Get());
}

void RoleSelectItem::SetEmpty() {
    ShowNobody(kEmptyFrame);
    OnClickAct = Callback<>([index = m_Index] { ChooseCardFor(index); });
}

void RoleSelectItem::SetLock() {
    ShowNobody(kLockedFrame);
    const auto* row = ConfigService::Instance().CardConfCfgList.GetOne(m_Index);
    OnClickAct = Callback<>([row] { MsgCenter::ShowToast(row ? Format("{0}级开放", row->Parms) : ""); });
}

void RoleSelectItem::ShowNobody(int frame) {
    SpriteTool::SetRoleQualityFrame(frame, m_IconBg.Get());
    m_Icon->node->SetActive(false);
    m_LvNum->SetText("");
    // The group is left first, so the item is already on its own when it is switched off.
    SetGroup(nullptr);
    Set(false);
}

// Outside of the group a tap would switch it on.
void RoleSelectItem::OnPointerClick(PointerEvent& event) {
    if (group()) return CustomToggle::OnPointerClick(event);
    if (IsInteractable()) OnClickAct(this);
}

void RoleSelectItem::ChooseCardFor(int index) {
    // Indexes count from 0 but messages from 1, so index 1 is sent as position 2.
    RolesFormationUI::OpenUI([index](uint64_t uuid) { DataAccess::rolesModel->SendSelectRoleReq(index + 1, uuid); });
}

}  // namespace CUI::View
