// What lessons, daily tasks and idle play bring. The client shows it and the server pays it, so it stands here once.
#pragma once

#include <optional>

#include "config/rows/tasks.h"

namespace EarningRules {

// In experience, for whoever had that level at the day's first login.
int LessonExperience(int lessonOfDay, int level);  // counted from 1; none behind the day's last one
std::optional<int> DailyTaskExperience(const Velmark::Core::Model::DailyTaskCfg& task, int level);

// What a grade adds to the idle earnings of a minute. Only this is rounded, so that a long time pays what it promised.
int GradeBonus(int perMinute, int tenThousandths);
int IdleSpeedUpPrice(int timesLeft);  // in diamonds

}  // namespace EarningRules
