// That the checks at a stop, and the ways to name a widget, do what the other tours rely on.
#include "engine/base/error.h"
#include "tours/sight.h"
#include "tours/tour.h"

static void ExpectComplaint(const std::string& wanted) {
    for (const std::string& complaint : sight::Complaints()) {
        if (complaint.find(wanted) != std::string::npos) return;
    }
    throw eng::Error("nobody complains: " + wanted);
}

TOUR(StopsFindFaults) {
    tour.Begin().Tap("PlayerRoleHead");
    tour.Find("BtnHelp")->SetPosition(tour.Find("BtnUser")->Position());
    tour.Find("BackGameBtn")->SetAnchoredPosition({0, -900});
    tour.Find("ChangeHeadIconBtn" / Saying("更换头像"))->SetWidth(20);
    tour.Wait(0.1);
    ExpectComplaint("BtnUser is covered by");
    ExpectComplaint("BackGameBtn lies off the screen");
    ExpectComplaint("更换头像");
}
