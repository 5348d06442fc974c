#include "tours/tour.h"

// The main screen looks at the clock once a minute, and asks the server when an opening hour begins or ends.
TOUR(CatHours) {
    const auto asleep = Saying("开放时间:12:00-14:00和18:00-20:00");
    tour.Begin().Command("settime 11:58").Await(Saying("11:59"), 70);
    tour.Tap("Btn_Cat").Expect(asleep).ExpectNo("Btn_Cat/Redpoint").StopNow("CatAsleep");
    tour.Await("Btn_Cat/Redpoint", 70).Stop("CatAwake");
    tour.Command("settime 13:58").Await(Saying("14:00"), 130).ExpectNo("Btn_Cat/Redpoint");
    tour.Tap("Btn_Cat").Expect(asleep);
}
