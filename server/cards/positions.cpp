// The five positions: who stands on them, what they wear there, and how strong the slots are.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

RolePosInfo& PositionOf(Player& player, int number) {
    for (RolePosInfo& place : *player.Get<NTF_ROLE_POS_LIST>().mutable_role_pos_list()) {
        if (place.pos() == number) return place;
    }
    throw Refusal{ErrorCode::EcRolePosNotallow};
}

// Before the reply, since the client compares what it has when that comes.
void ShowPosition(Player& player, const RolePosInfo& place) {
    NTF_ROLE_POS_STATUS changes;
    *changes.add_modify_role_pos() = place;
    player.Send(changes);
    if (place.role_uuid()) ShowCard(player, CardOf(player, place.role_uuid()));
    ShowPower(player);
}

void PutCard(Player& player, const CS_ROLE_POS_SELECT& request) {
    RolePosInfo& place = PositionOf(player, request.pos());
    const auto* opening = ConfigService::Instance().CardConfCfgList.GetOne(place.pos() - 1);  // none for the first
    if (!opening || OwnCard(player).level() < opening->Parms) throw Refusal{ErrorCode::EcRolePosNotallow};
    const uint64_t chosen = CardOf(player, request.role_uuid()).uuid();
    if (IsOnPosition(player, chosen)) throw Refusal{ErrorCode::EcRolePosAlready};
    const uint64_t replaced = place.role_uuid();
    place.set_role_uuid(chosen);
    if (replaced) ShowCard(player, CardOf(player, replaced));
    ShowPosition(player, place);
    SC_ROLE_POS_SELECT reply;
    reply.set_pos(request.pos());
    reply.set_role_uuid(request.role_uuid());
    player.Send(reply);
}

// What was worn in the slot goes back into the bag.
void Wear(Player& player, RolePosInfo& place, int slot, uint64_t uuid, NTF_EQUIP_STATUS& changes) {
    EquipPosInfo& worn = *place.mutable_equip_list(slot);
    for (EquipInfo& equip : *player.Get<NTF_EQUIP_LIST>().mutable_equip_list()) {
        if (equip.base().uuid() != uuid && equip.base().uuid() != worn.equip_uuid()) continue;
        equip.set_role_pos(equip.base().uuid() == uuid ? place.pos() : 0);
        *changes.add_modify_equips() = equip;
    }
    worn.set_equip_uuid(uuid);
}

void Dress(Player& player, const CS_EQUIP_POS_DRESS& request) {
    RolePosInfo& place = PositionOf(player, request.role_pos());
    const uint64_t chosen[] = {request.to_hat(), request.to_cloth(), request.to_shoe(), request.to_headset(),
                               request.to_handbag()};
    NTF_EQUIP_STATUS changes;
    for (int slot = 0; slot < place.equip_list_size(); ++slot) {
        if (chosen[slot]) Wear(player, place, slot, chosen[slot], changes);
    }
    player.Send(changes);
    ShowPosition(player, place);
    SC_EQUIP_POS_DRESS reply;
    reply.set_role_pos(request.role_pos());
    reply.set_is_all(request.is_all());
    player.Send(reply);
}

// One level, or all that the player can pay for. Without a slot that goes for every slot that is in use.
void Strengthen(Player& player, const CS_EQUIP_POS_INTENSIFY& request) {
    RolePosInfo& place = PositionOf(player, request.role_pos());
    const int most = request.intensity_level() ? request.intensity_level() : OwnCard(player).level();
    int gained = 0;
    for (EquipPosInfo& slot : *place.mutable_equip_list()) {
        if (request.equip_pos() ? slot.equip_pos() != request.equip_pos() : !slot.equip_uuid()) continue;
        for (int i = 0; i < most && slot.equip_level() < OwnCard(player).level(); ++i, ++gained) {
            const auto* next = ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(slot.equip_level() + 1);
            if (!next || CountOf(player, static_cast<int>(CurrencyID::CySilver)) < next->ConsumeCoin) break;
            Take(player, CurrencyID::CySilver, next->ConsumeCoin);
            slot.set_equip_level(slot.equip_level() + 1);
        }
    }
    if (gained == 0) throw Refusal{ErrorCode::EcFeeNotenough};
    ShowPosition(player, place);
    SC_EQUIP_POS_INTENSIFY reply;
    reply.set_role_pos(request.role_pos());
    reply.set_equip_pos(request.equip_pos());
    player.Send(reply);
}

const Answers s_PositionAnswers{&PutCard, &Dress, &Strengthen};

}  // namespace
}  // namespace server
