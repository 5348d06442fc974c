// The channels in which all players talk.
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

void Send(Player& player, const CS_CHAT_SEND& request) {
    NTF_CHAT_MSG_GET push;
    push.set_channel_id(request.channel_id());
    push.set_emoji_type(request.emoji_type());
    push.set_send_msg(request.send_msg());
    const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
    ChatEntity& sender = *push.mutable_sender_info();
    sender.set_player_id(profile.player_id());
    sender.set_name(profile.name());
    sender.set_level(OwnCard(player).level());
    sender.set_card_id(OwnCard(player).cid());
    sender.set_kawei(profile.grade());
    sender.set_faction(profile.faction());
    sender.set_head_id(profile.system_head_id());
    player.server.Push(push);
}
const Answers s_ChatAnswers{&Send};

}  // namespace
}  // namespace server
