// One attribute of a card, a piece of equipment or a bonus. Their numbers begin with 0 here and with 1 in tables and in
// FightAttr.
#pragma once

#include <string>

enum class RoleAttrType { Hp, Speed, Attack, Defend, Hit, Evade, Crit, Tenacity, StateHit, StateEvade, ROLE_ATTR_MAX };

enum class AttrChangeFlag { None, RoleLvup, Dress, Intensify };  // why attributes grew

struct RoleAttr {
    RoleAttrType AttrType = RoleAttrType::Hp;
    int AttrValue = 0;

    int IntAttrType() const { return static_cast<int>(AttrType) + 1; }
    void AddValue(int value) { AttrValue += value; }
    void ResetVal() { AttrValue = 0; }

    static std::string GetAttrName(int type);
    static RoleAttr FromCfg(int type, int value) { return {static_cast<RoleAttrType>(type - 1), value}; }
};
