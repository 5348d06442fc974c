// A client that only sends and listens, for tests of the server alone.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>

#include "config/config_service.h"
#include "engine/base/error.h"
#include "net/frame_reader.h"
#include "proto/game_message.pb.h"
#include "server/game_server.h"

using Names = std::vector<std::string>;

// The kernel completes the connection while the server listens, so no Step is needed before this
// returns.
inline SocketHandle ConnectTo(const auto& server) {
    SocketHandle socket(::socket(AF_INET, SOCK_STREAM, 0));
    const sockaddr_in address{AF_INET, htons(server.Port()), {htonl(INADDR_LOOPBACK)}, {}};
    connect(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    return socket;
}

struct WireClient {
    explicit WireClient(const server::ServerOptions& options = {}) : server(options) { Connect(); }

    void Connect() { socket = ConnectTo(server); }

    // The names of all messages that come back. The last of each type is kept.
    Names Ask(const google::protobuf::Message& request) {
        if (!ConfigService::Instance().ItemsCfgList.Count())
            throw eng::Error("the server has no tables yet: make a TestClient before it is asked");
        const int end = ProtoDic::GetProtoIdByProtoType(Velmark::NTF_HEARTBEAT::descriptor());  // comes back as it is
        const std::string body = request.SerializeAsString();
        // Request and heartbeat go out together. The number of answers isn't known beforehand, so
        // the returning heartbeat marks their end; this needs a server that answers in order.
        const std::string bytes = FrameHeader(ProtoDic::GetProtoIdByProtoType(request.GetDescriptor()), body.size()) +
                                  body + FrameHeader(end, 0);
        send(socket, bytes.data(), bytes.size(), 0);
        Names names;
        while (true) {
            // The server runs when it is stepped, in this same thread, so a blocking recv would
            // wait for ever. The loop ends only with the heartbeat, which needs a connection that
            // stays open.
            server.Step();
            char block[65536];
            const ssize_t count = recv(socket, block, sizeof block, MSG_DONTWAIT);
            // A block may end within a frame; the reader keeps the rest for the next round.
            if (count > 0) reader.Add({block, static_cast<size_t>(count)});
            while (const auto frame = reader.Next()) {
                if (frame->protoId == end) return names;
                const MessageType type = ProtoDic::GetProtoTypeByProtoId(frame->protoId);
                // Replaces the last message of this type, so a reference from Last is good only
                // until the next one arrives.
                last[type] = ProtoDic::GetMessageParser(type).Parse(frame->body);
                names.push_back(type->name());
            }
        }
    }
    template <class T>
    const T& Last() {
        const auto found = last.find(T::descriptor());
        if (found == last.end()) throw eng::Error("no " + T::descriptor()->name() + " has come back");
        // The key is the descriptor that the message was parsed by, so the type fits.
        return static_cast<const T&>(*found->second);
    }

    Names Login(const std::string& account, bool again = false) {
        Velmark::CS_LOGIN request;
        request.set_open_id(account);
        request.set_is_reconnect(again);
        return Ask(request);
    }
    Names Select(uint64_t playerId) {
        Velmark::CS_SELECT_PLAYER request;
        request.set_player_id(playerId);
        return Ask(request);
    }
    // Login names the account by a text, Select the player by a number; both are 32 here.
    void PlayAs32() {
        Login("32");
        Select(32);
    }
    // Needs an SC_GM among the answers; without one, Last gives the text of an earlier command or
    // throws.
    std::string Command(const std::string& line) {
        Velmark::CS_GM request;
        request.set_command(line);
        Ask(request);
        return Last<Velmark::SC_GM>().result_msg();
    }

    server::GameServer server;
    SocketHandle socket;
    FrameReader reader;
    std::map<MessageType, std::shared_ptr<google::protobuf::Message>> last;
};
