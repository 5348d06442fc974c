/*
 * Walks through the account screens as a player would: first start, real-name check, settings,
 * profile, power and login by typed account. Each tour chains taps, typing and expectations on one
 * tour object, so a step relies on the screen that the step before has left open. Most begin in
 * the running game, others at the intro or the login.
 */
#include "core/game_set.h"
#include "game/account/pow_grow_ui.h"
#include "tours/tour.h"

TOUR(FirstStart) {
    tour.BeginAtIntro().Expect("SkipBtn").Wait(1).Stop("Intro");
    tour.Tap("SkipBtn").Expect("BtnUserCenter").Stop("GameBeginUI");
    tour.Tap("btnSelectServer").Stop("GameServerListPop");
    tour.Tap(Saying("星河二区")).Expect("areaText", "星河二区");
    tour.Tap("BtnGongGao").Stop("HelpUI").Back();

    tour.Tap("ClickPlatBtn").Expect("CreatRoleUI").Stop("CreatRoleUI");
    // The role comes with a suggested name. Switching to the man replaces it after a while, so the
    // tour waits until the field differs from this one.
    const std::string hers = tour.TextOf("inputField1");
    tour.Tap(Saying("男主角")).Await("a man's name", [&] { return tour.TextOf("inputField1") != hers; });
    tour.Type("inputField1", "星光").Type("inputField2", "小星");
    // A name typed by the player, unlike a suggested one, survives switching the role back and
    // forth.
    tour.Tap(Saying("女主角")).Expect("inputField1", "星光").Tap(Saying("男主角"));
    tour.Tap("NextStepBtn").Expect("ChosenName", "星光").Stop("CreatRoleUI2");
    tour.Tap("BeginBtn").ExpectNo("CreatRoleUI");
}

TOUR(RealNameCheck) {
    tour.BeginAtLogin().Tap("BtnUserCenter").Tap("ConfirmBtn").Tap("BtnUserCenter").Tap("ConfirmBtn");
    tour.Expect("GameRealNamePop").Stop("GameRealNamePop");
    // The short number is refused and the form stays open, so the next line can correct that field
    // alone.
    tour.Type("NameInput", "林小月").Type("IdInput", "1101").Tap("btnDone").Expect("ToastTop", "身份验证不通过");
    tour.Type("IdInput", "110101200901010011").Tap("btnDone").ExpectNo("GameRealNamePop");
}

TOUR(Settings) {
    tour.Begin().Tap("PlayerRoleHead").Stop("PlayerSettingPop");
    tour.Tap("ChangeNameBtn").Stop("PlayerNameModifyPop");
    tour.Type("nameInput", "星光").Tap("ConfirmBtn").Expect("txtName", "星光");
    tour.Tap("ChangeHeadIconBtn").Stop("PlayerHeadIconModifyPop").Back();
    tour.Tap("BackGameBtn").Stop("ConfirmTop");
    tour.Tap(Saying("确定")).Expect("GameBeginUI");
}

TOUR(OwnProfile) {
    tour.Begin().Tap("PlayerRoleHead").Tap("ChangeNickNameBtn");
    tour.Type("nameInput", "小星").Tap("ConfirmBtn").Expect("txtNickName", "小星");
    tour.Tap("ChangeHeadIconBtn").Tap("PlayerHeadIconItem3").Tap("ConfirmBtn").ExpectNo("PlayerHeadIconModifyPop");
    tour.Type("inputText", "今夜有光").Tap("BtnGetGift").Expect("RewardsUI").BackTo("PlayerSettingPop");
    // The same text a second time brings a message and no further gift.
    tour.Type("inputText", "今夜有光").Tap("BtnGetGift").Expect("ToastTop").ExpectNo("RewardsUI");
}

TOUR(Power) {
    tour.Begin().Tap("BtnPowerGrowUp").Stop("PowerGrowUpPop").Back();
    PowGrowUI::OpenUI(70370, 1083);
    // Nothing is tapped: the form has to close by itself.
    tour.Wait(1).StopNow("PowGrowUI").ExpectNo("PowGrowUI");
    tour.Open("PlayerPowerUnLock").Stop("PlayerPowerUnLock").Tap("btnClose").ExpectNo("PlayerPowerUnLock");
}

TOUR(TypedAccount) {
    tour.BeginAtLogin();
    // Set before the tap on ClickPlatBtn, which then leads to the field for the account.
    GameSet::mPlat = GameSet::e_Platform::None;
    tour.Tap("ClickPlatBtn").Type("inputField", "32").Stop("LoginUI");
    tour.Tap(Saying("登录")).Expect("MainUI");
}
