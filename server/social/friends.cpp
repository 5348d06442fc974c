#include "server/social/friends.h"

#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

template <class List>
auto Find(List& list, uint64_t id) {
    return std::find_if(list.begin(), list.end(),
                        [&](const FriendInfo& friendInfo) { return friendInfo.player_id() == id; });
}

FriendInfo Describe(Player& player) {
    const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
    FriendInfo described;
    described.set_player_id(profile.player_id());
    described.set_player_name(profile.name());
    described.set_head_id(profile.system_head_id());
    described.set_level(OwnCard(player).level());
    described.set_fight_power(profile.fight_power());
    described.set_grade(profile.grade());
    described.set_sex(ConfigService::Instance().CardCfgList.GetOne(OwnCard(player).cid())->Sex);
    if (!player.playing) described.set_logout_time(player.server.now);
    return described;
}

FriendInfo Person(Player& player, uint64_t id) {
    const auto found = FindPerson(player, id);
    if (!found) throw Refusal{ErrorCode::EcPlayerNotfound};
    return *found;
}

void ListFriends(Player& player, const CS_FRIEND_INFO&) {
    player.Send(player.Get<SC_FRIEND_INFO>());
}

// Whoever is asked agrees at once.
void Apply(Player& player, const CS_FRIEND_APPLY& request) {
    if (request.player_id() == player.Id()) throw Refusal{ErrorCode::EcFriendApplySelf};
    auto& friends = *player.Get<SC_FRIEND_INFO>().mutable_friends();
    if (Find(friends, request.player_id()) != friends.end()) throw Refusal{ErrorCode::EcFriendAlreadyFriend};
    *friends.Add() = Person(player, request.player_id());
    SC_FRIEND_APPLY reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Examine(Player& player, const CS_FRIEND_EXAMINE& request) {
    SC_FRIEND_INFO& state = player.Get<SC_FRIEND_INFO>();
    SC_FRIEND_EXAMINE reply;
    auto& waiting = *state.mutable_other_apply_list();
    for (auto applicant = waiting.begin(); applicant != waiting.end();) {
        const FriendInfo person = applicant->friend_info();
        if (request.player_id() && request.player_id() != person.player_id()) {
            ++applicant;
            continue;
        }
        if (request.agree() == static_cast<int>(DecisionType::DecisionAgree)) *state.add_friends() = person;
        reply.add_players(person.player_id());
        applicant = waiting.erase(applicant);
    }
    reply.set_agree(request.agree());
    player.Send(reply);
}

void Remove(Player& player, const CS_FRIEND_DEL& request) {
    auto& friends = *player.Get<SC_FRIEND_INFO>().mutable_friends();
    const auto found = Find(friends, request.player_id());
    if (found == friends.end()) throw Refusal{ErrorCode::EcFriendNotFriendship};
    friends.erase(found);
    SC_FRIEND_DEL reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Block(Player& player, const CS_FRIEND_ADD_BLACK_LIST& request) {
    SC_FRIEND_INFO& state = player.Get<SC_FRIEND_INFO>();
    const auto found = Find(*state.mutable_friends(), request.player_id());
    if (found != state.friends().end()) {
        *state.add_black_list() = *found;
        state.mutable_friends()->erase(found);
    } else {
        *state.add_black_list() = Person(player, request.player_id());
    }
    SC_FRIEND_ADD_BLACK_LIST reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Unblock(Player& player, const CS_FRIEND_DEL_BLACK_LIST& request) {
    auto& blocked = *player.Get<SC_FRIEND_INFO>().mutable_black_list();
    const auto found = Find(blocked, request.player_id());
    if (found != blocked.end()) blocked.erase(found);
    SC_FRIEND_DEL_BLACK_LIST reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Search(Player& player, const CS_FRIEND_SEARCH& request) {
    SC_FRIEND_SEARCH reply;
    for (const FriendInfo& person : player.Get<SC_FRIEND_RECOMMEND>().recommends()) {
        if (person.player_name() == request.player_name()) *reply.mutable_friend_info() = person;
    }
    if (Player* other = player.server.FindPlayer(request.player_name()))
        *reply.mutable_friend_info() = Describe(*other);
    if (!reply.has_friend_info()) throw Refusal{ErrorCode::EcPlayerNotfound};
    player.Send(reply);
}

const Answers s_FriendAnswers{&ListFriends, &Apply, &Examine, &Remove, &Block, &Unblock, &Search};

}  // namespace

std::optional<FriendInfo> FindPerson(Player& player, uint64_t id) {
    if (Player* other = player.server.FindPlayer(id)) return Describe(*other);
    const SC_FRIEND_INFO& state = player.Get<SC_FRIEND_INFO>();
    for (const auto* list : {&state.friends(), &state.black_list(), &player.Get<SC_FRIEND_RECOMMEND>().recommends()}) {
        const auto found = Find(*list, id);
        if (found != list->end()) return *found;
    }
    for (const FriendApplyInfo& applicant : state.other_apply_list()) {
        if (applicant.friend_info().player_id() == id) return applicant.friend_info();
    }
    return {};
}
}  // namespace server
