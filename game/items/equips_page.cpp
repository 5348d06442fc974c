/*
 * Runs the equipment page of one card: its slots, the details of the chosen slot, and a button
 * that dresses or strengthens all slots at once. RefreshUI copies the slot records into m_Infos,
 * and the previews and details are worked out from that copy. Requests go out through rolesModel.
 * Their answers return as events, on which OnRoleDress takes a fresh copy and redraws the details.
 * Positions count from 1 and list indexes from 0, so calls convert between them.
 */
#include "game/items/equips_page.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/items/equips_list_ui.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/bottom_tip_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

ENG_CLASS(EquipsPage, SubBaseForms)

namespace CUI::View {

void EquipsPage::AddListeners() {
    Listen(RolesModel::Event_OnEquipStren, Bind<&EquipsPage::OnEquipStren>(this));
    Listen(RolesModel::Event_OnRoleDress, Bind<&EquipsPage::OnRoleDress>(this));
}

void EquipsPage::InitUI() {
    m_StrenBtn->onClickCustom = Bind<&EquipsPage::OnClickStrenBtn>(this);
    m_EquipChangeBtn->onClickCustom = Bind<&EquipsPage::OnClickEquipChangeBtn>(this);
    m_EquipTabs->E_OnNotifyToggleOn = Bind<&EquipsPage::OnEquipTabSelect>(this);
    m_StrenEffectNode->BindEffect("ui_yijianqianghua_6", {}, 1, EquipSlotUI::kEffectOrder);
}

void EquipsPage::OnHide() {
    BottomTipUI::Instance()->Show(false);
}

void EquipsPage::RefreshUI(int roleIndex, const RolesModel::EquipSlots& infos) {
    // The slots are read by index from 0 to 4 later on without another check, so a shorter list
    // must not get in.
    if (infos.size() < MAX_EQUIP_SLOT) return;
    m_RolePos = roleIndex + 1;
    // A new list replaces the old one instead of changing it, because m_StrenData may still point
    // into the old one.
    m_Infos = std::make_shared<RolesModel::EquipSlots>(infos);
    // Has to come before SetState, which reads the m_LimitFlag set here.
    PreviewStrenAll();
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(roleIndex);
    // With no card the level counts as 0 in the search. The call also fills m_EquipArr, which the
    // button for all slots sends.
    SetState(TryGetBetterEquips(*m_Infos, card ? card->Level() : 0, m_EquipArr));
    RefreshEquipSlots();
}

void EquipsPage::PreviewStrenAll() {
    const int silver = ItemPropManager::Instance().GetCurrencyCount(static_cast<int>(CurrencyID::CySilver));
    int left = silver;
    // left goes in as the silver owned and comes back as what remains. With 500 owned and 380
    // left, the price is 120.
    m_LimitFlag = TryGetStrenGrow(m_GrowPrewArr, left, PlayerRoleInfo::Level, *m_Infos);
    m_ComsumeVal = silver - left;
}

void EquipsPage::SetState(bool betterEp) {
    // Dressing comes first: strengthening is offered only when no better piece is free and at
    // least one level can be gained.
    const bool offersDress = betterEp || m_LimitFlag != kCanStrengthen;
    SpriteTool::SetRoleComIcon(offersDress ? "DressAll" : "StrenAll", m_OneKeyIcon.Get());
    m_StrenAllBtn->onClickCustom =
        offersDress ? Bind<&EquipsPage::OnClickDressAllBtn>(this) : Bind<&EquipsPage::OnClickStrenAllBtn>(this);
    RedTipManager::Instance().Notice(TipType::StrenAllBtn, true, 0);  // it always offers one of the two
}

void EquipsPage::RefreshEquipSlots() {
    for (int slot = 0; slot < MAX_EQUIP_SLOT; ++slot)
        m_Slots[static_cast<size_t>(slot)]->SetUI(m_RolePos, m_Infos->Get(slot));
    // Keeps the tab that was chosen before. Ahead of the first choice the position is 0, and max
    // turns the resulting -1 into the first tab.
    m_EquipTabs->SetToggleOn(std::max(m_CurEquipPos - 1, 0));
}

void EquipsPage::OnEquipTabSelect(CustomToggle* toggle) {
    m_CurEquipPos = toggle->ToggleId() + 1;
    RefreshDetailUI();
}

void EquipsPage::RefreshDetailUI() {
    // A tab can report its choice before RefreshUI has brought any records.
    if (!m_Infos || m_CurEquipPos == 0) return;
    const Velmark::EquipPosInfo& record = m_Infos->Get(m_CurEquipPos - 1);
    // A uuid of 0 means an empty slot. A uuid that the manager finds no piece for ends up in the
    // same empty view.
    const auto piece = record.equip_uuid() ? ItemEquipManager::Instance().GetItem(record.equip_uuid()) : nullptr;
    m_EpEmpty->SetActive(!piece);
    m_EpDetail->SetActive(piece != nullptr);
    if (!piece) return;
    m_EpBaseInfo->Bind(piece, false);
    SetAttrInfo(*piece, record);
    // The strengthening window stays open across requests, so it gets the new level, price and
    // attributes from here. RefreshUI and SetAttrs belong together, as each fills only its own
    // part.
    if (const Ref<EquipStrenPreviewUI> pop = EquipStrenPreviewUI::Instance) {
        pop->RefreshUI(record, m_RolePos);
        pop->SetAttrs(m_StrenData);
    }
}

void EquipsPage::SetAttrInfo(const ItemEquipInfo& equipInfo, const Velmark::EquipPosInfo& posInfo) {
    const auto& cfg = *equipInfo.Row();
    // The level is 64 bits wide so that adding 1 for the next row cannot overflow.
    const auto rowOfLevel = [&](int64_t level) {
        return ConfigService::Instance().EquipIntensifyCfgList.Find(
            [&](const auto& row) { return row.IntensifyID == cfg.IntensifyID && row.IntensifyLevel == level; });
    };
    // EpPosInfo points at posInfo but shares ownership of the whole m_Infos list. That keeps the
    // record alive after m_Infos is replaced, and it requires posInfo to be an element of that
    // list.
    EpStrenData& data = m_StrenData;
    // The table counts attribute types from 1 and RoleAttrType from 0, so a 3 in the row becomes
    // 2.
    data = {.Type1 = cfg.InitAttrType1 - 1,
            .Type2 = cfg.InitAttrType2 - 1,
            .Val1 = cfg.InitAttrValue1,
            .Val2 = cfg.InitAttrValue2,
            .EpPosInfo = {m_Infos, &posInfo},
            .Cfg1 = rowOfLevel(posInfo.equip_level()),
            .Cfg2 = rowOfLevel(int64_t{posInfo.equip_level()} + 1)};
    // Has to run before the power and the attribute rows below, which are meant to include the
    // slot's share.
    RolesModel::TryGetEpStrenAttrValue(data.Val1, data.Val2, posInfo.equip_pos(), data.Cfg1);

    int power = 0;
    RolesModel::TryCalculAttrPow(data.Type1, data.Val1, power);
    RolesModel::TryCalculAttrPow(data.Type2, data.Val2, power);
    m_PowNum->SetText(std::to_string(power));
    m_StrenLv->SetText(Format("强化等级 {0}", posInfo.equip_level()));
    m_EquipAttrs->SetBaseAttrs(data.Type1, data.Type2, data.Val1, data.Val2);
    m_EquipAttrs->SetSuitAttrs(EquipAttrs::SuitRows(cfg.SubSuitID), RolesModel::CalcuEpSuit(equipInfo, *m_Infos));
}

// The player may have gone on to another position before the answer came.
void EquipsPage::OnRoleDress(const GEvent& event) {
    const Velmark::RolePosInfo* position = DataAccess::rolesModel->GetPosInfoByIndex(m_RolePos - 1);
    // An answer for another position, or one with too few slots, leaves the present records alone.
    if (event.GetData<int>(0) != m_RolePos || !position || position->equip_list_size() < MAX_EQUIP_SLOT) return;
    m_Infos = std::make_shared<RolesModel::EquipSlots>(position->equip_list());
    // A hidden page still takes the new records and only skips the drawing.
    if (node->ActiveInTree()) RefreshDetailUI();
}

void EquipsPage::OnEquipStren(const GEvent& event) {
    if (node->ActiveInTree())
        UIEffectManager::Instance().PlayEffect(EquipSlotUI::kStrengthenEffect, m_EffectNode.Get(), {}, 1,
                                               UINodesManager::kAbovePops);
    // The records are renewed the same way as after dressing, so this event too must carry the
    // position as its first value.
    OnRoleDress(event);
}

void EquipsPage::OnClickStrenBtn() {
    // There is no record until the details of a worn piece have been shown once.
    if (m_StrenData.EpPosInfo) EquipStrenPreviewUI::OpenUI(*m_StrenData.EpPosInfo, m_RolePos, m_StrenData);
}

void EquipsPage::OnClickEquipChangeBtn() {
    EquipsListUI::OpenUI(m_RolePos, m_CurEquipPos);
}

void EquipsPage::PlayOnSlots(EquipSlotUI::Effect effect) {
    for (size_t slot = 0; slot < m_Slots.Size(); ++slot)
        m_Slots[slot]->PlayEffect(effect);
}

void EquipsPage::OnClickDressAllBtn() {
    for (const uint64_t proposal : m_EquipArr) {
        if (proposal != 0) PlayOnSlots(EquipSlotUI::kDressed);
    }
    if (m_EquipArr == RolesModel::EquipIds{}) MsgCenter::ShowToast("当前没有可穿戴装备");
    constexpr bool kAllSlots = true;
    DataAccess::rolesModel->SendEquipSelectReq(m_RolePos, kAllSlots, m_EquipArr);
}

void EquipsPage::OnClickStrenAllBtn() {
    PreviewStrenAll();  // silver may have come in, and the server spends all there is
    // The result can differ from the one the button was drawn with. The toast then gives the
    // reason and nothing is sent.
    if (!IsStren(m_LimitFlag)) return;
    if (DataAccess::rolesModel->IsStrenAllPreviewClose) return StrenAllReq();
    // The request is handed over as the callback and goes out only when the player confirms.
    EquipsUpgradePreviewUI::OpenUI(*m_Infos, m_GrowPrewArr, m_ComsumeVal, Bind<&EquipsPage::StrenAllReq>(this));
}

bool EquipsPage::IsStren(StrenLimit limit) {
    // Indexed by StrenLimit, so the texts must keep the order of the enum: kSilverShort is 3 and
    // picks the fourth.
    static constexpr const char* kReasons[] = {"", "当前未穿戴装备", "强化等级不能超过主角等级",
                                               "银币不足,请通过挂机等方式获取银币"};
    if (limit != kCanStrengthen) MsgCenter::ShowToast(kReasons[limit]);
    return limit == kCanStrengthen;
}

void EquipsPage::StrenAllReq() {
    for (const int gain : m_GrowPrewArr) {
        if (gain != 0) PlayOnSlots(EquipSlotUI::kStrengthened);
    }
    constexpr int kEverySlot = 0, kAsFarAsItGoes = 0;
    DataAccess::rolesModel->SendEquipStrenReq(m_RolePos, kEverySlot, kAsFarAsItGoes);
}

}  // namespace CUI::View
