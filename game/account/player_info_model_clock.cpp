// The part of PlayerInfoModel that runs once per second: the server's clock, countdowns and the heartbeat.
#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/game_init.h"
#include "core/game_set.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/loop/clock.h"
#include "game/account/player_info_model.h"
#include "game/battle/fight_model.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/time_count_down.h"

using namespace Velmark;

constexpr int kSecond = 1000;  // ms
constexpr int MaxHeartBeatSecGap = 10;
constexpr int MaxHeartBeatReceiveSecGap = 6;

void PlayerInfoModel::InitData() {
    m_IsBeatGap = m_IsLost = false;
    m_HeartBeatSecGap = m_HeartBeatReceiveSecGap = 0;
    m_IsAnswered = true;
    m_GameLifeTimer.Start(0, kSecond, eng::Bind<&PlayerInfoModel::SecondsTickHandler>(this));
}

DateTime PlayerInfoModel::GetNowTime() const {
    return ToolKit::GetTimestampTime(static_cast<double>(m_Timestamp));
}

void PlayerInfoModel::NtfSyncTime(const NTF_SYNC_TIME& message) {
    m_Timestamp = message.timestamp();
    if (m_Today == 0) m_Today = DayToAskFor();
    const DateTime now = GetNowTime();
    Log::RedInfo("当前服务器时间 == {0}/{1}/{2} {3}:{4}:{5}", now.Year(), now.Month(), now.Day(), now.Hour(),
                 now.Minute(), now.Second());
    DataAccess::playSweepModel->RefreshRedpoint();
}

void PlayerInfoModel::SecondsTickHandler() {
    ++m_Timestamp;
    if (GameInit::GamePause) return;
    TimeCountDown::SecondTick();
    EventManager::Send(EventConstants::Event_ServerTimeTick);
    WatchForNewDay();
    // After a time in the background all missed seconds come in one frame, in which no answer can arrive.
    if (std::exchange(m_LastWatchFrame, eng::Clock::Frame()) != eng::Clock::Frame()) WatchHeartBeat();
}

// A few seconds late: this clock may be ahead of the server's, which would still answer as of yesterday.
int PlayerInfoModel::DayToAskFor() const {
    constexpr int kLate = 3;  // seconds
    return GetNowTime().AddSeconds(-kLate).Day();
}

void PlayerInfoModel::WatchForNewDay() {
    const int today = DayToAskFor();
    if (m_Today == 0 || std::exchange(m_Today, today) == today) return;
    NetManager::Instance->AskRepeatedly([] { EventManager::Send(EventConstants::Event_ServerNewDay); });
}

void PlayerInfoModel::WatchHeartBeat() {
    if (CanBeat() && std::exchange(m_IsLost, false) && !NetManager::Instance->IsConnect()) HurryHeartBeat();
    if (++m_HeartBeatSecGap >= MaxHeartBeatSecGap) CsHeartBeat();
    if (!m_IsBeatGap || ++m_HeartBeatReceiveSecGap < MaxHeartBeatReceiveSecGap) return;
    CorePlugins::Instance().ReConnectServer();
    m_IsBeatGap = m_IsAnswered = false;
    m_HeartBeatReceiveSecGap = 0;
}

// Tries that fail have to wait for the heartbeat again, or all of them would be gone at once.
void PlayerInfoModel::OnDisconnected(const GEvent&) {
    m_IsLost |= std::exchange(m_IsAnswered, false);
}

// Where the connection has ended no answer can come: this second connects anew, or the one after a battle.
void PlayerInfoModel::HurryHeartBeat() {
    m_IsBeatGap = true;
    m_HeartBeatSecGap = m_HeartBeatReceiveSecGap = MaxHeartBeatReceiveSecGap - 1;
}

bool PlayerInfoModel::CanBeat() const {
    return m_MyPlayerInfo && !GameSet::StopBeatHeart && !DataAccess::fightModel->IsFightingStatus;
}

void PlayerInfoModel::CsHeartBeat() {
    if (!CanBeat()) return;
    SendTos(CS_HEARTBEAT());
    m_HeartBeatReceiveSecGap = 0;
    m_IsBeatGap = true;
    m_HeartBeatSecGap = 0;
}

void PlayerInfoModel::ScHeartBeat(const SC_HEARTBEAT&) {
    m_IsAnswered = true;
    m_IsBeatGap = false;
    m_HeartBeatReceiveSecGap = 0;
}
