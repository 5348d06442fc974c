/*
 * Passes account requests to the host by method name and starts the game login over a new
 * connection. The host calls go through CallHost, which drops them on platforms other than Orvo.
 * The login takes two steps: ConnectToLogin notes whether this is a reconnect and opens the
 * connection, then NetOnConnectHandler logs in with the static account fields. Init has to come
 * first, since ConnectToLogin does nothing without the instance, whose OnCreate registers that
 * handler.
 */
#include "game/account/host_message_bridge.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/game_init.h"
#include "core/game_set.h"
#include "core/tool_kit.h"
#include "engine/host/host.h"
#include "game/account/login_model.h"
#include "game/account/player_role_info.h"

// The host calls these methods by name, so renaming one needs the same change on the host's side.
ENG_CLASS(HostMessageBridge, eng::Component, HOST_METHOD(Message_LoginSuccess), HOST_METHOD(AndroidMessage_LoginCancel),
          HOST_METHOD(Message_RealNameBack), HOST_METHOD(Message_SdkShowUserCenter),
          HOST_METHOD(Message_UserCenterChangeAccount), HOST_METHOD(Message_UserCenterLogout))

static void CallHost(const char* method, const std::vector<std::string>& texts = {}) {
    if (GameSet::mPlat == GameSet::e_Platform::Orvo) eng::Host::Call(method, texts);
}

static std::string ServerId() {
    const auto& server = DataAccess::loginModel->DefaultServer;
    return server ? server->SERVERID : "";
}

// The host sends its answers to a node of this name.
void HostMessageBridge::Init() {
    // A second call keeps the existing component, so the connect listener isn't registered twice.
    if (!instance)
        instance = eng::Node::Create("HostMessageBridge", GameInit::gameRoot.Get())->Add<HostMessageBridge>();
}

void HostMessageBridge::OnCreate() {
    EventManager::AddListener(EventConstants::DATA_NetOnConnect,
                              eng::Bind<&HostMessageBridge::NetOnConnectHandler>(this));
}

void HostMessageBridge::SdkLogin() {
    CallHost("login");
}

void HostMessageBridge::SdkLogout() {
    CallHost("logout");
}

void HostMessageBridge::SdkRealName(const std::string& name, const std::string& idNumber) {
    CallHost("executeRealName", {name, idNumber});
}

void HostMessageBridge::SdkShowUserCenter() {
    CallHost("showUserCenter", {orvoplat_uid, std::to_string(PlayerRoleInfo::PlayerId), ServerId()});
}

void HostMessageBridge::SdkHelpShiftLogin() {
    CallHost("helpshiftLogin", {orvoplat_uid, PlayerRoleInfo::Name});
}

void HostMessageBridge::SdkShowHelpShift() {
    CallHost("showHelpshift", {PlayerRoleInfo::Name, std::to_string(PlayerRoleInfo::Level), ServerId()});
}

void HostMessageBridge::SdkReportRoleInfo() {
    CallHost("reportRoleInfo", {std::to_string(PlayerRoleInfo::PlayerId), PlayerRoleInfo::Name,
                                std::to_string(PlayerRoleInfo::Level), std::to_string(PlayerRoleInfo::PlayerCreateTime),
                                std::to_string(PlayerRoleInfo::PlayerLoginTime), ServerId()});
}

// Some servers send the player's profile and card only after the login.
void HostMessageBridge::ReportRole() {
    constexpr float kPause = 0.5f;  // seconds
    if (GameSet::mPlat != GameSet::e_Platform::Orvo) return;
    // Zero in either field means that the data hasn't come yet, and the method calls itself again
    // after the pause, without a limit. Data that arrives 1.2 seconds after the first look is
    // reported by the third retry, at about 1.5 seconds.
    if (PlayerRoleInfo::PlayerId == 0 || PlayerRoleInfo::Level == 0) {
        ToolKit::DelayCall(kPause, &ReportRole, "ReportRole");
        return;
    }
    SdkHelpShiftLogin();
    SdkReportRoleInfo();
}

// The old connection may still be open, also after a refused login, and another server may have been chosen since.
void HostMessageBridge::ConnectToLogin(bool reconnect) {
    if (!instance) return;
    // This is set before Connect, because NetOnConnectHandler reads it as soon as the connection
    // is up.
    instance->m_Reconnect = reconnect;
    DataAccess::loginModel->Connect();
}

void HostMessageBridge::NetOnConnectHandler(const GEvent&) {
    // The account fields are read now, not when the connection was asked for, so the latest values
    // from the host are the ones that log in.
    DataAccess::loginModel->CsLogin(orvoplat_uid, m_Reconnect, static_cast<int32_t>(GameSet::mPlat), orvoplat_time,
                                    orvoplat_sign, iVerified, playerAge);
}
