// Which parts of the story players have watched.
#include "server/answers.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushProgress(Player& player) {
    player.Send(player.Get<NTF_PLOT_REVIEW_LIST>());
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

const Answers s_StoryAnswers{&ListParts, &FinishPart};

}  // namespace
}  // namespace server
