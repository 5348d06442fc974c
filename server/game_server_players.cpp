// Who lives in the server's world.
#include "core/texts.h"
#include "proto/game_message.pb.h"
#include "server/game_server.h"
#include "server/population.h"
#include "server/world.pb.h"

namespace server {

Player& GameServer::PlayerOf(const std::string& account) {
    return m_Accounts.try_emplace(account, *this, account).first->second;
}

Player* GameServer::FindPlayer(uint64_t playerId) {
    if (playerId >= kFirstMadeUp && playerId < kFirstMadeUp + kMadeUpCount)
        return &m_MadeUp.try_emplace(playerId, *this, playerId).first->second;
    for (Player* player : RealPlayers()) {
        if (player->Id() == playerId) return player;
    }
    return nullptr;
}

Player* GameServer::FindPlayer(const std::string& name) {
    for (Player* player : Players()) {
        if (player->Get<Velmark::PlayerInfo>().open_info().name() == name) return player;
    }
    return nullptr;
}

std::vector<Player*> GameServer::RealPlayers() {
    std::vector<Player*> players;
    for (auto& [account, player] : m_Accounts) {
        if (player.Id()) players.push_back(&player);
    }
    return players;
}

std::vector<Player*> GameServer::MadeUpPlayers() {
    std::vector<Player*> players;
    for (uint64_t id = kFirstMadeUp; id < kFirstMadeUp + kMadeUpCount; ++id)
        players.push_back(FindPlayer(id));
    return players;
}

std::vector<Player*> GameServer::Players() {
    std::vector<Player*> players = RealPlayers();
    for (Player* player : MadeUpPlayers())
        players.push_back(player);
    return players;
}

void GameServer::CheckName(const std::string& name) {
    if (TrimBlanks(name).empty()) throw Refusal{ErrorCode::EcParamError};
    if (FindPlayer(name)) throw Refusal{ErrorCode::EcNameBeenUsed};
}

uint64_t GameServer::NewId() {
    constexpr uint64_t kAboveSamples = 1'000'000;
    Ids& ids = Get<Ids>();
    ids.set_given(ids.given() + 1);
    return kAboveSamples + ids.given();
}

}  // namespace server
