// Commissions: Partner1 of a row offers it, it is done at Partner2 and settled at Partner3.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/partners/partners.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// The order matters: FulfillCommission moves on by adding 1, and a new offer is stored without a
// status, which reads as 0 and so has to mean kOffered.
enum CommissionStep { kOffered, kTaken, kDone, kSettled };

// The id of the principal serves as the key, since OfferCommissions lists no second commission for
// one that has an entry.
PartnerCommission* FindCommission(Player& player, int principal) {
    auto& all = *player.Get<NTF_PARTNER_COMMISSION>().mutable_info();
    const auto found = std::ranges::find(all, principal, &PartnerCommission::principal_id);
    return found == all.end() ? nullptr : &*found;
}

void ShowCommission(Player& player, const PartnerCommission& commission) {
    NTF_PARTNER_COMMISSION_CHG push;
    *push.mutable_info() = commission;
    player.Send(push);
}

// Each day another row comes first.
void OfferCommissions(Player& player) {
    constexpr int kMostADay = 3;
    const auto& rows = ConfigService::Instance().PartnerCommissionCfgList;
    auto& all = player.Get<NTF_PARTNER_COMMISSION>();
    // Settled commissions stay listed until the day changes, so they use up the three places too.
    // With an empty table the loop ends before it divides by Count().
    for (int i = 0; i < rows.Count() && all.info_size() < kMostADay; ++i) {
        // With 5 rows, day 7 begins at index 2 and goes on with 3, 4, 0 and 1.
        const auto& row = *rows.GetAt((DayOf(player.server.now) + i) % rows.Count());
        const PartnerInfo* principal = FindPartner(player, row.Partner1);
        if (!principal || principal->bondage_level() < row.TriggerBondageLevel) continue;
        // Skips a principal that is still listed, even with a settled commission, and rows whose
        // other two partners the player doesn't know.
        if (FindCommission(player, row.Partner1) || !FindPartner(player, row.Partner2) ||
            !FindPartner(player, row.Partner3))
            continue;
        PartnerCommission& offer = *all.add_info();
        offer.set_commission_id(row.Id);
        offer.set_principal_id(row.Partner1);
        offer.set_target_partner_id(row.Partner2);
        offer.set_settle_partner_id(row.Partner3);
        ShowCommission(player, offer);
    }
}
// Tried again after changes, since a new partner or a closer bond can open another row.
const AfterChanges s_CommissionWatch(&OfferCommissions);

void PushCommissions(Player& player) {
    // The whole list goes first; offers that are added after it go out one by one through
    // ShowCommission.
    player.Send(player.Get<NTF_PARTNER_COMMISSION>());
    OfferCommissions(player);
}
const Greeting s_CommissionGreeting(85, &PushCommissions);

// Clears what was only offered or already settled, which makes room for new offers. Commissions
// that were taken or done stay over the change of day and still count among the three.
void ForgetSettledCommissions(Player& player) {
    auto& all = *player.Get<NTF_PARTNER_COMMISSION>().mutable_info();
    const auto isIdle = [](const PartnerCommission& each) {
        return each.commission_status() == kOffered || each.commission_status() == kSettled;
    };
    all.erase(std::remove_if(all.begin(), all.end(), isIdle), all.end());
    // For a player who isn't playing only the list is cleared; new offers wait until
    // OfferCommissions runs again.
    if (player.playing) PushCommissions(player);
}
const Schedule s_CommissionsDay = Schedule::EachDay(&ForgetSettledCommissions);

// The cid of the request is that of the principal. Only an offered commission can be taken, so one
// further on can't be set back to kTaken.
void TakeCommission(Player& player, const CS_TAKE_PARTNER_COMMISSION& request) {
    PartnerCommission* commission = FindCommission(player, request.cid());
    if (!commission || commission->commission_status() != kOffered) throw Refusal{ErrorCode::EcParamError};
    commission->set_commission_status(kTaken);
    ShowCommission(player, *commission);

    SC_TAKE_PARTNER_COMMISSION reply;
    reply.set_cid(request.cid());
    reply.set_commission_id(commission->commission_id());
    reply.set_commission_status(kTaken);
    player.Send(reply);
}

void FulfillCommission(Player& player, const CS_FULFILL_PARTNER_COMMISSION& request) {
    PartnerCommission* commission = FindCommission(player, request.principal_id());
    if (!commission) throw Refusal{ErrorCode::EcParamError};
    const auto* row = ConfigService::Instance().PartnerCommissionCfgList.GetOne(commission->commission_id());
    const int step = commission->commission_status(), at = request.target_partner_id();
    // The partner must fit the step: a taken commission moves on at its target partner, a done one
    // at its settling partner. The statuses kOffered and kSettled fit neither.
    const bool isNextStep = (step == kTaken && at == commission->target_partner_id()) ||
                            (step == kDone && at == commission->settle_partner_id());
    if (!row || !isNextStep) throw Refusal{ErrorCode::EcParamError};
    commission->set_commission_status(step + 1);
    ShowCommission(player, *commission);
    // step still holds the status before the change, so kDone means that the commission has just
    // been settled. The next try is refused above, so bond and reward come once.
    if (step == kDone) {
        AddPairBond(player, row->RelationshipID, row->AddBondage);
        Reward(player, FuncType::Partner, Drop(player, row->DropID));
        CountForTask(player, DailyTaskConditionType::DailyTaskCondPartnerCommission);
    }

    SC_FULFILL_PARTNER_COMMISSION reply;
    reply.set_principal_id(request.principal_id());
    reply.set_commission_id(row->Id);
    reply.set_commission_status(step + 1);
    // Repeats the partner of the request, which at the settlement is the settling one, not the
    // target stored in the commission.
    reply.set_target_partner_id(at);
    player.Send(reply);
}

const Answers s_CommissionAnswers{&TakeCommission, &FulfillCommission};

}  // namespace
}  // namespace server
