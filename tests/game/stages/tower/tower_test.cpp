/*
 * Plays the tower's board game on its screen, from the throw over the walk to the event on the
 * last grid. A throw is a list of grids with their events, which the figure works off step by step
 * while the controls are locked; ReceiveThrow() makes such a reply by hand, so that the path does
 * not hang on a roll. OpenAt() instead starts on a grid whose event is still pending. Several
 * tests break in during the walk, so their waits belong to what is tested and cannot be shortened
 * freely.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "game/bar/mini_game_model.h"
#include "game/cards/roles_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/stages/tower/play_climb_walk.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_nodes_manager.h"

using namespace Velmark;

namespace {

class Tower : public testing::Test {
protected:
    // Rows of TowerEventCfg.
    static constexpr int kForward = 4, kBack = 6, kJump = 7, kGame = 9, kLot = 11, kBuff = 12, kFight = 18,
                         kFightOfAll = 20;

    OnlineClient client;
    PlayClimbModel& tower = *DataAccess::playClimbModel;

    TowerMapInfo& Board() { return *client.server.PlayerOf("32").Get<PlayerTowerInfo>().mutable_map_info(); }

    // Grids count from 1 and the repeated field from 0, hence grid - 1. Status 1 marks the event
    // as pending. All of it is written to the server's board before the screen opens, so that the
    // screen finds it there.
    void OpenAt(int event, int grid = 5) {
        Board().mutable_map_grids(grid - 1)->set_event_id(event);
        Board().set_cur_grid(grid);
        Board().set_event_status(1);
        client.Open("PlayClimbUI").Wait(1);
    }

    // Of several, the one that is shown.
    void TapShown(const std::string& name) {
        for (auto* button : UINodesManager::NormalUIRoot()->Below<CustomButton>(false)) {
            // The comma expression is void as a whole, so it can be returned from here: it
            // presses, waits and leaves the loop before FAIL() is reached.
            if (button->goName() == name) return button->Press(), void(client.Wait(0.5));
        }
        FAIL() << name;
    }

    // Two locks are checked, since either of them alone stops the player: the mask over the screen
    // and the button's own state.
    bool MayThrow() {
        return !client.Shows("MaskGo") && eng::Node::FindAnywhere("PlayBtn")->Get<CustomButton>()->IsInteractable();
    }

    void ReceiveThrow(std::initializer_list<std::pair<int, int>> steps) {
        SC_TOWER_THROW_DICE reply;
        reply.set_dice(3);
        for (const auto& [grid, event] : steps) {
            TowerEventInfo& step = *reply.add_event_info();
            step.set_new_grid(grid);
            step.set_event_id(event);
            if (event == kBuff) step.add_buffs(2);
        }
        client.Receive(reply);
    }
};

TEST_F(Tower, PlaysAChainOfMovesAndFiresEachGridOnce) {
    client.Open("PlayClimbUI").Wait(1);
    ReceiveThrow({{4, kForward}, {6, kJump}, {10, kBack}, {8, kBuff}});
    client.Wait(25);
    EXPECT_FALSE(MayThrow());
    client.Wait(5);
    EXPECT_EQ(tower.Info().map_info().cur_grid(), 8);
    EXPECT_EQ(client.Text("itemNameText"), "定心丸：台风+8%");
    client.Tap("CloseBtn");

    // This reply names no step after the back event, so the figure has nowhere further to go and
    // the controls must be released.
    ReceiveThrow({{10, kBack}});
    client.Wait(4.5);
    EXPECT_TRUE(MayThrow());
    EXPECT_EQ(tower.GetBuffShowList().size(), 3u);
}

TEST_F(Tower, DropsAThrowWhenTheBoardIsBuiltAnew) {
    client.Open("PlayClimbUI").Wait(1);
    ReceiveThrow({{6, kBuff}});
    client.Wait(3.7);
    // The board is asked for while the figure is still walking. The old throw must neither open
    // its buff window later nor leave the controls locked.
    tower.CS_TOWER_INFO();
    client.Wait(5);
    EXPECT_TRUE(MayThrow());
    EXPECT_FALSE(client.Shows("PlayClimbCompleteBuffPop"));
}

TEST_F(Tower, StaysLockedWhenItsStateComesJustBeforeAThrow) {
    client.Open("PlayClimbUI").Wait(1);
    SC_TOWER_INFO state;
    *state.mutable_tower_info() = client.server.PlayerOf("32").Get<PlayerTowerInfo>();
    // The state is dispatched directly and the throw follows without a wait. Building the board
    // from that state must not release the lock that the throw has just set.
    NetManager::DispatchProto(ProtoDic::GetProtoIdByProtoType(state.GetDescriptor()), state.SerializeAsString());
    ReceiveThrow({{6, kBuff}});
    client.Wait(1);
    EXPECT_FALSE(MayThrow());
}

TEST_F(Tower, BringsNoFightToAnotherScreen) {
    client.Open("PlayClimbUI").Wait(1);
    ReceiveThrow({{6, kFight}});
    // The other screen is opened before the walk reaches its fight, and the five seconds after it
    // give a late window time to show up.
    client.Wait(3.2).Open("ExpInstanceUI").Wait(5);
    EXPECT_FALSE(client.Shows("FightBeforePop"));
}

TEST_F(Tower, CanBeUsedAfterRefusals) {
    client.Open("PlayClimbUI").Wait(1);
    client.server.Refuse<CS_TOWER_THROW_DICE>(ErrorCode::EcTowerEventHandling);
    client.Tap("PlayBtn").Wait(1);
    EXPECT_TRUE(MayThrow());
    EXPECT_TRUE(HeaderUI::Instance->m_BackBtn->IsInteractable());

    client.server.Refuse<CS_TOWER_SWEEP>(ErrorCode::EcTowerSweepLimit);
    client.Tap("SweepBtn").Wait(1);
    EXPECT_FALSE(client.Shows("PlayClimbSweepPop"));
    EXPECT_EQ(tower.Info().map_info().cur_floor(), 7);

    // One grid before the last, any roll leads to the end, so the challenge that is refused next
    // comes up whatever the dice show.
    Board().set_cur_grid(Board().map_grids_size() - 1);
    tower.CS_TOWER_INFO();
    client.Wait(1).Tap("PlayBtn").Wait(5);
    client.server.Refuse<CS_TOWER_CHALLENGE>(ErrorCode::EcTowerEventNostage);
    client.Tap("CustomBtn1").Wait(1);
    EXPECT_TRUE(client.Tap("BuffBtn").Shows("PlayClimbBuffPop"));
}

TEST_F(Tower, SendsThePlacesThatAreChosen) {
    OpenAt(kFight);
    EXPECT_FALSE(MayThrow());
    TapShown("ChallengeBtn");
    client.Tap("CustomBtn1").Wait(0.5).Tap("Place1").Tap("Place3").Tap("Place5").Tap("Place4").Tap("ConfirmBtn");
    EXPECT_EQ(client.Text("Item1"), "只能上阵3人");
    // A second tap on a chosen place takes it back. The request then has three entries, as many as
    // the notice allows.
    client.Tap("Place1").Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_TOWER_CHALLENGE>().ShortDebugString(), "front_1: 1 front_2: 1 back_3: 1");
}

TEST_F(Tower, BeginsWithTheWholeLineUpWhereAllMayFight) {
    OpenAt(kFightOfAll);
    TapShown("ChallengeBtn");
    client.Tap("CustomBtn1").Wait(0.5).Tap("Place1").Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_TOWER_CHALLENGE>().ShortDebugString(), "front_1: 1 front_2: 1 back_2: 1 back_3: 1");
}

TEST_F(Tower, SendsNoEmptyPlaceWithoutThePlayersOwnCard) {
    const auto formation = std::make_shared<RoleEmbattleInfo>();
    formation->set_front_1(2);
    DataAccess::rolesModel->FormationInfo = formation;
    client.Open("PlayClimbChooseRolePop").Tap("Place4").Tap("ConfirmBtn");
    // The request marks places and does not name cards: card 2 in front_1 is sent as 1, and places
    // without a card are left out.
    EXPECT_EQ(client.Sent<CS_TOWER_CHALLENGE>().ShortDebugString(), "front_1: 1");
}

TEST_F(Tower, PlaysAThrowThatWaitedForTheConnection) {
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    const server::Player& player = client.server.PlayerOf("32");
    client.Open("PlayClimbUI").Wait(1);
    client.LoseConnection();
    // The button is pressed while the connection is down. The controls lock at once, and the throw
    // has to go out by itself after the player is connected again, as no second press follows.
    eng::Node::FindAnywhere("PlayBtn")->Get<CustomButton>()->Press();
    EXPECT_FALSE(MayThrow());
    client.Run(1.1);
    client.WaitFor([&] { return player.playing && player.IsConnected(); });
    client.Wait(1);
    EXPECT_TRUE(client.Shows("MaskGo"));
}

TEST_F(Tower, HelpIsNotCoveredWhenItsPictureIsMissing) {
    GameSet::HotConfigPath = "file:nowhere/";
    for (const char* line : {"PlayClimbHelpIntro1.jpg", "commonUWRBack", "no such packaged file", "isNetworkError",
                             "isHttpError", "responseCode"})
        client.ExpectError(line);
    client.Open("PlayClimbHelpIntroPop");
    client.WaitFor([&] { return client.Logged("PlayClimbHelpIntro1.jpg"); });
    EXPECT_FALSE(client.Wait(0.1).Shows("LoadingTips"));
}

TEST_F(Tower, TakesTheBusyOverlayAwayWithoutItsRing) {
    // The screen is released right after it was opened, so it cannot take the overlay away. That
    // has to happen without it, within 5.2 seconds.
    UIManager::Instance().OpenUI("PlayClimbUI")->ReleaseSelf();
    EXPECT_TRUE(client.Shows("LoadingTips"));
    client.Run(5.2);
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST_F(Tower, HandsInTheScoreOfAPendingGame) {
    OpenAt(kGame);
    TapShown("GameBtn");
    EXPECT_EQ(DataAccess::miniGameModel->miniGameID, MiniGameModel::kDifference);
    DataAccess::miniGameModel->OnMiniGameEnd({12000});
    client.Wait(1);
    EXPECT_EQ(client.Sent<CS_TOWER_LITTLE_GAME>().score(), 12000);
    EXPECT_TRUE(client.Shows("RewardsUI"));
    EXPECT_FALSE(tower.IsEventPending());
}

TEST_F(Tower, DrawsAPendingLotByItsButton) {
    OpenAt(kLot);
    EXPECT_FALSE(MayThrow());
    TapShown("GameBtn");
    client.Tap("drawLotButton").Wait(5);
    EXPECT_TRUE(MayThrow());
}

TEST_F(Tower, HasNoWayOnFromTheTopFloor) {
    Board().Clear();
    Board().set_cur_floor(8);
    tower.CS_TOWER_INFO();
    client.Wait(0.5);
    // The request has to come first: Clear() left the board without grids, and map_grids_size()
    // would give 0 instead of the last grid.
    Board().set_cur_grid(Board().map_grids_size());
    client.Open("PlayClimbUI").Wait(0.5);
    EXPECT_EQ(client.Text("Item1"), "恭喜完成所有挑战，后续层数施工建设中……");
    EXPECT_FALSE(client.Shows("NextFloorBtn"));
    EXPECT_FALSE(MayThrow());
}

TEST(PlayClimbWalk, CanBeMadeAnywhere) {
    TestClient client;
    PlayClimbWalk* figure = PlayClimbWalk::Init(UINodesManager::NormalUIRoot());
    EXPECT_TRUE(client.Shows("anim"));
    figure->Hide();
    EXPECT_FALSE(client.Shows("anim"));
}

}  // namespace
