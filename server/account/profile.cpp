// Names and head pictures of players, and what others see of them.
#include "config/config_service.h"
#include "server/account/people.h"
#include "server/account/profile.pb.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushProfile(Player& player) {
    // The power is written into the stored profile first, because the whole PlayerInfo is sent as
    // it stands. Between pushes the stored value can be behind; OpenInfoOf works it out anew for
    // others.
    player.Get<PlayerInfo>().mutable_open_info()->set_fight_power(PowerOf(player));
    NTF_PLAYER_ATTR push;
    *push.mutable_player_info() = player.Get<PlayerInfo>();
    player.Send(push);
}
const Greeting s_ProfileGreeting(20, &PushProfile);

void Rename(Player& player, const CS_RENAME& request) {
    // Its result isn't used, so throwing is its only way to stop a rename. It has to come before
    // the name is stored.
    player.server.CheckName(request.name());
    player.Get<PlayerInfo>().mutable_open_info()->set_name(request.name());
    SC_RENAME reply;
    reply.set_name(request.name());
    player.Send(reply);
}

void ChangeNickname(Player& player, const CS_RENAME_NICKNAME& request) {
    player.Get<PlayerInfo>().mutable_open_info()->set_nickname(request.nickname());
    SC_RENAME_NICKNAME reply;
    reply.set_nickname(request.nickname());
    player.Send(reply);
}

void ChangeHead(Player& player, const CS_MODIFY_HEAD_ID& request) {
    const auto* row = ConfigService::Instance().HeadIconCfgList.GetOne(request.head_id());
    // A picture with BindCardID 0 is open to everybody, any other only to owners of that card. An
    // unknown picture and a missing card get the same error.
    if (!row || (row->BindCardID && !HasCard(player, row->BindCardID))) throw Refusal{ErrorCode::EcParamError};
    player.Get<PlayerInfo>().mutable_open_info()->set_system_head_id(request.head_id());
    SC_MODIFY_HEAD_ID reply;
    reply.set_head_id(request.head_id());
    player.Send(reply);
}

// What a gift code gives, once per player.
void TakeGift(Player& player, const CS_GIFT_CODE& request) {
    // The number is the drop that the code gives. Codes must match exactly, including upper and
    // lower case.
    static const std::map<std::string, int> s_Codes{{"今夜有光", 4001}, {"VIP666", 4002}};
    const auto code = s_Codes.find(request.gift_code());
    if (code == s_Codes.end()) throw Refusal{ErrorCode::EcGiftCodeNotExist};
    // Marks the code as used and looks at the earlier mark in one step. The first "VIP666" creates
    // the entry as false, turns it to true and goes on to drop 4002; the second finds true and is
    // refused.
    if (std::exchange((*player.Get<UsedGiftCodes>().mutable_codes())[code->first], true))
        throw Refusal{ErrorCode::EcGiftCodeUsed};
    Reward(player, FuncType::UseProp, Drop(player, code->second));
    player.Send(SC_GIFT_CODE());
}

PlayerRoleCache CardsOf(Player& player) {
    PlayerRoleCache cards;
    cards.set_player_id(player.Id());
    // Counts the whole card list, while the roles below are only those that stand in a place, so
    // the two numbers can differ.
    cards.set_role_count(player.Get<NTF_ROLE_LIST>().role_list_size());
    *cards.mutable_role_pos() = player.Get<NTF_ROLE_POS_LIST>().role_pos_list();
    *cards.mutable_embattle() = player.Get<NTF_EMBATTLE>().embattle_info();
    for (const RolePosInfo& place : cards.role_pos()) {
        // A place without a card has uuid 0, and CardOf must not be asked for it.
        if (!place.role_uuid()) continue;
        // Card and attributes are added in pairs, so the same index in both lists means the same
        // card.
        const RoleInfo& card = CardOf(player, place.role_uuid());
        *cards.add_roles() = card;
        *cards.add_role_attrs() = AttributesOf(player, card);
    }
    for (const EquipInfo& equip : player.Get<NTF_EQUIP_LIST>().equip_list()) {
        // Equipment with role_pos 0 is left out.
        if (equip.role_pos()) *cards.add_equips() = equip;
    }
    return cards;
}

void ShowOther(Player& player, const CS_QUERY_PLAYER& request) {
    // Throws for an unknown id, so the branches below have a player to describe.
    Player& other = OtherPlayer(player, request.player_id());
    SC_QUERY_PLAYER reply;
    reply.set_query_type(request.query_type());
    if (request.query_type() == static_cast<int>(QueryType::QueryPlayer)) {
        *reply.mutable_player_cache() = CacheOf(other);
    } else if (request.query_type() == static_cast<int>(QueryType::QueryPlayerRole)) {
        *reply.mutable_role_cache() = CardsOf(other);
    } else {
        // Any query type other than the two above ends up here and gets the works.
        reply.mutable_avworks_cache()->set_player_id(request.player_id());
        *reply.mutable_avworks_cache()->mutable_works() = other.Get<NTF_AVWORKS_WORKS_LIST>().works_info();
    }
    player.Send(reply);
}

const Answers s_ProfileAnswers{&Rename, &ChangeNickname, &ChangeHead, &TakeGift, &ShowOther};

}  // namespace
}  // namespace server
