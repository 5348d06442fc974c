// The part of ExpInstanceModel that leads from lesson to lesson, and to the summary of a course.
#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/bar/mini_game_model.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/stages/lessons/exp_instance_faq_pop.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/stages/lessons/exp_instance_rewards_pop.h"
#include "game/stages/lessons/exp_instance_special_pop.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

// Only the reply tells which lesson comes next; ScGetLesson opens the form for it.
void ExpInstanceModel::CsGetLesson(int) {
    SendTos(Velmark::CS_GET_LESSON());
}

// Takes the message as a shared pointer because it is passed on as the event's payload and may be
// needed after this call.
void ExpInstanceModel::ScGetLesson(const std::shared_ptr<Velmark::SC_GET_LESSON>& message) {
    if (message->result() != 0) return;
    const auto* lesson = ConfigService::Instance().CourseLessonCfgList.GetOne(message->lesson_id());
    if (!lesson) return Log::Error("CourseLessonCfg has no row {0}", message->lesson_id());

    if (LessonType::Fight == lesson->LessonType) {
        // A fight that can't be set up returns before the event, so the prepare pop, which closes
        // on it, stays open.
        if (!PrepareFight(*lesson, message->sub_lesson_id())) return;
    } else if (LessonType::Quiz == lesson->LessonType) {
        // The quiz comes through here again for each further question, as its GoOn asks for the
        // next lesson.
        if (auto* quiz = UIManager::Instance().OpenUI<ExpInstanceFAQPop>())
            quiz->SetData(lesson->Id, message->sub_lesson_id());
    } else if (LessonType::Game == lesson->LessonType) {
        StartGame(*lesson, message->sub_lesson_id());
    }
    EventManager::Send(EventConstants::ExpInstanceGetLesson, message);
}

// True only when the form is open and filled. It needs classCurCourse for the progress shown
// there.
bool ExpInstanceModel::PrepareFight(const CourseLessonCfg& lesson, int fightId) {
    const auto* fight = ConfigService::Instance().CourseFightCfgList.GetOne(fightId);
    if (!fight) {
        Log::Error("CourseFightCfg has no row {0}", fightId);
        return false;
    }
    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!classCurCourse) Log::Error("classCurCourse数据是空？");
    if (!pop || !classCurCourse) return false;

    const auto* course = ConfigService::Instance().CourseCfgList.GetOne(classCurCourse->course_id());
    // An extra course, or one without a config row, is shown as 1 of 1.
    const bool isSingle = !course || CourseStatus::Extra == classCurCourse->course_status();
    const int all = isSingle ? 1 : course->LessonCount;
    // Progress counts finished lessons, so the present one is one more, capped at the total: of 5
    // lessons, progress 2 gives 3, and progress 5 still gives 5.
    const int current = isSingle ? 1 : std::min(classCurCourse->lesson_progress(), all - 1) + 1;
    // The ids are copied because the callback runs later, when the reference to the lesson may be
    // gone. A fight has no answer or ratio to report, hence the zeros.
    const auto challenge = [this, lessonId = lesson.Id, fightId] { CsTakeLesson(lessonId, fightId, 0, 0); };
    pop->SetExpInstance(fight->StageID, lesson.DropID, challenge, lesson.Difficulty, current, all);
    return true;
}

// A game that is left early is handed in like one that was played to its end.
void ExpInstanceModel::StartGame(const CourseLessonCfg& lesson, int subLessonId) {
    constexpr int kLevelsOfAGame = 1000, kAnyEntrance = 0;
    // The first result is the score, the second the full score. A missing one counts as 0.
    const auto handIn = [this, lessonId = lesson.Id, subLessonId](const std::vector<int>& results) {
        const int score = results.empty() ? 0 : results[0];
        const int fullScore = results.size() < 2 ? 0 : results[1];
        // Per cent, rounded down: 45 of 60 gives 75. The 64-bit product can't overflow, and a full
        // score of 0 gives 0 instead of a division by zero.
        const int64_t ratio = fullScore == 0 ? 0 : int64_t{score} * 100 / fullScore;
        CsTakeLesson(lessonId, subLessonId, score, static_cast<int>(ratio));
    };
    // Integer division drops the level and leaves the game's base id: 3007 becomes 3000. The full
    // RandomID goes along as the level.
    const int game = lesson.RandomID / kLevelsOfAGame * kLevelsOfAGame;
    DataAccess::miniGameModel->StartAMiniGame(game, lesson.RandomID, handIn, handIn, kAnyEntrance);
}

// The meaning of options depends on the lesson: the answer's number from 1 for a quiz, the score
// for a game, 0 for a fight.
void ExpInstanceModel::CsTakeLesson(int lessonid, int subLessonid, int options, int passGame) {
    Velmark::CS_TAKE_LESSON message;
    message.set_lesson_id(lessonid);
    message.set_sub_lesson_id(subLessonid);
    message.set_options(options);
    message.set_game_correct_ratio(passGame);
    SendTos(message);
}

void ExpInstanceModel::ScTakeLesson(const Velmark::SC_TAKE_LESSON& message) {
    if (!message.has_stage_result() || message.result() != 0) MsgCenter::HideLoadingTips();  // no battle follows
    if (message.result() != 0) return;
    // Set before the fight or the event, whose receivers read it. It is a copy apart from
    // courseList, whose record keeps its old progress until the next list. Null tells the quiz to
    // close.
    classCurCourse = message.has_course_info() ? std::make_shared<Velmark::CourseInfo>(message.course_info()) : nullptr;
    // A battle takes over from here, so the take-lesson event is not sent for it.
    if (message.has_stage_result()) return DataAccess::fightModel->ExpInstanceFight(message);
    EventManager::Send(EventConstants::ExpInstanceTakeLesson);
}

// The summary opens for every course. The bonus form opens after it, only for an extra course, and
// takes its lesson from classCurCourse, so it is left out when that is null.
void ExpInstanceModel::Ntf_Course_Summary(const Velmark::NTF_COURSE_SUMMARY& message) {
    UIManager& forms = UIManager::Instance();
    if (auto* summary = forms.OpenUI<ExpInstanceRewardsPop>()) summary->SetData(message);
    if (CourseStatus::Extra != message.course_info().course_status() || !classCurCourse) return;
    if (auto* bonus = forms.OpenUI<ExpInstanceSpecialPop>()) bonus->SetData(classCurCourse->lesson_id());
}
