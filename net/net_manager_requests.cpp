// What NetManager remembers of requests: those that wait for a login, and those that wait for their answer.
#include <algorithm>
#include <array>

#include "engine/loop/clock.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"

using namespace Velmark;

static constexpr int64_t kPatience = 10'000;  // milliseconds

void NetManager::KeepRequests(bool isPlaying) {
    m_KeepsRequests = m_IsLoggedIn = isPlaying;
    m_HasMissed = false;
    m_Kept.clear();
}

// These are about the connection itself.
static bool IsForNow(MessageType type) {
    return std::ranges::count(std::array{CS_LOGIN::descriptor(), CS_LOGOUT::descriptor(), CS_HEARTBEAT::descriptor(),
                                         NTF_HEARTBEAT::descriptor()},
                              type) > 0;
}

bool NetManager::Keep(const google::protobuf::Message& message) {
    if (!m_KeepsRequests || (IsConnect() && m_IsLoggedIn) || IsForNow(message.GetDescriptor())) return false;
    const auto isSame = [&](const auto& kept) {
        return kept.second->GetDescriptor() == message.GetDescriptor() &&
               kept.second->SerializeAsString() == message.SerializeAsString();
    };
    if (std::ranges::any_of(m_Kept, isSame)) return true;
    auto& kept = m_Kept[++m_SentCount];
    kept.reset(message.New());
    kept->CopyFrom(message);
    return true;
}

// Whoever asked goes on waiting for the number under which it was kept.
void NetManager::SendKept() {
    m_IsLoggedIn = true;
    for (const auto& [number, message] : std::exchange(m_Kept, {})) {
        SendMessage(*message);
        auto awaited = m_Awaited.extract(m_SentCount);
        if (!awaited) continue;
        awaited.key() = number;
        m_Awaited.insert(std::move(awaited));
    }
}

// A reply's id follows that of its request. Only a work's chapters have theirs elsewhere.
static int ReplyTo(int protoId) {
    const bool isOfChapters = protoId == ProtoDic::GetProtoIdByProtoType(CS_AVWORKS_MODIFY_CHAP_INFO::descriptor());
    return isOfChapters ? ProtoDic::GetProtoIdByProtoType(SC_AVWORKS_MODIFY_CHAP_INFO::descriptor()) : protoId + 1;
}

// What the server sends back as it came has no reply.
void NetManager::Await(int protoId) {
    const bool isEcho = protoId == ProtoDic::GetProtoIdByProtoType(NTF_HEARTBEAT::descriptor());
    if (!isEcho && ProtoDic::ContainProtoId(ReplyTo(protoId))) m_Awaited[m_SentCount] = {protoId, eng::Clock::Ms()};
}

static MessageType TypeOf(int protoId) {
    return ProtoDic::GetProtoTypeByProtoId(protoId);
}

// A server may leave out what it refuses: then that is the latest request.
void NetManager::NameRefused(google::protobuf::Message& message) const {
    if (message.GetDescriptor() != NTF_ERROR_CODE::descriptor()) return;
    auto& refusal = static_cast<NTF_ERROR_CODE&>(message);
    if (refusal.cmd() != 0) return;
    for (const auto& [number, awaited] : m_Awaited) {
        if (!IsForNow(TypeOf(awaited.protoId))) refusal.set_cmd(awaited.protoId);
    }
}

// What was asked long before a request that is answered now stays without an answer. On a silent line all is awaited
// until the next connection.
void NetManager::NoteAnswer(const google::protobuf::Message& message) {
    const bool isRefusal = message.GetDescriptor() == NTF_ERROR_CODE::descriptor();
    const int refused = isRefusal ? static_cast<const NTF_ERROR_CODE&>(message).cmd() : 0;
    const int reply = ProtoDic::GetProtoIdByProtoType(message.GetDescriptor());
    const auto found = std::ranges::find_if(m_Awaited, [&](const auto& each) {
        return each.second.protoId == refused || ReplyTo(each.second.protoId) == reply;
    });
    if (found == m_Awaited.end()) return;
    const int64_t asked = found->second.asked;
    m_Awaited.erase(found);
    std::erase_if(m_Awaited, [=](const auto& each) { return each.second.asked + kPatience < asked; });
}

void NetManager::AskRepeatedly(const eng::Callback<>& ask) {
    const size_t before = m_SentCount;
    ask();
    std::for_each(m_Awaited.upper_bound(before), m_Awaited.end(), [](auto& each) { each.second.isRepeated = true; });
}

void NetManager::NoteMissed() {
    m_HasMissed |= std::ranges::any_of(
        m_Awaited, [](const auto& each) { return !each.second.isRepeated && !IsForNow(TypeOf(each.second.protoId)); });
    m_Awaited.clear();
}

bool NetManager::Owes(size_t first, size_t last) const {
    if (m_Kept.lower_bound(first) != m_Kept.upper_bound(last)) return true;
    return IsConnect() && std::any_of(m_Awaited.lower_bound(first), m_Awaited.upper_bound(last), [](const auto& each) {
               return each.second.asked + kPatience >= eng::Clock::Ms();
           });
}
