#include "game/faction_show/alliance_battle_model.h"

#include "proto/game_message.pb.h"

void AllianceBattleModel::SendPlayerMatchInfoReq(uint64_t playerId) {
    Velmark::CS_FSHOW_PARTICIPANT_INFO message;
    message.set_player_id(playerId);
    SendTos(message);
}
