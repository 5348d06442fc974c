/*
 * Draws the course board from the shared lessons model: the list, the headline, the day's progress
 * and the sign for a break. ShowUI redraws everything, on creation and whenever a new course list
 * is announced. During a break a timer runs CountDown, which rewrites only the headline and calls
 * ShowUI once the break has ended.
 */
#include "game/stages/lessons/exp_instance_ui.h"

#include "config/conf_value.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "proto/common_types.pb.h"
#include "ui/chrome/backgroud_ui.h"

ENG_CLASS(ExpInstanceUI, BaseFullScreen)

namespace CUI::View {

void ExpInstanceUI::AddListeners() {
    Listen(EventConstants::ExpInstanceNtfCourseList, Bind<&ExpInstanceUI::ShowUI>(this));
}

void ExpInstanceUI::InitUI() {
    BaseFullScreen::InitUI();
    ShowUI();
}

void ExpInstanceUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112009");
}

void ExpInstanceUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void ExpInstanceUI::ShowUI() {
    ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // Sorts the model's own list in place, highest status value first. Being stable, it keeps
    // courses of equal status in their order, so they don't swap places on a redraw.
    std::ranges::stable_sort(lessons.courseList, std::greater(), &Velmark::CourseInfo::course_status);
    if (!lessons.courseList.empty()) m_Courses->Create(lessons.courseList);

    // The model's number includes the lesson now due, so one less is done: 3 gives 2. A number of
    // 0 is raised to 1 first and gives 0, not -1.
    const int number = lessons.todayCourseTimes, done = std::max(number, 1) - 1, most = ConfValue(Conf::MostLessons);
    if (lessons.IsDayOver()) {
        m_Headline->SetText("你已经全部完成今日所有课程，请明天再来学习！");
        m_DoneToday->SetText(Format("{0}/{1}", done, most));
    } else {
        m_Headline->SetText(
            Format("请选择今日的<color=#fff7a0>第{0}课（经验奖励x{1}%）</color> ", number, lessons.RewardRatio()));
        m_DoneToday->SetText(Format("<color=#d46c7f>{0}</color>/{1}", done, most));
    }

    m_ClassBreak->SetActive(lessons.IsResting());
    // Stopped on every redraw, so that a countdown ends when there is no longer a break.
    m_Timer.Stop();
    if (lessons.IsResting()) m_Timer.Start(0, 1000, Bind<&ExpInstanceUI::CountDown>(this));
}

void ExpInstanceUI::CountDown() {
    const ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // ShowUI stops this timer, hides the break sign and restores the usual headline.
    if (!lessons.IsResting()) return ShowUI();
    const auto seconds = static_cast<int32_t>(lessons.restTime - DataAccess::playerInfoModel->GetTimestamp());
    m_Headline->SetText(Format("今日的第{0}课结束，课间休息中，请在 <color=#74fcf4>{1}</color> 后再来选课",
                               lessons.todayCourseTimes, ToolKit::GetTimeString(seconds)));
}

}  // namespace CUI::View
