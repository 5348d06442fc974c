// How cards grow: levels, breaking through, awakening, and the skills of the player's own card.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kSilver = static_cast<int>(CurrencyID::CySilver);

const Core::Model::CardCfg& RowOf(const RoleInfo& card) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(card.cid());
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    return *row;
}

void LevelUp(Player& player, const CS_ROLE_UP_LEVEL& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    if (card.level() >= OwnCard(player).level()) throw Refusal{ErrorCode::EcRoleMaxLevel};
    int experience = 0;
    for (const ItemBaseInfo& thing : request.items()) {
        const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(thing.cid());
        if (!row || row->SubTypeParams.empty() || thing.num() < 1) throw Refusal{ErrorCode::EcPropStuffNotFit};
        Take(player, thing.cid(), thing.num());
        experience += row->SubTypeParams.front() * thing.num();
    }
    AddExperience(player, card, experience);
    SC_ROLE_UP_LEVEL reply;
    reply.set_role_uuid(card.uuid());
    reply.set_role_level(card.level());
    reply.set_role_exp(card.exp());
    *reply.mutable_role_attr() = AttributesOf(player, card);
    player.Send(reply);
}

void BreakThrough(Player& player, const CS_ROLE_BREAKTHROUGH& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
    const auto& row = RowOf(card);
    const auto* step = ConfigService::Instance().CardBreakthroughCfgList.Find(
        [&](const auto& other) { return other.BreakID == row.BreakID && other.BreakLevel == card.breakthrough() + 1; });
    if (!step) throw Refusal{ErrorCode::EcRoleNoBreak};
    if (card.level() < step->NeedLevel) throw Refusal{ErrorCode::EcRoleLevelUnqualified};
    Take(player, {{step->CostItemID1, step->ItemID1Num}, {row.TransItem, step->ItemID2Num}, {kSilver, step->CoseCoin}});
    card.set_breakthrough(step->BreakLevel);
    if (step->UpUltimateSkill) card.set_ultimate_skill_level(step->UpUltimateSkill);
    if (step->UpPassiveSkill) card.set_passive_skill_level(step->UpPassiveSkill);
    ShowCard(player, card);
    ShowPower(player);
    SC_ROLE_BREAKTHROUGH reply;
    reply.set_role_uuid(card.uuid());
    reply.set_break_level(card.breakthrough());
    player.Send(reply);
}

void Awaken(Player& player, const CS_ROLE_AWAKEN& request) {
    RoleInfo& card = CardOf(player, request.role_uuid());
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

// 0 keeps the skill in use.
void ChooseSkill(Player& player, const CS_ROLE_CHOOSE_SKILL& request) {
    RoleInfo& card = OwnCard(player);
    if (request.passive_skill_id()) card.set_using_passive_skill(request.passive_skill_id());
    if (request.ultimate_skill_id()) card.set_using_ultimate_skill(request.ultimate_skill_id());
    ShowCard(player, card);
    SC_ROLE_CHOOSE_SKILL reply;
    reply.set_passive_skill_id(card.using_passive_skill());
    reply.set_ultimate_skill_id(card.using_ultimate_skill());
    player.Send(reply);
}

const Answers s_CardGrowthAnswers{&LevelUp, &BreakThrough, &Awaken, &ChooseSkill};

}  // namespace
}  // namespace server
