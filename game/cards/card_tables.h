// Rows of the chains along which cards grow. Each answers nothing when the chain has no such step.
#pragma once

#include <optional>

#include "config/rows/cards.h"
#include "game/cards/role_attr.h"
#include "game/cards/skill_info.h"

namespace CardTables {

using Velmark::Core::Model::CardAwakenCfg;
using Velmark::Core::Model::CardBreakthroughCfg;
using Velmark::Core::Model::CardCfg;
using Velmark::Core::Model::CardLevelUpCfg;

constexpr std::array<int, 3> kExpItems = {160001, 160002, 160003};  // in the order in which they are used
int ExpOfItem(int itemId);                                          // 0 when it gives none

const CardLevelUpCfg* LevelRow(int upId, int64_t level);
const CardBreakthroughCfg* BreakRow(const CardCfg& card, int64_t breakLevel);
const CardAwakenCfg* AwakenRow(const CardCfg& card, int64_t awakenLevel);

RoleAttrList AttrsOf(const CardCfg& row);
RoleAttrList AttrsOf(const CardLevelUpCfg& row);
RoleAttrList AttrsOf(const CardBreakthroughCfg& row);

RoleAttrList PromotionGains(const CardCfg& from, const CardCfg& to, int level);

std::optional<SkillInfo> FirstSkill(const CardCfg& card, int type);  // the ultimate or the passive one, without a level

}  // namespace CardTables
