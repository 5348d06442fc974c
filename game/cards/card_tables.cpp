/*
 * Looks up growth rows in the configuration and turns them into attribute lists and skills. A row
 * is found by its chain id and level together; the answer is nullptr when none fits, which callers
 * have to check. The AttrsOf overloads bring three kinds of row into one order, so that their
 * lists can be added and subtracted.
 */
#include "game/cards/card_tables.h"

#include <algorithm>

#include "config/config_service.h"

namespace CardTables {

// The first parameter is the amount; a missing row, an empty list and a negative number all give
// 0.
int ExpOfItem(int itemId) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(itemId);
    return row && !row->SubTypeParams.empty() ? std::max(row->SubTypeParams[0], 0) : 0;
}

const CardLevelUpCfg* LevelRow(int upId, int64_t level) {
    return ConfigService::Instance().CardLevelUpCfgList.Find(
        [=](const auto& row) { return row.UpID == upId && row.Level == level; });
}

const CardBreakthroughCfg* BreakRow(const CardCfg& card, int64_t breakLevel) {
    return ConfigService::Instance().CardBreakthroughCfgList.Find(
        [&](const auto& row) { return row.BreakID == card.BreakID && row.BreakLevel == breakLevel; });
}

const CardAwakenCfg* AwakenRow(const CardCfg& card, int64_t awakenLevel) {
    return ConfigService::Instance().CardAwakenCfgList.Find(
        [&](const auto& row) { return row.AwakenID == card.AwakenID && row.AwakenLevel == awakenLevel; });
}

// The position decides the attribute, so the three overloads have to keep the same order. Define
// stands where the other rows have their defend field.
RoleAttrList AttrsOf(const CardCfg& row) {
    return RoleAttrList({row.Hp, row.Speed, row.Attack, row.Define, row.Hit, row.Evade, row.Crit, row.Tenacity,
                         row.StateHit, row.StateEvade});
}

RoleAttrList AttrsOf(const CardLevelUpCfg& row) {
    return RoleAttrList({row.Hp, row.Speed, row.Attack, row.Defend, row.Hit, row.Evade, row.Crit, row.Tenacity,
                         row.StateHit, row.StateEvade});
}

RoleAttrList AttrsOf(const CardBreakthroughCfg& row) {
    return RoleAttrList({row.AddHP, row.AddSpeed, row.AddAttack, row.AddDefend, row.AddHit, row.AddEvade, row.AddCrit,
                         row.AddTenacity, row.AddStateHit, row.AddStateEvade});
}

// Each card counts its own base plus the row of its own level chain, or the base alone without
// such a row. For one attribute, 150 + 40 against 100 + 20 gives a gain of 70.
RoleAttrList PromotionGains(const CardCfg& from, const CardCfg& to, int level) {
    const auto atLevel = [level](const CardCfg& card) {
        const auto* row = LevelRow(card.LevelID, level);
        return row ? AttrsOf(card) + AttrsOf(*row) : AttrsOf(card);
    };
    return atLevel(to) - atLevel(from);
}

std::optional<SkillInfo> FirstSkill(const CardCfg& card, int type) {
    // Any type other than kPassive reads the ultimate list.
    const auto& byLevel = type == SkillInfo::kPassive ? card.Passiveness : card.SkillUltilate;
    // A first id of 0 counts as no skill. The test for empty has to come first, as front() needs
    // an element.
    if (byLevel.empty() || byLevel.front() == 0) return {};
    return SkillInfo(byLevel.front(), 0, type);
}

}  // namespace CardTables
