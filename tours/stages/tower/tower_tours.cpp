/*
 * Climbs the tower: the story of the first visit, the kinds of grid, fights, the boss of a floor,
 * sweeping, resetting and the shop. The die can't be steered, so ThrowOnto rewrites the player's
 * board until any throw leads to the wanted event. BoardOf hands out the player's own data, and
 * the tours open the tower anew after changing it. EnterTower has to come before ThrowOnto, which
 * starts by leaving the tower.
 */
#include "core/local_data_save.h"
#include "proto/game_message.pb.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

using namespace Velmark;

namespace {

// Rows of TowerEventCfg.
constexpr int kForwardGrid = 4, kBackGrid = 6, kJumpGrid = 7, kBoxGrid = 8, kBuffGrid = 12, kFightGrid = 18;

TowerMapInfo& BoardOf(Tour& tour) {
    return *tour.Me().Get<PlayerTowerInfo>().mutable_map_info();
}

Tour& EnterTower(Tour& tour) {
    // TowerFirstVisit goes in without this saved value and meets the story; with it the tower
    // opens straight on its board.
    LocalDataSave::Instance().SaveData("PlayClimbUI", 1);
    return tour.Tap("BtnCity").Tap("BtnClimb2").Expect("PlayClimbUI");
}

// Whatever the die shows, it leads to this event. The player begins anew on the first grid.
Tour& ThrowOnto(Tour& tour, int event, int beyond = kBoxGrid) {
    TowerMapInfo& board = BoardOf(tour);
    board.set_cur_grid(1);
    // The passed grids must go too, or the board would contradict a figure standing on the first
    // grid.
    board.clear_passed_girds();
    // From the first grid a throw of 1 to 6 reaches entries 1 to 6, so all six get the event. The
    // first and last entries stay as they are: on a board of 30, entries 1 to 28 change.
    for (int i = 1; i + 1 < board.map_grids_size(); ++i)
        board.mutable_map_grids(i)->set_event_id(i <= 6 ? event : beyond);
    // Leaving and entering again lets the screen pick up the changed board.
    return tour.Back().Tap("BtnClimb2").Wait(1).Tap("PlayBtn");
}

// Forward and back may lead onto more of their kind.
void ConfirmMoves(Tour& tour) {
    // A throw of 3 onto a forward grid leads to entry 5, which is another forward grid. MaskGo
    // stays while such moves follow each other, so the tour waits for it to go.
    tour.Await(
        "the figure to rest", [&] { return !tour.Shows("MaskGo"); }, 90);
}

void LeaveBattle(Tour& tour) {
    tours::SkipBattle(tour).Tap("FightResultUI/CloseBtn").Expect("PlayClimbUI");
}

}  // namespace

TOUR(TowerFirstVisit) {
    tours::ReadUntilLine(tour.Begin().Tap("BtnCity").Tap("BtnClimb1"), "没有电梯").Wait(1).Stop("TowerStory");
    tours::ReadStory(tour).Expect("PlayClimbUI").Back().Tap("BtnClimb1").Expect("PlayClimbUI").ExpectNo("PlotUI");
}

TOUR(TowerMoves) {
    EnterTower(tour.Begin()).Expect("FloorTxt", "第7层").Wait(1).Stop("PlayClimbUI");
    ThrowOnto(tour, kBuffGrid).Wait(1.6).StopNow("TowerDie");
    tour.Expect("itemNameText", "润喉糖").Wait(1).Stop("PlayClimbCompleteBuffPop").Back();
    tour.Tap("BuffBtn").Expect(RowOf("ItemListPool", 2), "润喉糖").Stop("PlayClimbBuffPop").Back();

    ThrowOnto(tour, kForwardGrid).Expect(Saying("恭喜额外前进2格")).Stop("TowerForward");
    ConfirmMoves(tour);
    tour.Expect("RewardsUI").Wait(0.5).Back();
    ThrowOnto(tour, kJumpGrid).Expect("RewardsUI").Wait(0.5).Back();
    ThrowOnto(tour, kBackGrid).Expect(Saying("很遗憾需要退后2格"));
    ConfirmMoves(tour);
}

TOUR(TowerFight) {
    EnterTower(tour.Begin());
    ThrowOnto(tour, kFightGrid)
        .Expect("FightBeforePop")
        .Wait(0.6)
        .Stop("BeforeTowerFight")
        .Back()
        .Wait(0.5)
        .Stop("TowerFightWaits");
    // One person is chosen already: two more toggles on the next line reach the three that are
    // required.
    tour.Tap("ChallengeBtn").Tap("CustomBtn1").Tap("ConfirmBtn").Expect(Saying("必须上阵3人"));
    tour.Tap("Place1/toggle").Tap("Place5/toggle").Expect("chooseNumText", "3/3").Stop("PlayClimbChooseRolePop");
    tour.Tap("ConfirmBtn");
    LeaveBattle(tour);
    // A fight left with Back keeps its ChallengeBtn; once it is won the button must be gone.
    tour.ExpectNo("ChallengeBtn");
}

TOUR(TowerBoss) {
    // Cleared before Begin, so that the visit starts with a new board. The board's size can be
    // read only after Begin.
    tour.Me().Get<PlayerTowerInfo>().Clear();
    tour.Begin();
    // Grids count from 1, so on a board of 30 this is grid 29, and even a throw of 1 reaches the
    // boss.
    BoardOf(tour).set_cur_grid(BoardOf(tour).map_grids_size() - 1);
    EnterTower(tour).Wait(1).Tap("PlayBtn").Expect("StageName", "一层擂台").Tap("CustomBtn1");
    LeaveBattle(tour);
    tour.Expect(Saying("恒温小铺正在出售")).Tap(Saying("确定")).Expect("PlayClimbShopPop").Back();
    tour.Wait(1).Stop("TowerCleared").Tap("NextFloorBtn").Expect("FloorTxt", "第2层").Wait(1).Stop("TowerFloor2");
}

TOUR(TowerSweep) {
    // The reset leads from floor 7 back to floor 1 and uses up the only one of the day, which is
    // why a second is refused below and midnight brings 1/1.
    EnterTower(tour.Begin()).Tap("ResetBtn").Tap(Saying("确定")).Expect("FloorTxt", "第1层").Expect("ResetTxt", "0/1");
    tour.Tap("PlayClimbUI/SweepBtn").Expect(Saying("扫荡结果")).Wait(1.5).Stop("PlayClimbSweepPop").Tap("ConfirmBtn");
    tour.Expect("FloorTxt", "第5层").Tap("PlayClimbUI/SweepBtn").Expect(Saying("当前层数无法扫荡"));
    tour.Tap("ResetBtn").Expect(Saying("已达今日重置上限次数")).Stop("TowerFloor5");
    tour.PassTimeTo(0, 1).Expect("ResetTxt", "1/1");
}

TOUR(TowerShopAndHelp) {
    EnterTower(tour.Begin()).Tap("PlayClimbUI/HelpBtn").Stop("PlayClimbHelpIntroPop");
    tour.Tap("EventTab").Stop("TowerHelpEvents").Tap("BossTab").Stop("TowerHelpBoss").Back();

    tour.Tap("ShopBtn").Expect("GridsPoolEquip", "达到40级并到达5层可兑换").Stop("PlayClimbShopPop");
    // Plus makes it two for 20, so one costs ten. The player can't pay that until the command
    // below hands out 40.
    tour.Tap(RowOf("GridsPoolEquip", 0) / "BuyBtn").Tap("Plus").Expect("AllPriceTxt", "20").Stop("PlayClimbBuyPop");
    tour.Tap("confirmBtn").Expect(Saying("试剂瓶不足"));
    tour.Command("addprop 14 40").Tap(RowOf("GridsPoolEquip", 0) / "BuyBtn").Tap("Max").Tap("confirmBtn");
    tour.Expect("RewardsUI", "渔夫帽").Wait(0.5).BackTo("PlayClimbShopPop");
    // Goods bought out are looked for in row 5 and no longer in row 0, where they were bought.
    tour.Expect(RowOf("GridsPoolEquip", 5), "已兑换");

    tour.Tap("BuffTab").Tap(RowWith("GridsPoolBuff", "胖大海") / "BuyBtn").Tap(Saying("确定"));
    tour.Expect(RowOf("GridsPoolBuff", 5), "已兑换").Stop("TowerBuffShop").Back();
    tour.Tap("BuffBtn").Expect(RowOf("ItemListPool", 2), "胖大海");
}
