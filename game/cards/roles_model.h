// The player's idols.
#pragma once

#include "net/base_model.h"

class RoleBase;

class RolesModel final : public BaseModel {
public:
    RoleBase* GetRoleInfoByCid(int) const {
        return nullptr;
    }  // none when the player has no card of that row of CardCfg

    static void TryCalculAttrPow(int type, int val, int& total);  // adds what an attribute is worth as fight power
};
