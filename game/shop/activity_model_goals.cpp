// The goals of the first seven days, and the three gifts for their score.
#include <algorithm>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/system_open_manager.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/activity/seven_achieve_pop.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

// Takes no argument and keeps no state. InitData calls it as well, so the goals are asked for when
// the model's data is set up.
void ActivityModel::CsGetSevenAchievementInfo() {
    SendTos(Velmark::CS_GET_SEVEN_ACHIEVEMENT_INFO());
}

// Only asks. The goal keeps its status here until NtfSevenAchievementItemInfo or a whole new list
// replaces it.
void ActivityModel::CsGetSevenAchievementReward(int id) {
    Velmark::CS_GET_SEVEN_ACHIEVEMENT_REWARD message;
    message.set_id(id);
    SendTos(message);
}

void ActivityModel::CsGetSevenAchievementTreasure(int gift) {
    Velmark::CS_GET_SEVEN_ACHIEVEMENT_TREASURE message;
    message.set_id(gift);
    SendTos(message);
}

// Day 1 is element 0, so with seven days held, 7 gives the last record and 8 gives null. Null also
// comes for 0 and while the list is empty, so callers must check.
std::shared_ptr<Velmark::SevenAchievementDayInfo> ActivityModel::GetAchieveimentDayInfoByDay(int day) const {
    if (day < 1 || day > std::ssize(achievementDayInfoList)) return nullptr;
    return achievementDayInfoList[static_cast<size_t>(day - 1)];
}

void ActivityModel::NtfSevenAchievementInfo(const Velmark::NTF_SEVEN_ACHIEVEMENT_INFO& message) {
    SevenAchievementOpen = message.is_open();
    achievementDayInfoList = CopyRecords(message.day_infos());
    // Stops at the first locked day, whatever follows it. With days 1 to 3 open and day 4 locked
    // the iterator stands at 3 and the position becomes 2. With none locked it is the end, so
    // seven open days give 6. An empty list gives -1.
    const auto locked =
        std::ranges::find_if(achievementDayInfoList, [](const auto& day) { return day->status() == kDayLocked; });
    currentAchievementDay = static_cast<int>(locked - achievementDayInfoList.begin()) - 1;
    // The marks are worked out from the new list before listeners hear of it.
    RedTipChange();
    EventManager::Send(EventConstants::SevenAchievementInfo);
}

void ActivityModel::NtfSevenAchievementItemInfo(const Velmark::NTF_SEVEN_ACHIEVEMENT_ITEM_INFO& message) {
    if (!message.has_info()) return;
    for (const auto& day : achievementDayInfoList) {
        // Points into the held record, so the assignment below changes the goal for everyone who
        // shares that day's record.
        auto& goals = *day->mutable_info();
        const auto goal = std::find_if(goals.begin(), goals.end(),
                                       [&](const auto& held) { return held.id() == message.info().id(); });
        // The search goes on through the other days after a hit. A goal unknown to every day
        // changes nothing and sends no event.
        if (goal == goals.end()) continue;
        *goal = message.info();
        EventManager::Send(EventConstants::SevenAchievementItemInfo,
                           std::make_shared<Velmark::SevenAchievementStatus>(message.info()));
        RedTipChange();
    }
}

// Replaces all gift states at once. A record that was fetched earlier no longer follows the model
// after this.
void ActivityModel::NtfSevenAchievementLiveness(const Velmark::NTF_SEVEN_ACHIEVEMENT_LIVENESS& message) {
    livenessInfoList = CopyRecords(message.info());
    RedTipChange();
    EventManager::Send(EventConstants::SevenAchievementLivenessInfo);
}

void ActivityModel::ScGetSevenAchievementReward(const Velmark::SC_GET_SEVEN_ACHIEVEMENT_REWARD& message) {
    if (message.result() == 0) MsgCenter::ShowToast("领取奖励成功");
}

void ActivityModel::ScGetSevenAchievementTreasure(const Velmark::SC_GET_SEVEN_ACHIEVEMENT_TREASURE& message) {
    if (message.result() != 0) return;
    const auto* last = ConfigService::Instance().SevenAchieveScoreRewardCfgList.GetLast();
    // The last row of the score table stands for the final gift, which opens the closing form
    // instead of recounting the marks.
    if (!last || message.id() != last->Id) return RedTipChange();
    UIManager::Instance().OpenUI<SevenAchieveFinishPop>();
}

// Recomputes the marks of days and gifts from the lists held now, so it has to follow each change
// to them. While the system is closed the marks stay as they are.
void ActivityModel::RedTipChange() {
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Goals, false)) return;
    int number = 0;
    for (const auto& day : achievementDayInfoList) {
        const bool canClaim = std::any_of(day->info().begin(), day->info().end(),
                                          [](const auto& goal) { return goal.status() == kGoalClaimable; });
        // The mark's number is the day, counted from 1 by the increment before use.
        RedTipManager::Instance().Notice(TipType::SevenAchieveDayItem, canClaim, ++number);
    }
    // The loop below reads one state for each gift by position, so a shorter list must end here.
    // The marks of the days are already set by then.
    if (std::ssize(livenessInfoList) < kGiftCount) return;
    const int score = ItemPropManager::Instance().GetItemCount(AchievementItemID);
    for (int gift = 1; gift <= kGiftCount; ++gift) {
        const auto* row = ConfigService::Instance().SevenAchieveScoreRewardCfgList.GetOne(gift);
        const bool isUnclaimed = livenessInfoList[static_cast<size_t>(gift - 1)]->status() == kGiftUnclaimed;
        // Reaching the score exactly is enough: with a Score of 50, 50 feathers light the mark and
        // 49 don't. A gift without a row gets its mark switched off.
        RedTipManager::Instance().Notice(TipType::SevenAchieveDayXYItem, row && isUnclaimed && score >= row->Score,
                                         gift);
    }
}
