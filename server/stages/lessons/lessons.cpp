// Courses: chosen, taken lesson by lesson, now and then with a bonus lesson, and finished by the reward of their break.
#include "server/stages/lessons/lessons.pb.h"

#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "core/texts.h"
#include "engine/base/random.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

using Core::Model::CourseCfg;
using Core::Model::CourseLessonCfg;

// Id of the currency in which TakeLesson pays a lesson's score.
constexpr int kCredits = 13;

void SetStatus(CourseInfo& course, CourseStatus status) {
    course.set_course_status(static_cast<int>(status));
}

// The lesson of its level.
void SetLesson(CourseInfo& course) {
    // A bonus lesson is found by its flag alone, a regular one by the course's level. The status
    // has to be set before this runs, or a course that turns to or from its bonus lesson is
    // matched against the wrong rows.
    const bool isExtra = CourseStatus::Extra == course.course_status();
    const auto* lesson = ConfigService::Instance().CourseLessonCfgList.Find([&](const auto& row) {
        return row.CourseID == course.course_id() && (isExtra ? row.IsExtra : row.CourseLevel == course.course_level());
    });
    // Zero marks a course for which no row matched. Otherwise the id stays the same through the
    // regular run; what changes from lesson to lesson is the sub-lesson drawn by GetLesson.
    course.set_lesson_id(lesson ? lesson->Id : 0);
}

// Gives a pointer into the player's own course list, so a change made through it changes the
// stored state, or null for an id that isn't listed.
CourseInfo* FindCourse(Player& player, int id) {
    auto& courses = *player.Get<NTF_COURSE_INFO>().mutable_courses();
    const auto found = std::ranges::find(courses, id, &CourseInfo::course_id);
    return found == courses.end() ? nullptr : &*found;
}

const CourseCfg& CourseRow(const CourseInfo& course) {
    const auto* row = ConfigService::Instance().CourseCfgList.GetOne(course.course_id());
    if (!row) throw Refusal{ErrorCode::EcCourseNotSelectable};
    return *row;
}

// The one that has lessons left.
CourseInfo& RunningCourse(Player& player) {
    // A course in its break is still the current one, so it passes the first check and is refused
    // as resting.
    CourseInfo* course = FindCourse(player, player.Get<NTF_COURSE_INFO>().cur_course_id());
    if (!course) throw Refusal{ErrorCode::EcCourseNoLesson};
    if (CourseStatus::Done == course->course_status()) throw Refusal{ErrorCode::EcCourseResting};
    return *course;
}

const CourseLessonCfg& LessonRow(const CourseInfo& course) {
    const auto* row = ConfigService::Instance().CourseLessonCfgList.GetOne(course.lesson_id());
    if (!row) throw Refusal{ErrorCode::EcCourseNoLesson};
    return *row;
}

void PushCourses(Player& player) {
    player.Send(player.Get<NTF_COURSE_INFO>());
}

// `PerOpenParam` is the player's level from which a course is open.
bool OpenCourses(Player& player) {
    bool hasOpened = false;
    for (const CourseCfg& row : ConfigService::Instance().CourseCfgList) {
        CourseInfo* course = FindCourse(player, row.Id);
        // Courses the player can't take yet are listed too, at level 1, so PushCourses sends them
        // along with the open ones.
        if (!course) {
            course = player.Get<NTF_COURSE_INFO>().add_courses();
            course->set_course_id(row.Id);
            course->set_course_level(1);
        }
        if (CourseStatus::Unknown != course->course_status()) continue;
        // Text that isn't a number counts as 0 and asks for no level. With "10", a player of level
        // 9 is passed over and one of level 10 gets the course.
        if (OwnCard(player).level() < ParseNumber<int>(row.PerOpenParam).value_or(0)) continue;
        SetStatus(*course, CourseStatus::Available);
        SetLesson(*course);
        hasOpened = true;
    }
    return hasOpened;
}

void GreetPupil(Player& player) {
    NTF_COURSE_INFO& school = player.Get<NTF_COURSE_INFO>();
    // The count numbers the course of the day the player is on, so it starts at 1. A greeting
    // later in the day leaves it as it is.
    school.set_today_course_times(std::max(school.today_course_times(), 1));
    // EndRun works out the experience from the level noted here, not from the level at the end of
    // the course.
    school.set_today_login_level(OwnCard(player).level());
    OpenCourses(player);
    PushCourses(player);
}
const Greeting s_CourseGreeting(70, &GreetPupil);

void BeginSchoolDay(Player& player) {
    // Has to come before GreetPupil, which would otherwise keep yesterday's count and send it. A
    // running course or a break goes on over the change of day.
    player.Get<NTF_COURSE_INFO>().set_today_course_times(1);
    GreetPupil(player);
}
const Schedule s_SchoolDay = Schedule::EachDay(&BeginSchoolDay);

const AfterChanges s_CourseWatch([](Player& player) {
    if (OpenCourses(player)) PushCourses(player);
});

void SelectCourse(Player& player, const CS_SELECT_COURSE& request) {
    NTF_COURSE_INFO& school = player.Get<NTF_COURSE_INFO>();
    // A break sets this field while cur_course_id is still set, so this check comes first to
    // answer with the right error. The time isn't compared: a break that is over still blocks a
    // new course until CollectRestReward clears it.
    if (school.rest_to_ts()) throw Refusal{ErrorCode::EcCourseResting};
    if (school.cur_course_id()) throw Refusal{ErrorCode::EcCourseTaking};
    // With a limit of 3, the counts 1, 2 and 3 may start a course and 4 is refused. Giving up a
    // regular run doesn't raise the count.
    if (school.today_course_times() > ConfValue(Conf::MostLessons)) throw Refusal{ErrorCode::EcCourseTodaySelectMax};
    CourseInfo* course = FindCourse(player, request.course_id());
    if (!course || CourseStatus::Available != course->course_status()) throw Refusal{ErrorCode::EcCourseNotSelectable};

    school.set_cur_course_id(course->course_id());
    SetStatus(*course, CourseStatus::Taking);
    course->set_course_plot_seen(1);
    // GiveUpCourse leaves the run's records standing. Uncleared, the old sub-lessons, percentages
    // and earned items would pass into the new course and be paid out by EndRun.
    player.Get<CourseRun>().Clear();
    PushCourses(player);
    SC_SELECT_COURSE reply;
    reply.set_course_id(course->course_id());
    player.Send(reply);
}

// One of the lesson's group that the run hasn't had, as long as there is one.
template <class Table>
int DrawSubLesson(const Table& table, int group, const CourseRun& run) {
    // If a group holds 4, 5 and 6 and the run has had 4 and 5, `fresh` holds just 6. Once all
    // three are used up it is empty and the whole group is drawn from again, so a course may be
    // longer than its group.
    std::vector<int> all, fresh;
    for (const auto& row : table) {
        if (row.RandomID != group) continue;
        all.push_back(row.Id);
        if (std::ranges::count(run.sub_lessons(), row.Id) == 0) fresh.push_back(row.Id);
    }
    const std::vector<int>& ids = fresh.empty() ? all : fresh;
    if (ids.empty()) throw Refusal{ErrorCode::EcCourseNoLesson};
    return ids[static_cast<size_t>(eng::Random::Shared().Range(0, static_cast<int>(ids.size())))];
}

// Asking again gives the same one.
void GetLesson(Player& player, const CS_GET_LESSON&) {
    const ConfigService& tables = ConfigService::Instance();
    const CourseLessonCfg& lesson = LessonRow(RunningCourse(player));
    CourseRun& run = player.Get<CourseRun>();
    // A lesson handed out but not yet taken makes the list one longer than `taken`. Equal numbers
    // mean a new one is due: after two lessons both are 2, the draw makes the list 3, and
    // TakeLesson brings `taken` to 3.
    if (run.sub_lessons_size() == run.taken()) {
        // For fights and quizzes RandomID is a group to draw from; for the other types it is
        // itself the id of the sub-lesson.
        int id = lesson.RandomID;
        if (LessonType::Fight == lesson.LessonType) id = DrawSubLesson(tables.CourseFightCfgList, id, run);
        if (LessonType::Quiz == lesson.LessonType) id = DrawSubLesson(tables.CourseFAQCfgList, id, run);
        run.add_sub_lessons(id);
    }
    SC_GET_LESSON reply;
    reply.set_lesson_id(lesson.Id);
    reply.set_sub_lesson_id(run.sub_lessons(run.taken()));
    player.Send(reply);
}

// How well it went, per cent.
int Judge(Player& player, const CourseLessonCfg& lesson, const CS_TAKE_LESSON& request, SC_TAKE_LESSON& reply) {
    const ConfigService& tables = ConfigService::Instance();
    if (LessonType::Game == lesson.LessonType) return std::clamp(request.game_correct_ratio(), 0, 100);
    if (LessonType::Quiz == lesson.LessonType) {
        const auto* question = tables.CourseFAQCfgList.GetOne(request.sub_lesson_id());
        if (!question || request.options() < 1 || request.options() > 4) throw Refusal{ErrorCode::EcCourseOptionError};
        return request.options() == question->Answer ? 100 : 0;
    }
    const auto* fight = tables.CourseFightCfgList.GetOne(request.sub_lesson_id());
    Outcome outcome = FightStage(player, fight ? fight->StageID : 0);
    if (outcome.won) outcome.List(Drop(player, lesson.DropID));
    *reply.mutable_stage_result() = std::move(outcome.result);
    return outcome.won ? 100 : 0;
}

// The course stays the current one during its break, since CollectRestReward finds it by
// cur_course_id. `CD` is in minutes.
void BeginBreak(Player& player, CourseInfo& course) {
    SetStatus(course, CourseStatus::Done);
    player.Get<NTF_COURSE_INFO>().set_rest_to_ts(player.server.now +
                                                 static_cast<uint64_t>(CourseRow(course).CD) * kMinute);
}

NTF_COURSE_SUMMARY EndRun(Player& player, CourseInfo& course) {
    CourseRun& run = player.Get<CourseRun>();
    // Noted before the status changes below. A bonus lesson brings no course experience, doesn't
    // count towards course_times and can't lead to another bonus.
    const bool wasBonus = CourseStatus::Extra == course.course_status();
    Items items;
    if (!wasBonus) {
        course.set_course_times(course.course_times() + 1);
        const NTF_COURSE_INFO& school = player.Get<NTF_COURSE_INFO>();
        const int experience = EarningRules::LessonExperience(school.today_course_times(), school.today_login_level());
        items.push_back(Thing(ThingType::Currency, static_cast<int>(CurrencyID::CydExp), experience));
    }
    // TakeLesson just gathers these items in the run and they are paid here, so a regular run that
    // is given up loses them.
    Add(items, Items(run.earned().begin(), run.earned().end()));
    Give(player, items);

    // The roll is 0 to 99, so an ExtraProb of 25 wins on 0 to 24.
    if (!wasBonus && eng::Random::Shared().Range(0, 100) < CourseRow(course).ExtraProb) {
        SetStatus(course, CourseStatus::Extra);
        SetLesson(course);
    } else {
        BeginBreak(player, course);
    }
    NTF_COURSE_SUMMARY summary;
    *summary.mutable_course_info() = course;
    summary.mutable_items()->Assign(items.begin(), items.end());
    // A whole-number mean: 100, 0 and 100 make 200 / 3 = 66. TakeLesson raises `taken` before the
    // call, so it is at least 1 here.
    summary.set_correct_ratio(run.percent_sum() / run.taken());
    // The bonus lesson needs an empty run, or its own EndRun would pay the course's items a second
    // time.
    run.Clear();
    return summary;
}

// Attending brings the lesson's score in credits, passing its drops as well.
void TakeLesson(Player& player, const CS_TAKE_LESSON& request) {
    constexpr int kPassPercent = 50;
    CourseInfo& course = RunningCourse(player);
    const CourseLessonCfg& lesson = LessonRow(course);
    CourseRun& run = player.Get<CourseRun>();
    // That a sub-lesson is waiting must be checked before sub_lessons(taken) is read, which would
    // otherwise lie past the end of the list.
    if (request.lesson_id() != lesson.Id || run.sub_lessons_size() == run.taken() ||
        request.sub_lesson_id() != run.sub_lessons(run.taken()))
        throw Refusal{ErrorCode::EcCourseNoLesson};

    SC_TAKE_LESSON reply;
    // Judged first, because a quiz may be refused here and the run hasn't been changed yet.
    const int percent = Judge(player, lesson, request, reply);
    Items items = percent >= kPassPercent ? Drop(player, lesson.DropID) : Items();
    // The score doesn't depend on how well it went, but on the course of the day: with
    // ScoredLessons at 2, the third course brings none.
    if (player.Get<NTF_COURSE_INFO>().today_course_times() <= ConfValue(Conf::ScoredLessons))
        Add(items, {Thing(ThingType::Currency, kCredits, lesson.Score)});
    run.mutable_earned()->Add(items.begin(), items.end());
    run.set_taken(run.taken() + 1);
    run.set_percent_sum(run.percent_sum() + percent);

    const int count = CourseRow(course).LessonCount;
    // In a bonus lesson the progress already stands at the full count and stays there, so that one
    // lesson ends the run: with 5 lessons, min(5 + 1, 5) is 5.
    course.set_lesson_progress(std::min(course.lesson_progress() + 1, count));
    if (course.lesson_progress() == count) CountForTask(player, DailyTaskConditionType::DailyTaskCondFinishCourse);
    // EndRun can change the status and the lesson, so the push and the reply are filled after it.
    const auto summary = course.lesson_progress() == count ? std::optional(EndRun(player, course)) : std::nullopt;
    PushCourses(player);
    *reply.mutable_course_info() = course;
    reply.mutable_items()->Assign(items.begin(), items.end());
    player.Send(reply);
    if (summary) player.Send(*summary);  // behind the battle, which it must not give away
}

void LeaveCourse(Player& player, CourseInfo& course) {
    // The status goes first, so that SetLesson finds the regular lesson again after a bonus.
    SetStatus(course, CourseStatus::Available);
    SetLesson(course);
    course.set_lesson_progress(0);
    player.Get<NTF_COURSE_INFO>().set_cur_course_id(0);
    player.Get<NTF_COURSE_INFO>().set_rest_to_ts(0);
}

// Of a course that is paid already, only the bonus lesson can be given up.
void GiveUpCourse(Player& player, const CS_GIVEUP_COURSE&) {
    CourseInfo& course = RunningCourse(player);
    if (CourseStatus::Extra == course.course_status()) {
        BeginBreak(player, course);
    } else {
        LeaveCourse(player, course);
    }
    PushCourses(player);
    SC_GIVEUP_COURSE reply;
    reply.set_course_id(course.course_id());
    player.Send(reply);
}

void CollectRestReward(Player& player, const CS_GET_COURSE_REST_REWARD&) {
    NTF_COURSE_INFO& school = player.Get<NTF_COURSE_INFO>();
    CourseInfo* course = FindCourse(player, school.cur_course_id());
    if (!course || !school.rest_to_ts()) throw Refusal{ErrorCode::EcCourseNoRestReward};
    if (player.server.now < school.rest_to_ts()) throw Refusal{ErrorCode::EcCourseCourseRewardNotAvailable};
    const Items items = Drop(player, CourseRow(*course).RestExpDropID);
    Reward(player, FuncType::Course, items);
    LeaveCourse(player, *course);
    // Counted on collecting, not when the lessons end, so EndRun still sees the number of the
    // course it pays. A break collected after the change of day counts towards the new day.
    school.set_today_course_times(school.today_course_times() + 1);
    PushCourses(player);
    SC_GET_COURSE_REST_REWARD reply;
    reply.mutable_items()->Assign(items.begin(), items.end());
    player.Send(reply);
}

void UpgradeCourse(Player& player, const CS_UPGRADE_COURSE& request) {
    CourseInfo* course = FindCourse(player, request.course_id());
    if (!course || CourseStatus::Unknown == course->course_status()) throw Refusal{ErrorCode::EcCourseNotSelectable};
    // SetLesson below would swap the lesson under a run in progress, so the course must be free.
    if (CourseStatus::Available != course->course_status()) throw Refusal{ErrorCode::EcCourseCantUpgradeTakingCourse};
    const auto* row = ConfigService::Instance().CourseUpgradeCfgList.Find([&](const auto& level) {
        return level.CourseID == course->course_id() && level.CurLevel == course->course_level();
    });
    // With an UpgradeLimit of 5, level 4 can still be raised and level 5 can't.
    if (!row || row->CurLevel >= CourseRow(*course).UpgradeLimit) throw Refusal{ErrorCode::EcCourseCourseMaxLimit};
    // An upgrade doesn't use up course_times, so NeedRound is a total of finished runs, not a
    // number since the last upgrade.
    if (course->course_times() < row->NeedRound) throw Refusal{ErrorCode::EcCourseTimesNotenough};
    Take(player, {{row->CurrencyID1, row->Price1}, {row->CurrencyID2, row->Price2}});
    course->set_course_level(row->TargetLevel);
    SetLesson(*course);
    SC_UPGRADE_COURSE reply;
    reply.set_course_id(course->course_id());
    player.Send(reply);
    PushCourses(player);  // after the reply, at which the client counts the level up by itself
}

const Answers s_CourseAnswers{&SelectCourse, &GetLesson,         &TakeLesson,
                              &GiveUpCourse, &CollectRestReward, &UpgradeCourse};

}  // namespace
}  // namespace server
