/*
 * Shows the goals of each day, the feathers earned and the gifts they buy. AskServer requests the
 * data, and the events that follow fill the page: the full info rebuilds the day tabs, and each of
 * the three events refreshes the feathers and gifts. Selecting a tab lists the goals of its day,
 * or returns to the last open day if it is locked. SevenAchieveFinishPop is a separate pop-up
 * whose button closes it and leads on to the promotion page.
 */
#include "game/shop/activity/seven_achieve_pop.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/activity/seven_achieve_items.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(SevenAchievePop, BaseFullScreen)
ENG_CLASS(SevenAchieveFinishPop, BasePop)

namespace CUI::View {

// Takes the gift's number, from 1. A gift without config scores 0, which ShowGoalProgress shows as
// an empty bar.
static int ScoreOfGift(int gift) {
    const auto* row = ConfigService::Instance().SevenAchieveScoreRewardCfgList.GetOne(gift);
    return row ? row->Score : 0;
}

void SevenAchievePop::AddListeners() {
    // This event is listened to twice, here for the tabs and in the loop below for the top of the
    // page.
    Listen(EventConstants::SevenAchievementInfo, Bind<&SevenAchievePop::SetDayTabUI>(this));
    for (const auto event : {EventConstants::SevenAchievementInfo, EventConstants::SevenAchievementItemInfo,
                             EventConstants::SevenAchievementLivenessInfo})
        Listen(event, Bind<&SevenAchievePop::SetTopUI>(this));
}

void SevenAchievePop::InitUI() {
    const bool isMale = PlayerRoleInfo::Sex == 1;
    const std::string person = isMale ? "nanzhu" : "nvzhu";
    SpriteTool::SetDailyTaskIcon(isMale ? "ShadeBoy" : "ShadeGirl", m_Shade.Get());
    SpriteTool::SetRoleComIcon2(Format("PromotionBg{0}", PlayerRoleInfo::Sex), m_Backdrop.Get());
    SpriteTool::SetRoleTexture(person, m_Portrait.Get());
    for (size_t i = 0; i < m_Gifts.Size(); ++i) {
        // Gifts count from 1 in the config and in the request, while the widgets count from 0.
        const int gift = static_cast<int>(i) + 1;
        SpriteTool::SetRoleHeadIcon(person, m_Heads[i]);
        m_GiftScores[i]->SetText(std::to_string(ScoreOfGift(gift)));
        m_Gifts[i]->onClickCustom = Callback<>(this, [this, gift] { BtnGiftHandler(gift); });
    }
    m_TabNav->E_OnNotifyToggleOn = Bind<&SevenAchievePop::OnTabLeftSelected>(this);
}

void SevenAchievePop::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // Forgets the day chosen at the last visit, so that the next list opens on the current day.
    m_LastToggleId = -1;
}

void SevenAchievePop::AskServer() {
    DataAccess::activityModel->CsGetSevenAchievementInfo();
}

// Whoever looks at another day goes on with it when the list comes again.
void SevenAchievePop::SetDayTabUI() {
    const auto& days = DataAccess::activityModel->achievementDayInfoList;
    const int today = DataAccess::activityModel->currentAchievementDay;
    // Below 0 there is no current day, so goals left from an earlier list are taken away.
    if (today < 0) m_ItemGridsPool->Clear();
    m_TabNav->ItemsPool()->Create(static_cast<int>(days.size()), [this, days, today](int index) {
        auto* tab = m_TabNav->ItemsPool()->GetItemComponent<SevenAchieveDayTabItem>(index);
        tab->SetData(*days[static_cast<size_t>(index)], index + 1);
        tab->SetToggleId(index);
        // Waits for the last tab, index 6 of 7, because the tab to be switched on may be any of
        // them and needs its day, lock and id first. Toggle ids count from 0, so day 1 has id 0.
        if (index + 1 == std::ssize(days)) m_TabNav->SetToggleOn(m_LastToggleId < 0 ? today : m_LastToggleId);
    });
}

void SevenAchievePop::OnTabLeftSelected(CustomToggle* toggle) {
    const auto* tab = toggle->node->Get<SevenAchieveDayTabItem>();
    const auto day = DataAccess::activityModel->GetAchieveimentDayInfoByDay(tab->curDay);
    if (!day) return;
    if (tab->isLock) {
        MsgCenter::ShowToast("暂未开启");
        return ReturnToOpenDay();
    }
    // Stored after the lock check, so that ReturnToOpenDay still finds the last open day when a
    // locked tab is clicked.
    m_LastToggleId = toggle->ToggleId();
    ActivityModel::Records<Velmark::SevenAchievementStatus> goals;
    // Each pointer refers to a goal inside the day but shares ownership of the whole day. The rows
    // thus keep the day alive, and what they write to a goal lands in the day itself.
    for (auto& goal : *day->mutable_info())
        goals.emplace_back(day, &goal);
    // Lower status values come first, and goals of equal status keep the order they have in the
    // day.
    std::ranges::stable_sort(goals, {}, [](const auto& goal) { return goal->status(); });
    m_ItemGridsPool->Create(static_cast<int>(goals.size()), [this, goals](int index) {
        m_ItemGridsPool->GetItemComponent<SevenAchievePopItem>(index)->SetData(goals[static_cast<size_t>(index)]);
    });
}

// Switching a locked tab on again would lead back here.
void SevenAchievePop::ReturnToOpenDay() {
    const auto* last = m_TabNav->ItemsPool()->GetItemComponent<SevenAchieveDayTabItem>(m_LastToggleId);
    if (!last || last->isLock) return m_TabNav->SetAllTogglesOff();
    m_TabNav->SetToggleOn(m_LastToggleId);
}

void SevenAchievePop::SetTopUI() {
    const int feathers = ItemPropManager::Instance().GetItemCount(ActivityModel::AchievementItemID);
    m_Feathers->SetText(std::to_string(feathers));
    // The score of the last gift is the full bar: if it costs 120, then 30 feathers fill a
    // quarter.
    ShowGoalProgress(m_ScoreBar.Get(), feathers, ScoreOfGift(ActivityModel::kGiftCount), "bar_gold");
    const auto& gifts = DataAccess::activityModel->livenessInfoList;
    // The claimed marks are touched only when the list has one entry for each gift; the feathers
    // and bar above do not depend on it.
    if (std::ssize(gifts) != ActivityModel::kGiftCount) return;
    for (size_t i = 0; i < gifts.size(); ++i)
        m_GiftsClaimed[i]->SetActive(gifts[i]->status() == ActivityModel::kGiftClaimed);
    // The last gift alone decides whether the page counts as finished.
    m_Finished->SetActive(gifts.back()->status() == ActivityModel::kGiftClaimed);
}

void SevenAchievePop::BtnGiftHandler(int gift) {
    const auto& gifts = DataAccess::activityModel->livenessInfoList;
    if (std::ssize(gifts) != ActivityModel::kGiftCount) return MsgCenter::ShowToast("数据不对");
    const int feathers = ItemPropManager::Instance().GetItemCount(ActivityModel::AchievementItemID);
    // The price comes from the server's record, not from the config score on the label. The gift's
    // number is one more than its index in the list.
    if (feathers < gifts[static_cast<size_t>(gift - 1)]->degree()) return MsgCenter::ShowToast("所需羽毛不够");
    DataAccess::activityModel->CsGetSevenAchievementTreasure(gift);
}

void SevenAchieveFinishPop::InitUI() {
    BasePop::InitUI();
    m_BtnGo->onClickCustom = Bind<&SevenAchieveFinishPop::GotoTuiBian>(this);
}

void SevenAchieveFinishPop::GotoTuiBian() {
    OnClickCloseBtn(nullptr);
    LinkNavigation::UILink(Link::Promotion);
}

}  // namespace CUI::View
