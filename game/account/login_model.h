// The way from the begin screen into the game: the list of servers, the login, the choice of the role.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/callback.h"
#include "net/base_model.h"

struct LoginServerInfo {
    std::string IP;
    std::string PORT;  // decimal
    std::string AREA;  // the name that players see
    std::string SERVERID;
};

class LoginModel final : public BaseModel {
public:
    std::vector<LoginServerInfo> serverInfoList;
    std::optional<LoginServerInfo> DefaultServer;  // the chosen one, to which the client connects

    // Calls back when there are servers to choose from, and one is chosen.
    void InitServerList(const eng::Callback<>& callback);
    void SetDefaultServerByArea(const std::string& area);

    void CsLogin(const std::string& openID, int32_t reconnect, int32_t channelID, const std::string& timestamp,
                 const std::string& sign, int32_t isVerify, int32_t age);
    void CsLogout();

private:
    void ReadServers(const std::string& text);
};
