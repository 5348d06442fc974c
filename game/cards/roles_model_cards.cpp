// The part of RolesModel that keeps the player's cards.
#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "game/shop/recruit_cards_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

// The list owns the cards, and what comes back is a borrowed pointer, or null when no card passes
// the test. Sorting moves only the unique_ptrs, so such a pointer stays good while its card is in
// the list.
template <class Test>
RoleBase* RolesModel::Find(Test test) const {
    const auto found = std::find_if(m_AllRolesInfos.begin(), m_AllRolesInfos.end(),
                                    [&](const std::unique_ptr<RoleBase>& card) { return test(*card); });
    return found == m_AllRolesInfos.end() ? nullptr : found->get();
}

// Silent on a miss, for callers to whom an unknown uuid is normal, such as AddCard with a new
// card.
RoleBase* RolesModel::FindUuid(uint64_t uuid) const {
    return Find([&](const RoleBase& card) { return card.Uuid == uuid; });
}

RoleBase* RolesModel::Player() const {
    return Find([](const RoleBase& card) { return card.IsPlayer(); });
}

// A uuid of 0 stands for no card, as in a position nobody fills, and gives null without a log
// line. Only a nonzero uuid that isn't in the list is logged.
RoleBase* RolesModel::GetRoleInfoByUid(uint64_t uuid) const {
    if (uuid == 0) return nullptr;
    RoleBase* card = FindUuid(uuid);
    if (!card) Log::Error("未找到角色信息:{0}", uuid);
    return card;
}

// If several cards share a cid, the one that stands first in the sorted list is returned.
RoleBase* RolesModel::GetRoleInfoByCid(int cid) const {
    return Find([&](const RoleBase& card) { return card.CfgID == cid; });
}

void RolesModel::NTF_AllRoleInfoList(const std::shared_ptr<NTF_ROLE_LIST>& message) {
    for (const RoleInfo& info : message->role_list()) {
        if (info.is_player() == 1) {
            PlayerRoleInfo::InitPlayerInfo(info);
            IsPromotionBattleComp = info.is_quality_challenge() == 1;
            IsPromotionStuffComp = info.is_quality_props() == 1;
        }
        // This pointer shares ownership of the whole message but points at one entry in it. The
        // entry isn't copied, and the message lives as long as the pointer is held.
        AddCard({message, &info});
    }
    RefreshFormationState();  // the positions may have come first
}

// The list may come again, and a card that the tables don't know must not keep the others away.
void RolesModel::AddCard(std::shared_ptr<const RoleInfo> info) {
    // A known card is updated in place, which keeps the list free of duplicates and leaves
    // pointers to the card valid.
    if (RoleBase* known = FindUuid(info->uuid())) return known->ResetData(std::move(info));
    try {
        // If the constructor throws, push_back is never reached and the list stays as it was.
        m_AllRolesInfos.push_back(std::make_unique<RoleBase>(std::move(info)));
    } catch (const eng::Error& error) {
        return Log::Error("{0}", error.what());
    }
    // Init has to come before Sort, since after sorting the new card may no longer be the last
    // one.
    m_AllRolesInfos.back()->Init();
    Sort();
}

void RolesModel::Sort() {
    // Higher quality comes first, then the higher CfgID: (5, 101), (4, 300), (5, 120) become (5,
    // 120), (5, 101), (4, 300). Equal cards keep the order in which they were added.
    std::stable_sort(m_AllRolesInfos.begin(), m_AllRolesInfos.end(), [](const auto& a, const auto& b) {
        return std::pair(a->Quality(), a->CfgID) > std::pair(b->Quality(), b->CfgID);
    });
}

void RolesModel::NTF_RoleInfoModify(const std::shared_ptr<NTF_ROLE_STATUS>& message) {
    for (const RoleInfo& info : message->new_roles()) {
        Log::Info("获得新的卡牌---->{0}", info.cid());
        EventManager::Send(EventConstants::POPEVENT_NewCard, info.cid());
        // The event above goes out in either case; only the queued popup depends on IsRecruitCard.
        if (!DataAccess::recruitCardsModel->IsRecruitCard())
            UIPopEventManager::Instance().Add(PopEventType::NEW_CARD, info.cid());
        AddCard({message, &info});
    }
    for (const RoleInfo& info : message->modify_roles()) {
        // A changed card that isn't in the list is skipped without a log line.
        if (RoleBase* card = FindUuid(info.uuid())) card->ResetData({message, &info});
    }
    // Tips and listeners come after both loops, so they see the list with all changes of this
    // message in it.
    RoleRedtipModel::Refresh();
    EventManager::Send(Event_OnCardsUpdate);
}

void RolesModel::SendAllRoleListReq() const {
    SendTos(CS_ROLE_LIST());
}

void RolesModel::SendRoleAttrsReq(uint64_t uuid) const {
    Log::Info("拉取角色属性：{0}", uuid);
    CS_ROLE_ATTR message;
    message.set_role_uuid(uuid);
    SendTos(message);
}

void RolesModel::SC_RoleAttrsRes(const SC_ROLE_ATTR& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("拉取角色属性失败");
    RoleBase* card = GetRoleInfoByUid(message.role_uuid());
    // A reply without attributes leaves the card's values alone and sends no event.
    if (!card || !message.has_role_attr()) return;
    card->RefreshAttr(message.role_attr());
    EventManager::Send(Event_OnRoleAttrsUpdate, card->Uuid);
}

void RolesModel::SendChooseSkillReq(int actSkid, int pasSkid) const {
    CS_ROLE_CHOOSE_SKILL message;
    message.set_ultimate_skill_id(actSkid);
    message.set_passive_skill_id(pasSkid);
    SendTos(message);
}

// Nothing is stored from the reply. The event names the player's card, so
// RolesPresenter::OnCardChange redraws its page only if that card is selected.
void RolesModel::SC_ChooseSkillRes(const SC_ROLE_CHOOSE_SKILL& message) {
    if (message.result() != 0) return;
    EventManager::Send(Event_OnRoleAttrsUpdate, PlayerRoleInfo::Uid);
    MsgCenter::ShowToast("更改技能成功");
}

void RolesModel::SendChangeAvatarReq(int32_t skin) const {
    const RoleBase* player = Player();
    // Choosing the skin that is already worn sends nothing.
    if (!player || player->SkinID() == skin) return;
    CS_MODIFY_SKIN_ID message;
    message.set_skin_id(skin);
    SendTos(message);
}

void RolesModel::SC_ChangeAvatarRes(const SC_MODIFY_SKIN_ID& message) {
    RoleBase* player = Player();
    // The avatar changes only now, on a successful reply, and not when the request is sent.
    if (player && message.result() == 0) player->ChangeAvatar(message.skin_id());
}
