/*
 * Shows one club task in the list and starts or claims it. InitData fills the texts from the
 * config row and picks one of four states from the server's task; a task under way also gets a
 * one-second countdown that ends by switching to Due. Begin goes through the confirmation popup,
 * while Claim sends its request straight to the model.
 */
#include "game/fans/fans_manager_operation_ui_item.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/fans_rules.h"
#include "core/data_access.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_manager_operation_fans_pop.h"
#include "game/fans/fans_texts.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FansManagerOperationUIItem, eng::Component)

namespace CUI::View {

void FansManagerOperationUIItem::OnCreate() {
    m_BtnBeginHire->onClickCustom = Bind<&FansManagerOperationUIItem::Begin>(this);
    m_BtnDoneHire->onClickCustom = Bind<&FansManagerOperationUIItem::Claim>(this);
}

void FansManagerOperationUIItem::InitData(const Velmark::ClubActivity& task, int index) {
    constexpr int kTickMilliseconds = 1000;
    const auto* row = ConfigService::Instance().FansClubActivityCfgList.GetOne(task.club_activity_id());
    if (!row) return;
    m_Row = row;
    m_BtnBeginHire->node->name = Format("BtnHire{0}", index);
    m_TxtTitle->SetText(row->Name);
    // A task already begun is valued by the members really sent, one not begun by the full need: 5
    // sent of 8 needed shows the reward for 5.
    const int members = task.end_time() != 0 ? task.use_fc_num() : row->NeedFans;
    const int round = DataAccess::fansManagerModel->GetClubRound();
    m_TxtAddFans->SetText(Format("+{0}", Velmark::Core::XProto::ClubReward(*row, round, members)));
    ShowGroupIcon(row->FansClass, m_ImgType.Get());
    m_TxtNeedFans->SetText(Format("安排<color=#D57384>{0}{1}</color>人", GroupNameOf(row->FansClass), row->NeedFans));
    m_TxtNeedTime->SetText(Format("花费<color=#3BD1D3>{0}分钟</color>", row->Time));

    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // Rewarded is tested first, or a claimed task whose end has passed would show as Due. An end
    // equal to now counts as under way with 0 seconds left, and the next tick makes it Due.
    if (task.is_reward() == 1) return ShowState(State::Rewarded);
    if (task.end_time() == 0) return ShowState(State::NotStarted);
    if (task.end_time() < now) return ShowState(State::Due);
    // Has to come before the timer starts, since ShowState stops it.
    ShowState(State::UnderWay);
    stampTime = task.end_time() - now;
    m_Timer.Start(0, kTickMilliseconds, Bind<&FansManagerOperationUIItem::SecondsTickHandler>(this));
}

// Also ends the countdown.
void FansManagerOperationUIItem::ShowState(State state) {
    m_Timer.Stop();
    // A rewarded task keeps this panel, but with its button hidden.
    m_BeginHire->SetActive(state == State::NotStarted || state == State::Rewarded);
    m_BtnBeginHire->Show(state != State::Rewarded);
    m_Complete->SetActive(state == State::Rewarded);
    m_DoingHire->SetActive(state == State::UnderWay);
    m_DoneHire->SetActive(state == State::Due);
}

void FansManagerOperationUIItem::SecondsTickHandler() {
    // Minutes to seconds: a 10-minute task has 600, so with 150 left the bar stands at 0.75.
    const float whole = static_cast<float>(m_Row->Time) * 60;
    m_TxtTimes->SetText(ToolKit::GetTimeString(static_cast<int32_t>(std::min<uint64_t>(stampTime, INT32_MAX))));
    m_Bar->SetFillAmount(whole > 0 ? (whole - static_cast<float>(stampTime)) / whole : 0);
    if (stampTime == 0) return ShowState(State::Due);
    --stampTime;
}

void FansManagerOperationUIItem::Begin() {
    if (!m_Row || !FansManagerOperationFansPop::CheckIdleMembers(*m_Row)) return;
    if (auto* pop = UIManager::Instance().OpenUI<FansManagerOperationFansPop>()) pop->SetData(*m_Row);
}

void FansManagerOperationUIItem::Claim() {
    if (m_Row) DataAccess::fansManagerModel->CsFansClubFinish(m_Row->Id);
}

}  // namespace CUI::View
