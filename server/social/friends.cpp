// Friends, applicants and the blacklist. The lists keep ids, and are filled in when they are sent.
#include "server/account/people.h"
#include "server/answers.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

template <class List>
auto Find(List& list, uint64_t id) {
    return std::find_if(list.begin(), list.end(),
                        [&](const FriendInfo& friendInfo) { return friendInfo.player_id() == id; });
}

FriendInfo Person(Player& player, uint64_t id) {
    FriendInfo person;
    person.set_player_id(OtherPlayer(player, id).Id());
    return person;
}

void ListFriends(Player& player, const CS_FRIEND_INFO&) {
    const auto fillIn = [&](FriendInfo& person) {
        person.MergeFrom(FriendInfoOf(OtherPlayer(player, person.player_id())));
    };
    SC_FRIEND_INFO reply = player.Get<SC_FRIEND_INFO>();
    for (FriendInfo& person : *reply.mutable_friends())
        fillIn(person);
    for (FriendInfo& person : *reply.mutable_black_list())
        fillIn(person);
    for (FriendApplyInfo& applicant : *reply.mutable_other_apply_list())
        fillIn(*applicant.mutable_friend_info());
    player.Send(reply);
}

// The strangers who are nearest in level.
void Recommend(Player& player, const CS_FRIEND_RECOMMEND&) {
    constexpr int kRecommended = 6;
    const SC_FRIEND_INFO& known = player.Get<SC_FRIEND_INFO>();
    std::multimap<int, Player*> strangers;
    for (Player* other : player.server.MadeUpPlayers()) {
        if (Find(known.friends(), other->Id()) == known.friends().end() &&
            Find(known.black_list(), other->Id()) == known.black_list().end())
            strangers.emplace(std::abs(LevelOf(*other) - LevelOf(player)), other);
    }
    SC_FRIEND_RECOMMEND reply;
    for (const auto& [distance, other] : strangers) {
        if (reply.recommends_size() == kRecommended) break;
        FriendInfo& person = *reply.add_recommends() = FriendInfoOf(*other);
        person.set_recommend_reason(static_cast<int>(FriendRecommendReason::FrrTopFightpower));
    }
    player.Send(reply);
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
    Player* other = player.server.FindPlayer(request.player_name());
    if (!other) throw Refusal{ErrorCode::EcPlayerNotfound};
    SC_FRIEND_SEARCH reply;
    *reply.mutable_friend_info() = FriendInfoOf(*other);
    player.Send(reply);
}

const Answers s_FriendAnswers{&ListFriends, &Recommend, &Apply, &Examine, &Remove, &Block, &Unblock, &Search};

}  // namespace
}  // namespace server
