// The channels in which all players talk.
#include "server/account/people.h"
#include "server/answers.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

void Send(Player& player, const CS_CHAT_SEND& request) {
    NTF_CHAT_MSG_GET push;
    push.set_channel_id(request.channel_id());
    push.set_emoji_type(request.emoji_type());
    push.set_send_msg(request.send_msg());
    *push.mutable_sender_info() = ChatEntityOf(player);
    player.server.Push(push);
}
const Answers s_ChatAnswers{&Send};

}  // namespace
}  // namespace server
