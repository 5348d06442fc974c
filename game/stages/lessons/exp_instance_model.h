// Lessons. The player chooses a course and takes its lessons one by one, each a fight, a question or a mini-game. A
// break follows, and its reward frees the way to the day's next course.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "config/rows/lessons.h"
#include "core/timer_heap.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

using CourseInfoPtr = std::shared_ptr<Velmark::CourseInfo>;

class ExpInstanceModel final : public BaseModel {
public:
    using CourseLessonCfg = Velmark::Core::Model::CourseLessonCfg;
    using CourseUpgradeCfg = Velmark::Core::Model::CourseUpgradeCfg;

    bool IsAuto = false;             // one follows the other by itself
    int CurIndex = 0, AllIndex = 0;  // which of how many
    int HardLevel = 0;

    std::vector<CourseInfoPtr> courseList;
    int selectedCourse = 0;        // 0 is none
    CourseInfoPtr classCurCourse;  // its record
    uint64_t restTime = 0;         // when its break ends; 0 before the break
    int todayCourseTimes = 0;      // which course of the day it is, from 1
    int TodayLoginLevel = 0;

    void CsSelectCourse(int id);
    void CsGiveUpCourse();
    void CsUpgradeCourse(int id);
    void CsGetLesson(int giveup = 0);  // the server isn't told the number
    void CsTakeLesson(int lessonid, int subLessonid, int options, int passGame);
    void CsGetCourseRestReward();

    static const CourseUpgradeCfg* GetCourseUpgradeCfg(int courseID, int curLevel);
    static const CourseLessonCfg* LessonOf(const Velmark::CourseInfo& course);  // the log tells when there is none

    int RewardRatio() const;  // of the day's present course, per cent
    int Experience() const;   // that it brings
    bool IsDayOver() const;
    bool IsResting() const;
    bool IsRestOver() const { return restTime != 0 && !IsResting(); }

    void RedTipEct();

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

private:
    void Ntf_Course_Info(const Velmark::NTF_COURSE_INFO& message);
    void ScSelectCourse(const Velmark::SC_SELECT_COURSE& message);
    void ScGetLesson(const std::shared_ptr<Velmark::SC_GET_LESSON>& message);
    void ScUpgradeCourse(const Velmark::SC_UPGRADE_COURSE& message);
    void ScTakeLesson(const Velmark::SC_TAKE_LESSON& message);
    void Ntf_Course_Summary(const Velmark::NTF_COURSE_SUMMARY& message);
    void ScGetCourseRestReward(const Velmark::SC_GET_COURSE_REST_REWARD& message);

    CourseInfoPtr FindCourse(int id) const;
    bool PrepareFight(const CourseLessonCfg& lesson, int fightId);
    void StartGame(const CourseLessonCfg& lesson, int subLessonId);

    int m_LevelBeforeUpgrade = 0;
    Timer m_Timer;
};
