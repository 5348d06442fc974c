// The cards of made-up players, what they wear and where they stand: about what a real player of their level has.
#include "config/config_service.h"
#include "server/cards/cards.h"
#include "server/population.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kLineUp = 5;
constexpr int kPieces = 5;

// Of the card on a position, or with a slot of the piece that it wears there.
uint64_t MadeUpUuid(Player& player, int position, int slot = 0) {
    // Player 7 has card 720 on position 2, and that card's piece in slot 3 is 723. Position and
    // slot stay below 10, so the numbers of one player never meet those of the next. Since the
    // uuid follows from these numbers, the functions below agree on it without passing it on.
    return player.Id() * 100 + position * 10 + slot;
}

int LineUpSize(int level) {
    // Two cards below level 4, three from 4, and the full five from level 12.
    return std::min(kLineUp, 2 + level / 4);
}

// The lead wears all pieces, each further card one less.
bool IsWorn(int level, int position, int slot) {
    // Position 1 wears slots 1 to 5, position 3 slots 1 to 3. At level 8 four cards stand, and the
    // fourth wears slots 1 and 2.
    return level >= 8 && position <= LineUpSize(level) && slot <= kPieces + 1 - position;
}

RoleInfo GrownCard(const Core::Model::CardCfg& row, uint64_t uuid, int level) {
    RoleInfo card = NewCard(row, uuid);
    card.set_level(level);
    for (const auto& step : ConfigService::Instance().CardBreakthroughCfgList) {
        // Breakthroughs lag two levels behind: at level 20, steps that need up to level 18 count.
        // The maximum below makes the order of the rows irrelevant.
        if (step.BreakID != row.BreakID || step.NeedLevel > level - 2) continue;
        card.set_breakthrough(std::max(card.breakthrough(), step.BreakLevel));
    }
    return card;
}

void MakeUpCards(Player& player, NTF_ROLE_LIST& cards, eng::Random& random) {
    const auto& table = ConfigService::Instance().CardCfgList;
    const Persona persona = PersonaOf(player);
    const auto leads = table.FindAll([&](const auto& row) { return row.IsPlayer && row.Sex == persona.sex; });
    if (leads.empty()) return;
    // The lead changes every 18 levels, in table order: the first up to level 17, the second from
    // 18, and the last one for all levels beyond the list.
    const auto* lead = leads[std::min<size_t>(persona.level / 18, leads.size() - 1)];
    *cards.add_role_list() = GrownCard(*lead, MadeUpUuid(player, 1), persona.level);
    // Index 0 is the lead just added, which requires that the list was empty before.
    cards.mutable_role_list(0)->set_is_player(1);

    // The best quality rises every 14 levels, and the two below it are also allowed: 1 to 3 below
    // level 14, 3 to 5 from level 28.
    const int best = 3 + persona.level / 14;
    auto idols =
        table.FindAll([&](const auto& row) { return !row.IsPlayer && row.Quality <= best && row.Quality >= best - 2; });
    for (int position = 2; position <= LineUpSize(persona.level) && !idols.empty(); ++position) {
        const auto chosen = idols.begin() + random.Range(0, static_cast<int>(idols.size()));
        const int level = std::max(1, persona.level - random.Range(0, 4));
        *cards.add_role_list() = GrownCard(**chosen, MadeUpUuid(player, position), level);
        // A card that was drawn leaves the pool, so nobody has the same one twice. If the pool
        // runs out, the line-up stays shorter.
        idols.erase(chosen);
    }
}

void MakeUpPositions(Player& player, NTF_ROLE_POS_LIST& places, eng::Random& random) {
    const int level = PersonaOf(player).level;
    // MakeUpCards may have found fewer cards than the line-up has places, so the list's size is a
    // limit too. Cards were added in order of position, which is why the number alone gives the
    // right uuid.
    const int cards = std::min(LineUpSize(level), player.Get<NTF_ROLE_LIST>().role_list_size());
    places = EmptyPositions();
    for (RolePosInfo& place : *places.mutable_role_pos_list()) {
        if (place.pos() <= cards) place.set_role_uuid(MadeUpUuid(player, place.pos()));
        for (EquipPosInfo& slot : *place.mutable_equip_list()) {
            if (!IsWorn(level, place.pos(), slot.equip_pos())) continue;
            slot.set_equip_uuid(MadeUpUuid(player, place.pos(), slot.equip_pos()));
            slot.set_equip_level(random.Range(level / 4, level / 2));
        }
    }
}

void MakeUpEquips(Player& player, NTF_EQUIP_LIST& equips, eng::Random&) {
    const int level = PersonaOf(player).level;
    for (int slot = 1; slot <= kPieces; ++slot) {
        const auto fitting = ConfigService::Instance().EquipsCfgList.FindAll(
            [&](const auto& row) { return row.Part == slot && row.EquipLv <= level; });
        // Ends by itself, because IsWorn turns false once the position is too high for the slot.
        // The uuid is the one that MakeUpPositions puts into that slot.
        for (int position = 1; !fitting.empty() && IsWorn(level, position, slot); ++position) {
            EquipInfo& equip = *equips.add_equip_list();
            equip.set_role_pos(position);
            equip.mutable_base()->set_type(static_cast<int>(ThingType::Equip));
            equip.mutable_base()->set_uuid(MadeUpUuid(player, position, slot));
            // The last fitting row in table order, the same for all who wear this slot.
            equip.mutable_base()->set_cid(fitting.back()->Id);
            equip.mutable_base()->set_num(1);
        }
    }
}

void MakeUpFormation(Player&, NTF_EMBATTLE& formation, eng::Random&) {
    formation = FirstFormation();
}

const MadeUp s_MadeUpCards{&MakeUpCards, &MakeUpPositions, &MakeUpEquips, &MakeUpFormation};

}  // namespace
}  // namespace server
