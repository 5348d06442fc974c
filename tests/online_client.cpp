#include "tests/online_client.h"

#include <algorithm>

#include "core/data_access.h"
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

    NetManager::Instance->standIn = nullptr;
    DataAccess::loginModel->DefaultServer = LoginServerInfo{"127.0.0.1", std::to_string(server.Port()), "", ""};
    NetManager::Instance->SendConnect();
    WaitFor([&] { return NetManager::Instance->IsConnect() && server.HasConnections(); });
    server.Admit(account);
    Settle();
    DataAccess::InitData();
    Settle();
}

void OnlineClient::Settle() {
    size_t seen = 0;
    do {
        seen = server.received.size();
        m_Echoed = false;
        NetManager::Instance->SendMessage(Velmark::NTF_HEARTBEAT());
        WaitFor([&] { return m_Echoed || !server.HasConnections() || !NetManager::Instance->IsConnect(); });
    } while (seen != server.received.size());
}

// Game time passes much faster than a busy machine delivers messages: unsettled, a heartbeat would count as lost.
OnlineClient& OnlineClient::Wait(double seconds) {
    Settle();
    for (; seconds > 0; --seconds) {
        TestClient::Wait(std::min(seconds, 1.0));
        Settle();
    }
    return *this;
}
