// The stages of the main line. Whoever is strong enough wins.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushStage(Player& player) {
    player.Send(player.Get<NTF_MAIN_STAGE_LIST>());
}
const Greeting s_MainStageGreeting(50, &PushStage);

void Challenge(Player& player, const CS_CHALLENGE_MAIN_STAGE& request) {
    const auto* row = ConfigService::Instance().MainStageCfgList.GetOne(request.main_stage_id());
    if (!row) throw Refusal{ErrorCode::EcStageNotFound};
    NTF_MAIN_STAGE_LIST& progress = player.Get<NTF_MAIN_STAGE_LIST>();
    if (row->PrevStageID != progress.current_main_stage()) throw Refusal{ErrorCode::EcStageFinish};

    SC_CHALLENGE_MAIN_STAGE reply;
    reply.set_main_stage_id(row->Id);
    StageResult& result = *reply.mutable_stage_result();
    if (player.Get<PlayerInfo>().open_info().fight_power() < row->RecommendFightPower) {
        result.set_war_result(static_cast<int>(WarResultType::WarResultLose));
        return player.Send(reply);
    }
    result.set_war_result(static_cast<int>(WarResultType::WarResultWin));
    const Items items = Drop(player, row->DropID);
    result.mutable_items()->Assign(items.begin(), items.end());
    progress.set_current_main_stage(row->Id);
    NTF_MAIN_STAGE_STATUS status;
    status.set_main_stage_id(row->Id);
    player.Send(status);
    Give(player, items);
    player.Send(reply);
}

const Answers s_MainStageAnswers{&Challenge};

}  // namespace
}  // namespace server
