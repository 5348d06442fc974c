#include "engine/ui/group.h"
#include "tours/tour.h"

TOUR(City) {
    tour.Begin().Tap("BtnCity").Expect("PVEInstanceUI").Expect("BackBtn").ExpectNo("TempDayBG").Stop("PVEInstanceUI");
    tour.Command("setlevel 33").BackTo("PVEInstanceUI");  // a new level doesn't open it
    tour.Tap("BtnBar2").Expect(Saying("开放时间:20:00-2:00"));

    // The bar opens while the player is looking, and closes two hours into the next day.
    tour.PassTimeTo(19, 59).Expect("BtnBar2/locknode").Wait(61).ExpectNo("BtnBar2/locknode");
    tour.Back().Expect("MainUI").Wait(1).Stop("HomeFromTheCity");
    tour.Await("the figures", [&] { return tour.Find("Live2dTouch")->Get<eng::Group>()->alpha == 1; });
    tour.Tap("BtnCity").Expect("BtnBar1/txtDesc", "副业").Expect("BackBtn").Stop("CityAtNight");
    tour.PassTimeTo(1, 50).Wait(2).ExpectNo("BtnBar2/locknode");
    tour.PassTimeTo(2).Expect("BtnBar2/locknode");
}
