#include "server/game_server.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "server/answers.h"
#include "server/connection.h"
#include "server/greeting.h"
#include "server/listener.h"
#include "server/population.h"
#include "server/states.h"
#include "server/world.pb.h"

namespace server {

GameServer::GameServer(const ServerOptions& options)
    : samples(options.samples, now), m_States(std::make_unique<States>(options.file)), m_Port(options.port) {
    m_Listener = Listen(m_Port);
    for (const std::string& owner : m_States->Owners()) {
        if (owner.starts_with(kAccountOwner)) PlayerOf(owner.substr(kAccountOwner.size()));
    }
    Clock& clock = Get<Clock>();
    if (!clock.settled()) clock.set_settled(options.start);
    now = clock.settled();
}

GameServer::~GameServer() = default;

void GameServer::Step(int milliseconds) {
    CatchUp();
    for (const auto& connection : m_Connections)
        connection->Release();
    constexpr size_t kMostConnections = 64;  // others wait until one ends
    const int listener = m_Connections.size() < kMostConnections ? int{m_Listener} : -1;
    std::vector<pollfd> waits{{listener, POLLIN, 0}};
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

google::protobuf::Message& GameServer::Get(MessageType type) {
    return m_States->Get("world", type, States::Beginning::Unique, [&](google::protobuf::Message& state) {
        samples.Load(state);
        MadeUp::Make(*this, state);
    });
}

std::optional<ErrorCode> GameServer::Whole(const std::function<void()>& work) {
    if (m_InWhole) throw std::logic_error("one whole piece of work runs within another");
    m_States->Keep();
    for (const auto& connection : m_Connections)
        connection->Mark();
    std::optional<ErrorCode> refusal;
    m_InWhole = true;
    try {
        work();
    } catch (const Refusal& refused) {
        refusal = refused.code;
    } catch (const std::exception& error) {
        eng::LogError("the server fails: {}", error.what());
        refusal = ErrorCode::EcFail;
    }
    m_InWhole = false;
    if (!refusal) return {};
    m_States->TakeBack();
    for (const auto& connection : m_Connections)
        connection->TakeBack();
    return refusal;
}

void GameServer::Save() {
    m_States->Keep();
    m_States->Save();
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
    if (!player.Id()) throw eng::Error(eng::Format("account {} has no role to play", account));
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
