/*
 * Translates between card positions and the places on which they fight. Each place is a field of
 * RoleEmbattleInfo that holds a position number, or 0 when it is free.
 */
#include "game/cards/formation_data.h"

#include "core/data_access.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"

using Velmark::RoleEmbattleInfo;

namespace {

struct PlaceField {
    int32_t (RoleEmbattleInfo::*get)() const;
    void (RoleEmbattleInfo::*set)(int32_t);
};

// The index plus one is the place, so back_1 is 1 and front_1 is 4; another order would move cards
// to other places.
constexpr PlaceField kPlaceFields[] = {
    {&RoleEmbattleInfo::back_1, &RoleEmbattleInfo::set_back_1},
    {&RoleEmbattleInfo::back_2, &RoleEmbattleInfo::set_back_2},
    {&RoleEmbattleInfo::back_3, &RoleEmbattleInfo::set_back_3},
    {&RoleEmbattleInfo::front_1, &RoleEmbattleInfo::set_front_1},
    {&RoleEmbattleInfo::front_2, &RoleEmbattleInfo::set_front_2},
};

}  // namespace

std::vector<FormationData> FormationData::OfPlayer() {
    const RolesModel& model = *DataAccess::rolesModel;
    std::vector<FormationData> placed;
    for (int pos = 1; model.FormationInfo && pos <= RolesModel::MAX_POS; ++pos) {
        // A position without a place is skipped; one with a place but no card stays, with a null
        // RoleData.
        if (const int place = GetFormPosByRolePos(pos, *model.FormationInfo))
            placed.push_back({pos, place, model.GetRoleInfoByIndex(pos - 1)});
    }
    return placed;
}

// When front_1 holds 2, position 2 answers 4. Positions have to start at 1, as a search for 0
// would find the first free place.
int FormationData::GetFormPosByRolePos(int rolePos, const RoleEmbattleInfo& formation) {
    for (int index = 0; index < std::ssize(kPlaceFields); ++index) {
        const PlaceField& field = kPlaceFields[index];
        if ((formation.*field.get)() == rolePos) return index + 1;
    }
    return 0;
}

void FormationData::SetFormPosByRolePos(int formPos, int rolePos, RoleEmbattleInfo& formation) {
    if (formPos < 1 || formPos > std::ssize(kPlaceFields)) return;
    const PlaceField& field = kPlaceFields[formPos - 1];  // GCC 12's sanitizer miscompiles an index within the call
    (formation.*field.set)(rolePos);
}
