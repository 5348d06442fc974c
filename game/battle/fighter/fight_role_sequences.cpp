// The part of FightRole that stages ultimates.
#include "game/battle/fighter/fight_role.h"

void FightRole::ShowUltimateSkillName(const std::string&) {}

bool FightRole::PlaySequence(const FightEffectCfg&, int) {
    return false;
}

void FightRole::ResetLayer() {}
