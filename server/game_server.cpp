#include "server/game_server.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>

#include "server/answers.h"
#include "server/connection.h"
#include "server/greeting.h"
#include "server/listener.h"

namespace server {

GameServer::GameServer(uint16_t port) : m_Listener(Listen(port)), m_Port(port) {}

GameServer::~GameServer() = default;

void GameServer::Step(int milliseconds) {
    std::vector<pollfd> waits{{m_Listener, POLLIN, 0}};
    for (const auto& connection : m_Connections)
        waits.push_back(
            {connection->Socket(), static_cast<short>(connection->HasOutput() ? POLLIN | POLLOUT : POLLIN), 0});
    poll(waits.data(), waits.size(), milliseconds);

    for (size_t i = 1; i < waits.size(); ++i) {
        if (waits[i].revents & ~POLLOUT && m_Connections[i - 1]->IsOpen()) m_Connections[i - 1]->Read();
    }
    for (const auto& connection : m_Connections) {
        if (connection->HasOutput()) connection->Write();
    }
    std::erase_if(m_Connections, [](const auto& connection) { return !connection->IsOpen(); });
    if (waits[0].revents) Accept();
}

void GameServer::Accept() {
    SocketHandle socket(accept4(m_Listener, nullptr, nullptr, SOCK_CLOEXEC));
    if (socket < 0) return;
    const int on = 1;
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    m_Connections.push_back(std::make_unique<Connection>(*this, std::move(socket)));
}

Player& GameServer::PlayerOf(const std::string& account) {
    std::unique_ptr<Player>& player = m_Players[account];
    if (!player) player = std::make_unique<Player>(*this, account);
    return *player;
}

Player* GameServer::FindPlayer(uint64_t playerId) {
    for (const auto& [account, player] : m_Players) {
        if (player->Get<Velmark::PlayerInfo>().open_info().player_id() == playerId) return player.get();
    }
    return nullptr;
}

Player* GameServer::FindPlayer(const std::string& name) {
    for (const auto& [account, player] : m_Players) {
        if (player->Get<Velmark::PlayerInfo>().open_info().name() == name) return player.get();
    }
    return nullptr;
}

void GameServer::CheckName(const std::string& name) {
    if (name.empty()) throw Refusal{ErrorCode::EcParamError};
    if (FindPlayer(name)) throw Refusal{ErrorCode::EcNameBeenUsed};
}

void GameServer::Push(const google::protobuf::Message& message) {
    for (const auto& connection : m_Connections)
        connection->Send(message);
}

void GameServer::PushBytes(const std::string& bytes) {
    for (const auto& connection : m_Connections)
        connection->SendBytes(bytes);
}

void GameServer::Disconnect() {
    m_Connections.clear();
}

void GameServer::Admit(const std::string& account) {
    Player& player = PlayerOf(account);
    m_Connections.back()->Take(player);
    player.playing = true;
    Greeting::SendAll(player);
    Greeting::SendNews(player);
}

std::shared_ptr<google::protobuf::Message> GameServer::Take(MessageType type) {
    const auto newest = std::find_if(received.rbegin(), received.rend(),
                                     [&](const auto& message) { return message->GetDescriptor() == type; });
    if (newest == received.rend()) return nullptr;
    auto taken = *newest;
    received.erase(std::next(newest).base());
    return taken;
}

}  // namespace server
