#include "server/content_server.h"

#include <sys/socket.h>
#include <sys/time.h>

#include "engine/base/format.h"
#include "engine/host/files.h"
#include "server/listener.h"

namespace server {

ContentServer::ContentServer(uint16_t port, std::filesystem::path folder)
    : m_Folder(std::move(folder)), m_Listener(Listen(port)), m_Port(port), m_Thread(&ContentServer::Run, this) {}

ContentServer::~ContentServer() {
    shutdown(m_Listener, SHUT_RDWR);
    m_Thread.join();
}

void ContentServer::Run() {
    while (true) {
        const SocketHandle client(accept4(m_Listener, nullptr, nullptr, SOCK_CLOEXEC));
        if (client < 0) return;
        const timeval patience{.tv_sec = 1};  // one that says or reads nothing must not hold up the others for long
        setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        setsockopt(client, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
        char request[4096];
        const ssize_t size = recv(client, request, sizeof request, 0);
        if (size <= 0) continue;
        const std::string answer = Answer({request, static_cast<size_t>(size)});
        for (size_t sent = 0; sent < answer.size();) {
            const ssize_t count = send(client, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
            if (count <= 0) break;
            sent += static_cast<size_t>(count);
        }
    }
}

// "GET /1.2.2/Config.xml?17 HTTP/1.1"
std::string ContentServer::Answer(const std::string& request) const {
    const size_t start = std::min(request.find('/'), request.size());
    const std::string path = request.substr(start, request.find_first_of("? \r", start) - start);
    const std::filesystem::path file = m_Folder / std::filesystem::path(path).relative_path();
    std::error_code none;
    const bool found = request.starts_with("GET ") && path.find("..") == std::string::npos &&
                       std::filesystem::is_regular_file(file, none);
    const std::string body = found ? eng::Files::Read(file).value_or("") : "";
    return eng::Format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n\r\n{}",
                       found ? "200 OK" : "404 Not Found", body.size(), body);
}

}  // namespace server
