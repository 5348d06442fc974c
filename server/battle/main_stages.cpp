// The stages of the main line, one after the other.
#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/greeting.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

void PushStage(Player& player) {
    player.Send(player.Get<NTF_MAIN_STAGE_LIST>());
}
const Greeting s_MainStageGreeting(50, &PushStage);

// A task that is no longer in the list counts as unfinished.
bool HasFinishedTask(Player& player, int taskId) {
    return std::ranges::any_of(player.Get<NTF_TASK_LIST>().tasks(), [&](const TaskInfo& task) {
        return task.task_id() == taskId && TaskStatusType::TsFinish == task.task_status();
    });
}

void Challenge(Player& player, const CS_CHALLENGE_MAIN_STAGE& request) {
    const auto* row = ConfigService::Instance().MainStageCfgList.GetOne(request.main_stage_id());
    if (!row) throw Refusal{ErrorCode::EcStageNotFound};
    NTF_MAIN_STAGE_LIST& progress = player.Get<NTF_MAIN_STAGE_LIST>();
    // Progress is one number, the last stage won, so ids must rise along the line. With progress
    // at 5, stages 3 and 5 are finished, a stage whose PrevStageID is 6 comes too early, and one
    // whose PrevStageID is 5 can be fought.
    if (row->Id <= progress.current_main_stage()) throw Refusal{ErrorCode::EcStageFinish};
    if (row->PrevStageID != progress.current_main_stage()) throw Refusal{ErrorCode::EcMainStageNeedPrevStage};
    // TaskID 0 means that the stage asks for no task.
    if (row->TaskID && !HasFinishedTask(player, row->TaskID)) throw Refusal{ErrorCode::EcMainStageNeedFinishTask};

    Outcome outcome = FightStage(player, row->StageID);
    // A sweep is fought like any other challenge and can be lost; only the war info is left out of
    // the reply.
    if (request.is_sweep()) outcome.result.clear_war_info();
    if (outcome.won) {
        progress.set_current_main_stage(row->Id);
        NTF_MAIN_STAGE_STATUS status;
        status.set_main_stage_id(row->Id);
        player.Send(status);
        const Items drops = Drop(player, row->DropID);
        Give(player, drops);
        // Has to happen before the result is moved into the reply. A lost fight skips this block
        // and still gets its result.
        outcome.List(drops);
    }
    SC_CHALLENGE_MAIN_STAGE reply;
    reply.set_main_stage_id(row->Id);
    *reply.mutable_stage_result() = std::move(outcome.result);
    player.Send(reply);
}

const Answers s_MainStageAnswers{&Challenge};

}  // namespace
}  // namespace server
