// One client that is connected.
#pragma once

#include <deque>
#include <memory>
#include <string>

#include "net/frame_reader.h"
#include "net/socket_handle.h"
#include "server/player.h"

namespace server {

class Connection {
public:
    Connection(GameServer& server, SocketHandle socket);
    ~Connection();

    int Socket() const { return m_Socket; }
    bool HasOutput() { return Waiting(), !m_Output.empty(); }
    bool IsOpen() const { return m_Open && m_Output.size() <= kMostUnread; }

    void Take(Player& player);  // from the connection that had it

    void Read();
    void Write();                    // one piece
    void Release(bool all = false);  // what was held long enough
    void Send(const google::protobuf::Message& message);
    void SendBytes(const std::string& bytes) { m_Output += bytes; }

    void Mark();
    void TakeBack();  // what was sent since the mark, and that its player began or ceased to play

private:
    static constexpr size_t kMostUnread = 16 << 20;  // bytes; whoever never reads would take all memory

    void Leave();
    void FallSilent();
    std::string& Waiting();
    void Hold(double seconds, std::string bytes);
    void PutPushesLast(const google::protobuf::Message& request);
    std::shared_ptr<google::protobuf::Message> NextRequest();
    void Handle(const std::shared_ptr<google::protobuf::Message>& request);
    void Serve(const std::shared_ptr<google::protobuf::Message>& request);
    void RunCommand(const google::protobuf::Message& request);
    void Answer(const google::protobuf::Message& request);
    void Login(const google::protobuf::Message& request);
    void Refuse(const google::protobuf::Message& request, ErrorCode code);

    GameServer& m_Server;
    SocketHandle m_Socket;
    bool m_Open = true;
    bool m_IsSilent = false;  // neither side hears the other any more
    FrameReader m_Reader;
    std::string m_Output;
    std::string m_Unsaid;                               // while the server is silent
    std::deque<std::pair<double, std::string>> m_Held;  // until that time
    Player* m_Player = nullptr;                         // from the login on
    size_t m_Marked = 0;
    bool m_MarkedPlaying = false;
};

}  // namespace server
