/*
 * Uses the command panel as a person would, by Escape, typed lines and its buttons, on the main
 * screen and in battles. PressEscape opens the panel and also closes it, so a tour has to know
 * which of the two is due. Commands go to the server or stay in the client, depending on the
 * button pressed after typing.
 */
#include "engine/input/input.h"
#include "game/account/player_role_info.h"
#include "tours/battle/watching.h"
#include "tours/tour.h"

static Tour& PressEscape(Tour& tour) {
    eng::Input::FeedKey(eng::Key::Escape);
    return tour.Wait(0.5);
}

static Tour& RunLocally(Tour& tour, const std::string& line) {
    return PressEscape(tour).Type("gmInputField", line).Tap("sendToLocalGMButton").Tap("hideButton");
}

TOUR(Panel) {
    PressEscape(tour.Begin()).Tap(RowWith("gmInfoListPool", "addprop")).Expect("gmLogText", "用法:").Stop("GMToolsUI");
    tour.Tap("gmInfoTabBar" / Saying("时间")).Tap(RowOf("gmInfoListPool", 1)).Expect("gmInputField", "settime ");
    tour.Tap(Saying("清理内存")).Wait(1.5);
    tour.Type("gmInputField", "settime 12:30").Tap("sendToServerButton").Wait(0.5).AwaitAnswers().Stop("Answer");
    // The time set by the command is read back up to the minute; the seconds have moved on, so the
    // text ends at the colon.
    tour.Tap(Saying("打印服务器时间")).Expect("gmLogText", "2026/1/1 12:30:");
    tour.Tap("logTab").Wait(0.5).Stop("Log").Tap("phoneInfoTab").Expect("phoneInfoText", "127.0.0.1 - ").Stop("Device");
    PressEscape(tour).ExpectNo("GMToolsUI");
    // The panel was closed on the device tab and has to open there again.
    PressEscape(tour).Expect("phoneInfoText").Tap("GMToolsUI/CloseBtn").ExpectNo("GMToolsUI");
    PressEscape(tour).Tap(Saying("土豪")).Wait(1).Stop("Tyrant").Tap("hideButton");
    tour.Expect("UpgradeGrowUI");
    // The level-up form comes before the level has arrived at 60, so the end is awaited in the
    // player's data.
    tour.Await("the top level", [] { return PlayerRoleInfo::Level == 60; });
}

TOUR(PanelInBattle) {
    PressEscape(tour.Begin()).Type("gmInputField", "testwar 1-5005,5003,5001 2-5007,5004,4001");
    tour.Tap("sendToServerButton").Await("FightMainUI", 60).Wait(3);
    PressEscape(tour).Tap("gmInfoTabBar" / Saying("本地")).Tap(Saying("打印服务器时间")).Stop("PanelInBattle");
    // The panel has to be hidden before the battle's own skip button is tapped.
    tours::SkipBattle(tour.Tap("hideButton")).Tap("FightResultUI/CloseBtn").Expect("MainUI").Wait(1);
    PressEscape(tour).Tap("logTab").Expect("logPanel");
}

TOUR(PanelLeftOpenInBattle) {
    PressEscape(tour.Begin()).Type("gmInputField", "testwar 1-5005 2-3001").Tap("sendToServerButton");
    // Here the panel is opened in the battle and left so, without the hideButton of the tour
    // above. After the return to the main screen, Escape has to bring up a panel that still works.
    PressEscape(tour.Await("FightMainUI", 60)).Await("FightResultUI", 300).Wait(3);
    tour.Tap("FightResultUI/CloseBtn").Expect("MainUI").Wait(1);
    PressEscape(tour).Tap("logTab").Expect("logPanel");
}

TOUR(LocalCommands) {
    RunLocally(tour.Begin(), "showcard 5001").Expect("RoleDisplayPop").Wait(2).BackTo("MainUI");
    RunLocally(tour, "mole1").Expect("WhacAMoleTowerUI").Wait(4.5).Tap("settingButton").Tap("exitButton");
    // Sending this line opens a story, and its first words show that it has begun.
    PressEscape(tour).Type("gmInputField", "plot 10001").Tap("sendToLocalGMButton").Expect(Saying("轻触，推开门"));
}
