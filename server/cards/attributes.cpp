// What a card's level, steps, equipment and the player's star videos make of it.
#include <cmath>
#include <map>

#include "config/config_service.h"
#include "server/cards/cards.h"
#include "server/fans/fans.h"
#include "server/partners/partners.h"
#include "server/star_video/works.h"

using namespace Velmark;

namespace server {
namespace {

using Ten = std::array<int, 10>;  // in the order of FightAttrCfg

// Adds values as they are. AttributesOf uses it for gains that the stars don't raise.
void AddUp(Ten& sum, const Ten& values) {
    for (size_t i = 0; i < sum.size(); ++i)
        sum[i] += values[i];
}

// Steps of breaking through and of awakening name their columns alike.
template <class Row>
Ten StepOf(const Row& row) {
    // The order must be that of FightAttrCfg, because the results are read by index.
    return {row.AddHP,    row.AddSpeed, row.AddAttack,   row.AddDefend,   row.AddHit,
            row.AddEvade, row.AddCrit,  row.AddTenacity, row.AddStateHit, row.AddStateEvade};
}

// What a strengthened slot adds to the two attributes of the piece in it.
std::pair<int, int> GainOf(const EquipPosInfo& slot, int intensifyId) {
    // The level belongs to the slot and the IntensifyID to the piece, so a new piece in the slot
    // keeps the level but may follow another table chain.
    const auto* row = ConfigService::Instance().EquipIntensifyCfgList.Find(
        [&](const auto& step) { return step.IntensifyID == intensifyId && step.IntensifyLevel == slot.equip_level(); });
    if (!row) return {0, 0};
    const std::pair<int, int> gains[] = {{row->HatAttrValue1, row->HatAttrValue2},
                                         {row->ClothAttrValue1, row->ClothAttrValue2},
                                         {row->ShoeAttrValue1, row->ShoeAttrValue2},
                                         {row->HeadsetAttrValue1, row->HeadsetAttrValue2},
                                         {row->HandbagAttrValue1, row->HandbagAttrValue2}};
    // Slots are numbered from 1 to 5 in the order above: equip_pos 3 takes the values of the shoe.
    return gains[slot.equip_pos() - 1];
}

using Piece = const Core::Model::EquipsCfg*;

// A piece also counts for the lesser grades of its suit that earlier slots wear.
void AddSuits(const std::vector<Piece>& pieces, Ten& sum) {
    // The order of the slots matters. Grade 1 followed by grade 3 of a suit counts 2 for grade 1
    // and 1 for grade 3. The other way round each has 1, since grade 1 had no entry yet when the
    // higher piece came.
    std::map<std::pair<int, int>, int> counts;  // by suit and grade
    for (Piece piece : pieces) {
        counts.try_emplace({piece->SuitID, piece->SubSuitID});
        for (auto& [suit, count] : counts)
            count += suit.first == piece->SuitID && suit.second <= piece->SubSuitID;
    }
    for (const auto& bonus : ConfigService::Instance().EquipSuitCfgList) {
        // Each row whose count is reached adds its own bonus, so four pieces bring the row for two
        // as well as the row for four.
        if (counts[{bonus.SuitID, bonus.SuitSubID}] >= bonus.ActiveCount) sum.at(bonus.AttrType - 1) += bonus.AttrValue;
    }
}

void AddEquips(Player& player, const RolePosInfo& place, Ten& sum) {
    const auto& equips = player.Get<NTF_EQUIP_LIST>().equip_list();
    std::vector<Piece> pieces;
    for (const EquipPosInfo& slot : place.equip_list()) {
        const auto equip = std::find_if(equips.begin(), equips.end(), [&](const EquipInfo& other) {
            // An empty slot has uuid 0 and must not match a piece.
            return slot.equip_uuid() && other.base().uuid() == slot.equip_uuid();
        });
        if (equip == equips.end()) continue;
        const auto* row = ConfigService::Instance().EquipsCfgList.GetOne(equip->base().cid());
        if (!row) continue;
        // Strengthening raises the same two attributes that the piece starts with, whichever they
        // are.
        const auto [first, second] = GainOf(slot, row->IntensifyID);
        sum.at(row->InitAttrType1 - 1) += row->InitAttrValue1 + first;
        sum.at(row->InitAttrType2 - 1) += row->InitAttrValue2 + second;
        pieces.push_back(row);
    }
    AddSuits(pieces, sum);
}

// By how many per cent its stars raise what the card has.
Ten PercentOfStars(int chain, int level) {
    constexpr int kHp = 0, kAttack = 2, kDefence = 3;
    Ten percent{};
    for (const auto& step : ConfigService::Instance().CardAwakenCfgList) {
        // All steps up to the level add up: 5 per cent at the first and 8 at the second make 13
        // for a card at level 2.
        if (step.AwakenID != chain || step.AwakenLevel > level) continue;
        percent[kHp] += step.AddHPPercent;
        percent[kAttack] += step.AddAttackPercent;
        percent[kDefence] += step.AddDefinePercent;
    }
    return percent;
}

}  // namespace

// Gives null for an unknown card as well as for a level without a row. SetLevel uses that to find
// the highest level.
const Core::Model::CardLevelUpCfg* LevelRow(const RoleInfo& card, int level) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(card.cid());
    return ConfigService::Instance().CardLevelUpCfgList.Find(
        [&](const auto& step) { return row && step.UpID == row->LevelID && step.Level == level; });
}

RoleAttrInfo AttributesOf(Player& player, const RoleInfo& card) {
    const auto& tables = ConfigService::Instance();
    RoleAttrInfo attributes;
    attributes.set_role_uuid(card.uuid());
    const auto* row = tables.CardCfgList.GetOne(card.cid());
    if (!row) return attributes;
    // The stars raise each gain by itself, so that it brings just what the card's screens say.
    Ten sum{};
    // Rounding happens per call, so joining two calls can change the result: 15 raised by 10 per
    // cent is 16.5 and becomes 17, twice 34, while 30 at once gives 33.
    const auto add = [&sum, percent = PercentOfStars(row->AwakenID, card.awaken())](const Ten& gains) {
        for (size_t i = 0; i < sum.size(); ++i)
            sum[i] += static_cast<int>(std::lround(gains[i] * (100 + percent[i]) / 100.0));
    };
    add({row->Hp, row->Speed, row->Attack, row->Define, row->Hit, row->Evade, row->Crit, row->Tenacity, row->StateHit,
         row->StateEvade});
    // Only the row of the present level counts, so its values have to contain those of the levels
    // below. Breakthrough and awakening steps are summed up instead.
    if (const auto* level = LevelRow(card, card.level())) {
        add({level->Hp, level->Speed, level->Attack, level->Defend, level->Hit, level->Evade, level->Crit,
             level->Tenacity, level->StateHit, level->StateEvade});
    }
    for (const auto& step : tables.CardBreakthroughCfgList) {
        if (step.BreakID != row->BreakID || step.BreakLevel > card.breakthrough()) continue;
        Ten extra{};
        // Type 0 means no extra attribute. The others are numbered from 1, hence the shift by one.
        if (step.ExtraAttrType) extra.at(step.ExtraAttrType - 1) = step.ExtraAttrValue;
        add(StepOf(step));
        add(extra);
    }
    // An awakening step thus counts twice: by its fixed values here, and by its percentages in
    // every call of add.
    for (const auto& step : tables.CardAwakenCfgList) {
        if (step.AwakenID == row->AwakenID && step.AwakenLevel <= card.awaken()) add(StepOf(step));
    }
    // Equipment lies on the position, not on the card, so only a card that stands on one gains
    // from it or from the works. Places are matched by uuid alone: a card with uuid 0 would match
    // the empty ones.
    for (const RolePosInfo& place : player.Get<NTF_ROLE_POS_LIST>().role_pos_list()) {
        if (place.role_uuid() != card.uuid()) continue;
        Ten equips{};
        AddEquips(player, place, equips);
        add(equips);
        add(AttributesOfWorks(player));
    }
    // Popularity and fans come after the stars' percentages and aren't raised by them. They too
    // need a card on a position.
    if (IsOnPosition(player, card.uuid())) AddUp(sum, PopularityBonus(player));
    if (const auto* fans = IsOnPosition(player, card.uuid()) ? FansLevelOf(player) : nullptr) {
        AddUp(sum, {fans->Hp, fans->Speed, fans->Attack, fans->Defind, fans->Hit, fans->Evade, fans->Crit,
                    fans->Tenacity, fans->StateHit, fans->StateEvade});
    }

    int power = 0;
    const auto* fields = attributes.GetDescriptor();
    for (int i = 0; i < 10; ++i) {
        // The ten values go by field number into the fields 3 to 12 of RoleAttrInfo, which must be
        // int32 and stand in the order of FightAttrCfg. Renumbering the message would mix them up.
        constexpr int kFirstField = 3;
        attributes.GetReflection()->SetInt32(&attributes, fields->FindFieldByNumber(kFirstField + i), sum[i]);
        const auto* kind = tables.FightAttrCfgList.GetOne(i + 1);
        // An attribute without a row in FightAttrCfg counts with factor 1.
        power += sum[i] * (kind ? kind->PowFactor : 1);
    }
    attributes.set_fight_power(power);
    return attributes;
}

}  // namespace server
