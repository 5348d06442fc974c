/*
 * Shows one quiz question, sends the chosen answer to the server and shows the verdict once the
 * reply is in. SetData fills the form, Answer sends through the lesson model, and the model's
 * take-lesson event leads to ShowVerdict. After a short wait GoOn either asks for the next lesson,
 * whose reply fills this form again through SetData, or closes it. NoClickStatue blocks further
 * answers from the first tap until GoOn.
 */
#include "game/stages/lessons/exp_instance_faq_pop.h"

#include "config/conf_value.h"
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(ExpInstanceFAQPop, BasePop)

namespace CUI::View {

void ExpInstanceFAQPop::AddListeners() {
    Listen(EventConstants::ExpInstanceTakeLesson, Bind<&ExpInstanceFAQPop::ShowVerdict>(this));
}

void ExpInstanceFAQPop::InitUI() {
    BasePop::InitUI();
    // Answers are numbered from 1, as in the config: the button at index 0 sends 1.
    for (size_t i = 0; i < m_Answers.Size(); ++i)
        m_Answers[i]->onClickCustom = Callback<>(this, [this, i] { Answer(static_cast<int>(i) + 1); });
}

void ExpInstanceFAQPop::SetData(int lessonID, int subLessonID) {
    const ConfigService& tables = ConfigService::Instance();
    m_LessonID = lessonID;
    m_SubLessonID = subLessonID;
    m_ScoreGroup->SetActive(false);
    m_Mark->node->SetActive(false);
    courseLessonCfg = tables.CourseLessonCfgList.GetOne(lessonID);
    const auto* course = courseLessonCfg ? tables.CourseCfgList.GetOne(courseLessonCfg->CourseID) : nullptr;
    // Without a course row the limit is 0, so GoOn closes the form after this question.
    maxFAQ = course ? course->LessonCount : 0;

    const auto* question = tables.CourseFAQCfgList.GetOne(subLessonID);
    if (!question) return Log::Error("CourseFAQCfg has no row {0}", subLessonID);
    trueID = question->Answer;
    m_Question->SetText(question->Question);
    size_t i = 0;
    for (const std::string& option : {question->Option1, question->Option2, question->Option3, question->Option4})
        m_Answers[i++]->SetLabel(option);
}

void ExpInstanceFAQPop::Answer(int number) {
    // The exchange sets the flag and returns its old value: the first tap reads false and goes on,
    // a second one reads true and stops here.
    if (std::exchange(NoClickStatue, true)) return;
    // The mark is placed and given its icon while still hidden; ShowVerdict reveals it.
    m_Mark->node->SetLocalPosition(m_Answers[static_cast<size_t>(number) - 1]->node->LocalPosition());
    SpriteTool::SetExpInstanceIcon(number == trueID ? "Ask_Right" : "Ask_Wrong", m_Mark.Get());
    DataAccess::expInstanceModel->CsTakeLesson(m_LessonID, m_SubLessonID, number, 0);
}

void ExpInstanceFAQPop::ShowVerdict() {
    constexpr float kReadingSeconds = 1.5f;
    const bool isScored = DataAccess::expInstanceModel->todayCourseTimes <= ConfValue(Conf::ScoredLessons);
    m_Mark->node->SetActive(true);
    m_ScoreGroup->SetActive(true);
    m_Score->SetText(Format("+{0}", isScored && courseLessonCfg ? courseLessonCfg->Score : 0));
    // Dropping a pending call first keeps two verdicts in a row from running GoOn twice.
    ToolKit::StopDelayCall(delayID);
    delayID = ToolKit::DelayCall(kReadingSeconds, Bind<&ExpInstanceFAQPop::GoOn>(this));
}

void ExpInstanceFAQPop::GoOn() {
    ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // The model replaces classCurCourse with each accepted answer, so the progress is already the
    // new one. With 5 lessons, progress 3 goes on and 5 closes.
    if (!lessons.classCurCourse || lessons.classCurCourse->lesson_progress() >= maxFAQ) return OnClickCloseBtn(nullptr);
    NoClickStatue = false;
    lessons.CsGetLesson();
}

}  // namespace CUI::View
