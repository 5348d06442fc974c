// When a row of the phone's tables has come true for a player; config/rows/phone.h numbers the conditions.
#pragma once

#include "server/player.h"

namespace server {

bool PhoneConditionHolds(Player& player, int type, int first, int second);
bool IsOfSex(Player& player, int sex);  // 0 is everybody

template <class Row>
bool HasComeTrue(Player& player, const Row& row) {
    return IsOfSex(player, row.Sex) &&
           PhoneConditionHolds(player, row.Condition, row.ConditionParam1, row.ConditionParam2);
}

}  // namespace server
