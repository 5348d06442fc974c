#include "core/data_access.h"
#include "core/game_set.h"
#include "game/battle/fight_model.h"
#include "server/items/items.h"
#include "tours/tour.h"

TOUR(FirstSteps) {
    tour.BeginNewWithTutorial().Expect("NewGuideLinesUI", "只有一位艺人").Stop("NewGuideLinesUI");
    GameSet::JumpPlot = true;  // the opening has a tour of its own
    tour.Tap("BtnRole").Expect("RolesUI").BackTo("MainUI");
    tour.Tap("BtnOnHook").Tap("plotcg2/SkipBtn").Tap("PlotUI/SkipBtn").BackTo("MainUI");
    tour.Expect("NewGuideWeakUI", "点击完成按钮").Stop("FirstTask");
    tour.Tap("BtnTaskOver")
        .Expect("UpgradeGrowUI")
        .Wait(2)
        .Back()
        .Expect("RewardsUI")
        .Stop("RewardsUI")
        .BackTo("MainUI");
    tour.Tap("BtnArrow2");  // folds the entries, of which the tutorial soon asks for one
    tour.Tap("BtnTaskGo").Expect("NewGuideWeakUI", "点击挑战").Stop("FirstChallenge").Back();
    constexpr int kFirstStage = 10001, kSwept = 1;  // battles have tours of their own
    DataAccess::fightModel->CsChallengeMainStage(kFirstStage, kSwept);
    tour.Expect("BtnTaskOver").Stop("SecondTask");
    tour.Tap("BtnTaskOver")
        .Expect("UpgradeGrowUI")
        .Wait(2)
        .Back()
        .Expect("RoleDisplayPop")
        .Wait(3)
        .Tap("RoleDisplayPop/CloseBtn")
        .Expect("SystemOpenUI")
        .Wait(1)
        .StopNow("SystemOpenUI");
    tour.BackTo("MainUI").Stop("NewPlayer");

    tour.Tap("Btn_RecruitCards").Tap("SpecialOneBtn").Tap("EffectOpenBtn").Expect("RoleDisplayPop", "方晴晴");
    tour.Wait(1.5).BackTo("RecruitResultUI").Wait(1).Tap("CloseBtn_").Tap("BackBtn");
    tour.Expect("NewGuideLinesUI", "新伙伴到了").Tap("BtnRole").Tap(RowOf("RoleList", 1)).Tap("OnBtn_3002");
    tour.Expect("RoleName", "方晴晴").BackTo("MainUI").Tap("BtnTaskOver").Expect("RewardsUI").BackTo("MainUI");
    server::Give(tour.Me(), {server::Thing(ThingType::Item, 160003, 30)});
    tour.AwaitAnswers().Tap("BackpackBtn").BackTo("MainUI").Expect("NewGuideWeakUI", "手册够了").Stop("EnoughBooks");
    tour.Tap("BtnRole").Expect("Page_RoleUpgrade").Expect("RoleName", "方晴晴").BackTo("MainUI");
}
