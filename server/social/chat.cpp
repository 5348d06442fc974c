// The channels in which all players talk.
#include "config/config_service.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/mainscreen/tasks.h"
#include "server/social/chat.pb.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kWorldChannel = 2;
constexpr int kPlatformChannel = 4;
constexpr uint64_t kChatterPause = 3 * kMinute;

// The row of ChatConfCfg with a channel's wait has the channel's number.
void BeginChatWait(Player& player, int channel) {
    ChatTimes& times = player.Get<ChatTimes>();
    const uint64_t now = player.server.now;
    const uint64_t sent = channel == kWorldChannel ? times.world_sent() : times.platform_sent();
    const auto* wait = ConfigService::Instance().ChatConfCfgList.GetOne(channel);
    if (wait && now < sent + static_cast<uint64_t>(wait->Value)) throw Refusal{ErrorCode::EcChatCdFreeze};
    channel == kWorldChannel ? times.set_world_sent(now) : times.set_platform_sent(now);
}

void SayInChannel(Player& player, const CS_CHAT_SEND& request) {
    NTF_CHAT_MSG_GET push;
    push.set_channel_id(request.channel_id());
    push.set_emoji_type(request.emoji_type());
    push.set_send_msg(request.send_msg());
    *push.mutable_sender_info() = ChatEntityOf(player);

    const int platform = push.sender_info().faction();
    const bool isWorld = request.channel_id() == kWorldChannel;
    if (!isWorld && (request.channel_id() != kPlatformChannel || platform == 0)) throw Refusal{ErrorCode::EcParamError};
    BeginChatWait(player, request.channel_id());
    for (Player* listener : player.server.RealPlayers()) {
        if (listener->IsConnected() && (isWorld || ChatEntityOf(*listener).faction() == platform)) listener->Send(push);
    }
    CountForTask(player, DailyTaskConditionType::DailyTaskCondPlayerChat);
}
const Answers s_ChatAnswers{&SayInChannel};

// Only those who are there hear the made-up players, so this needs no schedule.
void LetOthersChatter(Player& player) {
    ChatTimes& times = player.Get<ChatTimes>();
    const uint64_t due = times.next_chatter();
    if (player.server.now < due) return;
    times.set_next_chatter(player.server.now + kChatterPause);
    if (due == 0) return;

    const std::vector<std::string> lines = player.server.samples.Lines("social/chatter.txt");
    const std::vector<Player*> speakers = player.server.MadeUpPlayers();
    if (lines.empty() || speakers.empty()) return;
    const uint64_t turn = player.server.now / kChatterPause;
    NTF_CHAT_MSG_GET push;
    push.set_send_msg(lines[turn % lines.size()]);
    *push.mutable_sender_info() = ChatEntityOf(*speakers[turn * 7 % speakers.size()]);
    const int platform = push.sender_info().faction();
    push.set_channel_id(platform != 0 && platform == ChatEntityOf(player).faction() ? kPlatformChannel : kWorldChannel);
    player.Send(push);
}
const AfterChanges s_Chatter(&LetOthersChatter);

}  // namespace
}  // namespace server
