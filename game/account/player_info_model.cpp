/*
 * Keeps the player's profile and exchanges requests about it with the server. The Cs methods here
 * only send; a name or head changes when its reply arrives with result 0, and PlayerRoleInfo is
 * updated before the event goes out, so listeners read the new value. Changes of power come as a
 * notice of their own and are shown on request, even if the notice is a little late.
 */
#include "game/account/player_info_model.h"

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/loop/clock.h"
#include "game/account/player_role_info.h"
#include "game/account/pow_grow_ui.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;
using Core::XProto::ConfigService;

constexpr int kFightPower = 1;  // among the numbers that NTF_PLAYER_SYN tells

// Also registers the handlers for the clock, the heartbeat and the server's messages, which the
// other parts of the class define.
void PlayerInfoModel::InitAddTocHandler() {
    AddTocHandler<&PlayerInfoModel::NtfPlayerInfo>();
    AddTocHandler<&PlayerInfoModel::ScReName>();
    AddTocHandler<&PlayerInfoModel::ScReNickName>();
    AddTocHandler<&PlayerInfoModel::ScModifyHead>();
    AddTocHandler<&PlayerInfoModel::ScQueryPlayer>();
    AddTocHandler<&PlayerInfoModel::ScHeartBeat>();
    AddTocHandler<&PlayerInfoModel::NtfSyncTime>();
    AddTocHandler<&PlayerInfoModel::NtfErrorCode>();
    AddTocHandler<&PlayerInfoModel::NtfShowMessage>();
    AddTocHandler<&PlayerInfoModel::NtfCommonPlayerinfo>();
    EventManager::AddListener(EventConstants::DATA_NetOnDisConnect, eng::Bind<&PlayerInfoModel::OnDisconnected>(this));
    // A login after a reconnect counts as an answer, just as a heartbeat does, so the next loss is
    // again followed by a quick try to connect.
    EventManager::AddListener(EventConstants::Reconnect_Login_Success, [this](const GEvent&) { m_IsAnswered = true; });
    EventManager::AddListener(EventConstants::POPEVENT_NewCard, eng::Bind<&PlayerInfoModel::GetNewRoleCard>(this));
}

void PlayerInfoModel::Clear() {
    StopClock();
    m_MyPlayerInfo.reset();
    PlayerRoleInfo::Clear();
    // With m_Today at 0 no new day is announced until the server has told the time again, and with
    // NewPowVal at 0 the next notice takes the old power from PlayerRoleInfo.
    LastPowVal = NewPowVal = m_Today = 0;
}

// The pointer is good only as long as the model keeps this profile: the next NTF_PLAYER_ATTR or
// Clear lets go of it.
const PlayerInfo* PlayerInfoModel::GetMyPlayerInfo() const {
    if (!m_MyPlayerInfo) Log::Error("PlayerInfo为空,估计是协议NTF_PLAYER_ATTR没传递或是数据为空");
    return m_MyPlayerInfo.get();
}

void PlayerInfoModel::NtfPlayerInfo(const std::shared_ptr<NTF_PLAYER_ATTR>& message) {
    if (!message->has_player_info()) return;
    const PlayerInfo& info = message->player_info();
    // Shares ownership of the whole message but points at the info inside it, so the profile needs
    // no copy and keeps its message alive.
    m_MyPlayerInfo = {message, &info};
    const PlayerOpenInfo& open = info.open_info();
    PlayerRoleInfo::Name = open.name();
    PlayerRoleInfo::Nickname = open.nickname();
    PlayerRoleInfo::PlayerHeadIcon = open.system_head_id();
    PlayerRoleInfo::PlayerId = open.player_id();
    PlayerRoleInfo::PlayerPower = open.fight_power();
    PlayerRoleInfo::PlayerGrade = open.grade();
    PlayerRoleInfo::Faction = open.faction();
    PlayerRoleInfo::SetFactionName();
    PlayerRoleInfo::PlayerCreateTime = info.create_time();
    PlayerRoleInfo::PlayerLoginTime = info.login_time();
    Log::Info("玩家Player_id == {0}", PlayerRoleInfo::PlayerId);
}

void PlayerInfoModel::NtfCommonPlayerinfo(const NTF_PLAYER_SYN& message) {
    if (message.syn_info().syn_type() != kFightPower) return;
    // Must run before PlayerPower is overwritten. With a profile of 1000 and notices of 1200 and
    // 1500, the pair becomes 1000 and 1200, then 1200 and 1500.
    LastPowVal = NewPowVal ? NewPowVal : PlayerRoleInfo::PlayerPower;
    NewPowVal = PlayerRoleInfo::PlayerPower = message.syn_info().syn_i_val();
    Log::Info("LastPowVal:{0}\nNewPowVal:{1}", LastPowVal, NewPowVal);
    // Someone asked for the change less than a second ago and there was none yet, so this notice
    // is tried in its place.
    if (eng::Clock::Time() < m_ShowsPowerUntil) ShowPowerChange();
}

// Some servers tell the new power only behind the reply to what has changed it.
void PlayerInfoModel::ShowPowerChange() {
    constexpr double kSoon = 1;  // seconds
    // Equal values mean there is nothing to show: the request stays open for a second, and a
    // notice within that time calls this method again. A difference closes the request, so later
    // notices don't open the UI by themselves.
    const bool isTold = LastPowVal == NewPowVal;
    m_ShowsPowerUntil = isTold ? eng::Clock::Time() + kSoon : 0;
    if (isTold) return Log::RedInfo("无战力变化");
    // Subtracted in 64 bits, since the difference of two int32_t values can overflow. A change
    // from 1000 to 1200 opens the UI with 1000 and 200.
    CUI::View::PowGrowUI::OpenUI(LastPowVal, static_cast<int32_t>(int64_t{NewPowVal} - LastPowVal));
}

void PlayerInfoModel::CsReName(const std::string& name) {
    CS_RENAME message;
    message.set_name(name);
    SendTos(message);
}

// A refusal ends here without a word to the player; texts for error codes come through
// NtfErrorCode. The name is taken from the reply, not from what was sent.
void PlayerInfoModel::ScReName(const SC_RENAME& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("修改名字成功");
    PlayerRoleInfo::Name = message.name();
    EventManager::Send(EventConstants::Player_ReNameSuccess);
}

void PlayerInfoModel::CsReNickName(const std::string& name) {
    CS_RENAME_NICKNAME message;
    message.set_nickname(name);
    SendTos(message);
}

void PlayerInfoModel::ScReNickName(const SC_RENAME_NICKNAME& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("修改昵称成功");
    PlayerRoleInfo::Nickname = message.nickname();
    // The same event as for a name, so its listeners can't tell from it which of the two has
    // changed.
    EventManager::Send(EventConstants::Player_ReNameSuccess);
}

void PlayerInfoModel::CsModifyHead(int32_t headID) {
    CS_MODIFY_HEAD_ID message;
    message.set_head_id(headID);
    SendTos(message);
}

void PlayerInfoModel::ScModifyHead(const SC_MODIFY_HEAD_ID& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("修改头像成功");
    PlayerRoleInfo::PlayerHeadIcon = message.head_id();
    EventManager::Send(EventConstants::Player_ReModifyHeadSuccess);
}

void PlayerInfoModel::CsQueryPlayer(uint64_t PlayerId, int32_t type) {
    CS_QUERY_PLAYER message;
    message.set_player_id(PlayerId);
    message.set_query_type(type);
    SendTos(message);
}

// Hands the message on as a shared pointer. NtfErrorCode sends the same event with a null one when
// the query is refused, so listeners have to test it.
void PlayerInfoModel::ScQueryPlayer(const std::shared_ptr<SC_QUERY_PLAYER>& message) {
    EventManager::Send(EventConstants::Player_ShowPlayerQueryOtherInfo, message);
}

void PlayerInfoModel::CsGiftCode(const std::string& giftCode) {
    CS_GIFT_CODE message;
    message.set_gift_code(giftCode);
    SendTos(message);
}

// A new card brings new head pictures.
void PlayerInfoModel::GetNewRoleCard(const GEvent& event) {
    const int card = event.GetData<int>(0);
    // Goes through the whole list, as more than one picture may belong to a card; the tips stay
    // until the popup for choosing a head is destroyed.
    for (const auto& row : ConfigService::Instance().HeadIconCfgList) {
        if (row.BindCardID == card) RedTipManager::Instance().Notice(TipType::PlayerHeadIconItem, true, row.Id);
    }
}
