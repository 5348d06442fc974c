// What two players say to each other.
#include "server/account/people.h"
#include "server/answers.h"
#include "server/game_server.h"
#include "server/social/friend_talk.pb.h"
#include "server/social/friends.h"

using namespace Velmark;

namespace server {
namespace {

// Both see it, the one who says it too.
void Say(Player& player, uint64_t from, uint64_t to, const std::string& text, int emojiType) {
    // Each listener keeps a copy in a log of his own, with its own id. From and to are the same in
    // both copies, and ListTalk and CountUnread tell the sides apart by them.
    NTF_FRIEND_TALK push;
    FriendTalkMsg& message = *push.mutable_talk_msg();
    message.set_msg_id(player.server.NewId());
    message.set_from_id(from);
    message.set_to_id(to);
    message.set_emoji_type(emojiType);
    message.set_talk_msg(text);
    message.set_create_time(player.server.now);
    *player.Get<SC_FRIEND_GETTALK>().add_talk_msg() = message;
    player.Send(push);
}

void AnswerSoon(Player& madeUp, Player& to) {
    constexpr uint64_t kTypingSeconds = 3;
    static constexpr std::pair<const char*, int> kAnswers[] = {{"哈哈，就知道你会这么说。<%1>", 0},
                                                               {"等我排练完，十分钟！", 0},
                                                               {"banban3", 1},
                                                               {"真的假的？我截图了。", 0},
                                                               {"好，老地方见，灯亮着那家。", 0}};
    // The log has the new line already. With each line and its answer it grows by two, and since
    // five is odd, all entries get their turn: 1, 3, 5, 7 and 9 lines give entries 1, 3, 0, 2 and
    // 4.
    const auto& [text, emojiType] = kAnswers[to.Get<SC_FRIEND_GETTALK>().talk_msg_size() % std::size(kAnswers)];
    CS_FRIEND_TALK answer;
    answer.set_player_id(to.Id());
    answer.set_msg(text);
    answer.set_emoji_type(emojiType);
    // Put in as a request of the made-up player. In Talk the real player is then the other side,
    // so no answer to the answer follows.
    madeUp.At(to.server.now + kTypingSeconds, answer);
}

void Talk(Player& player, const CS_FRIEND_TALK& request) {
    Player& other = OtherPlayer(player, request.player_id());
    // A block on either side is enough. Friendship is not asked for, so strangers can talk too.
    if (&other == &player || HasBlocked(player, other.Id()) || HasBlocked(other, player.Id()))
        throw Refusal{ErrorCode::EcFriendNotFriendship};
    for (const auto& [listener, contact] : {std::pair{&player, &other}, {&other, &player}}) {
        // Made-up players keep neither a log nor recent contacts.
        if (listener->IsMadeUp()) continue;
        // Comes before the line itself, so that a new contact is in the client's lists when the
        // message arrives.
        NoteRecentContact(*listener, contact->Id());
        Say(*listener, player.Id(), other.Id(), request.msg(), request.emoji_type());
    }
    if (other.IsMadeUp() && LogoutTimeOf(other) == 0) AnswerSoon(other, player);
    player.Send(SC_FRIEND_TALK());
}

void ListTalk(Player& player, const CS_FRIEND_GETTALK& request) {
    SC_FRIEND_GETTALK reply;
    reply.set_player_id(request.player_id());
    // The log holds the player's talks with everyone, so one talk has to be picked out by the
    // other's id.
    for (const FriendTalkMsg& message : player.Get<SC_FRIEND_GETTALK>().talk_msg()) {
        if (message.from_id() == request.player_id() || message.to_id() == request.player_id())
            *reply.add_talk_msg() = message;
    }
    player.Send(reply);
}

void RememberRead(Player& player, const CS_FRIEND_LASTMSG& request) {
    (*player.Get<LastRead>().mutable_by_friend())[request.player_id()] = request.last_msg_time();
    SC_FRIEND_LASTMSG reply;
    reply.set_player_id(request.player_id());
    reply.set_last_msg(request.last_msg_time());
    player.Send(reply);
}

void CountUnread(Player& player, const CS_FRIEND_UNREAD& request) {
    // What was said before the player came here for the first time counts as read.
    const uint64_t kRecent = player.server.now - 2 * 3600;
    const auto& read = player.Get<LastRead>().by_friend();
    const auto found = read.find(request.player_id());
    // Without a mark from RememberRead only the last two hours count.
    const uint64_t since = found == read.end() ? kRecent : found->second;
    SC_FRIEND_UNREAD reply;
    reply.set_player_id(request.player_id());
    for (const FriendTalkMsg& message : player.Get<SC_FRIEND_GETTALK>().talk_msg()) {
        // The marked time itself counts as read: with a mark at 1000, lines from 990, 1000 and
        // 1010 make one unread. The player's own lines are left out, since only from_id is
        // compared.
        if (message.from_id() == request.player_id() && message.create_time() > since)
            reply.set_unread_count(reply.unread_count() + 1);
    }
    player.Send(reply);
}

const Answers s_FriendTalkAnswers{&Talk, &ListTalk, &RememberRead, &CountUnread};

}  // namespace
}  // namespace server
