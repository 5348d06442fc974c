// The text command for things.
#include <climits>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "server/commands.h"
#include "server/items/items.h"

namespace server {
namespace {

// Gives a player things by id from a text command and answers with a line about the outcome.
std::string AddProp(Player& player, Words& words) {
    constexpr int kMostThings = 100'000'000;
    constexpr int kMostEquips = 99;  // each is a record of its own
    const auto& tables = ConfigService::Instance();
    const int id = words.Number(1, INT_MAX);
    const auto* item = tables.ItemsCfgList.GetOne(id);
    // Items take precedence over equipment with the same id. The kind must be known before the
    // count is read, because it decides the upper limit: 99 or 100,000,000.
    const auto* equip = item ? nullptr : tables.EquipsCfgList.GetOne(id);
    const int count = words.Number(1, equip ? kMostEquips : kMostThings);
    if (!item && !equip) return "没有这件物品";
    Give(player, {Thing(item ? static_cast<ThingType>(item->Type) : ThingType::Equip, id, count)});
    return eng::Format("已获得 {} ×{}", item ? item->Name : equip->Name, count);
}

const Command s_AddProp("addprop [物品ID] [数量]", &AddProp);

}  // namespace
}  // namespace server
