// The part of RolesModel that keeps the player's cards.
#include <algorithm>

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"

using namespace Velmark;

// Defaulted here, where RoleBase is a complete type, as the unique_ptrs in m_AllRolesInfos need it
// for deleting the cards.
RolesModel::RolesModel() = default;
RolesModel::~RolesModel() = default;

void RolesModel::InitAddTocHandler() {
    AddTocHandler<&RolesModel::NTF_AllRoleInfoList>();
    AddTocHandler<&RolesModel::NTF_RoleInfoModify>();
    AddTocHandler<&RolesModel::SC_ChangeAvatarRes>();
}

// Destroys the cards, so pointers got earlier from Player or GetRoleInfoByCid must not be used
// afterwards.
void RolesModel::Clear() {
    m_AllRolesInfos.clear();
}

// Answers the first match in list order, or nullptr. Sorting doesn't harm the pointer, since only
// the unique_ptrs change places and not the cards.
template <class Test>
RoleBase* RolesModel::Find(Test test) const {
    const auto found = std::find_if(m_AllRolesInfos.begin(), m_AllRolesInfos.end(),
                                    [&](const std::unique_ptr<RoleBase>& card) { return test(*card); });
    return found == m_AllRolesInfos.end() ? nullptr : found->get();
}

RoleBase* RolesModel::Player() const {
    return Find([](const RoleBase& card) { return card.IsPlayer(); });
}

RoleBase* RolesModel::GetRoleInfoByCid(int cid) const {
    return Find([&](const RoleBase& card) { return card.CfgID == cid; });
}

void RolesModel::NTF_AllRoleInfoList(const std::shared_ptr<NTF_ROLE_LIST>& message) {
    for (const RoleInfo& info : message->role_list()) {
        // Done before the card is built, so the player's info is set even when AddCard has to
        // reject the card.
        if (info.is_player() == 1) PlayerRoleInfo::InitPlayerInfo(info);
        // This shared_ptr points to info but shares ownership of message, so the entry stays alive
        // with its holder and isn't copied.
        AddCard({message, &info});
    }
}

// A card that the tables don't know must not keep the others away.
void RolesModel::AddCard(std::shared_ptr<const RoleInfo> info) {
    try {
        m_AllRolesInfos.push_back(std::make_unique<RoleBase>(std::move(info)));
    } catch (const eng::Error& error) {
        // Nothing was added, so there is nothing to sort.
        return Log::Error("{0}", error.what());
    }
    // Highest quality first, then highest CfgID: (5, 20) comes before (5, 10), and that before (4,
    // 99). Equal pairs keep their order.
    std::stable_sort(m_AllRolesInfos.begin(), m_AllRolesInfos.end(), [](const auto& a, const auto& b) {
        return std::pair(a->Quality(), a->CfgID) > std::pair(b->Quality(), b->CfgID);
    });
}

void RolesModel::NTF_RoleInfoModify(const std::shared_ptr<NTF_ROLE_STATUS>& message) {
    for (const RoleInfo& info : message->new_roles()) {
        Log::Info("获得新的卡牌---->{0}", info.cid());
        EventManager::Send(EventConstants::POPEVENT_NewCard, info.cid());
        AddCard({message, &info});
    }
    for (const RoleInfo& info : message->modify_roles()) {
        // Matched by Uuid; a change to a card that isn't in the list is dropped.
        RoleBase* card = Find([&](const RoleBase& each) { return each.Uuid == info.uuid(); });
        if (card) card->ResetData({message, &info});
    }
}

// Sends nothing without a player card or when the skin is worn already. The card itself changes in
// SC_ChangeAvatarRes, with the skin that the answer names.
void RolesModel::SendChangeAvatarReq(int32_t skin) const {
    const RoleBase* player = Player();
    if (!player || player->SkinID() == skin) return;
    CS_MODIFY_SKIN_ID message;
    message.set_skin_id(skin);
    SendTos(message);
}

void RolesModel::SC_ChangeAvatarRes(const SC_MODIFY_SKIN_ID& message) {
    if (RoleBase* player = Player()) player->ChangeAvatar(message.skin_id());
}
