/*
 * Presents a course with its teacher, progress and rewards, and starts or continues it on
 * confirmation. A course under way asks for its next lesson directly. A fresh one first plays a
 * story, whose yes selects the course on the server; the success event then requests the lesson.
 * In both cases the pop closes only when the lesson has arrived.
 */
#include "game/stages/lessons/exp_instance_prepare_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/items_tool.h"
#include "game/stages/lessons/exp_instance_plot_choose.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ExpInstancePreparePop, BasePop)

namespace CUI::View {

void ExpInstancePreparePop::AddListeners() {
    Listen(EventConstants::ExpInstanceSelectCourse, Callback<>([] { DataAccess::expInstanceModel->CsGetLesson(); }));
    Listen(EventConstants::ExpInstanceGetLesson, Callback<>(this, [this] { OnClickCloseBtn(nullptr); }));
}

void ExpInstancePreparePop::InitUI() {
    BasePop::InitUI();
    m_DoneBtn->onClickCustom = Bind<&ExpInstancePreparePop::Confirm>(this);
}

void ExpInstancePreparePop::SetData(const CourseInfoPtr& info) {
    courseInfo = info;
    // Cleared before the early return, so that a missing course row can't leave the lesson of an
    // earlier course behind.
    courseLessonCfg = nullptr;
    const auto* course = ConfigService::Instance().CourseCfgList.GetOne(info->course_id());
    if (!course) return Log::Error("CourseCfg has no row {0}", info->course_id());
    m_Name->SetText(course->Type);
    m_Info->SetText(course->Desc);
    m_Progress->SetText(
        Format("<color=#de6c7f>{0}</color>/{1}", int64_t{info->lesson_progress()} + 1, course->LessonCount));
    if (const auto* teacher = ConfigService::Instance().CardCfgList.GetOne(course->NpcID)) {
        SpriteTool::SetSpriteByCfg(teacher->HalfPic, m_Teacher.Get());
        m_TeacherName->SetText(Format("授课教师：{0}", teacher->Name));
    }
    courseLessonCfg = ExpInstanceModel::LessonOf(*info);
    if (courseLessonCfg) ShowRewards();
}

void ExpInstancePreparePop::ShowRewards() {
    if (!m_Rewards) return MsgCenter::ShowToast("itemList组件是空");
    ItemInfoList items;
    ItemsTool::FillDropItemsByList(courseLessonCfg->DropID, items);
    // Experience isn't part of the drop list; it comes from the model and goes in front of the
    // items.
    items.insert(items.begin(),
                 std::make_shared<ItemInfoBase>(static_cast<int>(CurrencyID::CydExp),
                                                DataAccess::expInstanceModel->Experience(), ThingType::Currency));
    m_Rewards->Init(items);
}

void ExpInstancePreparePop::Confirm() {
    if (!courseInfo) return;
    ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    const int id = courseInfo->course_id();
    // Only one course can be open at a time. The selected one itself passes and can be continued.
    if (lessons.selectedCourse != 0 && lessons.selectedCourse != id)
        return MsgCenter::ShowToast("有未完结课程不可重新选择");
    Log::RedInfo("本课程已经上了多少小节 ==> {0}", courseInfo->lesson_progress());
    const bool isCurrent = lessons.classCurCourse && lessons.classCurCourse->course_id() == id;
    // Selecting again is needed only for a course that is neither current nor partly done.
    if (isCurrent || courseInfo->lesson_progress() != 0) return lessons.CsGetLesson();

    Velmark::Core::Model::IntList stories;
    // Once the course's plot has been seen, the story is drawn from the lesson's own list. Before
    // that it is the one first story of the course's present level. If the row is missing, the
    // list stays empty.
    if (courseInfo->course_plot_seen() != 0) {
        if (courseLessonCfg) stories = courseLessonCfg->PlotRandomId;
    } else if (const auto* level = ExpInstanceModel::GetCourseUpgradeCfg(id, courseInfo->course_level())) {
        stories = {level->FirstPlotId};
    }
    // The callback holds only the id and not this pop, so it doesn't matter whether the pop still
    // exists when the player answers.
    ExpInstancePlotChoose::Ask(stories, [id](int) { DataAccess::expInstanceModel->CsSelectCourse(id); });
}

}  // namespace CUI::View
