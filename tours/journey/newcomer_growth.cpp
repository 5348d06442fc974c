// How the newcomer gets stronger: with what the company earns by itself, and the cards that cost nothing.
#include "engine/base/format.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tours/journey/newcomer.h"

namespace tours {
namespace {

constexpr int kPositions = 5;

// Position 1 is always open; each later one takes its level from the row before its number, so
// position 2 reads row 1.
bool IsPositionOpen(int position, int level) {
    return position == 1 || level >= ConfigService::Instance().CardConfCfgList.GetOne(position - 1)->Parms;
}

// The rarest of those who stand nowhere.
const Velmark::RoleInfo* BestSpareCard(server::Player& me) {
    const Velmark::RoleInfo* best = nullptr;
    for (const Velmark::RoleInfo& card : me.Get<Velmark::NTF_ROLE_LIST>().role_list()) {
        if (server::IsOnPosition(me, card.uuid())) continue;
        // Of equal cards the first in the list stays. The result points into the player's list and
        // is null when every card has a place.
        if (!best || server::RowOf(card).Quality > server::RowOf(*best).Quality) best = &card;
    }
    return best;
}

bool CanBreakThrough(server::Player& me, const Velmark::RoleInfo& card) {
    const auto& row = server::RowOf(card);
    // The next step is one above what the card has; after the last there is no row, and the null
    // check below ends the matter before step is read.
    const auto* step = ConfigService::Instance().CardBreakthroughCfgList.Find(
        [&](const auto& other) { return other.BreakID == row.BreakID && other.BreakLevel == card.breakthrough() + 1; });
    return step && card.level() >= step->NeedLevel && server::CountOf(me, step->CostItemID1) >= step->ItemID1Num &&
           (!row.TransItem || server::CountOf(me, row.TransItem) >= step->ItemID2Num) &&  // her own card has none
           server::CountOf(me, static_cast<int>(CurrencyID::CySilver)) >= step->CoseCoin;
}

}  // namespace

// She plays in the morning and in the evening.
void Newcomer::Sleep() {
    constexpr int kMorning = 9, kEvening = 21;
    // At 21 she sleeps until 9, and at 9 she passes the time until 21.
    tour.PassTimeTo(IsEvening() ? kMorning : kEvening);
    GoHome();
}

void Newcomer::Grow() {
    // Three separate asides, so that trouble in one doesn't cost her the others. Earnings come
    // first because they pay for the training.
    Aside([this] { CollectEarnings(); });
    Aside([this] {
        Tap("Btn_RecruitCards");
        Recruit();
    });
    Aside([this] {
        Tap("BtnRole");
        // Training also fills empty positions, and DressCards stops at the first empty one, so it
        // has to come first.
        TrainCards();
        DressCards();
    });
}

void Newcomer::CollectEarnings() {
    const auto take = [this](const std::string& what, const Target& button) {
        Lift(what, [&] {
            Tap(button);
            tour.Wait(1);  // the earnings fly before they are listed
            GoHome();
        });
    };
    take("a night", "HookRewardBtn");
    // Each round ends at home, so the pop-up is opened again to see whether another free one is
    // left. The last one stays open for Aside to close.
    for (Tap("HookSpeedBtn"); tour.Shows("HookSpeedPop/Free"); Tap("HookSpeedBtn"))
        take("a speed-up", "HookSpeedPop/btnAddSpeed");
}

void Newcomer::Recruit() {
    // Only the free draw is taken. The recruiting page must already be opening, as it is when
    // FollowTutorial calls this.
    if (!tour.Expect("SpecialPool").Shows("SpecialPool/FreeTipTxt")) return;
    tour.Tap("SpecialOneBtn").Tap("EffectOpenBtn").Expect("RecruitResultUI").Wait(1.5);
    Tap("CloseBtn_");
}

void Newcomer::TrainCards() {
    for (int position = 1; position <= kPositions && IsPositionOpen(position, Level()); ++position) {
        const bool isEmpty = server::PositionOf(tour.Me(), position).role_uuid() == 0;
        const Velmark::RoleInfo* spare = BestSpareCard(tour.Me());
        if (isEmpty && !spare) return;
        // The name is made before the next tap, because time passes there and spare points into a
        // list that can change.
        const std::string join = isEmpty ? eng::Format("OnBtn_{}", spare->cid()) : "";
        Tap(RowOf("RoleList", position - 1));
        if (isEmpty) Tap(join);
        Train(position);
    }
}

void Newcomer::Train(int position) {
    // Looked up at each call, since every tap can change the card.
    const auto card = [&] { return server::CardOf(tour.Me(), server::PositionOf(tour.Me(), position).role_uuid()); };
    if (card().level() < Level()) Tap("UpgradeTab");
    // Stops at her level or when a tap brought nothing: 5 to 8 goes on, 8 to 8 ends it. Starting
    // from 0 lets the first tap through.
    for (int before = 0; card().level() < Level() && card().level() > before;) {
        before = card().level();
        Tap("FastUpgradeBtn");
    }
    while (CanBreakThrough(tour.Me(), card())) {
        for (const char* button : {"BreakthroughTab", "BreakthBtn", "ConfirmTop/ConfirmBtn"})
            Tap(button);
        tour.Expect("BreakthroughSuccessUI");
    }
}

// One button first puts on the best there is, and then strengthens it as far as the silver goes.
void Newcomer::DressCards() {
    Tap("EquipTab");
    for (int position = 1; position <= kPositions; ++position) {
        // TrainCards fills positions in order, so nobody stands behind the first empty one.
        if (server::PositionOf(tour.Me(), position).role_uuid() == 0) return;
        Tap(RowOf("RoleList", position - 1));
        // The suit pop-up after dressing and the preview before strengthening are answered by
        // ReadNews, while Tap and GoHome wait.
        Tap("StrenAllBtn");
        Tap("StrenAllBtn");
    }
}

}  // namespace tours
