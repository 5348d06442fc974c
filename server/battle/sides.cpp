// Who fights: the cards of players and the monsters of stages.
#include <algorithm>
#include <sstream>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server {
namespace {

// A passive skill raises one attribute: "attack 6" by per cent, "speed 8" by points.
void ApplyPassive(Fighter& fighter) {
    const auto* row = ConfigService::Instance().PassiveCfgList.GetOne(fighter.passive);
    if (!row) return;
    std::string word;
    int amount = 0;
    // If the script is empty, word stays empty and amount 0, so no attribute is found and the
    // fighter keeps its values.
    std::istringstream(row->Script) >> word >> amount;
    const auto attribute = AttributeNamed(word);
    // Speed takes the amount as it is. The others go through Raise in whole numbers: "attack 6" on
    // 250 adds 250 * 6 / 100 = 15.
    if (attribute == Attribute::Speed)
        fighter[*attribute] += amount;
    else if (attribute)
        fighter.Raise(*attribute, amount);
}

Side MonstersOf(const Core::Model::StagesCfg& wave) {
    const auto& tables = ConfigService::Instance();
    Side side;
    int pos = 0;
    for (const int id : {wave.Monster1, wave.Monster2, wave.Monster3, wave.Monster4, wave.Monster5}) {
        // Counted before a monster can be skipped, so gaps stay: with only Monster1 and Monster3
        // the side stands on 1 and 3.
        ++pos;
        const auto* row = tables.MonsterAttrCfgList.GetOne(id);
        const auto* look = row ? tables.MonsterFacadeCfgList.GetOne(row->FacadeID) : nullptr;
        if (!look) continue;
        side.push_back({id,
                        true,
                        pos,
                        row->MonsterLevel,
                        "",
                        look->NormalSkillID,
                        look->UltimateSkillID,
                        look->PassiveSkillID,
                        {row->Hp, row->Speed, row->Attack, row->Define, row->Hit, row->Evade, row->Crit, row->Tenacity,
                         row->StateHit, row->StateEvade}});
        // Has to follow the push, since it raises the attributes already stored in the side.
        ApplyPassive(side.back());
    }
    return side;
}

}  // namespace

// The names must keep the order of Attribute, whose numbers start at 1: "attack" has index 2 and
// gives 3. Other words, such as "idle" or "steady" in a buff's script, give no value, and
// Actor::Value relies on that.
std::optional<Attribute> AttributeNamed(const std::string& word) {
    static constexpr std::array kNames{"hp",    "speed", "attack",   "defence",  "hit",
                                       "evade", "crit",  "tenacity", "statehit", "stateevade"};
    const auto found = std::find(kNames.begin(), kNames.end(), word);
    if (found == kNames.end()) return std::nullopt;
    return static_cast<Attribute>(found - kNames.begin() + 1);
}

// Works for a card that the player doesn't own as well, as testwar does with new ones. The normal
// skill comes from the table, the ultimate and the passive from the card itself.
Fighter FighterOf(Player& player, const RoleInfo& card, int pos) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(card.cid());
    if (!row) throw Refusal{ErrorCode::EcParamError};
    const RoleAttrInfo sum = AttributesOf(player, card);
    Fighter fighter{card.cid(),
                    false,
                    pos,
                    card.level(),
                    "",
                    row->SkillNormal,
                    card.using_ultimate_skill(),
                    card.using_passive_skill(),
                    {sum.hp(), sum.speed(), sum.attack(), sum.define(), sum.hit(), sum.evade(), sum.crit(),
                     sum.tenacity(), sum.statehit(), sum.stateevade()}};
    if (row->IsPlayer) fighter.name = player.Get<PlayerInfo>().open_info().name();
    ApplyPassive(fighter);
    return fighter;
}

// Two numberings meet here: position is the card position written into the formation, pos the
// place in battle. If front_1 holds 4, the card from position 4 fights on place 1. The filter in
// positions compares card positions. An empty formation gives an empty side, which loses at once.
Side SideOf(Player& player, const std::vector<int>& positions) {
    const RoleEmbattleInfo& formation = player.Get<NTF_EMBATTLE>().embattle_info();
    Side side;
    int pos = 0;
    for (const int position :
         {formation.front_1(), formation.front_2(), formation.back_1(), formation.back_2(), formation.back_3()}) {
        ++pos;
        if (!positions.empty() && std::ranges::count(positions, position) == 0) continue;
        for (const RolePosInfo& place : player.Get<NTF_ROLE_POS_LIST>().role_pos_list()) {
            if (place.pos() == position && place.role_uuid())
                side.push_back(FighterOf(player, CardOf(player, place.role_uuid()), pos));
        }
    }
    return side;
}

// Each search asks for the number after the waves found so far, so the first gap ends the list:
// indexes 1, 2 and 4 give two waves.
std::vector<Side> WavesOf(int stageId) {
    std::vector<Side> waves;
    while (const auto* row = ConfigService::Instance().StagesCfgList.Find(
               [&](const auto& wave) { return wave.StageID == stageId && wave.MonsterIndex == std::ssize(waves) + 1; }))
        waves.push_back(MonstersOf(*row));
    if (waves.empty()) throw Refusal{ErrorCode::EcStageNotFound};
    return waves;
}

Outcome FightStage(Player& player, int stageId, int roundLimit) {
    return Fight(SideOf(player), WavesOf(stageId), player.server.NewId(), roundLimit);
}

}  // namespace server
