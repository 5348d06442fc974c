/*
 * Fills a popup with the outcome of a course and leads on to the reward for the break that
 * follows. SetData takes the server's summary, keeps its own copy of the course and writes rate,
 * items, name, teacher and break length. The button then hands that same copy to
 * ExpInstanceGapRewardPop.
 */
#include "game/stages/lessons/exp_instance_rewards_pop.h"

#include "config/config_service.h"
#include "core/log.h"
#include "game/stages/lessons/exp_instance_gap_reward_pop.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ExpInstanceRewardsPop, BasePop)

namespace CUI::View {

void ExpInstanceRewardsPop::InitUI() {
    BasePop::InitUI();
    m_RewardViewBtn->onClickCustom = Bind<&ExpInstanceRewardsPop::ViewRestReward>(this);
}

void ExpInstanceRewardsPop::SetData(const Velmark::NTF_COURSE_SUMMARY& dat) {
    // Copied to the heap because ViewRestReward needs the course after this call has returned. It
    // must come before ShowRate, which dereferences it.
    courseInfo = std::make_shared<Velmark::CourseInfo>(dat.course_info());
    ShowRate(dat.correct_ratio());
    m_ItemList->Init(dat.items());
    const auto* course = ConfigService::Instance().CourseCfgList.GetOne(courseInfo->course_id());
    if (!course) return Log::Error("CourseCfg has no row {0}", courseInfo->course_id());
    m_Name->SetText(course->Type);
    if (const auto* teacher = ConfigService::Instance().CardCfgList.GetOne(course->NpcID))
        m_Teacher->SetText(teacher->Name);
    m_Info->SetText(Format("课程学习需要劳逸结合，<color=#fff7a0>{0}分钟</color>课间休息后可领取奖励", course->CD));
}

void ExpInstanceRewardsPop::ShowRate(int percent) {
    constexpr std::pair<LessonType, const char*> kLabels[] = {
        {LessonType::Fight, "胜率"}, {LessonType::Quiz, "正确率"}, {LessonType::Game, "完成度"}};
    // With no lesson, or a type not listed above, the rate text stays as it was. A Quiz lesson
    // with 80 gives "正确率：80%".
    const auto* lesson = ExpInstanceModel::LessonOf(*courseInfo);
    for (const auto& [type, label] : kLabels) {
        if (lesson && type == lesson->LessonType) m_Rate->SetText(Format("{0}：{1}%", label, percent));
    }
}

void ExpInstanceRewardsPop::ViewRestReward() {
    // Closing comes first, so the popup goes away even when no break reward opens.
    OnClickCloseBtn(nullptr);
    if (!courseInfo || UIManager::Instance().IsUIShow("ExpInstanceSpecialPop")) return;  // no break yet
    if (auto* rest = UIManager::Instance().OpenUI<ExpInstanceGapRewardPop>()) rest->SetData(courseInfo);
}

}  // namespace CUI::View
