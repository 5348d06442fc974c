/*
 * Sets a player down at a point of the main line and brings battles to their result. WatchBattle
 * and SkipBattle differ in how they get through the fight and share the wait at its end.
 */
#include "tours/battle/watching.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"

namespace tours {

static Tour& ReadResult(Tour& tour) {
    constexpr double kLongestBattle = 600, kLocked = 1.6;  // seconds
    return tour.Await("FightResultUI", kLongestBattle).Wait(kLocked);
}

Tour& WatchBattle(Tour& tour) {
    tour.Expect("plusNum");
    // The speed may already be doubled when the battle opens, and one more tap would change it
    // again.
    if (tour.TextOf("plusNum") == "X1") tour.Tap("plusSpeedBtn");
    return ReadResult(tour);
}

Tour& SkipBattle(Tour& tour) {
    return ReadResult(tour.Tap("skipBtn"));
}

void ComeTo(Tour& tour, int task, int stage) {
    tour.Me().Get<Velmark::NTF_MAIN_STAGE_LIST>().set_current_main_stage(stage);
    auto& tasks = *tour.Me().Get<Velmark::NTF_TASK_LIST>().mutable_tasks();
    tasks.Clear();
    // Rows before the task are marked finished, the task itself as being done, and later ones are
    // left out. This relies on the order of the table.
    for (const auto& row : ConfigService::Instance().TaskCfgList) {
        Velmark::TaskInfo& info = *tasks.Add();
        info.set_task_id(row.Id);
        info.set_task_need(1);
        info.set_task_status(static_cast<int>(row.Id == task ? TaskStatusType::TsDoing : TaskStatusType::TsFinish));
        if (row.Id == task) break;
    }
    tour.Me().Send(tour.Me().Get<Velmark::NTF_MAIN_STAGE_LIST>());
    tour.Me().Send(tour.Me().Get<Velmark::NTF_TASK_LIST>());
    // Before the game has begun there is no client to wait for.
    if (tour.Me().playing) tour.Await("the task", [=] { return DataAccess::onHookModel->GetMainTaskID() == task; });
}

}  // namespace tours
