/*
 * Plays connection losses between a real client and a test server in one process. OnlineClient
 * runs both, and the tests cut the connection, drop single messages or call ReConnectServer
 * directly, then look at the login requests, the shown forms and the player's data. Some tests
 * take DefaultServer away, so that each try fails at once and the counting of failures can be
 * watched without a network.
 */
#include <gtest/gtest.h>

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/local_data_save.h"
#include "core/timer_heap.h"
#include "game/account/login_model.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "net/frame_reader.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "tests/online_client.h"
#include "tests/server/wire_client.h"

using namespace Velmark;

TEST(ConnectionLoss, LogsInAgainOverANewConnection) {
    OnlineClient client;
    // With false the key belongs to the device and not to a player. The value comes back as the
    // open_id of the login.
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    // Three losses in a row would bring up AlertTop, as GivesUpAtTheThirdTime shows. Here each one
    // is followed by a login that succeeds, which starts the count again.
    for (int loss = 1; loss <= 4; ++loss) {              // none of them counts as one too many
        ASSERT_TRUE(NetManager::Instance->IsConnect());  // as when the phone has changed its network
        CorePlugins::Instance().ReConnectServer();
        std::shared_ptr<google::protobuf::Message> login;
        client.WaitFor([&] { return (login = client.server.Take(CS_LOGIN::descriptor())) != nullptr; });
        const auto& request = static_cast<const CS_LOGIN&>(*login);
        EXPECT_EQ(request.open_id(), "32");
        EXPECT_EQ(request.is_reconnect(), 1);
        EXPECT_EQ(request.age(), 18);
        client.Settle();
        EXPECT_FALSE(client.Shows("AlertTop"));
    }
}

// Runs the client in steps of 0.1 until it begins to connect, and holds only this time against
// longest. How long the connection itself then takes does not count.
static void ComeBack(OnlineClient& client, double longest) {
    double seconds = 0;
    for (; !NetManager::Instance->IsConnecting() && !NetManager::Instance->IsConnect(); seconds += 0.1)
        client.Run(0.1);
    EXPECT_LT(seconds, longest);
    client.WaitFor([&] { return NetManager::Instance->IsConnect() && client.server.HasConnections(); });
}

TEST(ConnectionLoss, NeverThrowsThePlayerOutWhileTheServerIsThere) {
    OnlineClient client;
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    // Bytes of an unfinished frame must be dropped with their connection, or the first frame of
    // the next one would be read as their rest.
    const std::string half = FrameHeader(114, 50) + "the rest never comes";
    for (const std::string& last : {std::string(), half}) {
        client.server.PushBytes(last);
        client.server.Step();
        DataAccess::playerInfoModel->CsReName("星光");  // unread, it makes this a reset
        client.LoseConnection();
        ComeBack(client, 2);      // also soon after the last time
        client.LoseConnection();  // before it has answered the login
        ComeBack(client, 20);
        client.WaitFor([&] { return client.server.PlayerOf("32").IsConnected(); });
        client.Settle();
        EXPECT_FALSE(client.Shows("AlertTop"));
        EXPECT_FALSE(client.Shows("LoadingTips"));
    }
}

// What the server did is unknown then, so the game is loaded anew, and shows what is true.
TEST(ConnectionLoss, BeginsAnewWhenItHasMissedAnAnswer) {
    const std::string before = OnlineClient().server.PlayerOf("32").Get<PlayerInfo>().open_info().name();
    // When the request is lost, the server has not renamed the player and the old name is true;
    // when only the answer is lost, the new one is. The client can't tell these apart.
    const std::pair<server::Loss, std::string> cases[] = {{server::Loss::Request, before},
                                                          {server::Loss::Answer, "星光"}};
    for (const auto& [loss, name] : cases) {
        OnlineClient client;
        LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
        client.server.losesNext = loss;
        DataAccess::playerInfoModel->CsReName("星光");
        client.Wait(12);
        // After 12 seconds the client still shows the old name in both cases; within 18 it has
        // logged in with is_reconnect 0 and taken the name from the server.
        EXPECT_EQ(PlayerRoleInfo::Name, before);
        client.Wait(6);
        EXPECT_EQ(client.Sent<CS_LOGIN>().is_reconnect(), 0);
        EXPECT_EQ(PlayerRoleInfo::Name, name);
        EXPECT_TRUE(client.Shows("MainUI"));
        EXPECT_TRUE(client.Shows("ToastTop"));
    }
}

TEST(ConnectionLoss, MayComeAgainBeforeTheGameHasBegunAnew) {
    OnlineClient client;
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    // The server no longer counts the player as playing, so the client can't just go on: its data
    // is cleared and MainUI has to be opened again.
    client.server.PlayerOf("32").playing = false;
    client.LoseConnection();
    ComeBack(client, 2);
    // PlayerId 0 marks the moment between the old game and the new one, and the second loss has to
    // fall into it.
    client.WaitFor([] { return PlayerRoleInfo::PlayerId == 0; });
    client.LoseConnection();
    client.Run(0.1);
    EXPECT_TRUE(client.Shows("LoadingTips"));  // no form is open
    ComeBack(client, 20);
    client.WaitFor([&] { return client.Shows("MainUI"); });
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST(ConnectionLoss, AnAcceptedLoginEndsTheCount) {
    OnlineClient client;
    DataAccess::loginModel->DefaultServer.reset();
    SC_LOGIN accepted;
    accepted.set_is_reconnect(1);
    for (int loss = 1; loss <= 4; ++loss) {
        client.ExpectError("没有可连接的服务器");
        CorePlugins::Instance().ReConnectServer();
        // Hands the client an accepted login as if the server had sent it. Without this the third
        // round would end in AlertTop.
        NetManager::DispatchProto(ProtoDic::GetProtoIdByProtoType(SC_LOGIN::descriptor()),
                                  accepted.SerializeAsString());
        client.Run(0.1);
        EXPECT_FALSE(client.Shows("AlertTop")) << loss;
    }
}

TEST(ConnectionLoss, IsNoticedAtOnceButTriesTakeTheirTime) {
    OnlineClient client;
    DataAccess::loginModel->DefaultServer.reset();
    client.LoseConnection();
    client.ExpectError("没有可连接的服务器");  // once
    client.Run(1.1);
    EXPECT_TRUE(client.Shows("LoadingTips"));
    // Together with the 1.1 seconds above, 6.1 seconds pass in which no second try may report its
    // error.
    client.Run(5);
}

TEST(ConnectionLoss, GivesUpAtTheThirdTime) {
    OnlineClient client;
    DataAccess::loginModel->DefaultServer.reset();
    for (int loss = 1; loss <= 3; ++loss) {
        // The first two tries report that there is no server. The third makes no try and shows the
        // alert instead, so no error is expected from it.
        if (loss < 3) client.ExpectError("没有可连接的服务器");
        EXPECT_FALSE(client.Shows("AlertTop"));
        CorePlugins::Instance().ReConnectServer();
    }
    client.Run(0.5);
    EXPECT_FALSE(client.Shows("LoadingTips"));
    EXPECT_EQ(client.Text("Content"), "连接已经断开，需要回到主界面重新登录。");
}

TEST(ConnectionLoss, WhoeverIsReplacedByAnotherClientStaysAway) {
    OnlineClient client;
    // Held in a variable because the second connection has to stay open while the first client is
    // watched.
    SocketHandle other = ConnectTo(client.server);
    client.server.Step();
    client.server.Admit("32");
    client.WaitFor([&] { return client.Shows("AlertTop"); });
    EXPECT_EQ(client.Text("PopFrame/Content"), "您的账号在别处登录，当前连接已断开。");
    // Coming back by itself would throw the other client out in turn, so for 30 seconds no login
    // may be sent.
    client.Run(30);
    EXPECT_FALSE(client.server.Take(CS_LOGIN::descriptor()));
    other = SocketHandle();
    client.Tap("PopFrame/ConfirmBtn").Wait(1);
    EXPECT_TRUE(client.Shows("GameBeginUI"));
}

TEST(ConnectionLoss, LeavesNothingForTheNextPlayer) {
    OnlineClient client;
    const eng::Ref<Live2dRTMgr> stage = Live2dRTMgr::LoadL2dNode("Live2dRoot", false);
    int late = 0, ticks = 0;
    // Leaves the game from inside a message handler, while the next message is already on its way.
    // That one must not reach its handler any more.
    const auto leave = [](const auto&) { CorePlugins::Instance().BackGameStart(); };
    NetManager::Instance->AddHandler(NTF_PLAYER_GRADE::descriptor(), leave);
    NetManager::Instance->AddHandler(NTF_DROP_INFO::descriptor(), [&](const auto&) { ++late; });
    TimerHeap::AddTimer(100, 100, [&] { ++ticks; });
    client.server.Push(NTF_PLAYER_GRADE());
    client.server.Push(NTF_DROP_INFO());
    client.WaitFor([&] { return client.server.Take(CS_LOGOUT::descriptor()) != nullptr; });
    client.WaitFor([&] { return !client.server.HasConnections(); });

    NetManager::Instance->SendConnect();
    client.WaitFor([&] { return NetManager::Instance->IsConnect() && client.server.HasConnections(); });
    client.server.Admit("32");
    client.Wait(1);
    // The reference turns empty when its object is destroyed, so the stage has gone with the old
    // game. The handler and the timer have gone too, even after a new login.
    EXPECT_FALSE(stage);
    EXPECT_EQ(late, 0);
    EXPECT_EQ(ticks, 0);
}
