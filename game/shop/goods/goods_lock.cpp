/*
 * Decides by shop which level counts, the guild depot's or the player's own, and words the one
 * that is missing.
 */
#include "game/shop/goods/goods_lock.h"

#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/shop/shop_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"

// No depot counts as level 0, so a limit of 1 or more locks the goods.
int OwnDepotLevel() {
    const auto* depot = GuildModel::GetBuildingInfo(static_cast<int>(GuildBuildingType::GbDepot));
    return depot ? depot->level() : 0;
}

std::string LockOfGoods(const Velmark::ShopItemInfo& goods, int shopId) {
    constexpr int kGeneralShop = 1, kRankShop = 3;
    // Reaching the limit unlocks: with a limit of 3, depot level 2 gives the text for 3 and level
    // 3 gives none.
    if (shopId == ShopModel::kGuildShop && OwnDepotLevel() < goods.item_guild_level_limit())
        return eng::Format("商铺{0}级出售", goods.item_guild_level_limit());
    if ((shopId == kGeneralShop || shopId == kRankShop) && PlayerRoleInfo::Level < goods.item_level_limit())
        return eng::Format("{0}级可购买", goods.item_level_limit());
    return "";
}
