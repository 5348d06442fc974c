/*
 * Draws the day tabs and goal rows that SevenAchievePop keeps in its pools. A tab remembers its
 * day and whether it is locked, which the page reads when the tab is selected. A row keeps a
 * pointer to its goal, listens for changes to goals and redraws itself when its own changes; its
 * buttons claim the reward or follow the link in the config.
 */
#include "game/shop/activity/seven_achieve_items.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"

ENG_CLASS(SevenAchieveDayTabItem, CustomToggle)
ENG_CLASS(SevenAchievePopItem, BaseEventListener)

namespace CUI::View {

void ShowGoalProgress(Image* bar, int count, int target, const char* runningSprite) {
    // Cast before dividing, or whole numbers would lose the fraction: 3 of 4 gives 0.75, not 0.
    const float part = target > 0 ? static_cast<float>(count) / static_cast<float>(target) : 0;
    SpriteTool::SetCommonSprite(part >= 1 ? "bar_mint" : runningSprite, bar);
    bar->SetFillAmount(part);
}

void SevenAchieveDayTabItem::SetData(const Velmark::SevenAchievementDayInfo& info, int day) {
    curDay = day;
    isLock = info.status() == ActivityModel::kDayLocked;
    m_Lock->SetActive(isLock);
    Label->SetText(Format("第{0}天", ToolKit::GetChineseDigit(day)));
    m_RedTip->Show(TipType::SevenAchieveDayItem, day);
}

void SevenAchievePopItem::AddListeners() {
    Listen(EventConstants::SevenAchievementItemInfo, Bind<&SevenAchievePopItem::OnGoalChanged>(this));
}

void SevenAchievePopItem::OnCreate() {
    BaseEventListener::OnCreate();
    m_GetBtn->onClickCustom = Bind<&SevenAchievePopItem::GetHandler>(this);
    m_GoBtn->onClickCustom = Bind<&SevenAchievePopItem::GoHandler>(this);
}

void SevenAchievePopItem::SetData(const std::shared_ptr<Velmark::SevenAchievementStatus>& goal) {
    const auto* row = ConfigService::Instance().SevenAchieveCfgList.GetOne(goal->id());
    // Without a config row the goal is dropped, so the buttons and later changes find nothing to
    // work on.
    m_Goal = row ? goal : nullptr;
    if (!row) {
        node->SetActive(false);
        return Log::Error("SevenAchieveCfg has no row {0}", goal->id());
    }
    // Caps the count at the target, so 7 of 5 reads 5/5. The capped value is stored in the shared
    // goal.
    goal->set_count(std::min(goal->count(), row->TaskNum));
    m_Desc->SetText(row->TaskDesc);
    m_Count->SetText(Format("{0}/{1}", goal->count(), row->TaskNum));
    ShowGoalProgress(m_Progress.Get(), goal->count(), row->TaskNum, "bar_rose");
    m_Rewards->Init(row->DropID);
    const bool canClaim = goal->status() == ActivityModel::kGoalClaimable;
    const bool isInProgress = goal->status() == ActivityModel::kGoalInProgress;
    m_GetBtn->Show(canClaim);
    m_GoBtn->Show(isInProgress);
    // Whatever is neither claimable nor in progress is shown as claimed.
    m_Claimed->SetActive(!canClaim && !isInProgress);
}

void SevenAchievePopItem::OnGoalChanged(const GEvent& event) {
    const auto changed = event.data.Get<std::shared_ptr<Velmark::SevenAchievementStatus>>();
    // Every row hears of every changed goal, so each one keeps to its own id.
    if (!changed || !m_Goal || changed->id() != m_Goal->id()) return;
    *m_Goal = *changed;
    // The new values were written into the existing goal, so the day record that SevenAchievePop
    // took it from has them too.
    SetData(m_Goal);
}

void SevenAchievePopItem::GetHandler() {
    if (m_Goal) DataAccess::activityModel->CsGetSevenAchievementReward(m_Goal->id());
}

void SevenAchievePopItem::GoHandler() {
    const auto* row = m_Goal ? ConfigService::Instance().SevenAchieveCfgList.GetOne(m_Goal->id()) : nullptr;
    // A LinkID of 0 means that the goal leads nowhere.
    if (row && row->LinkID != 0) LinkNavigation::UILink(Link{row->LinkID});
}

}  // namespace CUI::View
