// The ultimates of a battle between the best cards.
#include "core/data_access.h"
#include "game/battle/fight_model.h"
#include "tours/tour.h"

TOUR(Ultimates) {
    tour.Begin().Command("testwar 1-6102,5201,7002,6001,7101 2-6303,5301,6103,6201,5001");
    for (const std::string number : {"1", "2"}) {
        tour.Await("SkillChangeShow", 60).Wait(0.5).StopNow("Portrait" + number);
        tour.Expect("SkillNameShow").Wait(1).StopNow("Ultimate" + number);
        // The callback is empty again once the action is over. Without this wait the second round
        // could start during the first ultimate and take its pictures of the same one.
        tour.Await("the end of the action", [] { return !DataAccess::fightModel->skillCompleteCB; });
    }
    tour.Expect("FightMainUI").StopNow("AfterUltimates");
}
