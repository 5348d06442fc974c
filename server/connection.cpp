#include "server/connection.h"

#include <sys/socket.h>

#include <algorithm>
#include <cerrno>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "server/answers.h"
#include "server/commands.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {

Connection::Connection(GameServer& server, SocketHandle socket) : m_Server(server), m_Socket(std::move(socket)) {}

Connection::~Connection() {
    Leave();
}

// A client that has missed something can't go on where it was, so its next login begins anew.
void Connection::Leave() {
    if (!m_Player) return;
    m_Player->playing &= m_Output.empty() && m_Unsaid.empty() && m_Held.empty();
    m_Player->m_Connection = nullptr;
    m_Player = nullptr;
}

// Whoever played this account until now is told, or that client would connect again and push this one out.
void Connection::Take(Player& player) {
    constexpr int kLoggedInElsewhere = 2;  // in TextCfg
    if (m_Player == &player) return;
    Leave();
    if (Connection* other = player.m_Connection) {
        other->Leave();
        NTF_SHOW_MESSAGE farewell;
        farewell.set_msg_id(kLoggedInElsewhere);
        other->Send(farewell);
        other->m_Open = false;
    }
    m_Player = &player;
    player.m_Connection = this;
}

void Connection::Read() {
    char bytes[65536];
    const ssize_t count = recv(m_Socket, bytes, sizeof bytes, MSG_DONTWAIT);
    if (count < 0 && errno == EAGAIN) return;
    m_Open = count > 0;
    if (!m_Open) return;
    m_Reader.Add({bytes, static_cast<size_t>(count)});
    while (const auto request = IsOpen() ? NextRequest() : nullptr) {
        Handle(request);
        m_Server.CatchUp();
    }
}

std::shared_ptr<google::protobuf::Message> Connection::NextRequest() {
    try {
        const auto frame = m_Reader.Next();
        if (!frame) return nullptr;
        const MessageParser parser = ProtoDic::GetMessageParser(ProtoDic::GetProtoTypeByProtoId(frame->protoId));
        auto request = parser ? parser.Parse(frame->body) : nullptr;
        if (!request) throw eng::Error(eng::Format("message {} can't be read", frame->protoId));
        return request;
    } catch (const eng::Error& error) {
        eng::LogWarning("a client sends what is no protocol: {}", error.what());
        m_Open = false;
        return nullptr;
    }
}

void Connection::Write() {
    const size_t size = std::min(m_Output.size(), m_Server.pieceSize);
    const ssize_t count = send(m_Socket, m_Output.data(), size, MSG_DONTWAIT | MSG_NOSIGNAL);
    if (count > 0) m_Output.erase(0, static_cast<size_t>(count));
}

// What goes out next, or once the server speaks again.
std::string& Connection::Waiting() {
    if (m_Server.silent || m_Server.manners.delay > 0) return m_Unsaid;
    m_Output += std::exchange(m_Unsaid, {});
    return m_Output;
}

void Connection::Hold(double seconds, std::string bytes) {
    if (!bytes.empty()) m_Held.emplace_back(m_Server.time + seconds, std::move(bytes));
}

void Connection::Release(bool all) {
    if (m_Server.manners.delay > 0 && !m_Server.silent) Hold(m_Server.manners.delay, std::exchange(m_Unsaid, {}));
    while (!m_Held.empty() && (all || m_Held.front().first <= m_Server.time)) {
        m_Output += m_Held.front().second;
        m_Held.pop_front();
    }
}

// All that was said since the mark and isn't the reply.
void Connection::PutPushesLast(const google::protobuf::Message& request) {
    const auto reply = ReplyTo(request);
    if (!reply || (request.GetDescriptor() == CS_SELECT_PLAYER::descriptor() && !m_Server.manners.greetsLate)) return;
    FrameReader reader;
    reader.Add(std::string_view(Waiting()).substr(m_Marked));
    std::string replies, pushes;
    while (const auto frame = reader.Next()) {
        const bool isReply = ProtoDic::GetProtoTypeByProtoId(frame->protoId) == reply->GetDescriptor();
        ((isReply ? replies : pushes) += FrameHeader(frame->protoId, frame->body.size())) += frame->body;
    }
    Waiting().resize(m_Marked);
    Waiting() += replies;
    if (m_Server.manners.pushDelay > 0 && !replies.empty()) {
        Hold(m_Server.manners.pushDelay, pushes);
    } else {
        Waiting() += pushes;
    }
}

void Connection::Send(const google::protobuf::Message& message) {
    if (m_IsSilent) return;
    std::string body = message.SerializeAsString();
    if (m_Server.garble) {
        const std::unique_ptr<google::protobuf::Message> copy(message.New());
        copy->CopyFrom(message);
        m_Server.garble(*copy);
        body = copy->SerializeAsString();
    }
    constexpr size_t kLongestBody = UINT16_MAX - FrameReader::kHeader;
    if (body.size() > kLongestBody) return eng::LogError("{} is too long for a frame", NameOf(message.GetDescriptor()));
    Waiting() += FrameHeader(ProtoDic::GetProtoIdByProtoType(message.GetDescriptor()), body.size()) + body;
}

void Connection::Mark() {
    if (m_Server.manners.pushDelay > 0) Release(true);  // what is said next doesn't pass it
    m_Marked = Waiting().size();
    m_MarkedPlaying = m_Player && m_Player->playing;
}

void Connection::TakeBack() {
    Waiting().resize(m_Marked);
    if (m_Player) m_Player->playing = m_MarkedPlaying;
}

void Connection::Handle(const std::shared_ptr<google::protobuf::Message>& request) {
    const MessageType type = request->GetDescriptor();
    if (type == NTF_HEARTBEAT::descriptor()) return SendBytes(FrameHeader(ProtoDic::GetProtoIdByProtoType(type), 0));
    if (m_IsSilent) return;
    const Loss loss = type == CS_HEARTBEAT::descriptor() ? Loss::None : std::exchange(m_Server.losesNext, Loss::None);
    Mark();
    if (loss == Loss::Request) return FallSilent();
    Serve(request);
    if (m_Server.manners.pushesLast) PutPushesLast(*request);
    if (loss == Loss::Answer) FallSilent();
}

// What was said since the mark doesn't arrive, and the server doesn't know.
void Connection::FallSilent() {
    m_IsSilent = true;
    Waiting().resize(m_Marked);
    if (m_Player) m_Player->m_Connection = nullptr;
    m_Player = nullptr;
}

void Connection::Serve(const std::shared_ptr<google::protobuf::Message>& request) {
    const MessageType type = request->GetDescriptor();
    m_Server.received.push_back(request);
    if (const auto ordered = m_Server.m_Refusals.extract(type)) return Refuse(*request, ordered.mapped());
    if (type == CS_GM::descriptor()) return RunCommand(*request);
    if (const auto refusal = m_Server.Whole([&] { Answer(*request); })) Refuse(*request, *refusal);
}

// Unlike other requests, a command that is refused is answered with a text.
void Connection::RunCommand(const google::protobuf::Message& request) {
    const std::string& line = static_cast<const CS_GM&>(request).command();
    SC_GM reply;
    reply.set_result_msg(m_Player && m_Player->playing ? Command::Run(*m_Player, line) : "请先进入游戏");
    Send(reply);
}

static bool LeadsIntoPlay(MessageType type) {
    const MessageType ways[] = {CS_PLAYER_LIST::descriptor(), CS_CREATE_PLAYER::descriptor(),
                                CS_SELECT_PLAYER::descriptor(), CS_LOGOUT::descriptor()};
    return std::ranges::count(ways, type) > 0;
}

void Connection::Answer(const google::protobuf::Message& request) {
    if (request.GetDescriptor() == CS_LOGIN::descriptor()) return Login(request);
    if (!m_Player) throw Refusal{ErrorCode::EcLoginNoLogin};
    // The client asked before it heard that it has to begin anew, and has forgotten by now what this was about.
    if (!m_Player->playing && !LeadsIntoPlay(request.GetDescriptor())) return;
    Answers::Answer(*m_Player, request);
    AfterChanges::Run(*m_Player);
}

void Connection::Login(const google::protobuf::Message& message) {
    const auto& request = static_cast<const CS_LOGIN&>(message);
    if (request.open_id().empty()) throw Refusal{ErrorCode::EcLoginVerifyFail};
    Take(m_Server.PlayerOf(request.open_id()));
    m_Player->playing &= request.is_reconnect() != 0;
    SC_LOGIN reply;
    reply.set_is_reconnect(m_Player->playing);
    Send(reply);
}

void Connection::Refuse(const google::protobuf::Message& request, ErrorCode code) {
    NTF_ERROR_CODE reason;
    reason.set_error_code(static_cast<int>(code));
    reason.set_cmd(ProtoDic::GetProtoIdByProtoType(request.GetDescriptor()));
    Send(reason);
    const auto reply = ReplyTo(request);
    const auto* result = reply ? reply->GetDescriptor()->FindFieldByName("result") : nullptr;
    if (!result) return;
    reply->GetReflection()->SetInt32(reply.get(), result, static_cast<int>(code));
    Send(*reply);
}

}  // namespace server
