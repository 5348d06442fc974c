// The server's time, and the sign of life that the client asks for.
#include "server/answers.h"
#include "server/game_server.h"
#include "server/greeting.h"

using namespace Velmark;

namespace server {
namespace {

void PushTime(Player& player) {
    NTF_SYNC_TIME time;
    time.set_timestamp(player.server.now);
    player.Send(time);
}
const Greeting s_ServerTimeGreeting(10, &PushTime);

void AnswerHeartbeat(Player& player, const CS_HEARTBEAT&) {
    player.Send(SC_HEARTBEAT());
}
const Answers s_ServerTimeAnswers{&AnswerHeartbeat};

}  // namespace
}  // namespace server
