/*
 * Keeps what a player owns in two stored lists, one of counted props such as items, debris and
 * currencies, and one of single pieces of equipment, and pushes their changes to the client. Give
 * sorts incoming things by kind and passes cards, works and experience on to their own features.
 * Take and TakeEquip check first and refuse by throwing. Drop only turns rows of DropCfg into a
 * list of things, so its result still has to go through Give or Reward.
 */
#include "server/items/items.h"

#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/star_video/works.h"

using namespace Velmark;

namespace server {
namespace {

// Searches by cid alone, whatever the type, so items, debris and currencies must not share a cid.
// The pointer reaches into the player's list and is dead once that entry is erased.
PropInfo* FindProp(Player& player, int cid) {
    for (PropInfo& prop : *player.Get<NTF_PROP_LIST>().mutable_items()) {
        if (prop.base().cid() == cid) return &prop;
    }
    return nullptr;
}

// Adds to a stack or begins one, and notes the result in changes, which the caller has to send.
// The client gets the new total, not the difference.
void GiveProp(Player& player, const ItemBaseInfo& thing, NTF_PROP_STATUS& changes) {
    if (PropInfo* prop = FindProp(player, thing.cid())) {
        // Summed in 64 bits and cut off at INT32_MAX: 2147483000 and 1000 more end at 2147483647
        // instead of turning negative.
        prop->mutable_base()->set_num(
            static_cast<int>(std::min<int64_t>(int64_t{prop->base().num()} + thing.num(), INT32_MAX)));
        *changes.add_modify_props() = *prop;
    } else {
        prop = player.Get<NTF_PROP_LIST>().add_items();
        *prop->mutable_base() = thing;
        *changes.add_add_props() = *prop;
    }
}

EquipInfo& GiveEquip(Player& player, const ItemBaseInfo& thing) {
    EquipInfo& equip = *player.Get<NTF_EQUIP_LIST>().add_equip_list();
    *equip.mutable_base() = thing;
    // Pieces with the same cid are told apart by this uuid, and TakeEquip finds them by it.
    equip.mutable_base()->set_uuid(player.server.NewId());
    return equip;
}

// One that the player has already comes as debris.
void GiveCard(Player& player, const ItemBaseInfo& thing, NTF_PROP_STATUS& changes) {
    if (!HasCard(player, thing.cid())) {
        AddCard(player, thing.cid());
    } else if (const auto* row = ConfigService::Instance().CardCfgList.GetOne(thing.cid())) {
        GiveProp(player, Thing(ThingType::Debris, row->TransItem, row->TransNum), changes);
    }
}

// Translates the kinds of DropCfg into those that Give tells apart. A kind without a case becomes
// Unknown, which Give treats as a prop.
ThingType KindOf(int dropType) {
    switch (static_cast<DropType>(dropType)) {
        case DropType::DropItem:
            return ThingType::Item;
        case DropType::DropCard:
            return ThingType::Rolecard;
        case DropType::DropEquip:
            return ThingType::Equip;
        case DropType::DropDebris:
            return ThingType::Debris;
        case DropType::DropCurrency:
            return ThingType::Currency;
        case DropType::DropAvworks:
            return ThingType::Avworks;
        default:
            return ThingType::Unknown;
    }
}

void PushItems(Player& player) {
    player.Send(player.Get<NTF_PROP_LIST>());
    player.Send(player.Get<NTF_EQUIP_LIST>());
}
const Greeting s_ItemGreeting(40, &PushItems);

}  // namespace

ItemBaseInfo Thing(ThingType type, int cid, int count) {
    ItemBaseInfo thing;
    thing.set_type(static_cast<int>(type));
    thing.set_cid(cid);
    thing.set_num(count);
    return thing;
}

int CountOf(Player& player, int cid) {
    const PropInfo* prop = FindProp(player, cid);
    return prop ? prop->base().num() : 0;
}

// Throws before it changes anything, so a refusal leaves the stack whole. A price of 0 passes even
// if the player has no such prop.
void Take(Player& player, int cid, int count) {
    if (count <= 0) return;
    PropInfo* prop = FindProp(player, cid);
    if (!prop || prop->base().num() < count) throw Refusal{ErrorCode::EcPropNumNotenough};
    prop->mutable_base()->set_num(prop->base().num() - count);
    NTF_PROP_STATUS changes;
    *changes.add_modify_props() = *prop;
    auto& props = *player.Get<NTF_PROP_LIST>().mutable_items();
    // The change was copied above because prop is gone after the erase; the client thus hears of a
    // count of 0. Currencies stay in the list at 0, other props leave it.
    if (prop->base().num() == 0 && prop->base().type() != static_cast<int>(ThingType::Currency))
        props.erase(std::find_if(props.begin(), props.end(), [&](const PropInfo& each) { return &each == prop; }));
    player.Send(changes);
}

void Take(Player& player, std::initializer_list<std::pair<int, int>> price) {
    for (const auto& [cid, count] : price)
        Take(player, cid, count);
}

// Checks by itself so that a lack of money is refused as EcFeeNotenough; the plain Take would say
// EcPropNumNotenough.
void Take(Player& player, CurrencyID currency, int count) {
    if (CountOf(player, static_cast<int>(currency)) < count) throw Refusal{ErrorCode::EcFeeNotenough};
    Take(player, static_cast<int>(currency), count);
}

void TakeEquip(Player& player, uint64_t uuid) {
    auto& equips = *player.Get<NTF_EQUIP_LIST>().mutable_equip_list();
    const auto found =
        std::find_if(equips.begin(), equips.end(), [&](const EquipInfo& equip) { return equip.base().uuid() == uuid; });
    // An unknown uuid and a piece with a role_pos, which means it is worn, are refused alike.
    if (found == equips.end() || found->role_pos()) throw Refusal{ErrorCode::EcPropCannotsell};
    // The piece is copied into the push before the erase, which ends found.
    NTF_EQUIP_STATUS changes;
    *changes.add_del_equips() = *found;
    equips.erase(found);
    player.Send(changes);
}

void Give(Player& player, const Items& items) {
    NTF_PROP_STATUS props;
    NTF_EQUIP_STATUS equips;
    for (const ItemBaseInfo& thing : items) {
        // Tested before the type, since drops and tasks bring experience as a Currency: further
        // down it would land in the prop list instead of on the player's own card.
        if (thing.cid() == static_cast<int>(CurrencyID::CydExp)) {
            AddExperience(player, OwnCard(player), thing.num());
        } else if (thing.type() == static_cast<int>(ThingType::Equip)) {
            for (int i = 0; i < thing.num(); ++i)
                *equips.add_new_equips() = GiveEquip(player, thing);
        } else if (thing.type() == static_cast<int>(ThingType::Rolecard)) {
            GiveCard(player, thing, props);
        } else if (thing.type() == static_cast<int>(ThingType::Avworks)) {
            GiveWork(player, thing.cid(), thing.num());
        } else {
            GiveProp(player, thing, props);
        }
    }
    // Changes are gathered over the whole list and go out in one push for props and one for
    // equipment. An empty push isn't sent.
    if (props.add_props_size() + props.modify_props_size()) player.Send(props);
    if (equips.new_equips_size()) player.Send(equips);
}

// The things are booked first. The pop-up then shows the list as it was passed in, so a card that
// turned into debris still appears as the card.
void Reward(Player& player, FuncType reason, const Items& items) {
    Give(player, items);
    NTF_DROP_INFO drop;
    drop.set_func_type(static_cast<int>(reason));
    drop.mutable_items()->Assign(items.begin(), items.end());
    player.Send(drop);
}

// Type and cid must both agree for two entries to become one; new things go to the end, so the
// order of the first ones stays.
void Add(Items& items, const Items& more) {
    for (const ItemBaseInfo& thing : more) {
        const auto same = std::find_if(items.begin(), items.end(), [&](const ItemBaseInfo& other) {
            return other.type() == thing.type() && other.cid() == thing.cid();
        });
        if (same == items.end()) {
            items.push_back(thing);
        } else {
            same->set_num(same->num() + thing.num());
        }
    }
}

// Rows with weights share one draw, all others always come.
Items Drop(Player& player, int dropId) {
    const int level = OwnCard(player).level();
    Items items;
    std::vector<const Core::Model::DropCfg*> drawn;
    int weights = 0;
    for (const auto& row : ConfigService::Instance().DropCfgList) {
        // The level is that of the player's own card, and both bounds of a row belong to its
        // range.
        if (row.DropID != dropId || level < row.LevelLower || level > row.LevelUpper) continue;
        if (row.Weight == 0) {
            items.push_back(Thing(KindOf(row.DropType), row.ItemID, row.Num));
        } else {
            drawn.push_back(&row);
            weights += row.Weight;
        }
    }
    // The lot is walked down the rows. With weights 30 and 70, a lot of 45 isn't below 30, drops
    // to 15 and takes the second row. Without weighted rows the loop has nothing to do.
    int lot = eng::Random::Shared().Range(0, weights);
    for (const auto* row : drawn) {
        if (lot < row->Weight) {
            items.push_back(Thing(KindOf(row->DropType), row->ItemID, row->Num));
            break;
        }
        lot -= row->Weight;
    }
    return items;
}

// Each id is drawn on its own, and equal things from several drops end up in one entry.
Items Drop(Player& player, const std::vector<int>& dropIds) {
    Items items;
    for (int id : dropIds)
        Add(items, Drop(player, id));
    return items;
}

}  // namespace server
