// What the player sees when the connection is lost.
#include "tours/tour.h"

TOUR(ConnectionComesBack) {
    tour.Begin().Tap("PlayerRoleHead").Expect("PlayerSettingPop");
    tour.Server().Disconnect();
    tour.Wait(1.5).Expect("PlayerSettingPop");  // no tap is lost any more
    tour.Tap("ChangeNameBtn").Type("nameInput", "星光").Tap("ConfirmBtn").Expect("txtName", "星光");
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
