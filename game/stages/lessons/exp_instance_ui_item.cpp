/*
 * Runs one course card: BindData fills it, ShowActions picks the one group of buttons that fits
 * the course's state, and the handlers open popups or send requests. The choice rests on the
 * shared lessons model, mainly selectedCourse, restTime and the daily limit. Since that model can
 * change while a card is on screen, several handlers check it again at the click.
 */
#include "game/stages/lessons/exp_instance_ui_item.h"

#include "config/conf_value.h"
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "game/stages/lessons/exp_instance_gap_reward_pop.h"
#include "game/stages/lessons/exp_instance_prepare_pop.h"
#include "game/stages/lessons/exp_instance_special_pop.h"
#include "game/stages/lessons/exp_instance_upgrade_pop.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ExpInstanceUIItem, BaseEventListener)

namespace CUI::View {

// Opens a popup for this card's course. Pop must have a SetData that accepts a CourseInfoPtr;
// without a course, or if the popup fails to open, nothing is set.
template <class Pop>
void ExpInstanceUIItem::Open() {
    if (!courseInfo) return;
    if (auto* pop = UIManager::Instance().OpenUI<Pop>()) pop->SetData(courseInfo);
}

void ExpInstanceUIItem::AddListeners() {
    Listen(EventConstants::ExpInstanceUpgradeCourse, Bind<&ExpInstanceUIItem::OnUpgraded>(this));
    m_UpgradeBtn->onClickCustom = Callback<>(this, [this] { Open<ExpInstanceUpgradePop>(); });
    m_SelectBtn->onClickCustom = Bind<&ExpInstanceUIItem::Select>(this);
    m_GoBtn->onClickCustom = Bind<&ExpInstanceUIItem::GoOn>(this);
    m_GiveUpBtn->onClickCustom = Bind<&ExpInstanceUIItem::GiveUp>(this);
    m_SeeBtn->onClickCustom = Callback<>(this, [this] {
        // The break may have ended since the button was shown, and then the click does nothing.
        if (DataAccess::expInstanceModel->IsResting()) Open<ExpInstanceGapRewardPop>();
    });
    m_GetBtn->onClickCustom = Callback<>([] {
        // Asked again here so that no request goes out before the break is over.
        if (DataAccess::expInstanceModel->IsRestOver()) DataAccess::expInstanceModel->CsGetCourseRestReward();
    });
}

void ExpInstanceUIItem::BindData(const CourseInfoPtr& info) {
    if (!info) return;
    // Must be set before ShowActions below, which compares its id with the selected course.
    courseInfo = info;
    m_RedTip->Show(TipType::ExpInstanceItemUpgrade, info->course_id());
    m_Exp->SetText(std::to_string(DataAccess::expInstanceModel->Experience()));
    m_Level->SetText(Format("{0}级", info->course_level()));

    const auto* course = ConfigService::Instance().CourseCfgList.GetOne(info->course_id());
    if (!course) return;
    // Offered only below the limit: with a limit of 5, level 4 has the button and level 5 doesn't.
    m_UpgradeBtn->Show(info->course_level() < course->UpgradeLimit);
    m_Name->SetText(course->Type);
    SpriteTool::SetExpInstanceIcon(course->ImgFlag, m_Picture.Get());

    const bool isLocked = CourseStatus::Unknown == info->course_status();
    m_UnLockUI->SetActive(!isLocked);
    m_LockUI->SetActive(isLocked);
    if (isLocked) {
        // Null matches none of the groups, so all four are hidden and only the opening time
        // remains.
        ShowOnly(nullptr);
        return m_OpenTime->SetText(WithLineBreaks(course->PerOpenDesc));
    }
    const auto* lesson = ExpInstanceModel::LessonOf(*info);
    if (!lesson) return;
    // A difficulty of 3 lights stars 0, 1 and 2 and turns the others off, which also clears what
    // an earlier course left on a reused card.
    for (size_t i = 0; i < m_Stars.Size(); ++i)
        m_Stars[i]->SetActive(std::cmp_less(i, lesson->Difficulty));
    ShowActions();
}

void ExpInstanceUIItem::ShowActions() {
    const ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // Greys out the button but lets a click explain why. The lambda keeps only the pointer, so the
    // reason must be a string that outlives this call, such as a literal.
    const auto refuse = [this](const char* why) {
        m_SelectBtn->SetEnterState(EnterTriggerState::Disable, [why] { MsgCenter::ShowToast(why); });
    };
    // Undoes an earlier refusal, which would otherwise stick to the button after the reason is
    // gone.
    m_SelectBtn->SetEnterState(EnterTriggerState::Normal, {});
    // The selected course goes through three stages: no rest time yet means the lesson is still
    // on, a running break offers a look at the reward, and after the break it can be collected.
    if (lessons.selectedCourse == courseInfo->course_id())
        return ShowOnly(lessons.restTime == 0 ? m_Doing.Get() : lessons.IsResting() ? m_See.Get() : m_Get.Get());

    ShowOnly(m_Select.Get());
    // Another selected course takes precedence over the daily limit, so only one reason is ever
    // given.
    if (lessons.selectedCourse != 0) return refuse("完成当前课程才能重新选课");
    if (lessons.IsDayOver()) refuse("今日所学课程已满");
}

void ExpInstanceUIItem::ShowOnly(const Node* actions) {
    for (Node* group : {m_Select.Get(), m_Doing.Get(), m_See.Get(), m_Get.Get()})
        group->SetActive(group == actions);
}

void ExpInstanceUIItem::OnUpgraded(const GEvent& event) {
    // The event reaches every card that listens, and its first value is the id of the upgraded
    // course, so the others ignore it.
    if (!courseInfo || courseInfo->course_id() != event.GetData<int>(0)) return;
    m_Level->SetText(Format("等级 <color=#D77989>{0}</color>", courseInfo->course_level()));
}

void ExpInstanceUIItem::Select() {
    const ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // Repeats the refusals of ShowActions against the model as it is now. The card's own course
    // passes the second check even when it is already selected.
    if (lessons.IsDayOver())
        return MsgCenter::ShowToast(Format("课程已经达到今日最大上限 {0}", ConfValue(Conf::MostLessons)));
    if (courseInfo && lessons.selectedCourse != 0 && lessons.selectedCourse != courseInfo->course_id())
        return MsgCenter::ShowToast("请完成已经选择的课程，再进行选课");
    Open<ExpInstancePreparePop>();
}

void ExpInstanceUIItem::GoOn() {
    const CourseInfoPtr current = DataAccess::expInstanceModel->classCurCourse;
    // Looks at the model's current course, not the card's. Status Extra means a bonus lesson is
    // waiting, which has its own popup; anything else goes on through the prepare popup.
    if (!current || CourseStatus::Extra != current->course_status()) return Open<ExpInstancePreparePop>();
    if (auto* bonus = UIManager::Instance().OpenUI<ExpInstanceSpecialPop>()) bonus->SetData(current->lesson_id());
}

void ExpInstanceUIItem::GiveUp() {
    // The request is sent only from the confirmation, so dismissing the question leaves the course
    // as it is.
    MsgCenter::ShowConfirm("是否确认放弃本堂课的学习（放弃后可重新选课，<color=#d46c7f>不消耗课程次数</color>）", {},
                           {}, [](const Value&) { DataAccess::expInstanceModel->CsGiveUpCourse(); });
}

}  // namespace CUI::View
