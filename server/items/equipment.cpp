// What is worn on the five positions, and how strong their slots are.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

// Moves pieces of equipment between the bag and the positions, and raises the levels of the slots.
// Who wears what is kept twice: in the piece's role_pos, where 0 means the bag, and in the slot's
// equip_uuid. Wear has to change both together. Levels belong to the slot and not to the piece, so
// they stay when equipment changes. Dress checks each piece before passing it to Wear, and
// Strengthen works on the slot that WeakestSlot picks.
EquipInfo& PieceOf(Player& player, uint64_t uuid) {
    for (EquipInfo& piece : *player.Get<NTF_EQUIP_LIST>().mutable_equip_list()) {
        if (piece.base().uuid() == uuid) return piece;
    }
    throw Refusal{ErrorCode::EcEquipNotfound};
}

void MovePiece(EquipInfo& piece, int position, NTF_EQUIP_STATUS& changes) {
    piece.set_role_pos(position);
    *changes.add_modify_equips() = piece;
}

// What was in the slot goes back into the bag, and whoever wore the piece is left without.
void Wear(Player& player, RolePosInfo& place, int slot, EquipInfo& piece) {
    // The former wearer must be read before MovePiece overwrites it. If position 2 wears B and B
    // goes to position 1, which wears A, then A returns to the bag and position 2 is left empty;
    // the two are not swapped.
    const int giver = piece.role_pos();
    if (giver == place.pos()) return;
    NTF_EQUIP_STATUS changes;
    if (const uint64_t worn = place.equip_list(slot).equip_uuid()) MovePiece(PieceOf(player, worn), 0, changes);
    MovePiece(piece, place.pos(), changes);
    place.mutable_equip_list(slot)->set_equip_uuid(piece.base().uuid());
    player.Send(changes);
    if (giver == 0) return;
    PositionOf(player, giver).mutable_equip_list(slot)->set_equip_uuid(0);
    ShowPosition(player, PositionOf(player, giver));
}

void Dress(Player& player, const CS_EQUIP_POS_DRESS& request) {
    RolePosInfo& place = PositionOf(player, request.role_pos());
    const int level = CardOf(player, place.role_uuid()).level();
    // The order must follow Part in the table, which counts from 1: the hat at index 0 needs Part
    // 1, the handbag at index 4 needs Part 5. A 0 leaves that slot as it is.
    const uint64_t chosen[] = {request.to_hat(), request.to_cloth(), request.to_shoe(), request.to_headset(),
                               request.to_handbag()};
    for (int slot = 0; slot < std::ssize(chosen); ++slot) {
        if (chosen[slot] == 0) continue;
        EquipInfo& piece = PieceOf(player, chosen[slot]);
        const auto* row = ConfigService::Instance().EquipsCfgList.GetOne(piece.base().cid());
        if (!row || row->Part != slot + 1) throw Refusal{ErrorCode::EcEquipPosUnqualified};
        if (row->EquipLv > level) throw Refusal{ErrorCode::EcEquipPlayerLevelLimit};
        Wear(player, place, slot, piece);
    }
    ShowPosition(player, place);
    SC_EQUIP_POS_DRESS reply;
    reply.set_role_pos(request.role_pos());
    reply.set_is_all(request.is_all());
    player.Send(reply);
}

// Of the slots in use; of all of them for 0.
EquipPosInfo& WeakestSlot(RolePosInfo& place, int only) {
    EquipPosInfo* weakest = nullptr;
    for (EquipPosInfo& slot : *place.mutable_equip_list()) {
        if (!slot.equip_uuid() || (only && slot.equip_pos() != only)) continue;
        // Of equally weak slots the first one wins, as only a strictly lower level replaces it.
        if (!weakest || slot.equip_level() < weakest->equip_level()) weakest = &slot;
    }
    if (!weakest) throw Refusal{ErrorCode::EcEquipNotfound};
    return *weakest;
}

// So many levels, or for 0 all that the player can pay for.
void Strengthen(Player& player, const CS_EQUIP_POS_INTENSIFY& request) {
    RolePosInfo& place = PositionOf(player, request.role_pos());
    const int silver = CountOf(player, static_cast<int>(CurrencyID::CySilver));
    int cost = 0;
    // The weakest slot is chosen anew for each level, which evens them out: levels 3, 1, 2 become
    // 3, 3, 3 after three steps.
    for (int gained = 0; request.intensity_level() <= 0 || gained < request.intensity_level(); ++gained) {
        EquipPosInfo& slot = WeakestSlot(place, request.equip_pos());
        const auto* next = ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(slot.equip_level() + 1);
        const bool isAtLimit = !next || slot.equip_level() >= OwnCard(player).level();
        // Costs add up against the silver held at the start: with 100 held and 70 spent, a level
        // for 40 ends the loop. Levels gained so far are kept and paid for together below; only a
        // request that gains none is refused.
        if (isAtLimit || next->ConsumeCoin > silver - cost) {
            if (gained > 0) break;
            throw Refusal{isAtLimit ? ErrorCode::EcEquipMaxLevel : ErrorCode::EcFeeNotenough};
        }
        cost += next->ConsumeCoin;
        CountForTask(player, DailyTaskConditionType::DailyTaskCondEquipIntensifyTime);
        slot.set_equip_level(slot.equip_level() + 1);
    }
    Take(player, CurrencyID::CySilver, cost);
    ShowPosition(player, place);
    SC_EQUIP_POS_INTENSIFY reply;
    reply.set_role_pos(request.role_pos());
    reply.set_equip_pos(request.equip_pos());
    player.Send(reply);
}

const Answers s_EquipmentAnswers{&Dress, &Strengthen};

}  // namespace
}  // namespace server
