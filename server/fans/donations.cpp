// Good causes. The player's PlayerFansInfo lists those to which she has given today.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

// Both ends of the level range count as inside, and today's weekday must be in the row's list.
bool IsCauseOpen(Player& player, const Core::Model::FansPublicBenefitCfg& row) {
    const int level = LevelOf(player);
    return row.LowerLevel <= level && level <= row.UpperLevel &&
           std::ranges::count(row.WeekTime, WeekdayOf(player.server.now)) > 0;
}

// Adds an entry with a count of 0 for a cause that has none yet. The reference stays good when
// further causes are added, because a repeated message field holds pointers to its elements.
FansPublicBenefit& DonationsTo(Player& player, int cause) {
    auto& given = *player.Get<PlayerFansInfo>().mutable_public_benefits();
    const auto found = std::ranges::find(given, cause, &FansPublicBenefit::benefit_id);
    if (found != given.end()) return *found;
    FansPublicBenefit& first = *given.Add();
    first.set_benefit_id(cause);
    return first;
}

void PushCauses(Player& player) {
    NTF_FANS_PUBLIC_BENEFIT push;
    for (const auto& row : ConfigService::Instance().FansPublicBenefitCfgList) {
        // Goes through DonationsTo, so open causes without a gift are listed too, with a count of
        // 0.
        if (IsCauseOpen(player, row)) *push.add_public_benefits() = DonationsTo(player, row.Id);
    }
    player.Send(push);
}

void BeginDonationDay(Player& player) {
    // Must come before the push, which would otherwise still show yesterday's counts.
    player.Get<PlayerFansInfo>().clear_public_benefits();
    PushCauses(player);
}
const Schedule s_DonationDay = Schedule::EachDay(&BeginDonationDay);

void ListCauses(Player& player, const CS_FANS_PUBLIC_BENEFIT&) {
    PushCauses(player);
}

void Donate(Player& player, const CS_FANS_DO_PUBLIC_BENEFIT& request) {
    const auto* row = ConfigService::Instance().FansPublicBenefitCfgList.GetOne(request.benefit_id());
    // Checked anew here, since a cause may have closed at midnight or by a change of level after
    // the client got its list.
    if (!row || !IsCauseOpen(player, *row)) throw Refusal{ErrorCode::EcParamError};
    FansPublicBenefit& today = DonationsTo(player, row->Id);
    if (today.daily_contribution() >= row->DailyContribution) throw Refusal{ErrorCode::EcTimesLimit};
    today.set_daily_contribution(today.daily_contribution() + 1);
    Take(player, row->CurrencyID, row->Consume);
    // A DropID of 0 means that the cause gives no items; the reply then carries an empty list.
    const Items thanks = row->DropID ? Drop(player, row->DropID) : Items();
    Give(player, thanks);
    // The reduction is positive in the table, so its sign is turned for ChangeFans.
    ChangeFans(player, FansNotificationType::FntFansBenefit, row->Id,
               {.fans = row->AddFans, .blackRatio = -row->ReduceBlackRatio});
    SC_FANS_DO_PUBLIC_BENEFIT reply;
    reply.set_benefit_id(row->Id);
    reply.set_daily_contribution(today.daily_contribution());
    reply.mutable_items()->Add(thanks.begin(), thanks.end());
    player.Send(reply);
}

const Answers s_DonationAnswers{&ListCauses, &Donate};

}  // namespace
}  // namespace server
