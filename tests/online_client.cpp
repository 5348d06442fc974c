/*
 * Joins the tested client to a game server in the same process and brings it to the state of a
 * logged-in player. A node in the engine steps the server in the fixed update, so it works while
 * the client's frames run. Handlers set up in the constructor raise m_Echoed and m_IsLost, which
 * Settle and LoseConnection clear before they wait for them.
 */
#include "tests/online_client.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/login_model.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"

namespace {

struct ServerSteps : eng::Component {
    void OnFixed() override { server->Step(); }
    server::GameServer* server = nullptr;
};

}  // namespace

OnlineClient::OnlineClient(const std::string& account) : OnlineClient(account, "") {}

OnlineClient::OnlineClient(const std::string& account, const std::string& dataFolder)
    : TestClient(1280, 720, dataFolder) {
    eng::Node* node = eng::Node::Create("GameServer");
    node->Persist();
    node->Add<ServerSteps>()->server = &server;
    // The client does nothing with this message; the server sends it back.
    NetManager::Instance->AddHandler(Velmark::NTF_HEARTBEAT::descriptor(), [this](const auto&) { m_Echoed = true; });
    EventManager::AddListener(EventConstants::DATA_NetOnDisConnect, [this](const GEvent&) { m_IsLost = true; });

    NetManager::Instance->standIn = nullptr;
    // The port is known only once the server exists, and SendConnect goes by this entry, so it is
    // set first.
    DataAccess::loginModel->DefaultServer = LoginServerInfo{"127.0.0.1", std::to_string(server.Port()), "", ""};
    NetManager::Instance->SendConnect();
    WaitFor([&] { return NetManager::Instance->IsConnect() && server.HasConnections(); });
    server.Admit(account);
    Settle();
    // Settled before and after: the login is complete when this runs, and its own requests are
    // answered before a test begins.
    DataAccess::InitData();
    Settle();
}

void OnlineClient::Settle() {
    size_t seen = 0, sent = 0;
    // The echo shows that what went out before it was handled, but an answer may have made the
    // client ask again. Another round follows until neither count has moved. A lost connection
    // ends the wait, as no echo would come.
    do {
        seen = server.received.size();
        m_Echoed = false;
        NetManager::Instance->SendMessage(Velmark::NTF_HEARTBEAT());
        sent = NetManager::Instance->SentCount();
        WaitFor([&] { return m_Echoed || !server.HasConnections() || !NetManager::Instance->IsConnect(); });
    } while (seen != server.received.size() || sent != NetManager::Instance->SentCount());
}

void OnlineClient::LoseConnection() {
    // Cleared first, or an earlier loss would end the wait at once.
    m_IsLost = false;
    server.Disconnect();
    WaitFor([this] { return m_IsLost; });
}

// Game time passes much faster than a busy machine delivers messages: unsettled, a heartbeat would count as lost.
OnlineClient& OnlineClient::Wait(double seconds) {
    Settle();
    // Goes in steps of a second at most: 2.5 becomes 1, 1 and 0.5, each settled before the next.
    for (; seconds > 0; --seconds) {
        TestClient::Wait(std::min(seconds, 1.0));
        Settle();
    }
    return *this;
}
