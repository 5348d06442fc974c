// The player's profile, the server's clock and the heartbeat.
#pragma once

#include <cstdint>
#include <string>

#include "core/date_time.h"
#include "core/event_manager.h"
#include "core/timer_heap.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class PlayerInfoModel final : public BaseModel {
public:
    // The server's time, as Unix seconds and as China's clocks show it.
    uint64_t GetTimestamp() const { return m_Timestamp; }
    DateTime GetNowTime() const;

    // None, and an error line, before the server has sent it.
    const Velmark::PlayerInfo* GetMyPlayerInfo() const;

    // The whole team's power before and after its last change.
    int32_t LastPowVal = 0;
    int32_t NewPowVal = 0;
    void ShowPowerChange();  // that one, or else the next if it comes soon

    void CsReName(const std::string& name);
    void CsReNickName(const std::string& name);
    void CsModifyHead(int32_t headID);  // a row of HeadIconCfg
    void CsQueryPlayer(uint64_t PlayerId, int32_t type);
    void CsGiftCode(const std::string& giftCode);
    void CsHeartBeat();  // not in battles

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    void StopClock() { m_GameLifeTimer.Stop(); }  // and with it the heartbeat, until a role is chosen again

private:
    void NtfPlayerInfo(const std::shared_ptr<Velmark::NTF_PLAYER_ATTR>& message);
    void ScReName(const Velmark::SC_RENAME& message);
    void ScReNickName(const Velmark::SC_RENAME_NICKNAME& message);
    void ScModifyHead(const Velmark::SC_MODIFY_HEAD_ID& message);
    void ScQueryPlayer(const std::shared_ptr<Velmark::SC_QUERY_PLAYER>& message);
    void ScHeartBeat(const Velmark::SC_HEARTBEAT& message);
    void NtfSyncTime(const Velmark::NTF_SYNC_TIME& message);
    void NtfErrorCode(const Velmark::NTF_ERROR_CODE& message);
    void NtfShowMessage(const Velmark::NTF_SHOW_MESSAGE& message);
    void NtfCommonPlayerinfo(const Velmark::NTF_PLAYER_SYN& message);
    void GetNewRoleCard(const GEvent& event);

    void SecondsTickHandler();
    int DayToAskFor() const;
    void WatchForNewDay();
    void WatchHeartBeat();
    void OnDisconnected(const GEvent& event);
    void HurryHeartBeat();
    bool CanBeat() const;

    std::shared_ptr<const Velmark::PlayerInfo> m_MyPlayerInfo;
    double m_ShowsPowerUntil = 0;  // in game time
    uint64_t m_Timestamp = 0;
    int m_Today = 0;  // of the month; 0 until the server has told the time
    Timer m_GameLifeTimer;
    int64_t m_LastWatchFrame = -1;
    int m_HeartBeatSecGap = 0;         // since the last one was sent
    int m_HeartBeatReceiveSecGap = 0;  // for which its answer has been missing
    bool m_IsBeatGap = false;          // an answer is missing
    bool m_IsAnswered = false;         // a heartbeat or a login, since the last loss
    bool m_IsLost = false;             // the connection has ended, and nobody has tried to renew it yet
};
