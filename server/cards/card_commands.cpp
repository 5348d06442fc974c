// The text commands for cards.
#include <climits>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "server/cards/cards.h"
#include "server/commands.h"

using namespace Velmark;

namespace server {
namespace {

// Beyond the highest level it gives that one.
std::string SetLevel(Player& player, Words& words) {
    RoleInfo& card = OwnCard(player);
    int level = words.Number(1, 999);
    // Walks down to a level that has a row: if the card's table ends at 80, asking for 999 sets
    // 80. Level 1 is accepted without a row.
    while (level > 1 && !LevelRow(card, level))
        --level;
    card.set_level(level);
    card.set_exp(0);
    ShowPower(player);
    ShowCard(player, card);
    return eng::Format("等级已设为 {}", level);
}

std::string AddRole(Player& player, Words& words) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(words.Number(1, INT_MAX));
    // Cards marked IsPlayer are refused with the same answer as unknown ids. The null check has to
    // come first.
    if (!row || row->IsPlayer) return "没有这位艺人";
    if (HasCard(player, row->Id)) return "已拥有 " + row->Name;
    AddCard(player, row->Id);
    return "已获得 " + row->Name;
}

const Command s_SetLevel("setlevel [等级]", &SetLevel);
const Command s_AddRole("addrole [艺人ID]", &AddRole);

}  // namespace
}  // namespace server
