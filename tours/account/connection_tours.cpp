// What the player sees when the connection is lost.
#include "tours/story/reading.h"
#include "tours/tour.h"

TOUR(ConnectionComesBack) {
    tour.Begin().Tap("PlayerRoleHead").Expect("PlayerSettingPop");
    tour.Server().Disconnect();
    tour.Wait(1.5).Expect("PlayerSettingPop");  // no tap is lost any more
    tour.Tap("ChangeNameBtn").Type("nameInput", "星光").Tap("ConfirmBtn").Expect("txtName", "星光");
}

// She has paid, and doesn't know: the game begins anew with what is true, and she pays only once.
TOUR(AnswerIsLost) {
    tour.Begin().Expect("HeaderUI", "8640").Tap("Btn_Shop1").Tap(RowWith("BasicShopItemsGrids", "一盒名片"));
    tour.Server().losesNext = server::Loss::Answer;
    tour.Tap("BuyBtn").Wait(11).Tap("BuyBtn").Expect("HeaderUI", "8640");
    tour.Expect("ToastTop", "网络断开").Expect("MainUI").Wait(0.5).StopNow("BeginsAnew");
    tour.Expect("HeaderUI", "7740").Tap("Btn_Shop1").Expect("HeaderUI", "7740");
}

TOUR(ScreenAsksOnASilentLine) {  // by itself, every few seconds: nothing is missed, and she stays
    tours::ReadStory(tour.Begin().Tap("Btn_Activity").Tap("GotoBtn")).Expect("AllianceBattleUI");
    tour.Server().losesNext = server::Loss::Answer;
    tour.Wait(25).Expect("AllianceBattleUI");
    tour.PassTimeTo(19, 1).Tap("ConfirmTop/ConfirmBtn").Expect("AllianceBattleChooseTeamUI").Wait(1);
    tour.Server().losesNext = server::Loss::Answer;
    tour.Wait(25).Expect("AllianceBattleChooseTeamUI");
}

TOUR(ServerForgetsHer) {  // nothing remains of what was open
    tour.Begin().Tap("BtnRole").Tap("EquipTab").Expect("BottomTipUI");
    tour.Me().playing = false;
    tour.Server().Disconnect();
    tour.Wait(3).Expect("MainUI").ExpectNo("BottomTipUI");
}

TOUR(NewRoleIsLost) {  // she taps again, and finds that she has it
    tour.BeginAtLogin().Tap("ClickPlatBtn").Tap(Saying("女主角")).Type("inputField1", "星光").Tap("NextStepBtn");
    tour.Server().losesNext = server::Loss::Answer;
    tour.Tap("BeginBtn")
        .Expect("ToastTop", "连接服务器失败")
        .Wait(2)
        .Tap("BeginBtn")
        .Expect("TextComp", "她总做同一个梦");
}

TOUR(ConnectionIsGone) {
    tour.Begin().Tap("PlayerRoleHead");
    tour.Server().silent = true;
    tour.Await("LoadingTips", 20).StopNow("Reconnecting");
    tour.Await("AlertTop", 30).Stop("ConnectionLost");
    tour.Server().silent = false;
    tour.Tap(Saying("确定")).Expect("GameBeginUI").Stop("BackAtTheBeginScreen");
    tour.Tap("BtnUserCenter").Tap("ConfirmBtn").Tap("ClickPlatBtn").Expect("MainUI");
}
