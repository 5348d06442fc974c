/*
 * Opens and drops the connection, sends requests and hands what the server sends to the handlers.
 * DispatchProto parses on the connection's thread and puts messages into s_Received under s_Lock;
 * OnFixed takes them out one by one and calls the handlers of their type in the order in which
 * they were added. Outgoing messages are checked first, then go to standIn if there is one, are
 * kept for later, or go to the socket.
 */
#include "net/net_manager.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "core/texts.h"
#include "engine/input/input.h"
#include "game/account/login_model.h"
#include "net/frame_reader.h"
#include "net/socket_client.h"

// 0 when it is none.
static uint16_t ReadPort(const std::string& text) {
    return ParseNumber<uint16_t>(text).value_or(0);
}

void NetManager::OnCreate() {
    Instance = this;
}

void NetManager::OnDestroy() {
    OnRemove();
    // The queue is static and would outlast this component.
    DropReceived();
}

void NetManager::SendConnect() {
    if (IsConnect()) return Log::Error("已经处于连接状态");
    OnRemove();
    m_IsLoggedIn = false;
    NoteMissed();
    const auto& server = DataAccess::loginModel->DefaultServer;
    // No chosen server and a port that can't be read both give 0. OnDisConnect then reports the
    // failure, so whoever waits for an event gets one.
    if (const uint16_t port = server ? ReadPort(server->PORT) : 0) {
        m_SocketClient = SocketClient::Connect(server->IP, port);
    } else {
        Log::Error("没有可连接的服务器");
        OnDisConnect();
    }
}

void NetManager::OnRemove() {
    const bool wasConnected = m_SocketClient && m_SocketClient->Close();
    m_SocketClient = nullptr;
    EventManager::DropQueued(EventConstants::DATA_NetOnConnect);  // or the next connection would log in twice
    if (wasConnected) OnDisConnect();
}

bool NetManager::IsConnect() const {
    return m_SocketClient && m_SocketClient->IsConnect();
}

bool NetManager::IsConnecting() const {
    return m_SocketClient && m_SocketClient->IsConnecting();
}

bool NetManager::HasReceived(MessageType type) {
    const std::lock_guard lock(s_Lock);
    return std::ranges::any_of(s_Received, [&](const auto& message) { return message->GetDescriptor() == type; });
}

void NetManager::OnConnect() {
    Log::Info("======连接成功======");
    // Queued, since this comes on the connection's thread.
    EventManager::SendEventAsync(GEvent(EventConstants::DATA_NetOnConnect));
}

void NetManager::OnDisConnect() {
    Log::Info("======断开连接======");
    EventManager::SendEventAsync(GEvent(EventConstants::DATA_NetOnDisConnect));
}

void NetManager::SendMessage(const google::protobuf::Message& message) {
    const MessageType type = message.GetDescriptor();
    if (!ProtoDic::ContainProtoType(type)) return Log::Error("不存在的协议类型 {0}", NameOf(type));
    const int protoId = ProtoDic::GetProtoIdByProtoType(type);
    const std::string body = message.SerializeAsString();
    const size_t length = body.size() + FrameReader::kHeader;
    // The head has two bytes for the length, so a body can have 65535 - 4 = 65531 bytes at most.
    if (length > FrameReader::kLongest) return Log::Error("{0} 长度 {1} 超过上限", NameOf(type), length);

    Log::ShowPackageInfo(Log::LogPackageType::ClientToServer,
                         eng::Format("Send>>>长度=={0}，{1}，ID==", length, NameOf(type)), protoId);
    if (standIn) return standIn(message);
    // Asked before IsConnect, or a request made while the connection is down would be lost instead
    // of waiting.
    if (Keep(message)) return;
    if (!IsConnect()) return Log::RedInfo("client.connected----->>false");
    ++m_SentCount;
    Await(protoId);
    m_SocketClient->SendMessage(FrameHeader(protoId, body.size()) + body);
}

void NetManager::DispatchProto(int protoId, std::string_view body) {
    if (!ProtoDic::ContainProtoId(protoId)) return Log::Error("未知协议号,protoId == {0}", protoId);
    const MessageType type = ProtoDic::GetProtoTypeByProtoId(protoId);
    Log::ShowPackageInfo(Log::LogPackageType::ServerToClient,
                         eng::Format("Receive<<<长度=={0}，{1}，ID==", body.size(), NameOf(type)), protoId);
    // Parsed before the lock is taken, so that a long message doesn't hold up OnFixed. One that
    // fails is logged and dropped.
    auto message = ProtoDic::GetMessageParser(type).Parse(body);
    if (!message) return Log::Error("DispatchProto Error:{0}", NameOf(type));
    const std::lock_guard lock(s_Lock);
    s_Received.push_back(std::move(message));
}

void NetManager::AddHandler(MessageType type, const TocHandler& handler) {
    m_Handlers[type].push_back(handler);
}

// What the server says moves and rebuilds lists, and a tap has to hit what the finger saw. Last words don't wait: they
// say why the connection has ended.
bool NetManager::WaitsForFinger() {
    constexpr int kLongestTap = 12;  // frames
    // Counts the frames of one tap. The first 12 wait; from the 13th on messages pass although the
    // finger is still down, until a new tap starts at 1.
    m_TapFrames = IsConnect() && eng::Input::Tapping() ? m_TapFrames + 1 : 0;
    return m_TapFrames > 0 && m_TapFrames <= kLongestTap;
}

// What arrives meanwhile is handled too. A handler's error ends this for now; the others get their turn in the next
// frame.
void NetManager::OnFixed() {
    if (WaitsForFinger()) return;
    while (const auto message = TakeReceived()) {
        // Both come before the look-up, so they also see messages whose type has no handler.
        NameRefused(*message);
        NoteAnswer(*message);
        const auto found = m_Handlers.find(message->GetDescriptor());
        if (found == m_Handlers.end()) continue;
        std::erase_if(found->second, [](const TocHandler& handler) { return handler.Gone(); });
        for (const TocHandler& handler : std::vector(found->second))  // a handler may add another
            handler(message);
    }
}

std::shared_ptr<google::protobuf::Message> NetManager::TakeReceived() {
    // Held just for taking one message out: handlers run without the lock and may call
    // DropReceived or HasReceived, which would otherwise lock the same mutex twice.
    const std::lock_guard lock(s_Lock);
    if (s_Received.empty()) return nullptr;
    auto message = std::move(s_Received.front());
    s_Received.pop_front();
    return message;
}

void NetManager::DropReceived() {
    const std::lock_guard lock(s_Lock);
    s_Received.clear();
}
