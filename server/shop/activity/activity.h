// Daily tasks and the first seven days. Features tell of what was done with CountForTask (mainscreen/tasks.h).
#pragma once

#include "server/player.h"

namespace server {

void PushDailyTasks(Player& player);
void ClaimDailyTask(Player& player, int taskId);
int ActivityOf(Player& player);  // that today's tasks have given

int DayOfPlaying(Player& player);  // 1 on the day of the first login

}  // namespace server
