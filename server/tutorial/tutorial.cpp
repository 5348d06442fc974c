// How far players are in the tutorial.
#include "server/answers.h"
#include "server/greeting.h"

using namespace Velmark;

namespace server {
namespace {

void PushGuides(Player& player) {
    player.Send(player.Get<NTF_NEW_GUIDE_INFO>());
}
const Greeting s_TutorialGreeting(65, &PushGuides);

void EndTrunk(Player& player, const CS_NEW_GUIDE_DONE& request) {
    player.Get<NTF_NEW_GUIDE_INFO>().mutable_new_guide_info()->add_new_guide_ids(request.new_guide_id());
    SC_NEW_GUIDE_DONE reply;
    reply.set_new_guide_id(request.new_guide_id());
    player.Send(reply);
}

void SeeGuide(Player& player, const CS_FUNC_GUILD_DONE& request) {
    player.Get<NTF_NEW_GUIDE_INFO>().mutable_new_guide_info()->add_func_guide_ids(request.func_guide_id());
    SC_FUNC_GUILD_DONE reply;
    reply.set_func_guide_id(request.func_guide_id());
    player.Send(reply);
}

const Answers s_TutorialAnswers{&EndTrunk, &SeeGuide};

}  // namespace
}  // namespace server
