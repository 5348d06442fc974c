// Friends, applicants and the blacklist. The lists keep ids, and are filled in when they are sent.
#include "server/social/friends.h"

#include <algorithm>
#include <cstdlib>

#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/population.h"
#include "server/social/friend_talk.pb.h"

using namespace Velmark;

namespace server {
namespace {

// The level from which strangers apply by themselves. Apply does not ask for it.
constexpr int kFriendsLevel = 6;

using People = google::protobuf::RepeatedPtrField<FriendInfo>;
using Applications = google::protobuf::RepeatedPtrField<FriendApplyInfo>;

// The two IdIn let Names and StrikeOut work on lists of people and on lists of applications alike.
uint64_t IdIn(const FriendInfo& person) {
    return person.player_id();
}

uint64_t IdIn(const FriendApplyInfo& application) {
    return application.friend_info().player_id();
}

template <class List>
bool Names(const List& list, uint64_t id) {
    return std::any_of(list.begin(), list.end(), [=](const auto& entry) { return IdIn(entry) == id; });
}

// Takes out every entry with the id and does nothing if there is none, so callers need not look
// first.
template <class List>
void StrikeOut(List* list, uint64_t id) {
    list->erase(std::remove_if(list->begin(), list->end(), [=](const auto& entry) { return IdIn(entry) == id; }),
                list->end());
}

// Notes the id alone, and at most once. SendLists adds name, level and the like when the list goes
// out.
void Enter(People* list, uint64_t id) {
    if (!Names(*list, id)) list->Add()->set_player_id(id);
}

void SendLists(Player& player) {
    if (!player.IsConnected()) return;
    const auto fillIn = [&](FriendInfo& person) { person = FriendInfoOf(OtherPlayer(player, person.player_id())); };
    SC_FRIEND_INFO& state = player.Get<SC_FRIEND_INFO>();
    // Stored with the friends because TellWhoCameAndWent compares against it: what goes out here
    // need not be pushed again later. Nothing is noted for a player who is not connected, as he
    // hears nothing.
    for (FriendInfo& person : *state.mutable_friends())  // what the client has heard
        person.set_logout_time(LogoutTimeOf(OtherPlayer(player, person.player_id())));
    // Filled in on a copy, so that the stored lists keep little more than ids and the descriptions
    // are fresh at each sending.
    SC_FRIEND_INFO reply = state;
    for (People* list : {reply.mutable_friends(), reply.mutable_tmp_friends(), reply.mutable_black_list()})
        std::for_each(list->begin(), list->end(), fillIn);
    for (Applications* list : {reply.mutable_my_apply_list(), reply.mutable_other_apply_list()}) {
        // Only the person inside is replaced; the greeting and the time of the application stay.
        for (FriendApplyInfo& application : *list)
            fillIn(*application.mutable_friend_info());
    }
    player.Send(reply);
}

void ListFriends(Player& player, const CS_FRIEND_INFO&) {
    SendLists(player);
}

// Those who are made up, the nearest in level first.
std::vector<Player*> StrangersTo(Player& player) {
    const SC_FRIEND_INFO& known = player.Get<SC_FRIEND_INFO>();
    std::vector<Player*> strangers = player.server.MadeUpPlayers();
    // Recent contacts are not left out, so somebody the player has merely talked to can still be
    // recommended or apply.
    std::erase_if(strangers, [&](Player* other) {
        return Names(known.friends(), other->Id()) || Names(known.black_list(), other->Id()) ||
               Names(known.my_apply_list(), other->Id()) || Names(known.other_apply_list(), other->Id());
    });
    const int level = LevelOf(player);
    // Stable, so those equally far in level keep the server's order and Recommend can turn pages
    // through the list. For a player of level 10, level 9 comes before level 12.
    std::ranges::stable_sort(strangers, {}, [=](Player* other) { return std::abs(PersonaOf(*other).level - level); });
    return strangers;
}

void Recommend(Player& player, const CS_FRIEND_RECOMMEND&) {
    constexpr size_t kRecommended = 6, kRounds = 5;
    Acquaintance& state = player.Get<Acquaintance>();
    // Five pages of six, then from the start again: with 7 earlier calls, 7 % 5 * 6 makes 12 the
    // first index.
    const size_t first = state.recommendations() % kRounds * kRecommended;
    state.set_recommendations(state.recommendations() + 1);
    const std::vector<Player*> strangers = StrangersTo(player);
    SC_FRIEND_RECOMMEND reply;
    // The list may end within a page or before it. With 10 strangers the second page has 4 and the
    // third is sent empty.
    for (size_t i = first; i < std::min(first + kRecommended, strangers.size()); ++i) {
        FriendInfo& person = *reply.add_recommends() = FriendInfoOf(*strangers[i]);
        person.set_recommend_reason(static_cast<int>(FriendRecommendReason::FrrTopFightpower));
    }
    player.Send(reply);
}

// Files the bare id with greeting and time in the list, and returns a copy with the person
// described, ready for a push. The other is the one asked in my_apply_list, and the one who asks
// in other_apply_list.
FriendApplyInfo FileApplication(Applications* list, Player& other, const std::string& greeting) {
    FriendApplyInfo& filed = *list->Add();
    filed.mutable_friend_info()->set_player_id(other.Id());
    filed.set_leave_msg(greeting);
    filed.set_apply_time(other.server.now);
    FriendApplyInfo described = filed;
    *described.mutable_friend_info() = FriendInfoOf(other);
    return described;
}

// The receiving half of an application. LetAStrangerApply uses it alone, so such a stranger has
// nothing in his own my_apply_list; StrikeOut in Examine does not mind that.
void ReceiveApplication(Player& player, Player& from, const std::string& greeting) {
    NTF_FRIEND_OTHERAPPLY push;
    *push.mutable_apply_info() =
        FileApplication(player.Get<SC_FRIEND_INFO>().mutable_other_apply_list(), from, greeting);
    player.Send(push);
    SendLists(player);
}

// Those who are made up agree after a moment.
void Apply(Player& player, const CS_FRIEND_APPLY& request) {
    constexpr uint64_t kThinkingSeconds = 8;
    if (request.player_id() == player.Id()) throw Refusal{ErrorCode::EcFriendApplySelf};
    Player& other = OtherPlayer(player, request.player_id());
    SC_FRIEND_INFO& own = player.Get<SC_FRIEND_INFO>();
    if (Names(own.friends(), other.Id())) throw Refusal{ErrorCode::EcFriendAlreadyFriend};
    // The entry stays until the other one answers, and Examine strikes it out on a refusal too, so
    // that a new try is possible after it.
    if (Names(own.my_apply_list(), other.Id())) throw Refusal{ErrorCode::EcFriendRepeatedApply};
    NTF_FRIEND_MYAPPLY sent;
    *sent.mutable_apply_info() = FileApplication(own.mutable_my_apply_list(), other, request.apply_msg());
    player.Send(sent);
    ReceiveApplication(other, player, request.apply_msg());
    if (other.IsMadeUp()) {
        // The answer goes in as the made-up player's own request, so Examine treats it like a real
        // one. It names the player, because an id of 0 would answer all who wait.
        CS_FRIEND_EXAMINE answer;
        answer.set_player_id(player.Id());
        answer.set_agree(static_cast<int>(DecisionType::DecisionAgree));
        other.At(player.server.now + kThinkingSeconds, answer);
    }
    SC_FRIEND_APPLY reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

// One side only, so Examine calls it for both. Applications are struck out in both directions, in
// case the two had asked each other, and so is an entry on the blacklist.
void Befriend(Player& player, Player& other) {
    SC_FRIEND_INFO& state = player.Get<SC_FRIEND_INFO>();
    StrikeOut(state.mutable_my_apply_list(), other.Id());
    StrikeOut(state.mutable_other_apply_list(), other.Id());
    StrikeOut(state.mutable_black_list(), other.Id());
    Enter(state.mutable_friends(), other.Id());
}

void Examine(Player& player, const CS_FRIEND_EXAMINE& request) {
    SC_FRIEND_EXAMINE reply;
    // A copy, because StrikeOut and Befriend take entries out of the stored list while the loop
    // runs.
    const Applications waiting = player.Get<SC_FRIEND_INFO>().other_apply_list();
    for (const FriendApplyInfo& application : waiting) {
        // An id of 0 answers every application: with three waiting, one request accepts or refuses
        // all three.
        if (request.player_id() && request.player_id() != IdIn(application)) continue;
        Player& applicant = OtherPlayer(player, IdIn(application));
        StrikeOut(player.Get<SC_FRIEND_INFO>().mutable_other_apply_list(), applicant.Id());
        StrikeOut(applicant.Get<SC_FRIEND_INFO>().mutable_my_apply_list(), player.Id());
        reply.add_players(applicant.Id());
        // A refused applicant is struck out above on both sides, but no message tells him.
        if (request.agree() != static_cast<int>(DecisionType::DecisionAgree)) continue;
        Befriend(player, applicant);
        Befriend(applicant, player);
        NTF_NEW_FRIEND news;
        *news.mutable_friend_info() = FriendInfoOf(player);
        applicant.Send(news);
        SendLists(applicant);
    }
    reply.set_agree(request.agree());
    player.Send(reply);
}

void PartFrom(Player& player, uint64_t id) {
    StrikeOut(player.Get<SC_FRIEND_INFO>().mutable_friends(), id);
    StrikeOut(player.Get<SC_FRIEND_INFO>().mutable_tmp_friends(), id);
}

// Ends it on both sides but sends only the other's lists; the caller has to tell the player
// himself.
void EndFriendship(Player& player, Player& other) {
    PartFrom(player, other.Id());
    PartFrom(other, player.Id());
    SendLists(other);
}

void Remove(Player& player, const CS_FRIEND_DEL& request) {
    if (!Names(player.Get<SC_FRIEND_INFO>().friends(), request.player_id()))
        throw Refusal{ErrorCode::EcFriendNotFriendship};
    EndFriendship(player, OtherPlayer(player, request.player_id()));
    SC_FRIEND_DEL reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Block(Player& player, const CS_FRIEND_ADD_BLACK_LIST& request) {
    // Works for strangers too, as there is then nothing to strike out. The blacklist is filled
    // before SendLists, or the client would not see the new entry.
    EndFriendship(player, OtherPlayer(player, request.player_id()));
    Enter(player.Get<SC_FRIEND_INFO>().mutable_black_list(), request.player_id());
    SendLists(player);
    SC_FRIEND_ADD_BLACK_LIST reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

void Unblock(Player& player, const CS_FRIEND_DEL_BLACK_LIST& request) {
    // The friendship that Block ended does not come back with this.
    StrikeOut(player.Get<SC_FRIEND_INFO>().mutable_black_list(), request.player_id());
    SendLists(player);
    SC_FRIEND_DEL_BLACK_LIST reply;
    reply.set_player_id(request.player_id());
    player.Send(reply);
}

// By name, or else by id.
void Search(Player& player, const CS_FRIEND_SEARCH& request) {
    Player* other = player.server.FindPlayer(request.player_name());
    // strtoull gives 0 for text without a leading number, so 0 means that no id was typed. It
    // stops at the first other character: "12ab" looks for player 12 if nobody has that name.
    const uint64_t id = std::strtoull(request.player_name().c_str(), nullptr, 10);
    if (!other && id != 0) other = player.server.FindPlayer(id);
    SC_FRIEND_SEARCH reply;
    // If nobody is found, the reply goes out without a person and is no refusal.
    if (other) *reply.mutable_friend_info() = FriendInfoOf(*other);
    player.Send(reply);
}

const Answers s_FriendAnswers{&ListFriends, &Recommend, &Apply, &Examine, &Remove, &Block, &Unblock, &Search};

void TellWhoCameAndWent(Player& player) {
    if (!player.playing) return;
    for (FriendInfo& person : *player.Get<SC_FRIEND_INFO>().mutable_friends()) {
        Player& other = OtherPlayer(player, person.player_id());
        if (LogoutTimeOf(other) == person.logout_time()) continue;
        // Noted with the push, or the same change would be told again every hour.
        person.set_logout_time(LogoutTimeOf(other));
        NTF_FRIEND_UPDATE push;
        *push.mutable_friend_info() = FriendInfoOf(other);
        player.Send(push);
    }
}
const Schedule s_ComingAndGoing = Schedule::Every(kHour, &TellWhoCameAndWent);

void LetAStrangerApply(Player& player) {
    constexpr int kMostWaiting = 3;
    // The limit counts all who wait, real players too. ReceiveApplication adds one, so a fourth
    // never comes from here.
    if (LevelOf(player) < kFriendsLevel || player.Get<SC_FRIEND_INFO>().other_apply_list_size() >= kMostWaiting) return;
    static constexpr const char* kGreetings[] = {"看了你们家的演出，交个朋友吧。", "缺伴唱吗？我会三个声部。",
                                                 "听说你们前台有只猫。", "同行见面，互相捧个场？",
                                                 "下班总路过你们家的灯，今天想进来坐坐。"};
    const std::vector<Player*> strangers = StrangersTo(player);
    const size_t waiting = player.Get<SC_FRIEND_INFO>().other_apply_list_size();  // none of them says the same
    // On day 101 with one waiting, 102 % 5 picks index 2. With at most two waiting and five
    // greetings, the sums of one day never meet.
    const size_t greeting = (DayOf(player.server.now) + waiting) % std::size(kGreetings);
    // The nearest in level. StrangersTo leaves out those who wait already, so the next call brings
    // somebody else.
    if (!strangers.empty()) ReceiveApplication(player, *strangers.front(), kGreetings[greeting]);
}
const Schedule s_StrangersApply = Schedule::EachDay(&LetAStrangerApply, 19);

void WelcomeANewcomer(Player& player) {
    // Below the level nothing is noted, so this is tried again after later changes.
    if (!player.playing || player.Get<Acquaintance>().was_welcomed() || LevelOf(player) < kFriendsLevel) return;
    // Noted even if the player has friends already; whoever loses them later is not welcomed
    // again.
    player.Get<Acquaintance>().set_was_welcomed(true);
    if (player.Get<SC_FRIEND_INFO>().friends().empty()) LetAStrangerApply(player);
}
const AfterChanges s_Welcome(&WelcomeANewcomer);

}  // namespace

// Looks in one direction only: whether the player has blocked the id, not the reverse.
bool HasBlocked(Player& player, uint64_t id) {
    return Names(player.Get<SC_FRIEND_INFO>().black_list(), id);
}

void NoteRecentContact(Player& player, uint64_t id) {
    // Enter would skip a known id as well, but the lists would then go out with every line that is
    // said.
    if (Names(player.Get<SC_FRIEND_INFO>().tmp_friends(), id)) return;
    Enter(player.Get<SC_FRIEND_INFO>().mutable_tmp_friends(), id);
    SendLists(player);
}

}  // namespace server
