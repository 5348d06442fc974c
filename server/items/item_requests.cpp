// What players do with their things: use, sell and put together.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

// Answers requests to list, use, sell and compose things. Use, Sell and Compose look up a table
// row first, take what is given up and only then hand out the result, so a request without a
// fitting row costs nothing. Counts sent by the player for using and selling items pass through
// Checked, which returns them so that it can stand inside an expression.
constexpr int kMost = 9999;
constexpr int kInspiration = 1000;  // experience

int Checked(int count) {
    if (count < 1 || count > kMost) throw Refusal{ErrorCode::EcParamError};
    return count;
}

void ListProps(Player& player, const CS_PROP_LIST&) {
    player.Send(player.Get<NTF_PROP_LIST>());
}

// A package gives its drop, or the one that the player has chosen. Inspiration makes the player's own card learn.
void Use(Player& player, const CS_USE_PROP& request) {
    enum UseType { kPackage = 1, kChoice = 2, kLearning = 4 };
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(request.prop_id());
    const int count = Checked(request.num());
    // The player's choice counts from 1, so 2 means index 1. A 0 wraps round to a huge index,
    // which the test against the size of the list below refuses.
    const size_t chosen = row && row->UseType == kChoice ? request.param() - 1 : 0;
    if (!row) throw Refusal{ErrorCode::EcPropCannotuse};
    const auto& drops = row->UseType == kPackage ? row->UseParams2 : row->UseParams1;
    if (row->UseType != kLearning && chosen >= drops.size()) throw Refusal{ErrorCode::EcPropCannotuse};
    Take(player, row->Id, count);
    if (row->UseType == kLearning) {
        // Even the highest count gives 9999 * 1000 = 9,999,000, which fits an int.
        AddExperience(player, OwnCard(player), kInspiration * count);
    } else {
        Items items;
        // Each package draws its own drop, so ten of them can give different things; the player
        // gets them all in one reward.
        for (int i = 0; i < count; ++i)
            Add(items, Drop(player, drops[chosen]));
        Reward(player, FuncType::UseProp, items);
    }
    player.Send(SC_USE_PROP());
}

void Sell(Player& player, const CS_SEL_PROP& request) {
    // A generic lambda, because rows of items and of equipment are different types with the same
    // fields for selling. It refuses what can't be sold before anything is taken.
    const auto pay = [&](const auto* row, int count) {
        if (!row || row->SellType != 1) throw Refusal{ErrorCode::EcPropCannotsell};
        return Items{Thing(ThingType::Currency, row->SoldCoin, row->Price * count)};
    };
    Items price;
    if (request.type() == static_cast<int>(ThingType::Equip)) {
        price = pay(ConfigService::Instance().EquipsCfgList.GetOne(request.prop_id()), 1);
        TakeEquip(player, request.guid());
    } else {
        price = pay(ConfigService::Instance().ItemsCfgList.GetOne(request.prop_id()), Checked(request.num()));
        Take(player, request.prop_id(), request.num());
    }
    Reward(player, FuncType::SelProp, price);
    player.Send(SC_SEL_PROP());
}

void Compose(Player& player, const CS_ITEM_COMPOSE& request) {
    const auto* row = ConfigService::Instance().ItemComposeCfgList.GetOne(request.prop_id());
    if (!row) throw Refusal{ErrorCode::EcPropStuffNotFit};
    const bool isCard = row->CompositionType == static_cast<int>(ThingType::Rolecard);
    if (isCard && HasCard(player, row->CompositionID)) throw Refusal{ErrorCode::EcRoleRoleAlreadyExist};
    // Unless the row is sole, all full sets are used up: 25 pieces at 10 each make 2 and leave 5.
    // With too few for one set the count is still 1, so Take is asked for a full set and not for
    // nothing.
    const int count = row->IsSole ? 1 : std::max(CountOf(player, row->Id) / row->StuffCount, 1);
    Take(player, row->Id, row->StuffCount * count);
    const Items made{Thing(static_cast<ThingType>(row->CompositionType), row->CompositionID, count)};
    Give(player, made);
    SC_ITEM_COMPOSE reply;
    reply.mutable_items()->Assign(made.begin(), made.end());
    player.Send(reply);
}

const Answers s_ItemRequestAnswers{&ListProps, &Use, &Sell, &Compose};

}  // namespace
}  // namespace server
