/*
 * Decides whether a condition in the phone's tables holds: a published post is looked up among the
 * player's own Weibo messages, and every other type goes on to ConditionHolds with its parameters
 * unchanged.
 */
#include "server/phone/phone_conditions.h"

#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/partners/conditions.h"

using namespace Velmark;

namespace server {

bool PhoneConditionHolds(Player& player, int type, int first, int second) {
    constexpr int kPostPublished = 7;
    if (type == kPostPublished)
        return std::ranges::count(player.Get<PlayerWeiboInfo>().weibo_msgs(), first, &WeiboMessageInfo::weibo_id);
    return ConditionHolds(player, type, first, second);
}

bool IsOfSex(Player& player, int sex) {
    return sex == 0 || sex == RowOf(OwnCard(player)).Sex;
}

}  // namespace server
