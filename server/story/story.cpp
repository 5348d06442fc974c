// Which parts of the story players have watched.
#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/fans/fans.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

void PushProgress(Player& player) {
    player.Send(player.Get<NTF_PLOT_REVIEW_LIST>());
}
const Greeting s_StoryGreeting(60, &PushProgress);

void ListParts(Player& player, const CS_PLOT_REVIEW_LIST&) {
    PushProgress(player);
}

// The first way at a fork is free, whatever price is reported; each further one costs silver.
void FinishPart(Player& player, const CS_FINISH_PLOT_REVIEW& request) {
    const auto& parts = Core::XProto::ConfigService::Instance().PlotReviewPartCfgList;
    auto& watched = *player.Get<NTF_PLOT_REVIEW_LIST>().mutable_plot_review_id();
    const auto isWatched = [&](int id) { return std::count(watched.begin(), watched.end(), id) > 0; };
    const auto* part = parts.GetOne(request.plot_review_id());
    if (!part) throw Refusal{ErrorCode::EcPlotviewCannotFinish};
    if (isWatched(part->Id)) throw Refusal{ErrorCode::EcPlotviewAlreadyFinish};
    if (part->TaskID && !IsTaskDone(player, part->TaskID)) throw Refusal{ErrorCode::EcPlotviewNeedFinishTask};
    if (part->Trunk.Get(0)) {
        const auto before = std::ranges::find_if(part->Trunk, isWatched);
        if (before == part->Trunk.end()) throw Refusal{ErrorCode::EcPlotviewNeedPrev};
        const auto* fork = parts.GetOne(*before);
        const int price = std::ranges::any_of(fork->Leafs, isWatched) ? fork->Cost : 0;
        if (CountOf(player, static_cast<int>(CurrencyID::CySilver)) < price)
            throw Refusal{ErrorCode::EcPlotviewNeedSilver};
        Take(player, CurrencyID::CySilver, price);
    }
    watched.Add(part->Id);

    NTF_PLOT_REVIEW_FINISH finished;
    finished.set_plot_review_id(part->Id);
    player.Send(finished);
    ChangeFans(player, FansNotificationType::FntPlotReview, part->Id,
               {.fans = part->AddFans - part->SubFans, .blackRatio = part->AddBlackRatio - part->SubBlackRatio});
    SC_FINISH_PLOT_REVIEW reply;
    reply.set_plot_review_id(part->Id);
    player.Send(reply);
}

const Answers s_StoryAnswers{&ListParts, &FinishPart};

}  // namespace
}  // namespace server
