// The five positions: who stands on them.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"

using namespace Velmark;

namespace server {

RolePosInfo& PositionOf(Player& player, int number) {
    for (RolePosInfo& place : *player.Get<NTF_ROLE_POS_LIST>().mutable_role_pos_list()) {
        if (place.pos() == number) return place;
    }
    throw Refusal{ErrorCode::EcRolePosNotallow};
}

void ShowPosition(Player& player, const RolePosInfo& place) {
    // The position goes out first, then the card on it with its attributes, and last the power,
    // which sums up the cards on positions.
    NTF_ROLE_POS_STATUS changes;
    *changes.add_modify_role_pos() = place;
    player.Send(changes);
    if (place.role_uuid()) ShowCard(player, CardOf(player, place.role_uuid()));
    ShowPower(player);
}

namespace {

void PutCard(Player& player, const CS_ROLE_POS_SELECT& request) {
    RolePosInfo& place = PositionOf(player, request.pos());
    // Position 2 opens by row 1, position 5 by row 4. As the first has no row, it is refused here
    // and the player's own card can't be replaced.
    const auto* opening = ConfigService::Instance().CardConfCfgList.GetOne(place.pos() - 1);  // none for the first
    if (!opening || OwnCard(player).level() < opening->Parms) throw Refusal{ErrorCode::EcRolePosNotallow};
    const uint64_t chosen = CardOf(player, request.role_uuid()).uuid();
    // A card stands on one position at most. This also refuses the card that is already on this
    // place, so the replaced card is another one.
    if (IsOnPosition(player, chosen)) throw Refusal{ErrorCode::EcRolePosAlready};
    const uint64_t replaced = place.role_uuid();
    // The pieces in equip_list stay with the position and pass to the new card. Both cards are
    // shown after this line, so their attributes are worked out for the new state.
    place.set_role_uuid(chosen);
    if (replaced) ShowCard(player, CardOf(player, replaced));
    ShowPosition(player, place);
    SC_ROLE_POS_SELECT reply;
    reply.set_pos(request.pos());
    reply.set_role_uuid(request.role_uuid());
    player.Send(reply);
}

const Answers s_PositionAnswers{&PutCard};

}  // namespace
}  // namespace server
