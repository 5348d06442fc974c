// The tasks of the main line.
#pragma once

#include "server/player.h"

namespace server {

// The kinds of conditions that only features can count, as TaskCfg numbers them.
enum class TaskCondition { PhoneTopic = 11, Post = 14 };
void CountForTask(Player& player, TaskCondition condition);

bool IsTaskDone(Player& player, int task);  // and its reward was taken

// What daily tasks and the goals of the first days count. The client hears of it after the request.
void CountForTask(Player& player, DailyTaskConditionType deed, int times = 1);

int CountOfCondition(Player& player, int type, int parameter);  // how far the player is with a condition of TaskCfg

}  // namespace server
