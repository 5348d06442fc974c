/*
 * Works out experience and prices from configuration rows, and a bonus from its arguments alone.
 * Without a row LessonExperience answers 0 while DailyTaskExperience answers nullopt, so only the
 * latter lets a caller tell a missing level from a reward of nothing.
 */
#include "config/earning_rules.h"

#include <cmath>

#include "config/conf_value.h"
#include "config/config_service.h"

using Velmark::Core::XProto::ConfigService;

namespace EarningRules {

int LessonExperience(int lessonOfDay, int level) {
    const auto* lesson = ConfigService::Instance().CourseRoundCfgList.GetOne(lessonOfDay);
    const auto* base = ConfigService::Instance().DailyTaskExpCfgList.GetOne(level);
    if (!lesson || !base) return 0;
    // The cast drops the fraction: a ratio of 150 on a base of 25 is 37.5 and gives 37.
    return static_cast<int>(static_cast<float>(lesson->RewardRatio) / 100 * static_cast<float>(base->CourseExpBase));
}

std::optional<int> DailyTaskExperience(const Velmark::Core::Model::DailyTaskCfg& task, int level) {
    const auto* base = ConfigService::Instance().DailyTaskExpCfgList.GetOne(level);
    if (!base) return std::nullopt;
    return base->ExpBase * (task.RewardRate / 100);  // only whole hundreds count
}

// Halves go to the even neighbour.
int GradeBonus(int perMinute, int tenThousandths) {
    return static_cast<int>(std::lrint(static_cast<float>(tenThousandths) * 0.0001f * static_cast<float>(perMinute)));
}

int IdleSpeedUpPrice(int timesLeft) {
    switch (timesLeft) {
        case 4:
            return ConfValue(Conf::IdlePriceWithFourLeft);
        case 3:
            return ConfValue(Conf::IdlePriceWithThreeLeft);
        case 2:
            return ConfValue(Conf::IdlePriceWithTwoLeft);
        // Also taken for 0, 1 and anything above 4.
        default:
            return ConfValue(Conf::IdlePriceOtherwise);
    }
}

}  // namespace EarningRules
