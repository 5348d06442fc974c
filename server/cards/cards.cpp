/*
 * Holds a player's cards, positions and formation in the same messages that are sent to the
 * client, so a change to the state is a change to the next push. Positions name cards by uuid,
 * with 0 for an empty one, and the formation names positions by number. Other features get a
 * reference from CardOf, OwnCard or AddCard, change the card through it and then call ShowCard,
 * which sends it with newly computed attributes. Fight power is the sum over the cards on
 * positions; ShowPower compares it with the value in the profile, so it has to be called after the
 * change.
 */
#include "server/cards/cards.h"

#include <algorithm>

#include "config/config_service.h"
#include "server/answers.h"
#include "server/game_server.h"
#include "server/greeting.h"

using namespace Velmark;

namespace server {
namespace {

// Positions are numbered from 1 to this. In a formation 0 also occurs, for a place where no
// position is put.
constexpr int kPositions = 5;
constexpr int kSlots = 5;
// Skins run from 0 to one less than this.
constexpr int kOutfits = 3;

// The client never asks for attributes.
void SendAttributes(Player& player, const RoleInfo& card) {
    if (!player.playing) return;  // the client has no cards yet
    SC_ROLE_ATTR attributes;
    attributes.set_role_uuid(card.uuid());
    *attributes.mutable_role_attr() = AttributesOf(player, card);
    player.Send(attributes);
}

void PushCards(Player& player) {
    // The lists go ahead of the attributes, which name their card by uuid alone.
    player.Send(player.Get<NTF_ROLE_LIST>());
    player.Send(player.Get<NTF_ROLE_POS_LIST>());
    player.Send(player.Get<NTF_EMBATTLE>());
    for (const RoleInfo& card : player.Get<NTF_ROLE_LIST>().role_list())
        SendAttributes(player, card);
}
const Greeting s_CardGreeting(30, &PushCards);

void ListCards(Player& player, const CS_ROLE_LIST&) {
    player.Send(player.Get<NTF_ROLE_LIST>());
}

void ListPositions(Player& player, const CS_ROLE_POS_LIST&) {
    player.Send(player.Get<NTF_ROLE_POS_LIST>());
}

void TellAttributes(Player& player, const CS_ROLE_ATTR& request) {
    SendAttributes(player, CardOf(player, request.role_uuid()));
}

void ChangeFormation(Player& player, const CS_EMBATTLE& request) {
    const RoleEmbattleInfo& wish = request.embattle_info();
    // The values are numbers of positions, not uuids of cards.
    const int places[] = {wish.front_1(), wish.front_2(), wish.back_1(), wish.back_2(), wish.back_3()};
    if (std::ranges::min(places) < 0 || std::ranges::max(places) > kPositions) throw Refusal{ErrorCode::EcParamError};
    // A position may appear once at most, and one with a card may not be missing. With cards on 1
    // to 3, the places {1, 2, 3, 0, 0} pass, {1, 2, 2, 3, 0} fail because 2 is there twice, and
    // {1, 2, 0, 0, 0} fail because 3 is missing. The 0 may repeat, as no position has that number.
    for (const RolePosInfo& position : player.Get<NTF_ROLE_POS_LIST>().role_pos_list()) {
        const auto times = std::ranges::count(places, position.pos());
        if (times > 1 || (times == 0 && position.role_uuid())) throw Refusal{ErrorCode::EcParamError};
    }
    NTF_EMBATTLE& formation = player.Get<NTF_EMBATTLE>();
    *formation.mutable_embattle_info() = wish;
    player.Send(formation);
    player.Send(SC_EMBATTLE());
}

void ChangeSkin(Player& player, const CS_MODIFY_SKIN_ID& request) {
    if (request.skin_id() < 0 || request.skin_id() >= kOutfits) throw Refusal{ErrorCode::EcParamError};
    OwnCard(player).set_skin(request.skin_id());
    SC_MODIFY_SKIN_ID reply;
    reply.set_skin_id(request.skin_id());
    player.Send(reply);
}

const Answers s_CardAnswers{&ListCards, &ListPositions, &TellAttributes, &ChangeFormation, &ChangeSkin};

}  // namespace

// The is_player flag is what OwnCard looks for later, so it must be set on one card. Positions and
// formation are replaced as a whole, while AddCard appends to the list.
void MakeCards(Player& player, int cid, int level) {
    RoleInfo& card = AddCard(player, cid);
    card.set_is_player(1);
    card.set_level(level);
    player.Get<NTF_ROLE_POS_LIST>() = EmptyPositions();
    player.Get<NTF_ROLE_POS_LIST>().mutable_role_pos_list(0)->set_role_uuid(card.uuid());
    player.Get<NTF_EMBATTLE>() = FirstFormation();
}

// Fields that are not set here, such as experience, breakthrough, awakening and is_player, keep
// the protobuf default of 0. Remodel relies on that to reset a card. A row with an empty skill
// list leaves the skill in use at 0.
RoleInfo NewCard(const Core::Model::CardCfg& row, uint64_t uuid) {
    RoleInfo card;
    card.set_uuid(uuid);
    card.set_cid(row.Id);
    card.set_level(1);
    card.set_ultimate_skill_level(1);
    card.set_passive_skill_level(1);
    if (!row.SkillUltilate.empty()) card.set_using_ultimate_skill(row.SkillUltilate.front());
    if (!row.Passiveness.empty()) card.set_using_passive_skill(row.Passiveness.front());
    return card;
}

// All positions and slots exist from the start, empty ones with a uuid of 0. Later code fills them
// in and need not add any.
NTF_ROLE_POS_LIST EmptyPositions() {
    NTF_ROLE_POS_LIST places;
    for (int position = 1; position <= kPositions; ++position) {
        RolePosInfo& place = *places.add_role_pos_list();
        place.set_pos(position);
        for (int slot = 1; slot <= kSlots; ++slot)
            place.add_equip_list()->set_equip_pos(slot);
    }
    return places;
}

// Position 1 stands on the first place and so on to 5, so each is there once, as ChangeFormation
// demands.
NTF_EMBATTLE FirstFormation() {
    NTF_EMBATTLE push;
    RoleEmbattleInfo& formation = *push.mutable_embattle_info();
    formation.set_front_1(1);
    formation.set_front_2(2);
    formation.set_back_1(3);
    formation.set_back_2(4);
    formation.set_back_3(5);
    return push;
}

RoleInfo& OwnCard(Player& player) {
    for (RoleInfo& card : *player.Get<NTF_ROLE_LIST>().mutable_role_list()) {
        if (card.is_player() == 1) return card;
    }
    throw Refusal{ErrorCode::EcNotPlayers};
}

// The reference leads into the player's own list, so setting a field on it changes the state at
// once; the client learns of it through ShowCard.
RoleInfo& CardOf(Player& player, uint64_t uuid) {
    for (RoleInfo& card : *player.Get<NTF_ROLE_LIST>().mutable_role_list()) {
        if (card.uuid() == uuid) return card;
    }
    throw Refusal{ErrorCode::EcRoleNotfound};
}

bool HasCard(Player& player, int cid) {
    const auto& cards = player.Get<NTF_ROLE_LIST>().role_list();
    return std::any_of(cards.begin(), cards.end(), [&](const RoleInfo& card) { return card.cid() == cid; });
}

// The uuid must be that of a card: 0 would match any empty position.
bool IsOnPosition(Player& player, uint64_t uuid) {
    return std::ranges::count(player.Get<NTF_ROLE_POS_LIST>().role_pos_list(), uuid, &RolePosInfo::role_uuid) > 0;
}

const Core::Model::CardCfg& RowOf(const RoleInfo& card) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(card.cid());
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    return *row;
}

// The row is looked up before the list grows, so an unknown cid leaves the list as it was. A card
// with the same cid does not stop it; HasCard answers that question.
RoleInfo& AddCard(Player& player, int cid) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(cid);
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    RoleInfo& card = *player.Get<NTF_ROLE_LIST>().add_role_list();
    card = NewCard(*row, player.server.NewId());
    NTF_ROLE_STATUS changes;
    *changes.add_new_roles() = card;
    player.Send(changes);
    SendAttributes(player, card);
    return card;
}

void ShowCard(Player& player, const RoleInfo& card) {
    NTF_ROLE_STATUS changes;
    *changes.add_modify_roles() = card;
    player.Send(changes);
    SendAttributes(player, card);
}

void AddExperience(Player& player, RoleInfo& card, int experience) {
    // The sum is made in 64 bits and capped, so a large gift cannot wrap into negative experience.
    card.set_exp(static_cast<int>(std::min<int64_t>(int64_t{card.exp()} + experience, INT32_MAX)));
    const auto* next = LevelRow(card, card.level() + 1);
    // NeedExp of the next level's row is paid from the experience, as often as it suffices. With
    // 250 experience and costs of 100 and 120, the card rises two levels and keeps 30. When there
    // is no further row the loop ends and the rest stays on the card. The player's level is no
    // limit here; LevelUp works that out beforehand.
    for (; next && card.exp() >= next->NeedExp; next = LevelRow(card, card.level() + 1)) {
        card.set_exp(card.exp() - next->NeedExp);
        card.set_level(card.level() + 1);
    }
    ShowPower(player);  // the client shows it when it hears of the level
    ShowCard(player, card);
}

// Attributes are computed anew for each card on a position. A position that names a card not in
// the list ends in the refusal of CardOf.
int PowerOf(Player& player) {
    int power = 0;
    for (const RolePosInfo& place : player.Get<NTF_ROLE_POS_LIST>().role_pos_list()) {
        if (place.role_uuid()) power += AttributesOf(player, CardOf(player, place.role_uuid())).fight_power();
    }
    return power;
}

void ShowAllAttributes(Player& player) {
    for (const RolePosInfo& place : player.Get<NTF_ROLE_POS_LIST>().role_pos_list()) {
        if (place.role_uuid()) SendAttributes(player, CardOf(player, place.role_uuid()));
    }
    ShowPower(player);
}

void ShowPower(Player& player) {
    PlayerOpenInfo& profile = *player.Get<PlayerInfo>().mutable_open_info();
    const int power = PowerOf(player);
    if (profile.fight_power() == power) return;
    profile.set_fight_power(power);
    NTF_PLAYER_SYN change;
    change.mutable_syn_info()->set_syn_type(static_cast<int>(SynType::SynIFightPower));
    // This is the new total, not the difference.
    change.mutable_syn_info()->set_syn_i_val(power);
    player.Send(change);
}

}  // namespace server
