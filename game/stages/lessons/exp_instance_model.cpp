/*
 * Holds the player's courses as the server last sent them and answers questions about rewards,
 * breaks and the day's limit. The Cs methods send requests, and the handlers registered in
 * InitAddTocHandler take the replies, update the state and send events on which the forms act.
 * Ntf_Course_Info replaces the list and most of the shared state in one go. RedTipEct derives the
 * red tips from that state, after each list, on item and level changes and on a timer.
 */
#include "game/stages/lessons/exp_instance_model.h"

#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/items/backpack_model.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

void ExpInstanceModel::InitAddTocHandler() {
    AddTocHandler<&ExpInstanceModel::Ntf_Course_Info>();
    AddTocHandler<&ExpInstanceModel::ScSelectCourse>();
    AddTocHandler<&ExpInstanceModel::ScGetLesson>();
    AddTocHandler<&ExpInstanceModel::ScUpgradeCourse>();
    AddTocHandler<&ExpInstanceModel::ScTakeLesson>();
    AddTocHandler<&ExpInstanceModel::Ntf_Course_Summary>();
    AddTocHandler<&ExpInstanceModel::ScGetCourseRestReward>();
    // The tips depend on item counts and the player's level, which change without any course
    // message.
    for (const char* event : {BackpackModel::Event_PropUpdate, RoleBase::E_OnPlayerLevelUp})
        EventManager::AddListener(event, [this](const GEvent&) { RedTipEct(); });
}

// A break ends by the clock alone, with no message, so the tips are worked out again every 30
// seconds until Clear stops the timer.
void ExpInstanceModel::InitData() {
    constexpr int kRedTipMilliseconds = 30'000;
    m_Timer.Start(0, kRedTipMilliseconds, eng::Bind<&ExpInstanceModel::RedTipEct>(this));
}

void ExpInstanceModel::Clear() {
    courseList.clear();
    classCurCourse = nullptr;
    restTime = 0;
    selectedCourse = todayCourseTimes = TodayLoginLevel = 0;
    IsAuto = false;
    m_Timer.Stop();
}

// Every record is made anew. A form that still holds an old CourseInfoPtr keeps it alive, but sees
// no later changes in it.
void ExpInstanceModel::Ntf_Course_Info(const Velmark::NTF_COURSE_INFO& message) {
    courseList.clear();
    for (const Velmark::CourseInfo& course : message.courses())
        courseList.push_back(std::make_shared<Velmark::CourseInfo>(course));
    selectedCourse = message.cur_course_id();
    todayCourseTimes = message.today_course_times();
    Log::RedInfo("今日课程次数 = {0}", todayCourseTimes);
    restTime = message.rest_to_ts();
    TodayLoginLevel = message.today_login_level();
    // This has to follow the filling of the list, as it searches there. It is null when no course
    // is selected or the id isn't in the list.
    classCurCourse = selectedCourse != 0 ? FindCourse(selectedCourse) : nullptr;
    // Sent after all fields are set, because listeners read them straight from the model, such as
    // restTime in the break's pop.
    EventManager::Send(EventConstants::ExpInstanceNtfCourseList);
    RedTipEct();
}

void ExpInstanceModel::CsSelectCourse(int id) {
    Velmark::CS_SELECT_COURSE message;
    message.set_course_id(id);
    SendTos(message);
}

// A result of 0 is success here and in the other replies. The prepare pop answers this event by
// asking for the first lesson.
void ExpInstanceModel::ScSelectCourse(const Velmark::SC_SELECT_COURSE& message) {
    if (message.result() == 0) EventManager::Send(EventConstants::ExpInstanceSelectCourse);
}

void ExpInstanceModel::CsGiveUpCourse() {
    SendTos(Velmark::CS_GIVEUP_COURSE());
}

void ExpInstanceModel::CsUpgradeCourse(int id) {
    Velmark::CS_UPGRADE_COURSE message;
    message.set_course_id(id);
    SendTos(message);
    const CourseInfoPtr course = FindCourse(id);
    // Kept so that the reply can tell whether the list has already brought the new level.
    m_LevelBeforeUpgrade = course ? course->course_level() : 0;
}

// The list with the new level may have come before.
void ExpInstanceModel::ScUpgradeCourse(const Velmark::SC_UPGRADE_COURSE& message) {
    if (message.result() != 0) return;
    const CourseInfoPtr course = FindCourse(message.course_id());
    // Raises the level only if it is still the old one. Before 3 and now 3 gives 4; a list that
    // already says 4 is left alone. The min keeps the addition from overflowing.
    if (course && course->course_level() == m_LevelBeforeUpgrade)
        course->set_course_level(std::min(m_LevelBeforeUpgrade, INT32_MAX - 1) + 1);
    EventManager::Send(EventConstants::ExpInstanceUpgradeCourse, message.course_id());
}

// Returns the list's own record, not a copy, so a change made through it shows in courseList. Null
// when the id is unknown.
CourseInfoPtr ExpInstanceModel::FindCourse(int id) const {
    const auto found = std::ranges::find(courseList, id, &Velmark::CourseInfo::course_id);
    return found == courseList.end() ? nullptr : *found;
}

void ExpInstanceModel::CsGetCourseRestReward() {
    SendTos(Velmark::CS_GET_COURSE_REST_REWARD());
}

void ExpInstanceModel::ScGetCourseRestReward(const Velmark::SC_GET_COURSE_REST_REWARD& message) {
    if (message.result() == 0) EventManager::Send(EventConstants::ExpInstanceGetCourseRestReward);
}

// A row is found by course and present level together, and holds the price of leaving that level.
// Null when there is none.
const ExpInstanceModel::CourseUpgradeCfg* ExpInstanceModel::GetCourseUpgradeCfg(int courseID, int curLevel) {
    return ConfigService::Instance().CourseUpgradeCfgList.Find(
        [&](const auto& row) { return row.CourseID == courseID && row.CurLevel == curLevel; });
}

const ExpInstanceModel::CourseLessonCfg* ExpInstanceModel::LessonOf(const Velmark::CourseInfo& course) {
    const auto* lesson = ConfigService::Instance().CourseLessonCfgList.GetOne(course.lesson_id());
    if (!lesson) Log::Error("服务器传递 info.LessonId == {0} 找不到配置哟", course.lesson_id());
    return lesson;
}

// There is no row once the day's courses are used up.
int ExpInstanceModel::RewardRatio() const {
    const auto* round = ConfigService::Instance().CourseRoundCfgList.GetOne(todayCourseTimes);
    return round ? round->RewardRatio : 0;
}

int ExpInstanceModel::Experience() const {
    return EarningRules::LessonExperience(todayCourseTimes, TodayLoginLevel);
}

// The limit itself still counts: with a limit of 4, the fourth course is allowed and the day is
// over at 5.
bool ExpInstanceModel::IsDayOver() const {
    return todayCourseTimes > ConfValue(Conf::MostLessons);
}

// At the very second of restTime the break is over. A restTime of 0 also gives false, which is why
// IsRestOver tests for 0 as well.
bool ExpInstanceModel::IsResting() const {
    return DataAccess::playerInfoModel->GetTimestamp() < restTime;
}

void ExpInstanceModel::RedTipEct() {
    RedTipManager& tips = RedTipManager::Instance();
    // The main tip goes off first and is raised only at the end, so it stays off for a player
    // below the opening level.
    tips.Notice(TipType::ExpInstanceMainUI, false);
    const auto* system = ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(System::Lessons));
    if (system && PlayerRoleInfo::Level < system->OpenLevel) return;

    const ItemPropManager& items = ItemPropManager::Instance();
    for (const CourseInfoPtr& course : courseList) {
        const auto* upgrade = GetCourseUpgradeCfg(course->course_id(), course->course_level());
        if (!upgrade) return;
        // Both currencies and the number of times the course was taken must reach the row's
        // values.
        const bool canUpgrade = items.GetItemCount(upgrade->CurrencyID1) >= upgrade->Price1 &&
                                items.GetItemCount(upgrade->CurrencyID2) >= upgrade->Price2 &&
                                course->course_times() >= upgrade->NeedRound;
        tips.Notice(TipType::ExpInstanceItemUpgrade, canUpgrade, course->course_id());
    }
    // With a course under way the tip waits for the end of its break, when a reward can be
    // fetched. Without one it shows as long as the day has courses left.
    if (classCurCourse ? IsRestOver() : !IsDayOver()) tips.Notice(TipType::ExpInstanceMainUI, true);
}
