#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "tours/battle/watching.h"
#include "tours/tour.h"

TOUR(Room) {
    tour.Begin().Stop("MainUI");
    tour.Tap("BtnHideUI").Tap("AvatarBtn");
    tour.Tap("Center1", {0, 540}).Tap("Center2", {0, 140}).Stop("Room");
    tour.Tap("BtnHideUI").Expect("BtnRole");
}

TOUR(Outfit) {
    tour.Begin().Tap("BtnHideUI").Tap("AvatarBtn").Tap("Avatar2");
    tour.Await("the server to keep it", [&] { return server::OwnCard(tour.Me()).skin() != 0; }).Stop("Outfit");
}

TOUR(WayToTheEarnings) {
    tours::ComeTo(tour, 1007, 10003);
    tour.Begin().Tap("BtnTaskGo").Expect("NewGuideWeakUI", "挂机收益").Stop("EarningsHint");
    tour.Tap("HookRewardBtn").ExpectNo("NewGuideWeakUI").BackTo("MainUI").Expect("BtnTaskOver");
}

TOUR(IdleEarnings) {
    tour.Begin().Tap("HookRewardView").Stop("HookRewardReviewPop").Back();
    tour.Tap("HookSpeedBtn").Stop("HookSpeedPop").Back();
    tour.Tap("HookRewardBtn").Expect("UpgradeGrowUI").Wait(2).ExpectNo("HookRewardPop").Back();
    tour.Expect("HookRewardPop").Stop("HookRewardPop");
    tour.Hold("HookRewardPop/Item2").Stop("ItemTipsUI").Release().ExpectNo("ItemTipsUI");
}
