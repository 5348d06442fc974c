// How cards grow: levels, breaking through, awakening and back again, and the skills of the player's own card.
#include <algorithm>
#include <array>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kSilver = static_cast<int>(CurrencyID::CySilver);
constexpr int kRemodelPrice = 20;                               // diamonds
// PayOut goes through these in order and takes as many of one as fit before the next, so their
// worths in the table have to fall from left to right.
constexpr std::array kExperienceItems{160001, 160002, 160003};  // the best first

using SkillList = decltype(Core::Model::CardCfg::Passiveness) Core::Model::CardCfg::*;
// Pointers to members let SkillAtLevel and CheckUnlocked serve both kinds of skill. Both lists are
// read as one skill per skill level, with level 1 at index 0.
constexpr SkillList kUltimates = &Core::Model::CardCfg::SkillUltilate;
constexpr SkillList kPassives = &Core::Model::CardCfg::Passiveness;

// LevelUp passes ids here straight from the request, so an id outside the three, without a row or
// without a parameter is refused rather than counted as 0.
int WorthOf(int item) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(item);
    if (std::ranges::count(kExperienceItems, item) == 0 || !row || row->SubTypeParams.empty())
        throw Refusal{ErrorCode::EcPropStuffNotFit};
    return row->SubTypeParams.front();
}

// What is worth less than the least item stays in `experience`.
Items PayOut(int& experience) {
    // With worths of 1000, 100 and 10, an experience of 2345 becomes 2, 3 and 4 items, and 5 stays
    // behind. A kind with a count of 0 is left out of the result.
    Items items;
    for (int item : kExperienceItems) {
        if (const int count = experience / WorthOf(item)) items.push_back(Thing(ThingType::Item, item, count));
        experience %= WorthOf(item);
    }
    return items;
}

// All that the card needs from level 1 to that one.
int ExperienceAt(const RoleInfo& card, int level) {
    // NeedExp is the cost of reaching a row's level from the one below, as AddExperience reads it
    // too. So the difference between two of these sums is the way from one level to the other.
    int experience = 0;
    for (const auto& step : ConfigService::Instance().CardLevelUpCfgList) {
        if (step.UpID == RowOf(card).LevelID && step.Level <= level) experience += step.NeedExp;
    }
    return experience;
}

// The player's own card may use a skill of one of its former qualities.
int SkillAtLevel(const RoleInfo& card, SkillList kind, int skill, int level) {
    // Finds the list that holds the skill in use and takes the entry for the new level from that
    // same list, the last one if the list is shorter: level 5 in a list of three gives the third.
    // A skill found in no list stays as it is. The level must not be 0, which BreakThrough checks
    // before it calls.
    for (const auto& row : ConfigService::Instance().CardCfgList) {
        const auto& skills = row.*kind;
        if (row.CardCode == RowOf(card).CardCode && std::ranges::count(skills, skill))
            return skills[std::min<size_t>(level, skills.size()) - 1];
    }
    return skill;
}

void CheckUnlocked(const RoleInfo& card, SkillList kind, int skill, size_t level) {
    // The skill has to be the very entry for the card's skill level, so at level 2 the first skill
    // of a list is refused. The test for level 1 comes before the subtraction, which would wrap
    // around at 0.
    const bool unlocked = ConfigService::Instance().CardCfgList.Find([&](const auto& row) {
        return row.CardCode == RowOf(card).CardCode && row.Quality <= RowOf(card).Quality && level >= 1 &&
               level <= (row.*kind).size() && (row.*kind)[level - 1] == skill;
    });
    if (!unlocked) throw Refusal{ErrorCode::EcParamError};
}

// A card stops at the player's level; what is over comes back.
void LevelUp(Player& player, const CS_ROLE_UP_LEVEL& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    const int limit = OwnCard(player).level();
    if (card.is_player() == 1) throw Refusal{ErrorCode::EcRoleUpPlayer};
    if (card.level() >= limit) throw Refusal{ErrorCode::EcRoleMaxLevel};
    int64_t offered = 0;
    for (const ItemBaseInfo& thing : request.items()) {
        // The product is made in 64 bits because worth times count can exceed an int. A negative
        // count adds nothing to the offer.
        offered += int64_t{WorthOf(thing.cid())} * std::max(thing.num(), 0);
        Take(player, thing.cid(), thing.num());
    }
    if (offered == 0) throw Refusal{ErrorCode::EcPropStuffNotFit};
    // What the card can still take before the limit. If the limit needs 1000 in all, the card's
    // level 400 and the card holds 50, there is room for 550. An offer of 700 is then 150 over.
    const int room = ExperienceAt(card, limit) - ExperienceAt(card, card.level()) - card.exp();
    int over = static_cast<int>(std::clamp<int64_t>(offered - room, 0, INT32_MAX));
    // PayOut lowers `over` to what no item can repay. If the least item is worth 100, those 150
    // become one item and `over` is 50, so the card gets min(700, 550 + 50) = 600 below. Nothing
    // of the offer is lost.
    const Items change = PayOut(over);
    Give(player, change);
    AddExperience(player, card, static_cast<int>(std::min<int64_t>(offered, room + over)));
    CountForTask(player, DailyTaskConditionType::DailyTaskCondCardUpgrade);
    SC_ROLE_UP_LEVEL reply;
    // The reply has just one number for the change, the sum over all kinds of item.
    for (const ItemBaseInfo& thing : change)
        reply.set_item_num(reply.item_num() + thing.num());
    // AddExperience has already moved the level and the experience, so these are the new values.
    reply.set_role_uuid(card.uuid());
    reply.set_role_level(card.level());
    reply.set_role_exp(card.exp());
    *reply.mutable_role_attr() = AttributesOf(player, card);
    player.Send(reply);
}

void BreakThrough(Player& player, const CS_ROLE_BREAKTHROUGH& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    const auto& row = RowOf(card);
    // Steps are found by the card's next level within its BreakID. After the last step there is no
    // such row, which ends in the refusal below.
    const auto* step = ConfigService::Instance().CardBreakthroughCfgList.Find(
        [&](const auto& other) { return other.BreakID == row.BreakID && other.BreakLevel == card.breakthrough() + 1; });
    if (!step) throw Refusal{ErrorCode::EcRoleNoBreak};
    if (card.level() < step->NeedLevel) throw Refusal{ErrorCode::EcRoleLevelUnqualified};
    const int debris = row.TransItem ? step->ItemID2Num : 0;  // there is none of the player's own card
    Take(player, {{step->CostItemID1, step->ItemID1Num}, {row.TransItem, debris}, {kSilver, step->CoseCoin}});
    card.set_breakthrough(step->BreakLevel);
    // A step with 0 here leaves that kind of skill alone. Otherwise the skill in use moves along
    // its own list, so a choice made through ChooseSkill outlasts the breakthrough.
    if (step->UpUltimateSkill) {
        card.set_ultimate_skill_level(step->UpUltimateSkill);
        card.set_using_ultimate_skill(
            SkillAtLevel(card, kUltimates, card.using_ultimate_skill(), step->UpUltimateSkill));
    }
    if (step->UpPassiveSkill) {
        card.set_passive_skill_level(step->UpPassiveSkill);
        card.set_using_passive_skill(SkillAtLevel(card, kPassives, card.using_passive_skill(), step->UpPassiveSkill));
    }
    ShowCard(player, card);
    ShowPower(player);
    SC_ROLE_BREAKTHROUGH reply;
    reply.set_role_uuid(card.uuid());
    reply.set_break_level(card.breakthrough());
    player.Send(reply);
}

void Awaken(Player& player, const CS_ROLE_AWAKEN& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    // Works as BreakThrough does, with the next level within the card's AwakenID, but the
    // condition is a breakthrough level instead of a card level. A card therefore levels up,
    // breaks through and then awakens.
    const auto* step =
        ConfigService::Instance().CardAwakenCfgList.Find([&, awakening = RowOf(card).AwakenID](const auto& other) {
            return other.AwakenID == awakening && other.AwakenLevel == card.awaken() + 1;
        });
    if (!step) throw Refusal{ErrorCode::EcRoleNoAwaken};
    if (card.breakthrough() < step->NeedBreakLevel) throw Refusal{ErrorCode::EcRoleNeedBreak};
    Take(player,
         {{step->CostItemID1, step->ItemID1Num}, {step->CostItemID2, step->ItemID2Num}, {kSilver, step->CoseCoin}});
    card.set_awaken(step->AwakenLevel);
    ShowCard(player, card);
    ShowPower(player);
    SC_ROLE_AWAKEN reply;
    reply.set_role_uuid(card.uuid());
    reply.set_awaken_level(card.awaken());
    player.Send(reply);
}

// All but the silver.
Items SpentOn(const RoleInfo& card) {
    // Nothing records what was paid. The sum is worked out again from the card's levels and the
    // config tables, so it follows the prices that are in the tables now.
    const auto& row = RowOf(card);
    int experience = ExperienceAt(card, card.level()) + card.exp();
    // What is too small for an item is left in `experience` and dropped with it.
    Items items = PayOut(experience);
    const auto add = [&](ThingType type, int cid, int count) {
        // Steps without a second item and cards without debris have 0 in the tables and add
        // nothing.
        if (cid && count) Add(items, {Thing(type, cid, count)});
    };
    for (const auto& step : ConfigService::Instance().CardBreakthroughCfgList) {
        // Steps up to and including the level reached have been paid for: at breakthrough 3 these
        // are steps 1 to 3.
        if (step.BreakID != row.BreakID || step.BreakLevel > card.breakthrough()) continue;
        add(ThingType::Item, step.CostItemID1, step.ItemID1Num);
        add(ThingType::Debris, row.TransItem, step.ItemID2Num);
    }
    for (const auto& step : ConfigService::Instance().CardAwakenCfgList) {
        if (step.AwakenID != row.AwakenID || step.AwakenLevel > card.awaken()) continue;
        add(ThingType::Item, step.CostItemID1, step.ItemID1Num);
        add(ThingType::Item, step.CostItemID2, step.ItemID2Num);
    }
    return items;
}

void Remodel(Player& player, const CS_ROLE_REMODEL& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    if (IsOnPosition(player, card.uuid())) throw Refusal{ErrorCode::EcRolePosAlready};  // as the own card always is
    if (card.level() == 1 && !card.breakthrough() && !card.awaken()) throw Refusal{ErrorCode::EcRoleRemodelInitial};
    Take(player, CurrencyID::CyDiamond, kRemodelPrice);
    // SpentOn reads the levels of the card, so this has to come before the card is overwritten.
    Give(player, SpentOn(card));
    // The uuid and the row stay, while NewCard puts level, experience, breakthrough, awakening and
    // skills back to their start.
    card = NewCard(RowOf(card), card.uuid());
    // The fight power needs no update, since PowerOf counts just the cards on positions and this
    // one stands on none.
    ShowCard(player, card);
    SC_ROLE_REMODEL reply;
    reply.set_role_uuid(card.uuid());
    player.Send(reply);
}

// 0 keeps the skill in use.
void ChooseSkill(Player& player, const CS_ROLE_CHOOSE_SKILL& request) {
    RoleInfo& card = OwnCard(player);
    if (const int skill = request.passive_skill_id()) {
        CheckUnlocked(card, kPassives, skill, card.passive_skill_level());
        card.set_using_passive_skill(skill);
    }
    if (const int skill = request.ultimate_skill_id()) {
        CheckUnlocked(card, kUltimates, skill, card.ultimate_skill_level());
        card.set_using_ultimate_skill(skill);
    }
    ShowCard(player, card);
    SC_ROLE_CHOOSE_SKILL reply;
    // Both skills in use are sent, also the one that the request left at 0.
    reply.set_passive_skill_id(card.using_passive_skill());
    reply.set_ultimate_skill_id(card.using_ultimate_skill());
    player.Send(reply);
}

const Answers s_CardGrowthAnswers{&LevelUp, &BreakThrough, &Awaken, &Remodel, &ChooseSkill};

}  // namespace
}  // namespace server
