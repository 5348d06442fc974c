/*
 * Drives the client's NetManager over a real connection to the test server and checks framing,
 * reconnects, failed attempts, size limits and handler registration. The fixture records the
 * result of each SC_LOGOUT it is handed in heard and counts disconnect events in losses. A test
 * makes the server or NetManager act, waits through client until both ends have caught up, and
 * compares these two. Error lines that a step provokes are announced with ExpectError before that
 * step.
 */
#include "net/net_manager.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/login_model.h"
#include "net/frame_reader.h"
#include "proto/game_message.pb.h"
#include "server/listener.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

SC_LOGOUT Numbered(int number) {
    SC_LOGOUT message;  // one that the game itself takes no notice of
    message.set_result(number);
    return message;
}

struct NetManagerTest : testing::Test {
    NetManagerTest() {
        net.AddHandler(SC_LOGOUT::descriptor(), [this](const std::shared_ptr<google::protobuf::Message>& message) {
            heard.push_back(std::static_pointer_cast<SC_LOGOUT>(message)->result());
            // The number is recorded before the throw, so a failing handler still leaves its
            // trace: Numbered(-1) puts -1 into heard.
            if (heard.back() < 0) throw eng::Error("the handler failed");
        });
        EventManager::AddListener(EventConstants::DATA_NetOnDisConnect, [this](const GEvent&) { ++losses; });
    }

    // Waits for both ends, since a push needs the connection to exist on the server's side too,
    // not just on the client's.
    void Connect() {
        net.SendConnect();
        client.WaitFor([&] { return net.IsConnect() && client.server.HasConnections(); });
    }

    // Has to stay above net: its constructor connects and logs in, and only then is
    // NetManager::Instance dereferenced.
    OnlineClient client;
    NetManager& net = *NetManager::Instance;
    std::vector<int> heard;
    int losses = 0;
};

}  // namespace

TEST_F(NetManagerTest, PushesCutIntoPiecesArriveWholeAndInOrder) {
    // As varints, 1, 200 and 70000 take one, two and three bytes, so the frames differ in length
    // and the cuts fall at different places in each.
    for (const size_t size : {1, 3, 7}) {
        heard.clear();
        client.server.pieceSize = size;
        for (const int number : {1, 200, 70000})
            client.server.Push(Numbered(number));
        client.Settle();
        EXPECT_EQ(heard, (std::vector{1, 200, 70000}));
    }
}

TEST_F(NetManagerTest, GoesOnAfterMessagesThatItCannotRead) {
    client.ExpectError("未知协议号,protoId == 9999");
    client.ExpectError("DispatchProto Error:Velmark.SC_LOGIN");
    client.ExpectError("the handler failed");
    // All of this arrives in one go: a frame of unknown id with a body of one byte, then one whose
    // two bytes are a varint that never ends and cannot be parsed. The reader has to step over
    // both by the length in their headers to find the messages behind them.
    client.server.PushBytes(FrameHeader(9999, 1) + "x" + FrameHeader(112, 2) + "\xff\xff");
    client.server.Push(Numbered(-1));
    client.server.Push(Numbered(2));
    client.Settle();
    EXPECT_EQ(heard, (std::vector{-1, 2}));
    EXPECT_EQ(losses, 0);
}

TEST_F(NetManagerTest, EachConnectionBeginsWithItsOwnFirstByte) {
    // The header promises 50 bytes and only 20 follow, so the client is left in the middle of a
    // frame when the line goes.
    const std::string half = FrameHeader(114, 50) + "the rest never comes";
    // Braces choose the list of characters here: two bytes, 2 and 0. Parentheses would give two
    // zero bytes.
    const std::string broken = std::string{2, 0};  // no frame is that short
    for (const std::string& last : {half, broken, std::string()}) {
        const int before = losses;
        client.server.PushBytes(last);
        client.server.Step();
        if (last != broken) client.server.Disconnect();  // else the client gives up by itself
        client.WaitFor([&] { return losses > before && !client.server.HasConnections(); });
        EXPECT_FALSE(net.IsConnect());
        EXPECT_TRUE(client.Logged(last == broken ? "OnDisconnected -> Exception a frame" : "-> Disconnect bytesRead"));
        Connect();
        client.server.Push(Numbered(5));
        client.Settle();
    }
    EXPECT_EQ(heard, (std::vector{5, 5, 5}));
    // Three rounds, one loss each. If bytes of the old connection were kept, the 5 pushed after
    // the next Connect would be read as the end of an old frame and be missing from heard.
    EXPECT_EQ(losses, 3);
}

// OnRemove follows SendMessage at once, so the message may still be queued. It has to arrive
// first, and the connection closes after it. Dropping one's own connection counts as a loss as
// well.
TEST_F(NetManagerTest, WhatWasSentBeforeTheConnectionWasDroppedStillGoesOut) {
    net.SendMessage(CS_LOGOUT());
    net.OnRemove();
    client.WaitFor([&] { return client.server.Take(CS_LOGOUT::descriptor()) != nullptr; });
    client.WaitFor([&] { return !client.server.HasConnections(); });
    EXPECT_EQ(losses, 1);
}

TEST_F(NetManagerTest, ADroppedAttemptNeverTouchesTheNext) {
    uint16_t otherPort = 0;
    // Held until the test ends, so that the port stays open though nobody answers on it.
    const SocketHandle deaf = server::Listen(otherPort);
    // A copy, because the loop overwrites PORT in place and the real address must be put back
    // before Connect.
    const LoginServerInfo server = *DataAccess::loginModel->DefaultServer;
    net.OnRemove();
    client.WaitFor([&] { return !client.server.HasConnections(); });
    // Each attempt is dropped right after it starts. Fifty rounds give a late result many chances
    // to hit the connection that is made afterwards.
    for (int i = 0; i < 50; ++i) {
        DataAccess::loginModel->DefaultServer->PORT = std::to_string(otherPort);
        net.SendConnect();
        net.OnRemove();
    }
    DataAccess::loginModel->DefaultServer = server;
    Connect();
    client.server.Push(Numbered(1));
    client.Settle();
    client.ExpectError("已经处于连接状态");
    net.SendConnect();
    EXPECT_EQ(heard, std::vector{1});
}

TEST_F(NetManagerTest, AFailedAttemptCountsAsALoss) {
    net.OnRemove();
    // The loss from OnRemove has to be counted before the cases start, or the first of them would
    // be satisfied by it.
    client.WaitFor([&] { return losses == 1; });
    uint16_t nobody = 0;
    server::Listen(nobody);
    struct Case {
        const char* host;
        std::string port;
        const char* error;
    };
    // A port on which nobody listens, a host that cannot be resolved, and a port that is not a
    // number. The last has another error text, but each of them must raise the disconnect event.
    for (const Case& c : std::vector<Case>{{"127.0.0.1", std::to_string(nobody), "连接失败"},
                                           {"no host", "1", "连接失败"},
                                           {"127.0.0.1", "12x", "没有可连接的服务器"}}) {
        const int before = losses;
        client.ExpectError(c.error);
        DataAccess::loginModel->DefaultServer = LoginServerInfo{c.host, c.port, "", ""};
        net.SendConnect();
        client.WaitFor([&] { return losses > before; });
    }
}

TEST_F(NetManagerTest, RefusesMessagesThatNoFrameCanHold) {
    CS_RENAME request;
    // One byte of field tag and three of length, as a varint needs for 16384 to 2097151 bytes. The
    // name therefore fills the longest frame exactly, and one more 'x' is too much.
    constexpr size_t kFieldHead = 4;
    request.set_name(std::string(FrameReader::kLongest - FrameReader::kHeader - kFieldHead, 'x'));
    net.SendMessage(request);
    client.Settle();
    EXPECT_EQ(client.Sent<CS_RENAME>().name().size(), request.name().size());

    client.ExpectError("Velmark.CS_RENAME");
    request.mutable_name()->push_back('x');
    net.SendMessage(request);
    client.ExpectError("不存在的协议类型 Velmark.NTF_ACTIVITY_INFO");
    net.SendMessage(NTF_ACTIVITY_INFO());
    client.Settle();
    EXPECT_FALSE(client.server.Take(CS_RENAME::descriptor()));
}

TEST_F(NetManagerTest, AHandlerMayAddHandlersOfItsType) {
    int later = 0;
    // Adding to the list that is being walked must neither disturb the walk nor let the new
    // handlers hear the current message. The first message leaves later at 0, the second reaches
    // the 20 added before, and the handler registered last still runs both times, hence the zeros
    // in heard.
    net.AddHandler(SC_LOGOUT::descriptor(), [&](const auto&) {
        for (int i = 0; i < 20; ++i)
            net.AddHandler(SC_LOGOUT::descriptor(), [&](const auto&) { ++later; });
    });
    net.AddHandler(SC_LOGOUT::descriptor(), [&](const auto&) { heard.push_back(0); });
    client.Receive(Numbered(1));
    EXPECT_EQ(later, 0);
    client.Receive(Numbered(2));
    EXPECT_EQ(later, 20);
    EXPECT_EQ(heard, (std::vector{1, 0, 2, 0}));
}

TEST_F(NetManagerTest, AConnectionThatWasDroppedIsNotAnnounced) {
    int announced = 0;
    EventManager::RemoveListenerByType(EventConstants::DATA_NetOnConnect);
    EventManager::RemoveListenerByType(EventConstants::DATA_NetOnDisConnect);
    EventManager::AddListener(EventConstants::DATA_NetOnConnect, [&](const GEvent&) { ++announced; });
    NetManager::OnConnect();  // as its thread does, between two frames
    // Comes before the frame that would announce the connection, so the announcement has to be
    // discarded.
    net.OnRemove();
    client.Frame();
    EXPECT_EQ(announced, 0);
}
