// The channels in which all players talk.
#include "config/config_service.h"
#include "core/texts.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/mainscreen/tasks.h"
#include "server/social/chat.pb.h"
#include "server/social/friends.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kWorldChannel = 2;
constexpr int kGuildChannel = 3;
constexpr int kPlatformChannel = 4;
constexpr uint64_t kChatterPause = 3 * kMinute;

// The row of ChatConfCfg with a channel's wait has the channel's number.
void BeginChatWait(Player& player, int channel) {
    // A refused line is not noted as sent, so trying too early does not prolong the wait. With a
    // Value of 5 and a line at 100, one at 104 is refused and one at 105 goes through. A channel
    // without a row has no wait.
    const uint64_t now = player.server.now;
    uint64_t& sent = (*player.Get<ChatTimes>().mutable_sent())[channel];
    const auto* wait = ConfigService::Instance().ChatConfCfgList.GetOne(channel);
    if (wait && now < sent + static_cast<uint64_t>(wait->Value)) throw Refusal{ErrorCode::EcChatCdFreeze};
    sent = now;
}

// Those with the same number hear each other in that channel; 0 hears nobody.
uint64_t CircleOf(const ChatEntity& person, int channel) {
    if (channel == kGuildChannel) return person.guild_id();
    // The comparison gives 1 in the world channel, so all share one circle there, and 0 for any
    // channel number that is none of the three.
    return channel == kPlatformChannel ? static_cast<uint64_t>(person.faction()) : channel == kWorldChannel;
}

void SayInChannel(Player& player, const CS_CHAT_SEND& request) {
    NTF_CHAT_MSG_GET push;
    push.set_channel_id(request.channel_id());
    push.set_emoji_type(request.emoji_type());
    push.set_send_msg(request.send_msg());
    *push.mutable_sender_info() = ChatEntityOf(player);

    // The channel number comes from the client. Circle 0 is refused before the wait begins, so a
    // try without a guild does not use up the wait.
    const uint64_t circle = CircleOf(push.sender_info(), request.channel_id());
    if (circle == 0) throw Refusal{ErrorCode::EcParamError};
    BeginChatWait(player, request.channel_id());
    for (Player* listener : player.server.RealPlayers()) {
        if (listener->IsConnected() && CircleOf(ChatEntityOf(*listener), request.channel_id()) == circle)
            listener->Send(push);
    }
    CountForTask(player, DailyTaskConditionType::DailyTaskCondPlayerChat);
}
const Answers s_ChatAnswers{&SayInChannel};

Player* SpeakerAmong(std::vector<Player*> people, Player& listener, uint64_t turn, int level) {
    std::erase_if(people, [&](Player* person) {
        return !person->IsMadeUp() || LevelOf(*person) < level || LogoutTimeOf(*person) != 0 ||
               HasBlocked(listener, person->Id());
    });
    return people.empty() ? nullptr : people[turn % people.size()];
}

// Every fourth line comes from the player's own guild, which would else be too small to be heard.
Player* SpeakerOfTurn(Player& listener, uint64_t turn, int level) {
    constexpr uint64_t kTurns = 4;
    // Turns 3, 7 and 11 are the guild's, and turn / 4 makes 0, 1 and 2 of them, so its members
    // speak one after another. Without a guild or a fit member the turn falls to all made-up
    // players.
    if (const Guild* guild = turn % kTurns == kTurns - 1 ? FindGuildOf(listener) : nullptr) {
        Player* member = SpeakerAmong(MembersOf(listener.server, *guild), listener, turn / kTurns, level);
        if (member) return member;
    }
    return SpeakerAmong(listener.server.MadeUpPlayers(), listener, turn * 7, level);
}

// Only those who are there hear the made-up players, so this needs no schedule.
void LetOthersChatter(Player& player) {
    ChatTimes& times = player.Get<ChatTimes>();
    const uint64_t due = times.next_chatter();
    if (player.server.now < due) return;
    // Set before the ways out below, so a turn without a line or a speaker also waits the full
    // pause.
    times.set_next_chatter(player.server.now + kChatterPause);
    // The first call only starts the clock; a line follows three minutes later at the earliest.
    if (due == 0) return;

    const std::vector<std::string> lines = player.server.samples.Lines("social/chatter.txt");
    if (lines.empty()) return;
    // Taken from the clock and not counted per player, so all who are due within the same three
    // minutes get the same line.
    const uint64_t turn = player.server.now / kChatterPause;
    const std::string& line = lines[turn % lines.size()];
    const size_t blank = line.find(' ');  // behind the level
    Player* speaker = SpeakerOfTurn(player, turn, ParseNumber<int>(line.substr(0, blank)).value_or(0));
    if (!speaker) return;
    NTF_CHAT_MSG_GET push;
    push.set_send_msg(line.substr(blank + 1));
    *push.mutable_sender_info() = ChatEntityOf(*speaker);
    // A later match overwrites an earlier one, so the order matters: a guild mate ends in channel
    // 3, one of the same faction in 4, the others in 2.
    for (const int channel : {kWorldChannel, kPlatformChannel, kGuildChannel}) {  // the smallest that both share
        const uint64_t circle = CircleOf(push.sender_info(), channel);
        if (circle != 0 && circle == CircleOf(ChatEntityOf(player), channel)) push.set_channel_id(channel);
    }
    player.Send(push);
}
const AfterChanges s_Chatter(&LetOthersChatter);

}  // namespace
}  // namespace server
