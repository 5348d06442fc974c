// The game in tests as a player has it who is logged in: the stand-in game server answers over a real connection.
//
//     OnlineClient client;
//     client.server.Refuse<CS_RENAME>(ErrorCode::EcNameBeenUsed);
//     client.Open("PlayerNameModifyPop").Type("NameInput", "星光").Tap("ConfirmBtn");
//     EXPECT_EQ(client.Sent<CS_RENAME>().name(), "星光");
#pragma once

#include "server/game_server.h"
#include "tests/test_client.h"

class OnlineClient : public TestClient {
public:
    explicit OnlineClient(const std::string& account = "32");  // who has a lot of everything
    OnlineClient(const std::string& account, const std::string& dataFolder);

    server::GameServer server;

    // Until all that was sent has arrived and been answered, and the answers have been handled. No time passes.
    void Settle();

    // Ends the connection, and waits until the client has heard of it.
    void LoseConnection();

    OnlineClient& Wait(double seconds) override;

protected:
    std::shared_ptr<google::protobuf::Message> TakeSent(MessageType type) override { return server.Take(type); }

private:
    bool m_Echoed = false;
    bool m_IsLost = false;
};
