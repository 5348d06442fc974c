// Serves the files of one folder over HTTP, each by its path and to this machine only.
#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <thread>

#include "net/socket_handle.h"

namespace server {

class ContentServer {
public:
    ContentServer(uint16_t port, std::filesystem::path folder);  // 0 takes any free port
    ~ContentServer();
    ContentServer(const ContentServer&) = delete;

    uint16_t Port() const { return m_Port; }

private:
    void Run();
    std::string Answer(const std::string& request) const;

    const std::filesystem::path m_Folder;
    SocketHandle m_Listener;
    uint16_t m_Port = 0;
    std::thread m_Thread;
};

}  // namespace server
