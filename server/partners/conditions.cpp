/*
 * Weighs one table condition against the player's records: the type picks the record, and the
 * parameters are compared with what is found there. It writes nothing itself, so callers can ask
 * again after each change.
 */
#include "server/partners/conditions.h"

#include <algorithm>

#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/mainscreen/tasks.h"
#include "server/partners/partners.pb.h"

using namespace Velmark;

namespace server {

bool ConditionHolds(Player& player, int type, int first, int second) {
    using enum PartnerConditionType;
    switch (static_cast<PartnerConditionType>(type)) {
        case PartnerCondUnknown:
            return true;
        case PartnerCondPlotviewFinish:
            return std::ranges::any_of(player.Get<NTF_PLOT_REVIEW_LIST>().plot_review_id(),
                                       [&](int part) { return part == first || part == second; });
        case PartnerCondTaskFinish:
            return IsTaskDone(player, first);
        case PartnerCondPlayerLevelup:
            return LevelOf(player) >= first;
        case PartnerCondPlayerGradeup:
            return player.Get<PlayerInfo>().open_info().grade() >= first;
        case PartnerCondPlayerMessage:
            return std::ranges::any_of(player.Get<PlayerPhoneInfo>().finish_topics(),
                                       [&](const auto& topic) { return topic.topic_id() == first; });
        case PartnerCondPlayerVisit:
            // The key is counted and not its value, so the condition goes on holding after
            // AnswerVisit has turned the event's flag back to false.
            return player.Get<PartnerEvents>().visited().count(first) > 0;
        default:
            return false;
    }
}

}  // namespace server
