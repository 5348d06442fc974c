// The part of RolesModel that knows who stands where and what is worn there.
#include <algorithm>

#include "core/event_manager.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "game/items/equips_suits_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

// Positions count from 1 to MAX_POS, while arrays and the screen count from 0. That leaves 0 free
// to mean no position, as in m_DressedPos and the result of GetIndexByUUID.
static bool IsPosition(int pos) {
    return pos >= 1 && pos <= RolesModel::MAX_POS;
}

// Takes the index from 0. Null means either an index out of range or a position that hasn't been
// received.
const RolePosInfo* RolesModel::GetPosInfoByIndex(int index) const {
    return index >= 0 && index < MAX_POS ? m_RolePosInfos[static_cast<size_t>(index)].get() : nullptr;
}

// A position without a card holds uuid 0, so it gives null quietly. Callers that pass pos - 1 for
// a pos of 0 arrive here with -1 and get null too.
RoleBase* RolesModel::GetRoleInfoByIndex(int index) const {
    const RolePosInfo* position = GetPosInfoByIndex(index);
    return position ? GetRoleInfoByUid(position->role_uuid()) : nullptr;
}

// Returns the position counted from 1, not an index: a card stored at index 2 gives 3, and 0 means
// it stands nowhere. Ask with a nonzero uuid, since 0 would match a position without a card.
int RolesModel::GetIndexByUUID(uint64_t uuid) const {
    for (const auto& position : m_RolePosInfos) {
        if (position && position->role_uuid() == uuid) return position->pos();
    }
    return 0;
}

// Both the card list and the positions can arrive first, so each handler calls this, and it works
// the state out anew for the whole list.
void RolesModel::RefreshFormationState() {
    for (const auto& card : m_AllRolesInfos)
        card->IsInFormation = GetIndexByUUID(card->Uuid) != 0;
}

void RolesModel::RefreshSuitsState() {
    for (size_t index = 0; index < SuitsArr.size(); ++index)
        SuitsArr[index] = m_RolePosInfos[index] ? TryGetEpSuit(m_RolePosInfos[index]->equip_list()) : Suits();
    // From now on there are suits to compare with. Before that, NTF_RolePosModify reports no
    // growth, or everything already worn would look new.
    m_HasSuits = true;
}

void RolesModel::StorePosition(std::shared_ptr<const RolePosInfo> info) {
    // Read before the pointer is moved from. A position out of range is then dropped, and the
    // stored ones stay.
    const int pos = info->pos();
    if (IsPosition(pos)) m_RolePosInfos[static_cast<size_t>(pos - 1)] = std::move(info);
}

void RolesModel::SendRolePosListReq() const {
    SendTos(CS_ROLE_POS_LIST());
}

void RolesModel::NTF_RolePosList(const std::shared_ptr<NTF_ROLE_POS_LIST>& message) {
    for (const RolePosInfo& info : message->role_pos_list())
        StorePosition({message, &info});
    RefreshFormationState();
}

void RolesModel::NTF_RolePosModify(const std::shared_ptr<NTF_ROLE_POS_STATUS>& message) {
    for (const RolePosInfo& info : message->modify_role_pos())
        StorePosition({message, &info});
    RefreshFormationState();
    const bool hadSuits = m_HasSuits;
    // A copy, since RefreshSuitsState overwrites the array that the comparison needs.
    const auto oldSuitsArr = SuitsArr;
    RefreshSuitsState();
    // A filled m_SuitGrew also tells SC_EquipSelectRes that the new positions have arrived.
    m_SuitGrew.emplace();
    for (size_t index = 0; index < SuitsArr.size(); ++index)
        (*m_SuitGrew)[index] = hadSuits && IsSuitChange(oldSuitsArr[index], SuitsArr[index]);
    RoleRedtipModel::Refresh();
    EventManager::Send(Event_OnCardsUpdate);
    // A nonzero m_DressedPos means that the reply was here first. A push that doesn't touch that
    // position leaves it waiting for one that does.
    if (m_DressedPos && std::ranges::count(message->modify_role_pos(), m_DressedPos, &RolePosInfo::pos))
        NotifySuitActive();
}

void RolesModel::SendSelectRoleReq(int pos, uint64_t uuid) const {
    CS_ROLE_POS_SELECT message;
    message.set_pos(pos);
    message.set_role_uuid(uuid);
    SendTos(message);
}

void RolesModel::SC_RolePosSelectRes(const SC_ROLE_POS_SELECT& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("上阵失败");
    // The event carries the index from 0, so position 3 is sent as 2.
    // RolesPresenter::OnFormationChange reads the uuid first and then this int.
    if (IsPosition(message.pos())) EventManager::Send(Event_OnFormationChange, message.role_uuid(), message.pos() - 1);
    RoleRedtipModel::Refresh();
}

void RolesModel::SendFormationInfoReq(const RoleEmbattleInfo& formation) const {
    CS_EMBATTLE message;
    *message.mutable_embattle_info() = formation;
    SendTos(message);
}

void RolesModel::NTF_FormationInfo(const std::shared_ptr<NTF_EMBATTLE>& message) {
    // FormationInfo keeps the message alive and points into it. A message without a formation
    // leaves the earlier one in place.
    if (message->has_embattle_info()) FormationInfo = {message, &message->embattle_info()};
}

void RolesModel::SC_FormationInfoRes(const SC_EMBATTLE& message) {
    if (message.result() == 0) MsgCenter::ShowToast("换阵成功");
}

// The ids have a fixed order: hat, cloth, shoe, headset, handbag.
void RolesModel::SendEquipSelectReq(int rolePos, bool isall, const EquipIds& equipIds) {
    CS_EQUIP_POS_DRESS message;
    message.set_role_pos(rolePos);
    message.set_is_all(isall);
    message.set_to_hat(equipIds[0]);
    message.set_to_cloth(equipIds[1]);
    message.set_to_shoe(equipIds[2]);
    message.set_to_headset(equipIds[3]);
    message.set_to_handbag(equipIds[4]);
    // Before sending, so that no leftover of an earlier request is paired with this one's reply.
    AwaitGrowthAt(rolePos);
    SendTos(message);
}

void RolesModel::SC_EquipSelectRes(const SC_EQUIP_POS_DRESS& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("装备失败");
    if (const int pos = message.role_pos(); IsPosition(pos)) {
        EventManager::Send(Event_OnRoleDress, pos);
        m_DressedPos = pos;
        // If the positions came first, this reply completes the pair. Otherwise m_SuitGrew is
        // still empty, and NTF_RolePosModify finishes the job with the m_DressedPos set here.
        if (m_SuitGrew) NotifySuitActive();
    }
    RoleRedtipModel::Refresh();
}

// With the reply or with the new positions, whichever comes last.
void RolesModel::NotifySuitActive() {
    // Needs a valid m_DressedPos and a filled m_SuitGrew, which both callers make sure of. Setting
    // the position back to 0 keeps a later push from telling the same gain again.
    const int pos = std::exchange(m_DressedPos, 0);
    const auto index = static_cast<size_t>(pos - 1);
    // If the suit grew, its panel takes this as a follow-up; if not, the gain is shown at once.
    const eng::Callback<> followUp = [this, pos] { ShowAttrChangeAt(pos, AttrChangeFlag::Dress); };
    (*m_SuitGrew)[index] ? EquipsSuitsUI::OpenUI(SuitsArr[index], followUp) : followUp();
}

void RolesModel::AwaitGrowthAt(int pos) {
    m_SuitGrew.reset();
    m_DressedPos = 0;
    if (RoleBase* card = GetRoleInfoByIndex(pos - 1)) card->AwaitAttrChange();
}

void RolesModel::ShowAttrChangeAt(int pos, AttrChangeFlag flag) const {
    if (RoleBase* card = GetRoleInfoByIndex(pos - 1)) card->NotifyAttrChange(flag);
}

void RolesModel::SendEquipStrenReq(int rolePos, int equipPos, int lv) {
    CS_EQUIP_POS_INTENSIFY message;
    message.set_role_pos(rolePos);
    message.set_equip_pos(equipPos);
    message.set_intensity_level(lv);
    AwaitGrowthAt(rolePos);
    SendTos(message);
}

void RolesModel::SC_EquipStrenRes(const SC_EQUIP_POS_INTENSIFY& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("装备强化失败");
    if (IsPosition(message.role_pos())) {
        EventManager::Send(Event_OnEquipStren, message.role_pos(), message.equip_pos());
        // There is no waiting for m_SuitGrew here, since suits are counted from the pieces worn
        // and not from the strength of a slot.
        ShowAttrChangeAt(message.role_pos(), AttrChangeFlag::Intensify);
    }
    RoleRedtipModel::Refresh();
}
