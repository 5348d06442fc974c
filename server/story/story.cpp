// Which parts of the story players have watched, and how far they are in the tutorial.
#include "server/answers.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushProgress(Player& player) {
    player.Send(player.Get<NTF_PLOT_REVIEW_LIST>());
    player.Send(player.Get<NTF_NEW_GUIDE_INFO>());
}
const Greeting s_StoryGreeting(60, &PushProgress);

void ListParts(Player& player, const CS_PLOT_REVIEW_LIST&) {
    player.Send(player.Get<NTF_PLOT_REVIEW_LIST>());
}

void FinishPart(Player& player, const CS_FINISH_PLOT_REVIEW& request) {
    Take(player, CurrencyID::CySilver, request.use_coin());
    player.Get<NTF_PLOT_REVIEW_LIST>().add_plot_review_id(request.plot_review_id());
    NTF_PLOT_REVIEW_FINISH finished;
    finished.set_plot_review_id(request.plot_review_id());
    player.Send(finished);
    SC_FINISH_PLOT_REVIEW reply;
    reply.set_plot_review_id(request.plot_review_id());
    player.Send(reply);
}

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

const Answers s_StoryAnswers{&ListParts, &FinishPart, &EndTrunk, &SeeGuide};

}  // namespace
}  // namespace server
