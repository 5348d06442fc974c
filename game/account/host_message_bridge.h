// The publisher's accounts, by way of the system's host: calls go out by name, and the host answers by calling the
// Message methods, with parts between "|". Without these accounts (GameSet::mPlat) nothing here does anything.
#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/component.h"

struct GEvent;

class HostMessageBridge final : public eng::Component {
public:
    static inline eng::Ref<HostMessageBridge> instance;
    static void Init();

    // What the host knows of the player. It only passes through, and never into a log or a file.
    static inline std::string orvoplat_uid;
    static inline std::string orvoplat_time;
    static inline std::string orvoplat_sign;
    static inline int32_t iVerified = 0;  // 1 after the real-name check
    static inline int32_t playerAge = 0;

    static void SdkLogin();
    static void SdkLogout();
    static void SdkRealName(const std::string& name, const std::string& idNumber);
    static void SdkShowUserCenter();
    static void SdkHelpShiftLogin();
    static void SdkShowHelpShift();
    static void SdkReportRoleInfo();
    static void ReportRole();  // tells the help desk and the publisher who plays, as soon as that is known

    static void ConnectToLogin(bool reconnect);  // a new connection, over which the account logs in

    // From the host
    void Message_LoginSuccess(std::string text);
    void AndroidMessage_LoginCancel();
    void Message_RealNameBack(std::string text);
    void Message_SdkShowUserCenter();
    void Message_UserCenterChangeAccount(std::string text);
    void Message_UserCenterLogout();

private:
    void OnCreate() override;

    void NetOnConnectHandler(const GEvent& event);

    bool m_Reconnect = false;
};
