/*
 * Ties a player to the server: messages go to its connection, states come from the server's store,
 * and delayed messages go into the server's alarms. The constructor settles which kind of player
 * it is, and with it the owner name under which Get finds the states. A state asked for the first
 * time is filled by MadeUp::Make for made-up players and from the sample files for accounts.
 */
#include "server/player.h"

#include "proto/game_message.pb.h"
#include "server/connection.h"
#include "server/game_server.h"
#include "server/population.h"
#include "server/states.h"
#include "server/world.pb.h"

namespace server {

Player::Player(GameServer& server, std::string account)
    : server(server), account(std::move(account)), m_Owner(std::string(kAccountOwner) + this->account) {}

Player::Player(GameServer& server, uint64_t madeUpId)
    : server(server), m_MadeUpId(madeUpId), m_Owner("made-up " + std::to_string(madeUpId)) {}

uint64_t Player::Id() {
    return IsMadeUp() ? m_MadeUpId : Get<Velmark::PlayerInfo>().open_info().player_id();
}

// Who doesn't play yet hears no changes: the lists that come with the role hold them, and clients would count them
// twice. A client that misses a change has to begin anew.
void Player::Send(const google::protobuf::Message& message) {
    const bool isPush = message.GetDescriptor()->name().starts_with("NTF_");
    // Once the connection is found gone, playing stays false, so a new connection alone doesn't
    // bring the pushes back.
    playing &= IsConnected();
    if (m_Connection && (playing || !isPush)) m_Connection->Send(message);
}

google::protobuf::Message& Player::Get(MessageType type) {
    if (IsMadeUp()) {
        return server.m_States->Get(m_Owner, type, States::Beginning::Repeatable,
                                    [&](google::protobuf::Message& state) { MadeUp::Make(*this, state); });
    }
    return server.m_States->Get(m_Owner, type, States::Beginning::Unique,
                                [&](google::protobuf::Message& state) { server.samples.Load(state, account); });
}

void Player::At(uint64_t time, const google::protobuf::Message& message) {
    auto& waiting = *server.Get<Alarms>().mutable_waiting();
    Alarm& alarm = *waiting.Add();
    alarm.set_time(std::max(time, server.now + 1));
    alarm.set_player_id(Id());
    alarm.set_type(message.GetDescriptor()->full_name());
    alarm.set_message(message.SerializeAsString());
    // Keeps the alarms sorted by time: a new 20 after 10, 20, 30 moves before the 30 but stays
    // behind the other 20. Swapping exchanges pointers, so the reference to the alarm stays valid.
    for (int i = waiting.size() - 1; i > 0 && waiting[i - 1].time() > alarm.time(); --i)
        waiting.SwapElements(i - 1, i);
}

}  // namespace server
