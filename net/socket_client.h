// One attempt to reach the game server, and the connection that it becomes. A thread of its own resolves the name,
// connects, writes and reads, and reports to NetManager.
#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

#include "net/frame_reader.h"
#include "net/socket_handle.h"

struct addrinfo;

class SocketClient {
public:
    static std::shared_ptr<SocketClient> Connect(const std::string& host, uint16_t port);

    bool IsConnect() const { return m_IsConnect; }
    bool IsConnecting() const { return m_IsConnecting; }
    void SendMessage(std::string_view frame);  // in the order of the calls

    // Nothing is reported any more once this returns. What was sent before still goes out. Answers whether it was open.
    bool Close();

private:
    SocketClient(std::string host, uint16_t port);

    void Run();
    bool Open();
    std::optional<int> Reach(const addrinfo& address);
    void Exchange();  // with the server, as much as goes without waiting
    void Read();
    void Finish();

    template <class F>
    bool UnlessClosed(F step);
    short Wait(short events);
    bool HasOutput();
    bool Write();

    const std::string m_Host;
    const uint16_t m_Port;
    std::atomic<bool> m_IsConnect = false;
    std::atomic<bool> m_IsConnecting = true;

    // Of the thread.
    SocketHandle m_Socket;
    FrameReader m_Reader;

    SocketHandle m_Wake;   // counts the calls that the thread has to look at
    std::mutex m_Working;  // held by the thread while it works, not while it waits
    bool m_Closed = false;
    std::mutex m_OutputLock;
    std::string m_Output;
};
