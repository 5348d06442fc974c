// One attribute of a card, a piece of equipment or a bonus. Their numbers begin with 0 here and with 1 in tables and in
// FightAttr.
#pragma once

#include <array>
#include <string>
#include <vector>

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

// All ten attributes; each stands at the number of its type. Types that don't exist read as 0 and take no value.
struct RoleAttrList {
    static constexpr int kCount = static_cast<int>(RoleAttrType::ROLE_ATTR_MAX);

    RoleAttrList() : RoleAttrList(std::array<int, kCount>{}) {}
    explicit RoleAttrList(const std::array<int, kCount>& values);

    std::array<RoleAttr, kCount> Attrs;

    const std::array<RoleAttr, kCount>& GetAttrs() const { return Attrs; }
    std::vector<RoleAttr> GetNonNegativeList() const;  // all but those of 0

    int GetVal(int type) const;
    void SetVal(int type, int value);
    void AddVal(int type, int value) { SetVal(type, GetVal(type) + value); }
    void Reset() { *this = {}; }

    RoleAttrList operator+(const RoleAttrList& other) const;
    RoleAttrList operator-(const RoleAttrList& other) const;
};

// An attribute before a step, and what the step adds.
struct GrowData {
    std::string Label;
    int CurVal = 0;
    int Grow = 0;
};

struct BaseAttrConst {
    static constexpr double Permillage = 0.001;
    static constexpr double Thousand = 1e3;
    static constexpr double One_Hundred_Thousandth = 0.00001;
    static constexpr double Ten_Thousand = 1e4;
    static constexpr double Hundred_Thousand = 1e5;
    static constexpr double Hundred_Million = 1e8;
    static constexpr double Thousand_Billion = 1e12;
};
