// Names and head pictures of players, and what others see of them.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/social/friends.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushProfile(Player& player) {
    player.Get<PlayerInfo>().mutable_open_info()->set_fight_power(PowerOf(player));
    NTF_PLAYER_ATTR push;
    *push.mutable_player_info() = player.Get<PlayerInfo>();
    player.Send(push);
}
const Greeting s_ProfileGreeting(20, &PushProfile);

void Rename(Player& player, const CS_RENAME& request) {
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
    if (!row || (row->BindCardID && !HasCard(player, row->BindCardID))) throw Refusal{ErrorCode::EcParamError};
    player.Get<PlayerInfo>().mutable_open_info()->set_system_head_id(request.head_id());
    SC_MODIFY_HEAD_ID reply;
    reply.set_head_id(request.head_id());
    player.Send(reply);
}

// What a gift code gives, once per player.
void TakeGift(Player& player, const CS_GIFT_CODE& request) {
    struct Used {
        std::set<std::string> codes;
    };
    static const std::map<std::string, int> s_Codes{{"今夜有光", 4001}, {"VIP666", 4002}};
    const auto code = s_Codes.find(request.gift_code());
    if (code == s_Codes.end()) throw Refusal{ErrorCode::EcGiftCodeNotExist};
    if (!player.Get<Used>().codes.insert(code->first).second) throw Refusal{ErrorCode::EcGiftCodeUsed};
    Reward(player, FuncType::UseProp, Drop(player, code->second));
    player.Send(SC_GIFT_CODE());
}

PlayerCache ProfileOf(const FriendInfo& person) {
    PlayerCache profile;
    PlayerOpenInfo& open = *profile.mutable_open_info();
    open.set_player_id(person.player_id());
    open.set_name(person.player_name());
    open.set_system_head_id(person.head_id());
    open.set_fight_power(person.fight_power());
    open.set_grade(person.grade());
    profile.set_level(person.level());
    profile.set_sex(person.sex());
    return profile;
}

PlayerRoleCache CardsOf(Player& player) {
    PlayerRoleCache cards;
    cards.set_role_count(player.Get<NTF_ROLE_LIST>().role_list_size());
    *cards.mutable_role_pos() = player.Get<NTF_ROLE_POS_LIST>().role_pos_list();
    *cards.mutable_embattle() = player.Get<NTF_EMBATTLE>().embattle_info();
    for (const RolePosInfo& place : cards.role_pos()) {
        if (!place.role_uuid()) continue;
        const RoleInfo& card = CardOf(player, place.role_uuid());
        *cards.add_roles() = card;
        *cards.add_role_attrs() = AttributesOf(player, card);
    }
    for (const EquipInfo& equip : player.Get<NTF_EQUIP_LIST>().equip_list()) {
        if (equip.role_pos()) *cards.add_equips() = equip;
    }
    return cards;
}

// Those who exist only in data files have the cards of whoever asks.
void ShowOther(Player& player, const CS_QUERY_PLAYER& request) {
    const auto person = FindPerson(player, request.player_id());
    if (!person) throw Refusal{ErrorCode::EcPlayerNotfound};
    SC_QUERY_PLAYER reply;
    reply.set_query_type(request.query_type());
    if (request.query_type() == static_cast<int>(QueryType::QueryPlayer)) {
        *reply.mutable_player_cache() = ProfileOf(*person);
    } else if (request.query_type() == static_cast<int>(QueryType::QueryPlayerRole)) {
        Player* other = player.server.FindPlayer(request.player_id());
        *reply.mutable_role_cache() = CardsOf(other ? *other : player);
    } else {
        reply.mutable_avworks_cache()->set_player_id(request.player_id());
    }
    player.Send(reply);
}

const Answers s_ProfileAnswers{&Rename, &ChangeNickname, &ChangeHead, &TakeGift, &ShowOther};

}  // namespace
}  // namespace server
