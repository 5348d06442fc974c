// That the checks at a stop, and the ways to name a widget, do what the other tours rely on.
#include "engine/base/error.h"
#include "engine/ui/canvas.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

// One complaint that contains the wanted text is enough, and others don't matter. That lets
// several faults be made in the same form and looked for one by one.
static void ExpectComplaint(const std::string& wanted) {
    for (const std::string& complaint : sight::Complaints()) {
        if (complaint.find(wanted) != std::string::npos) return;
    }
    throw eng::Error("nobody complains: " + wanted);
}

TOUR(StopsFindFaults) {
    tour.Begin().Tap("PlayerRoleHead");
    // Three faults are made by hand: one button laid on another, one moved 900 down and out of the
    // screen, and a label made too narrow for its text. Each has its own ExpectComplaint below.
    tour.Find("BtnHelp")->SetPosition(tour.Find("BtnUser")->Position());
    tour.Find("BackGameBtn")->SetAnchoredPosition({0, -900});
    tour.Find("ChangeHeadIconBtn" / Saying("更换头像"))->SetWidth(20);
    tour.Wait(0.1);
    ExpectComplaint("BtnUser is covered by");
    ExpectComplaint("BackGameBtn lies off the screen");
    ExpectComplaint("更换头像");
}

TOUR(FingersFindRows) {
    tour.BeginNew().Command("setlevel 12").BackTo("MainUI").Expect("txtLevel", "12");
    tour.Tap("PlayerRoleHead").Tap("ChangeHeadIconBtn");
    // The list has to be longer than its view, or neither end could be out of reach.
    const tours::Target first = RowOf("List", 0), last = RowOf("List", tour.Rows("List") - 1);
    tour.Await("the last row out of view", [&] { return !tour.CanTap(last); });
    // The last row can't be tapped where it is, so Tap has to scroll to it, which pushes the first
    // row out. The drag then brings the first one back.
    tour.Tap(last).Await("the first row out of view", [&] { return !tour.CanTap(first); });
    tour.DragBy("List", {0, -600}).Await("the first row", [&] { return tour.CanTap(first); });

    tour.Back().Tap("BackGameBtn").Tap(Saying("确定")).Tap("btnSelectServer");
    tour.Tap(RowWith("ItemsGrids", "霓虹")).Expect("areaText", "霓虹三区");
}

TOUR(FingersReachTheScene) {
    tour.Begin();
    // The UI is switched off, so the button can only be reached through the canvas made here,
    // which stands outside UIRoot.
    UINodesManager::UIRoot()->SetActive(false);
    eng::Node* hud = eng::Node::Create("Hud")->Add<eng::Canvas>()->node;
    eng::Node* button = UiTool::InstantiateObject("RoseButton");
    UiTool::SetParent(hud, button, true);
    // The handler holds its own share of the flag, which therefore lives as long as the button's
    // callback does.
    const auto tapped = std::make_shared<bool>(false);
    button->Get<CustomButton>()->onClickCustom = [tapped] { *tapped = true; };
    tour.ExpectNo("MainUI").Tap("Hud/RoseButton").Await("the tap", [&] { return *tapped; });
}
