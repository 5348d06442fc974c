// Fights battles for all features: line-ups and a seed go in, a record that the client can play comes out.
//
//     Side own = SideOf(player);
//     for (Fighter& fighter : own) fighter.Raise(Attribute::Attack, 10);
//     Outcome outcome = Fight(own, WavesOf(row->StageID), player.server.NewId());
//     if (outcome.won) outcome.List(drops);
//     *reply.mutable_stage_result() = outcome.result;
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "proto/common_types.pb.h"
#include "server/player.h"

namespace server {

// Numbered as in FightAttrCfg.
enum class Attribute { Hp = 1, Speed, Attack, Defence, Hit, Evade, Crit, Tenacity, StateHit, StateEvade };
std::optional<Attribute> AttributeNamed(const std::string& word);  // "hp", "speed", … as scripts name them

struct Fighter {
    int id = 0;  // of CardCfg, or of MonsterAttrCfg
    bool isMonster = false;
    int pos = 1;  // 1 and 2 in front, 3 to 5 behind
    int level = 1;
    std::string name;  // empty for that of the table
    int baseSkill = 0, ultimate = 0, passive = 0;
    std::array<int, 10> attributes{};
    int lostHp = 0;  // who has lost all stays away

    int& operator[](Attribute which) { return attributes.at(static_cast<size_t>(which) - 1); }
    int operator[](Attribute which) const { return attributes.at(static_cast<size_t>(which) - 1); }
    void Raise(Attribute which, int percent) { (*this)[which] += (*this)[which] * percent / 100; }
};
using Side = std::vector<Fighter>;

// The player's formation; with card positions (1 to 5), only those who stand on them.
Side SideOf(Player& player, const std::vector<int>& positions = {});
Fighter FighterOf(Player& player, const Velmark::RoleInfo& card, int pos);
std::vector<Side> WavesOf(int stageId);  // the monsters of StagesCfg; refused when there is no such stage

struct Outcome {
    Velmark::StageResult result;
    bool won = false;
    int damage = 0;           // the hit points that the opponents have lost
    std::vector<Side> waves;  // the opponents as they are afterwards

    void List(const std::vector<Velmark::ItemBaseInfo>& drops);  // for the result screen; gives nothing
};

// The same seed gives the same record. An attacker who hasn't won a wave within the rounds has lost.
inline constexpr int kRoundLimit = 15;
Outcome Fight(const Side& attackers, std::vector<Side> waves, uint64_t seed, int roundLimit = kRoundLimit);
Outcome FightStage(Player& player, int stageId, int roundLimit = kRoundLimit);  // the formation, with a new seed

}  // namespace server
