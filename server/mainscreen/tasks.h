// The tasks of the main line.
#pragma once

#include "server/player.h"

namespace server {

// The kinds of conditions that only features can count, as TaskCfg numbers them.
enum class TaskCondition { PhoneTopic = 11, Post = 14 };
void CountForTask(Player& player, TaskCondition condition);

bool IsTaskDone(Player& player, int task);  // and its reward was taken

}  // namespace server
