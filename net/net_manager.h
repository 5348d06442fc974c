// The connection to the game server. Messages are sent at once; what the server sends is parsed on the connection's
// thread and handed to its handlers in the fixed step of the next frame, or once a finger that is tapping has lifted.
#pragma once

#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string_view>
#include <vector>

#include "engine/scene/component.h"
#include "net/toc_handler.h"

class SocketClient;

class NetManager final : public eng::Component {
public:
    static inline eng::Ref<NetManager> Instance;

    // To the server that the player chose. DATA_NetOnConnect or DATA_NetOnDisConnect tells how it ended. An open
    // connection stays: whoever needs a new one calls OnRemove first.
    void SendConnect();
    void OnRemove();  // drops the connection, whether open or still connecting
    bool IsConnect() const;
    void DropReceived();  // forgets the messages that no model has got yet

    void SendMessage(const google::protobuf::Message& message);
    void AddHandler(MessageType type, const TocHandler& handler);  // after those that the type already has

    // While a role plays, what is asked without a login waits for the next one: the same question once. It goes out
    // when the server knows who was playing, and is forgotten when it doesn't.
    void KeepRequests(bool isPlaying);
    void SendKept();

    // Whether the answer to one of the requests first to last (by SentCount) may still come. One gets 10 s
    // from when it goes out.
    bool Owes(size_t first, size_t last) const;

    // What is asked in this call changes nothing, and is asked again by itself: after the next login, or soon.
    void AskRepeatedly(const eng::Callback<>& ask);

    // Whether a connection has ended, since the role plays, before all that it was asked was answered, but for what is
    // asked repeatedly. What the server did then is unknown, so the next login begins anew.
    bool HasMissedAnswers() const { return m_HasMissed; }

    // Gets all messages in place of the server: tests play it.
    eng::Callback<const google::protobuf::Message&> standIn;

    // For those who step the game by hand and wait for the connection's thread.
    bool IsConnecting() const;
    size_t SentCount() const { return m_SentCount; }  // of messages, over all connections; kept ones count twice
    static bool HasReceived(MessageType type);        // and not yet handled

    // For the connection's thread.
    static void OnConnect();
    static void OnDisConnect();
    static void DispatchProto(int protoId, std::string_view body);

private:
    void OnCreate() override;
    void OnFixed() override;
    void OnDestroy() override;

    bool WaitsForFinger();
    std::shared_ptr<google::protobuf::Message> TakeReceived();
    bool Keep(const google::protobuf::Message& message);
    void Await(int protoId);
    void NameRefused(google::protobuf::Message& message) const;
    void NoteAnswer(const google::protobuf::Message& message);
    void NoteMissed();

    struct Awaited {
        int protoId;
        int64_t asked;  // by Clock::Ms
        bool isRepeated = false;
    };

    std::shared_ptr<SocketClient> m_SocketClient;  // the latest attempt
    std::map<MessageType, std::vector<TocHandler>> m_Handlers;
    size_t m_SentCount = 0;
    std::map<size_t, Awaited> m_Awaited;  // by the number of the request; over this connection
    std::map<size_t, std::shared_ptr<google::protobuf::Message>> m_Kept;  // by number, too
    bool m_KeepsRequests = false;
    bool m_IsLoggedIn = false;
    bool m_HasMissed = false;
    int m_TapFrames = 0;

    static inline std::mutex s_Lock;
    static inline std::deque<std::shared_ptr<google::protobuf::Message>> s_Received;  // under the lock
};
