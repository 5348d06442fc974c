/*
 * Shows how long the break lasts and swaps the text for a reward button when it ends. SetData
 * fills in the reward and the full length, and ShowTime picks the state from the model's restTime
 * and starts a one-second timer if the break is running. A new course list runs that choice again
 * or closes the pop. The button only sends the request; the pop closes when the model reports
 * success.
 */
#include "game/stages/lessons/exp_instance_gap_reward_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "proto/common_types.pb.h"

ENG_CLASS(ExpInstanceGapRewardPop, BasePop)

namespace CUI::View {

void ExpInstanceGapRewardPop::AddListeners() {
    Listen(EventConstants::ExpInstanceGetCourseRestReward, Callback<>(this, [this] { OnClickCloseBtn(nullptr); }));
    Listen(EventConstants::ExpInstanceNtfCourseList, Bind<&ExpInstanceGapRewardPop::OnCourses>(this));
}

void ExpInstanceGapRewardPop::InitUI() {
    BasePop::InitUI();
    m_DoneBtn->onClickCustom = Callback<>([] { DataAccess::expInstanceModel->CsGetCourseRestReward(); });
}

void ExpInstanceGapRewardPop::SetData(const CourseInfoPtr& info) {
    const auto* course = ConfigService::Instance().CourseCfgList.GetOne(info->course_id());
    m_Rewards->Init(course ? course->RestExpDropID : 0);
    m_Time->SetText(Format("课间休息{0}分钟后领取茶歇一份", course ? course->CD : 0));
    ShowTime();
}

// The break begins when the server says so. A course that was given up need not have one.
void ExpInstanceGapRewardPop::OnCourses() {
    DataAccess::expInstanceModel->restTime == 0 ? OnClickCloseBtn(nullptr) : ShowTime();
}

void ExpInstanceGapRewardPop::ShowTime() {
    const ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    // Text and button exclude each other. While restTime is 0 the text stays with the full length
    // and no timer runs.
    m_Time->node->SetActive(!lessons.IsRestOver());
    m_DoneBtn->Show(lessons.IsRestOver());
    m_Timer.Stop();
    if (!lessons.IsResting()) return;
    // Both values are unsigned, so the difference is taken only during the break. With restTime
    // 1000 and the clock at 940 it is 60.
    leastTime = lessons.restTime - DataAccess::playerInfoModel->GetTimestamp();
    m_Timer.Start(0, 1000, Bind<&ExpInstanceGapRewardPop::CountDown>(this));
}

void ExpInstanceGapRewardPop::CountDown() {
    // The count drops before it is shown: from 60 the first call shows 59, and the 60th reaches 0
    // and brings up the button.
    --leastTime;
    m_Time->SetText(Format("课间休息中，<color=#58c4be> {0} </color>后领取茶歇一份",
                           ToolKit::GetTimeString(static_cast<int32_t>(leastTime))));
    if (leastTime > 0) return;
    m_Time->node->SetActive(false);
    m_DoneBtn->Show(true);
    m_Timer.Stop();
}

}  // namespace CUI::View
