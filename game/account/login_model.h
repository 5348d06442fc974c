// The way from the begin screen into the game: the list of servers, the login, the choice of the role.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/callback.h"
#include "engine/loop/calls.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

struct LoginServerInfo {
    std::string IP;
    std::string PORT;  // decimal
    std::string AREA;  // the name that players see
    std::string SERVERID;
};

class LoginModel final : public BaseModel {
public:
    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

    std::vector<LoginServerInfo> serverInfoList;
    std::optional<LoginServerInfo> DefaultServer;  // the chosen one, to which the client connects
    bool m_IsFirstLogin = false;                   // the account had no role yet
    int32_t jobIndex = 0;                          // of the role that was asked for last

    // Calls back when there are servers to choose from, and one is chosen.
    void InitServerList(const eng::Callback<>& callback);
    void SetDefaultServerByArea(const std::string& area);

    // A new connection in place of the old one; who asked for it logs in at DATA_NetOnConnect. Until the role is
    // accepted, a refusal, a lost connection or a long silence frees the screen and sends Login_Fail.
    void Connect();

    // The server answers each of the first three with what leads to the next one.
    void CsLogin(const std::string& openID, int32_t reconnect, int32_t channelID, const std::string& timestamp,
                 const std::string& sign, int32_t isVerify, int32_t age);
    static constexpr int32_t kFreshLogin = 0, kReconnect = 1;
    void CsLoginByName(const std::string& account, int32_t reconnect);  // where no host vouches for the player
    void CsPlayerList();
    void CsSelectPlayer(uint64_t playerid);
    void CsCreatPlayer(int32_t index, const std::string& name, const std::string& nickName);
    void CsLogout();

    // A random name for a new role, "|", and the part of it that is the given name. Sex 1 is male.
    std::string GetRandomSortName(int sex);
    void GetNameRandomExtract();  // reads the words; GetRandomSortName does it when needed
    std::string GetAreaStr(const std::string& area) const;

private:
    void ScLogin(const Velmark::SC_LOGIN& message);
    void ScPlayerList(const Velmark::SC_PLAYER_LIST& message);
    void ScCreatePlayer(const Velmark::SC_CREATE_PLAYER& message);
    void ScSelectPlyaer(const Velmark::SC_SELECT_PLAYER& message);

    void ReadServers(const std::string& text);

    void EnterWhenKnown();

    void AwaitAnswer();
    void StopWaiting();
    void OnDisconnected();
    void OnNoAnswer();
    void OnFailed();

    eng::CallId m_Deadline = 0;  // pending while the server owes an answer
    eng::CallId m_Entering = 0;  // pending while it owes what it knows of a role that it has accepted
    bool m_IsPlaying = false;
    int m_TriesToBegin = 0;  // left, while the game begins anew in the middle; the player is told why

    std::map<std::string, std::vector<std::string>> m_Words;  // for random names, by the name of their column
    bool extractInit = false;                                 // they have been read
};
