// The five places of a formation as its forms count them: 1 to 3 at the back, 4 and 5 in front. Messages number them
// differently.
#pragma once

#include <vector>

#include "proto/messages_fwd.h"

class RoleBase;

// A card position with the place on which it fights.
struct FormationData {
    int RolePos = 0;
    int FormatPos = 0;
    const RoleBase* RoleData = nullptr;  // none when the position is empty

    static std::vector<FormationData> OfPlayer();  // the positions that have a place, in their order

    static int GetFormPosByRolePos(int rolePos, const Velmark::RoleEmbattleInfo& formation);  // 0 for none
    static void SetFormPosByRolePos(int formPos, int rolePos, Velmark::RoleEmbattleInfo& formation);
};
