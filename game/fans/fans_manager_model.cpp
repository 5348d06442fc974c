#include "game/fans/fans_manager_model.h"

#include "res/sprites/sprite_tool.h"

// One more for each digit from 10,000 on.
static int FansGradeOf(int fansNum) {
    constexpr int kHighest = 6;
    int grade = 1;
    for (int rest = fansNum / 10'000; rest > 0; rest /= 10)
        ++grade;
    return fansNum < 0 || grade > kHighest ? kHighest : grade;
}

void FansManagerModel::SetFansBigGradeByFansNum(int fansNum, eng::Image* img) const {
    SpriteTool::SetFansGradeIcon(eng::Format("AgentGrade{0}_1", FansGradeOf(fansNum)), img);
}
