/*
 * Measures what a small message costs on its way from a real local socket to its handler, and what
 * parsing alone takes of that. For the first, a thread plays the server and sends blocks of frames
 * while the main thread runs the app until all are handled.
 */
#include "bench/messages.h"

#include <sys/socket.h>

#include <thread>

#include "core/data_access.h"
#include "engine/base/log.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "engine/scene/node.h"
#include "game/account/login_model.h"
#include "net/frame_reader.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "server/listener.h"

using namespace Velmark;

namespace {

// Has to be a multiple of kBlock: SendAll sends whole blocks only, and ReceiveAll would wait
// forever for the rest.
constexpr int kMessages = 200'000;
constexpr int kBlock = 1000;  // messages that are sent at once

// What comes with every reward.
NTF_PROP_STATUS Reward() {
    NTF_PROP_STATUS reward;
    for (const int cid : {3, 160002, 160004}) {
        ItemBaseInfo& thing = *reward.add_modify_props()->mutable_base();
        thing.set_type(1);
        thing.set_cid(cid);
        thing.set_num(1234);
    }
    return reward;
}

template <class F>
double MicrosecondsEach(F measured) {
    // Milliseconds become microseconds per message: 400 ms for 200,000 messages are 2 us each. The
    // function that is passed has to handle exactly kMessages.
    return eng::Quickest(1, measured) * 1000 / kMessages;
}

void SendAll(int listener) {
    const SocketHandle client(accept(listener, nullptr, nullptr));
    const std::string body = Reward().SerializeAsString();
    const int protoId = ProtoDic::GetProtoIdByProtoType(NTF_PROP_STATUS::descriptor());
    std::string block;
    for (int i = 0; i < kBlock; ++i)
        block += FrameHeader(protoId, body.size()) + body;
    for (int i = 0; i < kMessages / kBlock; ++i)
        send(client, block.data(), block.size(), MSG_NOSIGNAL);
}

void ReceiveAll() {
    // Port 0 lets the system choose a free one, which Listen writes back for the client to use.
    uint16_t port = 0;
    const SocketHandle listener = server::Listen(port);
    eng::App app({.headless = true, .byHand = true});
    NetManager& net = *eng::Node::Create("Net")->Add<NetManager>();
    int handled = 0;
    net.AddHandler(NTF_PROP_STATUS::descriptor(), [&](const auto&) { ++handled; });
    LoginModel login;
    login.DefaultServer = LoginServerInfo{"127.0.0.1", std::to_string(port), "", ""};
    DataAccess::loginModel = &login;
    net.SendConnect();
    // Started after the client's connect; the listener queues the connection until the thread
    // accepts it.
    std::thread sender(&SendAll, static_cast<int>(listener));
    // The counter is a plain int, so the handler has to run on this thread, within RunFrame.
    while (handled < kMessages)
        app.RunFrame(0);
    sender.join();
    // The model is a local variable, and the global pointer must not outlive it.
    DataAccess::loginModel = nullptr;
}

void ParseAll() {
    const std::string body = Reward().SerializeAsString();
    const MessageParser parser = ProtoDic::GetMessageParser(NTF_PROP_STATUS::descriptor());
    for (int i = 0; i < kMessages; ++i)
        parser.Parse(body);
}

}  // namespace

std::vector<eng::Figure> MeasureMessages() {
    eng::LogToConsole(false);
    double received = 1e9;
    double parsed = 1e9;
    for (int round = 0; round < 5; ++round) {
        received = std::min(received, MicrosecondsEach(&ReceiveAll));
        parsed = std::min(parsed, MicrosecondsEach(&ParseAll));
    }
    eng::LogToConsole(true);
    return {{"message, from the socket to its handler", received, "us"}, {"parsing a message", parsed, "us"}};
}
