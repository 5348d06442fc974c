// One skill of a card, with the texts of its row.
#pragma once

#include <string>

#include "config/row.h"

class SkillInfo {
public:
    // The types, which are also the places in RoleBase::Skills.
    static constexpr int kUltimate = 0;
    static constexpr int kPassive = 1;
    static constexpr int kNormal = 2;

    SkillInfo(int id, int level, int type) : ID(id), Level(level), SkillType(type) { Init(); }

    int ID;
    int Level;  // 0 while it is locked
    int SkillType;

    std::string Name;
    std::string Icon;  // in the skill atlas
    std::string Desc;
    std::string Intro;
    std::string CondiTips;  // what unlocks a passive skill
    int Consume = 0;        // energy
    int CD = 0;             // rounds
    const Velmark::Core::Model::ConfigBase* Config = nullptr;

    bool IsActive() const { return SkillType == kUltimate || SkillType == kNormal; }

    void Init();            // without a row, everything stays
    void UpdateId(int id);  // 0 keeps the skill
    void UpdateLevel(int level) { Level = level; }
};
