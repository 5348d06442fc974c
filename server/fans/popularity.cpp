// The popularity stages have no screen, so there are none.
#include "proto/game_message.pb.h"
#include "server/answers.h"

using namespace Velmark;

namespace server {
namespace {

void ListPopularityStages(Player& player, const CS_FANS_POPULARITY_STATUS&) {
    player.Send(NTF_FANS_POPULARITY_STATUS());
}

template <class Request>
void RefusePopularityStage(Player&, const Request&) {
    throw Refusal{ErrorCode::EcParamError};
}

const Answers s_PopularityAnswers{&ListPopularityStages, &RefusePopularityStage<CS_FANS_POPULARITY_STAGE>,
                                  &RefusePopularityStage<CS_FANS_POPULARITY_BUY_TIMES>};

}  // namespace
}  // namespace server
