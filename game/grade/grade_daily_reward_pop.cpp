/*
 * Shows yesterday's grade and rank with their reward and lets the player collect it once. SetInfo
 * runs on display with what the model already knows, and again whenever newer grade info arrives.
 * The confirm button closes the pop and leaves the claim to the model.
 */
#include "game/grade/grade_daily_reward_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/grade/grade_model.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeDailyRewardPop, BasePop)

namespace CUI::View {

void GradeDailyRewardPop::AddListeners() {
    Listen(EventConstants::GradeArenaSelfInfoUpdate, Bind<&GradeDailyRewardPop::SetInfo>(this));
}

void GradeDailyRewardPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&GradeDailyRewardPop::OnClickConfirmBtn>(this);
}

void GradeDailyRewardPop::OnDisplay() {
    BasePop::OnDisplay();
    SetInfo();
}

// What the open screen knows may be of the day before.
void GradeDailyRewardPop::AskServer() {
    DataAccess::gradeModel->CS_GRADE_INFO();
}

void GradeDailyRewardPop::SetInfo() {
    const GradeModel& grades = *DataAccess::gradeModel;
    // Set before the returns below, so the button follows the model even when there is nothing to
    // fill in.
    m_ConfirmBtn->SetInteractable(grades.HasDailyReward());
    if (!grades.GradeInfo) return;
    const int grade = grades.GradeInfo->yesterday_grade(), rank = grades.GradeInfo->yesterday_rank();
    const auto* row = ConfigService::Instance().GradeCfgList.GetOne(grade);
    if (!row) return;
    m_NameTxt->SetText(
        Format("您昨天是<color='#8A7888'>{0}</color>第<color='#8A7888'>{1}</color>名,可领取奖励", row->Name, rank));
    // Rank 0 looks the reward up under grade 0: grade 3 with rank 7 asks for (3, 7), but with rank
    // 0 for (0, 0).
    if (const auto* reward = grades.GetGradeRankReward(rank ? grade : 0, rank)) m_ItemList->Init(reward->DropID);
}

void GradeDailyRewardPop::OnClickConfirmBtn() {
    GradeModel& grades = *DataAccess::gradeModel;
    OnClickCloseBtn(nullptr);
    if (!grades.GradeInfo) return;
    // Checked again on the click, so a reward already taken gets a toast and no second request.
    if (grades.GradeInfo->is_daily_reward() == 1) return MsgCenter::ShowToast("奖励今日已领取");
    grades.CS_GRADE_ARENA_REWARD();
}

}  // namespace CUI::View
