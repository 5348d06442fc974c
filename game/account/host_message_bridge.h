// The publisher's accounts, by way of the system's host.
#pragma once

class HostMessageBridge {
public:
    static void Init() {}
    static void SdkLogout() {}
    static void ConnectToLogin(bool /*reconnect*/) {}  // connects and logs the account in
};
