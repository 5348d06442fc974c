// The cat of the house, which is awake at noon and in the evening.
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

// Clients ask by themselves, so a "no" is no refusal that players are told.
void TellIfAwake(Player& player, const CS_CAN_TOUCH_CAT&) {
    const int hour = HourOf(player.server.now);
    const bool isAwake = hour == 12 || hour == 13 || hour == 18 || hour == 19;
    SC_CAN_TOUCH_CAT reply;
    if (!isAwake) reply.set_result(static_cast<int>(ErrorCode::EcTouchcatNotOpen));
    player.Send(reply);
}

void Touch(Player& player, const CS_TOUCH_HOME_CAT&) {
    player.Send(SC_TOUCH_HOME_CAT());
}

const Answers s_CatAnswers{&TellIfAwake, &Touch};

}  // namespace
}  // namespace server
