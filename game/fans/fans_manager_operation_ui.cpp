/*
 * Draws the club page from a private copy of the club and turns its buttons into requests or
 * popups. AskServer sends the request, the model stores the answer and raises an event, and OnClub
 * copies the payload into m_Club and redraws both halves. The narrower replies overwrite just
 * their own fields of that copy and redraw the part they touch. Refresh and reset go to the server
 * only after the player confirms, and their results come back through the same events.
 */
#include "game/fans/fans_manager_operation_ui.h"

#include <algorithm>
#include <vector>

#include "config/config_service.h"
#include "config/links.h"
#include "config/rows/fans.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_add_refreash_pop.h"
#include "game/fans/fans_manager_allot_point_pop.h"
#include "game/fans/fans_manager_group_info_pop.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_manager_operation_ui_item.h"
#include "proto/game_message.pb.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansManagerOperationUI, UIBaseBehaviour)

namespace CUI::View {

using Velmark::ClubActivity;

// RewardRatio counts tenths of a percent: 1000 gives 100 and 855 gives 85.5.
static float PercentOfRound(const Velmark::Core::Model::FansClubActivityRoundsCfg& round) {
    return static_cast<float>(round.RewardRatio) / 10;
}

void FansManagerOperationUI::AddListeners() {
    // An empty club stands in until the first answer, because the handlers and buttons use m_Club
    // without a null check.
    m_Club = std::make_shared<Velmark::FansClubActivityInfo>();
    Listen(EventConstants::FansManager_FansClubActivities, Bind<&FansManagerOperationUI::OnClub>(this));
    Listen(EventConstants::FansManager_FansClassInfoListChange, Bind<&FansManagerOperationUI::OnAllotted>(this));
    Listen(EventConstants::FansManager_FansClubReset, Bind<&FansManagerOperationUI::OnNewRound>(this));
    Listen(EventConstants::FansManager_FansClubRefreash, Bind<&FansManagerOperationUI::OnRefreshed>(this));
    Listen(EventConstants::FansManager_FansClubExtraTimes, Bind<&FansManagerOperationUI::OnExtraTimes>(this));
}

void FansManagerOperationUI::OnStart() {
    int type = 0;
    for (auto* photo : {&m_Group1InfoBtn, &m_Group2InfoBtn, &m_Group3InfoBtn, &m_Group4InfoBtn}) {
        (*photo)->onClickCustom = Callback<>([group = ++type] {
            if (auto* pop = UIManager::Instance().OpenUI<FansManagerGroupInfoPop>()) pop->SetType(group);
        });
    }
    m_AddFansBtnHire->onClickCustom = Bind<&FansManagerOperationUI::Allot>(this);
    m_BtnToHY->onClickCustom = Callback<>([] { LinkNavigation::UILink(Link::Feed); });
    m_BtnAddNums->onClickCustom = Callback<>([] { UIManager::Instance().OpenUI<FansManagerAddRefreashPop>(); });
    m_BtnRefreash->onClickCustom = Bind<&FansManagerOperationUI::AskToRefresh>(this);
    m_BtnReset->onClickCustom = Bind<&FansManagerOperationUI::AskToReset>(this);
}

void FansManagerOperationUI::AskServer() {
    if (!DataAccess::fansManagerModel->GetPlayerFansInfo()) return;  // the answer would go unheard, and the veil stay
    DataAccess::fansManagerModel->CsFansClubActivities();
    MsgCenter::ShowLoadingTips();
}

// Takes down the loading veil that AskServer put up. The club is copied by value, so later replies
// can edit m_Club without touching the object other listeners share.
void FansManagerOperationUI::OnClub(const GEvent& event) {
    MsgCenter::HideLoadingTips();
    *m_Club = *event.GetData<std::shared_ptr<Velmark::FansClubActivityInfo>>(0);
    ShowLeftUI();
    ShowRightUI();
}

void FansManagerOperationUI::OnAllotted(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_FANS_INVITE_FANS_CLASS>>(0);
    m_Club->set_invite_fc_num(reply->invite_fc_num());
    *m_Club->mutable_fans_classes() = reply->fans_classes();
    ShowLeftUI();
}

// The refresh counts in m_Club stay as they were; only the rounds and tasks are taken from this
// reply.
void FansManagerOperationUI::OnNewRound(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_FANS_CLUB_RESET>>(0);
    m_Club->set_club_round(reply->club_round());
    m_Club->set_club_next_round(reply->club_next_round());
    *m_Club->mutable_club_activitys() = reply->club_activitys();
    ShowRightUI();
}

void FansManagerOperationUI::OnRefreshed(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_FANS_CLUB_REFRESH>>(0);
    m_Club->set_refresh_times(reply->refresh_times());
    m_Club->set_extra_times(reply->extra_times());
    *m_Club->mutable_club_activitys() = reply->club_activitys();
    ShowRightUI();
}

void FansManagerOperationUI::OnExtraTimes(const GEvent& event) {
    m_Club->set_extra_times(event.GetData<std::shared_ptr<Velmark::SC_FANS_CLUB_ADD_EXTRA_TIMES>>(0)->extra_times());
    m_RefreshesLeft->SetText(std::to_string(RefreshesLeft()));
}

void FansManagerOperationUI::ShowLeftUI() {
    int64_t members = 0;
    size_t place = 0;
    for (const Velmark::FansClassInfo& group : m_Club->fans_classes()) {
        members += group.fc_num();
        // Groups beyond the last text on the page get no line of their own but still count in the
        // total, which is why this skips on instead of leaving the loop.
        if (place == m_GroupFree.Size()) continue;
        const char* pattern = group.fc_leisure_num() > 0 ? "{0}/{1}" : "<color=#D46E81>{0}</color>/{1}";
        m_GroupFree[place++]->SetText(Format(pattern, group.fc_leisure_num(), group.fc_num()));
    }
    m_CoreFansNum->SetText(Format("共{0}人", members));
    m_CanHireFans->SetText(Format("当前后援会申请人数：<color=#FBF39A>{0}</color>", m_Club->invite_fc_num()));

    const auto& levels = ConfigService::Instance().FansClassLevelCfgList;
    const auto* now = levels.GetOne(PlayerRoleInfo::Level);
    const auto* next = now ? levels.GetOne(now->Id + 1) : nullptr;
    // The hint is cleared when the player's level has no row or is the last one. Otherwise it
    // shows the difference between two rows: limits of 40 and 45 promise 5 more members.
    if (!next) return m_NextCanHireFans->SetText("");
    m_NextCanHireFans->SetText(
        Format("升级到<color=#FBF39A>{0}</color>级，后援会会员上限增加<color=#FBF39A>{1}</color>人", next->Id,
               next->ClassFansNum - now->ClassFansNum));
}

void FansManagerOperationUI::ShowRightUI() {
    const auto rewarded = std::ranges::count(m_Club->club_activitys(), 1, &ClubActivity::is_reward);
    // Reset is offered once the number of rewarded tasks equals MaxAcitivityNum. This is set ahead
    // of the round check, so the button is right even when a round of 0 leaves the rest of the
    // page undrawn.
    m_BtnReset->Show(rewarded == FansManagerModel::MaxAcitivityNum);
    const int round = m_Club->club_round();
    if (round == 0) return Log::Error("服务器给的轮次=0");
    m_FansTurns->SetText(Format("第<color=#FBF39A>{0}</color>轮(<color=#FBF39A>{1}</color>/5)", round, rewarded));
    if (const auto* row = ConfigService::Instance().FansClubActivityRoundsCfgList.GetOne(round)) {
        // Whole percentages lose the decimal: 1000 is shown as 100, 855 as 85.5.
        m_RoundRatio->SetText(Format(row->RewardRatio % 10 == 0 ? "{0:F0}％" : "{0:F1}％", PercentOfRound(*row)));
    } else {
        Log::Error("FansClubActivityRoundsCfg has no row {0}", round);
    }
    m_RefreshesLeft->SetText(std::to_string(RefreshesLeft()));
    ShowTasks();
}

void FansManagerOperationUI::ShowTasks() {
    const auto rowOf = [](const ClubActivity& task) {
        return ConfigService::Instance().FansClubActivityCfgList.GetOne(task.club_activity_id());
    };
    std::vector<ClubActivity> tasks;
    for (const ClubActivity& task : m_Club->club_activitys()) {
        // Tasks without a row are logged and left out here, which lets the sort below use rowOf
        // without checking for null.
        if (rowOf(task)) {
            tasks.push_back(task);
        } else {
            Log::Error("FansClubActivityCfg has no row {0}", task.club_activity_id());
        }
    }
    // The biggest AddFans comes first, and tasks with equal values keep the server's order.
    std::ranges::stable_sort(tasks, std::greater(), [&](const ClubActivity& task) { return rowOf(task)->AddFans; });
    // The callback owns a copy of the sorted tasks, so it doesn't depend on the local vector once
    // this method has returned.
    m_ItemGridsPool->Create(static_cast<int>(tasks.size()), [this, tasks](int index) {
        m_ItemGridsPool->GetItemComponent<FansManagerOperationUIItem>(index)->InitData(
            tasks[static_cast<size_t>(index)], index);
    });
}

// Daily allowance plus extra times minus those used: 3 + 2 - 4 leaves 1. A missing rules row
// counts as an allowance of 0, so the result can be negative; AskToRefresh therefore tests for
// less than 1.
int64_t FansManagerOperationUI::RefreshesLeft() const {
    const auto* rules = ConfigService::Instance().FansParamsCfgList.GetOne(1);
    return int64_t{rules ? rules->DailyClubRefreshTimes : 0} + m_Club->extra_times() - m_Club->refresh_times();
}

void FansManagerOperationUI::Allot() {
    if (m_Club->invite_fc_num() <= 0) return MsgCenter::ShowToast("目前没有入会申请");
    if (auto* pop = UIManager::Instance().OpenUI<FansManagerAllotPointPop>())
        pop->SetData(m_Club->invite_fc_num(), {m_Club->fans_classes().begin(), m_Club->fans_classes().end()});
}

void FansManagerOperationUI::AskToRefresh() {
    if (RefreshesLeft() < 1) return MsgCenter::ShowToast("没有刷新次数了");
    // An end_time of 0 marks a task nobody has been sent on; the question names just these.
    const auto notBegun = std::ranges::count(m_Club->club_activitys(), uint64_t{0}, &ClubActivity::end_time);
    if (notBegun == 0) return MsgCenter::ShowToast("没有可刷新的任务");
    MsgCenter::ShowConfirm(Format("是否刷新当前尚未进行的<color=#D46E81>{0}</color>项任务（随机任务种类）？", notBegun),
                           {}, {}, [](const Value&) { DataAccess::fansManagerModel->CsFansClubRefreash(); });
}

void FansManagerOperationUI::AskToReset() {
    const auto& tables = ConfigService::Instance();
    // The server names the next round; it isn't worked out from the current one.
    const auto* next = tables.FansClubActivityRoundsCfgList.GetOne(m_Club->club_next_round());
    if (!next) return Log::Error("FansClubActivityRoundsCfg has no row {0}", m_Club->club_next_round());
    // Both ends of a band belong to it: level 19 fits a row of 10 to 19. If no row fits, the
    // question shows 0-0.
    const auto* band = tables.FansClubActivityCfgList.Find([](const auto& row) {
        return row.LowerLevel <= PlayerRoleInfo::Level && PlayerRoleInfo::Level <= row.UpperLevel;
    });
    const std::string question = Format(
        "是否重置后援会任务，重置后为今日第<color=#D46E81>{0}</color>轮、任务等级为{1}-{2}，"
        "将获得{3:F1}％奖励（每日可完成无限轮，奖励递减）？",
        next->Id, band ? band->LowerLevel : 0, band ? band->UpperLevel : 0, PercentOfRound(*next));
    MsgCenter::ShowConfirm(question, {}, {}, [](const Value&) { DataAccess::fansManagerModel->CsFansClubReset(); });
}

}  // namespace CUI::View
