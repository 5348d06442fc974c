/*
 * Checks the game server through a full client and through bare sockets. The first test collects
 * in one list what the handlers hear after two equal requests. The second sends heartbeats over
 * many connections and looks whether anything returns, then lets a large push pile up unread.
 */
#include "server/game_server.h"

#include "core/data_access.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "tests/server/wire_client.h"

using namespace Velmark;

TEST(GameServer, AnswersAndRefuses) {
    OnlineClient client;
    std::vector<std::string> heard;
    const auto hear = [&](const std::shared_ptr<google::protobuf::Message>& message) {
        heard.push_back(message->ShortDebugString());
    };
    NetManager::Instance->AddHandler(SC_RENAME::descriptor(), hear);
    NetManager::Instance->AddHandler(NTF_ERROR_CODE::descriptor(), hear);

    CS_RENAME request;
    request.set_name("Star");
    client.server.Refuse<CS_RENAME>(ErrorCode::EcNameBeenUsed);
    for (int i = 0; i < 2; ++i)
        NetManager::Instance->SendMessage(request);
    client.Settle();
    // Refuse holds for one request: the first brings the error and a result of 102, the second the
    // new name.
    EXPECT_EQ(heard, (std::vector<std::string>{"error_code: 102 cmd: 160", "result: 102", "name: \"Star\""}));
    EXPECT_EQ(client.Sent<CS_RENAME>().name(), "Star");
}

TEST(GameServer, GivesIdleClientsOnlySoMuch) {
    server::GameServer server;
    const auto isHeard = [&](const SocketHandle& client) {
        const std::string heartbeat = FrameHeader(ProtoDic::GetProtoIdByProtoType(NTF_HEARTBEAT::descriptor()), 0);
        send(client, heartbeat.data(), heartbeat.size(), 0);
        for (int i = 0; i < 100; ++i)
            server.Step();
        char answer[64];
        // MSG_DONTWAIT makes a silent server read as false instead of blocking the test.
        return recv(client, answer, sizeof answer, MSG_DONTWAIT) > 0;
    };
    std::vector<SocketHandle> clients;
    for (int i = 0; i < 65; ++i)
        clients.push_back(ConnectTo(server));
    EXPECT_TRUE(isHeard(clients[63]));
    // The 65th connection goes unheard until the erase below closes the first and frees a place.
    EXPECT_FALSE(isHeard(clients[64]));
    clients.erase(clients.begin());
    EXPECT_TRUE(isHeard(clients.back()));

    // These are 17 MiB for clients that read nothing; one Step must drop them all.
    server.PushBytes(std::string(17 << 20, 'a'));
    server.Step();
    EXPECT_FALSE(server.HasConnections());
}
