/*
 * Lists rewards for time spent online, one item each, and rebuilds the list whenever the model
 * reports a change. An item shows its button, its claimed mark or a countdown, depending on the
 * status. The countdown runs towards a single time kept in the model, and claiming only sends a
 * request.
 */
#include "game/shop/activity/activity_online_form.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"

ENG_CLASS(ActivityOnlineItem, eng::Component)
ENG_CLASS(ActivityOnlineForm, UIBaseBehaviour)

namespace CUI::View {

void ActivityOnlineItem::OnCreate() {
    m_GetBtn->onClickCustom = Callback<>(this, [this] { DataAccess::activityModel->CS_GET_ONLINE_REWARD(m_Id); });
}

void ActivityOnlineItem::SetData(const Velmark::OpenSvrOnlineStatus& reward) {
    // Stored before the row is looked up, since the button sends this id.
    m_Id = reward.id();
    const auto* row = ConfigService::Instance().OpenSvrOnlineCfgList.GetOne(m_Id);
    if (!row) return;
    m_Title->SetText(Format("{0}分钟", row->OnlineTime));
    ShowReward(*row);

    const OnlineRewardState state{reward.status()};
    // An unknown status leaves button, mark and countdown as they were.
    if (state < OnlineRewardState::Waiting || state > OnlineRewardState::Claimed) return;
    m_GetBtn->Show(state == OnlineRewardState::Claimable);
    ShowClaimed(state == OnlineRewardState::Claimed);
    // An item filled again may still be counting for its earlier status.
    StopCountDown();
    if (state != OnlineRewardState::Running) return;
    m_Timer.Start(0, 1000, Bind<&ActivityOnlineItem::CountDown>(this));
    // Shows the time at once rather than at the timer's next call.
    CountDown();
}

// At its end the leaf waits for the server's word.
void ActivityOnlineItem::CountDown() {
    constexpr int kHourSeconds = 3600;
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    const uint64_t due = DataAccess::activityModel->OnlineRewardTs;
    // Must come before the subtraction, which is unsigned and would wrap round to a huge number.
    if (now >= due) return StopCountDown();
    const auto left = static_cast<int32_t>(std::min<uint64_t>(due - now, INT32_MAX));
    m_Time->node->SetActive(true);
    // With 3599 seconds left the shorter form is used, from 3600 on the longer one.
    m_Time->SetText(left < kHourSeconds ? ToolKit::GetTimeMSString(left) : ToolKit::GetTimeString(left));
}

void ActivityOnlineItem::StopCountDown() {
    m_Timer.Stop();
    m_Time->node->SetActive(false);
}

void ActivityOnlineForm::AddListeners() {
    Listen(EventConstants::SevenSignOnlineListUpdate, Bind<&ActivityOnlineForm::SetInfo>(this));
}

void ActivityOnlineForm::SetInfo() {
    const auto& rewards = DataAccess::activityModel->OnlineInfoList;
    // The list is captured as a copy, so its indexes hold even if the model's list changes.
    m_OnlineListPool->Create(static_cast<int>(rewards.size()), [this, rewards](int index) {
        m_OnlineListPool->GetItemComponent<ActivityOnlineItem>(index)->SetData(*rewards[static_cast<size_t>(index)]);
    });
}

}  // namespace CUI::View
