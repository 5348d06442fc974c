#include "net/socket_client.h"

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>

#include <cerrno>
#include <chrono>
#include <system_error>
#include <thread>

#include "core/log.h"
#include "engine/base/error.h"
#include "net/net_manager.h"

namespace {

constexpr size_t kReadSize = 65535;
constexpr std::chrono::milliseconds kFarewell(200);

std::string ErrorText(int number) {
    return std::generic_category().message(number);
}

// The server has closed the connection.
struct EndOfInput final : eng::Error {
    EndOfInput() : Error("bytesRead < 1") {}
};

using Addresses = std::unique_ptr<addrinfo, decltype(&freeaddrinfo)>;

Addresses Resolve(const std::string& host, uint16_t port) {
    const addrinfo wanted{.ai_socktype = SOCK_STREAM};
    addrinfo* found = nullptr;
    const int failure = getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found);
    if (failure) throw eng::Error(gai_strerror(failure));
    return {found, &freeaddrinfo};
}

}  // namespace

SocketClient::SocketClient(std::string host, uint16_t port)
    : m_Host(std::move(host)), m_Port(port), m_Wake(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {}

std::shared_ptr<SocketClient> SocketClient::Connect(const std::string& host, uint16_t port) {
    std::shared_ptr<SocketClient> client(new SocketClient(host, port));
    // Nobody waits for the thread: resolving a name can take many seconds and can't be interrupted.
    std::thread([client] { client->Run(); }).detach();
    return client;
}

void SocketClient::SendMessage(std::string_view frame) {
    {
        const std::lock_guard lock(m_OutputLock);
        m_Output += frame;
    }
    eventfd_write(m_Wake, 1);
}

bool SocketClient::Close() {
    const std::lock_guard lock(m_Working);
    m_Closed = true;
    eventfd_write(m_Wake, 1);
    return m_IsConnect.exchange(false);
}

// False, without the step, after Close.
template <class F>
bool SocketClient::UnlessClosed(F step) {
    const std::lock_guard lock(m_Working);
    if (!m_Closed) step();
    return !m_Closed;
}

void SocketClient::Run() {
    try {
        if (Open()) {
            m_IsConnecting = false;
            do {
                Wait(POLLIN | (HasOutput() ? POLLOUT : 0));
            } while (UnlessClosed([this] { Exchange(); }));
            Finish();
        }
    } catch (const std::exception& error) {
        UnlessClosed([&] {
            if (!m_IsConnect) {
                Log::Error("连接失败，host = {0}，port = {1}：{2}", m_Host, m_Port, error.what());
            } else {
                const char* kind = dynamic_cast<const EndOfInput*>(&error) ? "Disconnect" : "Exception";
                Log::Info("OnDisconnected -> {0} {1}", kind, error.what());
            }
            m_IsConnect = false;
            NetManager::OnDisConnect();
        });
    }
    m_IsConnecting = false;
    m_Socket = SocketHandle();
}

// False when it was closed meanwhile.
bool SocketClient::Open() {
    const Addresses addresses = Resolve(m_Host, m_Port);
    int failure = 0;
    // A host may have addresses that don't answer: "localhost" has one of each kind, and servers often serve only one.
    for (const addrinfo* address = addresses.get(); address; address = address->ai_next) {
        const auto ended = Reach(*address);
        if (!ended) return false;
        failure = *ended;
        if (failure) continue;
        return UnlessClosed([this] {
            m_IsConnect = true;
            NetManager::OnConnect();
        });
    }
    throw eng::Error(ErrorText(failure));
}

// The number of the system's error, which is 0 when the connection stands. None when it was closed meanwhile.
std::optional<int> SocketClient::Reach(const addrinfo& address) {
    const bool open = UnlessClosed([&] {
        Log::RedInfo(address.ai_family == AF_INET6 ? "IPV6网络环境" : "IPV4网络环境");
        Log::RedInfo("发送连接请求，host = {0}，port = {1}", m_Host, m_Port);
    });
    if (!open) return {};

    m_Socket = SocketHandle(socket(address.ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    const int on = 1;
    setsockopt(m_Socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    if (connect(m_Socket, address.ai_addr, address.ai_addrlen) && errno != EINPROGRESS) return errno;
    if (!Wait(POLLOUT)) return {};

    int failure = 0;
    socklen_t size = sizeof failure;
    getsockopt(m_Socket, SOL_SOCKET, SO_ERROR, &failure, &size);
    return failure;
}

// Answers what the socket is ready for: nothing when SendMessage or Close ended the wait.
short SocketClient::Wait(short events) {
    pollfd waits[] = {{m_Socket, events, 0}, {m_Wake, POLLIN, 0}};
    poll(waits, std::size(waits), -1);
    eventfd_t calls = 0;
    eventfd_read(m_Wake, &calls);
    return waits[0].revents;
}

void SocketClient::Exchange() {
    if (HasOutput() && !Write()) {
        Log::Error("OnWrite--->>>{0}", ErrorText(errno));
        const std::lock_guard lock(m_OutputLock);
        m_Output.clear();
    }
    Read();
}

bool SocketClient::HasOutput() {
    const std::lock_guard lock(m_OutputLock);
    return !m_Output.empty();
}

// As much as the socket takes now. False when the connection is broken.
bool SocketClient::Write() {
    const std::lock_guard lock(m_OutputLock);
    const ssize_t count = send(m_Socket, m_Output.data(), m_Output.size(), MSG_NOSIGNAL);
    if (count > 0) m_Output.erase(0, static_cast<size_t>(count));
    return count >= 0 || errno == EAGAIN;
}

void SocketClient::Read() {
    char bytes[kReadSize];
    const ssize_t count = recv(m_Socket, bytes, sizeof bytes, 0);
    if (count == 0) throw EndOfInput();
    if (count < 0 && errno == EAGAIN) return;
    if (count < 0) throw eng::Error(ErrorText(errno));
    m_Reader.Add({bytes, static_cast<size_t>(count)});
    while (const auto frame = m_Reader.Next())
        NetManager::DispatchProto(frame->protoId, frame->body);
}

// Sends what is left and waits until the server has ended its side too, since a connection that is closed with unread
// bytes takes back what it sent. Neither may take long.
void SocketClient::Finish() {
    const auto end = std::chrono::steady_clock::now() + kFarewell;
    const auto ready = [&](short events) {
        const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - std::chrono::steady_clock::now());
        pollfd wait{m_Socket, events, 0};
        return left.count() > 0 && poll(&wait, 1, static_cast<int>(left.count())) > 0;
    };
    while (HasOutput() && ready(POLLOUT) && Write()) {
    }
    shutdown(m_Socket, SHUT_WR);
    char rest[kReadSize];
    while (ready(POLLIN) && recv(m_Socket, rest, sizeof rest, 0) > 0) {
    }
}
