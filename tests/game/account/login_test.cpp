// From the begin screen to the chosen role, with the stand-in game server.
#include <gmock/gmock.h>

#include <set>

#include "client/account_host.h"
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/game_init.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/host/host.h"
#include "engine/test/test_http.h"
#include "game/account/game_begin_ui.h"
#include "game/account/host_message_bridge.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/story/plot_cg.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "server/game_server.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

// The placeholders take the ports of the two servers. The entry between them has a port that is no
// number: it is reported as an error and left out of the choice.
constexpr const char* kServers = R"(<List><Area><Item AREA="一区" IP="127.0.0.1" PORT="{0}" SERVERID="1"/></Area>
    <Item AREA="没有门" IP="127.0.0.1" PORT="no" SERVERID="9"/>
    <Item AREA="二区" IP="127.0.0.1" PORT="{1}" SERVERID="2"/></List>)";

// Steps a server from the game's own fixed update. The server therefore moves only while the
// client runs frames, and a test that waits for it must keep the client running.
struct ServerSteps : eng::Component {
    void OnFixed() override { server->Step(); }
    server::GameServer* server = nullptr;
};

// The game at its begin screen, and two game servers to choose from.
struct Login : testing::Test {
    // The order of the members matters. The servers come before the list, which is formatted with
    // their ports, and the client comes last, so that it goes first while the ServerSteps in its
    // scene still point to the servers.
    server::GameServer first, second;
    eng::TestHttp http{{"/list", {.body = eng::Format(kServers, first.Port(), second.Port())}}};
    std::unique_ptr<TestClient> client;

    // Opens the begin screen on the given platform and returns once a server area is shown. The
    // new client is built before the old one is released, so a test that begins more than once
    // resets the client first.
    void Begin(GameSet::e_Platform platform) {
        client = std::make_unique<TestClient>();
        GameSet::mPlat = platform;
        GameSet::ServerPortList = http.Address("/list");
        NetManager::Instance->standIn = nullptr;
        for (server::GameServer* server : {&first, &second})
            eng::Node::Create("Server", GameInit::gameRoot.Get())->Add<ServerSteps>()->server = server;
        if (platform == GameSet::e_Platform::Orvo) HostMessageBridge::Init();
        // Has to be announced before the screen opens, since opening it reads the list with the
        // bad port.
        client->ExpectError("没有门 has no port");
        client->Open("GameBeginUI");
        client->WaitFor([&] { return !client->Text("areaText").empty(); });
        client->Wait(0.1);
    }
    // The platform is static and would otherwise carry over into the next test.
    ~Login() override { GameSet::mPlat = GameSet::e_Platform::None; }

    // Plays the part of the host: hands a text to the bridge as the host would and gives the game
    // time to react.
    void Host(const char* method, const char* text) {
        eng::Host::Receive("HostMessageBridge", method, text);
        client->Wait(0.4);
    }
    void ExpectAnswerInLog() {}

    template <class Message>
    Message Await(server::GameServer& server) {
        // The condition itself takes the message from the server, so it is kept here for the
        // return. Waiting runs the client and with it the server. Two calls for the same type
        // therefore see two different messages.
        std::shared_ptr<google::protobuf::Message> taken;
        client->WaitFor([&] { return (taken = server.Take(Message::descriptor())) != nullptr; });
        return static_cast<const Message&>(*taken);
    }
};

}  // namespace

TEST_F(Login, NewPlayerMakesARole) {
    Begin(GameSet::e_Platform::None);
    client->Tap("ClickPlatBtn").Tap("button");
    EXPECT_TRUE(client->Shows("LoginUI"));  // nothing was typed
    client->Type("inputField", "新人").Tap("button");
    const auto login = Await<CS_LOGIN>(first);
    // The octal bytes are the UTF-8 form of the typed name. An account typed by hand has no
    // timestamp or signature, and it goes out as verified and 18 years old.
    EXPECT_EQ(login.ShortDebugString(), R"(channel_id: 1 open_id: "\346\226\260\344\272\272" is_verify: 1 age: 18)");
    client->WaitFor([&] { return client->Shows("CreatRoleUI"); });
    client->Wait(0.5);
    // Finding the text at position 0 makes this a test for a prefix: the proposed nickname starts
    // with that character.
    EXPECT_EQ(client->Text("inputField2").rfind("小", 0), 0u);

    client->Tap("Man");
    // Eight Chinese characters, fifteen letters and nothing but blanks, among them the wide one,
    // are all refused as names.
    for (const char* refused : {"一二三四五六七八", "fifteen letters", " \u3000 "}) {
        client->Type("inputField1", refused).Type("inputField2", "小光").Tap("NextStepBtn");
        EXPECT_FALSE(client->Shows("BeginBtn")) << refused;
    }
    client->Type("inputField1", "星光").Tap("NextStepBtn");
    EXPECT_EQ(client->Text("ChosenNickname"), "小光");
    // The connection is lost after the names are settled. The first tap on BeginBtn then brings a
    // request for the player list over a new connection, and the form must still be there for the
    // second tap, which creates the role with the same name.
    first.Disconnect();
    client->WaitFor([] { return !NetManager::Instance->IsConnect(); });
    client->Tap("BeginBtn");
    Await<CS_PLAYER_LIST>(first);
    client->WaitFor([&] { return !client->Shows("LoadingTips"); });
    client->Wait(0.5).Tap("BeginBtn");
    const auto role = Await<CS_CREATE_PLAYER>(first);
    EXPECT_EQ(role.job_index(), 3);
    EXPECT_EQ(role.name(), "星光");
    // A created role is selected without another tap; its id comes from the server and can't be 0.
    EXPECT_NE(Await<CS_SELECT_PLAYER>(first).player_id(), 0u);
    client->WaitFor([&] { return client->Shows("PlotReviewUI"); });
    EXPECT_EQ(Await<CS_FINISH_PLOT_REVIEW>(first).plot_review_id(), 10101);
    EXPECT_TRUE(PlotCG::IsPlaying());
    EXPECT_EQ(DataAccess::rolesModel->AllRolesInfos().size(), 1u);
}

TEST_F(Login, OldPlayerTriesAgainAfterARefusal) {
    Begin(GameSet::e_Platform::None);
    // The refusal is used up by one login. The second login passes, and since this account already
    // has a role, the game goes on to MainUI without CreatRoleUI.
    first.Refuse<CS_LOGIN>(ErrorCode::EcLoginVerifyFail);
    client->Tap("ClickPlatBtn").Type("inputField", "32").Tap("button");
    Await<CS_LOGIN>(first);
    client->WaitFor([&] { return !client->Shows("LoadingTips"); });
    client->Wait(0.5).Tap("button");  // over the open connection
    Await<CS_LOGIN>(first);
    EXPECT_NE(Await<CS_SELECT_PLAYER>(first).player_id(), 0u);
    client->WaitFor([&] { return client->Shows("MainUI"); });
}

TEST_F(Login, ALostConnectionLeavesTheFormUsable) {
    Begin(GameSet::e_Platform::None);
    // A silent server takes the login but doesn't answer, so the form is still waiting when the
    // connection drops. The server must speak again before the second attempt, which is expected
    // to get through.
    first.silent = true;
    client->Tap("ClickPlatBtn").Type("inputField", "32").Tap("button");
    Await<CS_LOGIN>(first);
    first.silent = false;
    first.Disconnect();
    client->WaitFor([&] { return !client->Shows("LoadingTips"); });
    client->Wait(0.5).Tap("button");
    EXPECT_NE(Await<CS_SELECT_PLAYER>(first).player_id(), 0u);
}

// Twelve runs: four screens, each with a refusal, a lost connection and a server that stays silent
// while a request is under way. Afterwards the loading tips must be gone and the player must have
// a button that leads on.
TEST_F(Login, WhatGoesWrongLeavesAWayOn) {
    enum class Mishap { Refusal, Loss, Silence };
    for (const std::string_view place : {"GameBeginUI", "LoginUI", "CreatRoleUI", "MainUI"}) {
        for (const Mishap mishap : {Mishap::Refusal, Mishap::Loss, Mishap::Silence}) {
            SCOPED_TRACE(eng::Format("{} {}", place, static_cast<int>(mishap)));
            client.reset();
            first.silent = false;
            first.received.clear();
            // With an account of the host, ClickPlatBtn logs in at once; without a platform the
            // same button opens LoginUI. That makes the host the way to have a request start on
            // the begin screen itself.
            Begin(place == "GameBeginUI" ? GameSet::e_Platform::Orvo : GameSet::e_Platform::None);
            const char* button = place == "GameBeginUI" ? "ClickPlatBtn" : place == "LoginUI" ? "button" : "BeginBtn";
            if (place == "GameBeginUI") {
                Host("Message_LoginSuccess", "32|100|signed|1|30");
            } else {
                client->Tap("ClickPlatBtn")
                    .Type("inputField",
                          place == "CreatRoleUI" ? eng::Format("新人{}", static_cast<int>(mishap)) : "32");
            }
            if (place == "CreatRoleUI" || place == "MainUI") {
                client->Tap("button").WaitFor([&] { return client->Shows(std::string(place)); });
                client->Wait(0.5);
            }
            if (place == "CreatRoleUI") client->Tap("NextStepBtn");

            // The server is silent for all three mishaps, so that none is overtaken by a proper
            // answer. Clearing what it received makes the wait below end with the request of this
            // step and not with an earlier one.
            first.silent = true;
            first.received.clear();
            if (place == "MainUI") {
                // This makes the running game send a request without any button being tapped.
                client->Receive(SC_LOGIN());  // the server has forgotten the player
            } else {
                client->Tap(button);
            }
            client->WaitFor([&] { return !first.received.empty(); });
            if (mishap == Mishap::Refusal) {
                // The refusal is handed straight to the client, since the server is silent.
                SC_SELECT_PLAYER refusal;
                refusal.set_result(1);
                client->Receive(refusal);
            } else if (mishap == Mishap::Loss) {
                first.Disconnect();
                // The loss may be told by an alert or by a toast about the connection, depending
                // on the screen.
                const auto isTold = [&] {
                    return client->Shows("AlertTop") ||
                           (client->Shows("Item1") && client->Text("Item1").starts_with("连接"));
                };
                while (!isTold())  // a game that begins anew tries it again first
                    client->Run(0.1);
            } else {
                // One long frame. The game still waits after 14 seconds and has given up after 1.1
                // more, which sets bounds to its patience on both sides.
                client->Frame(14);
                EXPECT_FALSE(client->Shows("AlertTop"));
                EXPECT_TRUE(NetManager::Instance->IsConnect());
                client->Frame(1.1);
            }
            client->Wait(0.5);
            EXPECT_FALSE(client->Shows("LoadingTips"));
            // MainUI has no form to try again on, so there an alert has to lead the player out;
            // the other screens keep their button.
            EXPECT_EQ(client->Shows("AlertTop"), place == "MainUI");

            first.received.clear();
            if (place == "MainUI") {
                // The alert can't be dismissed, only confirmed. That leads back to the begin
                // screen, which reads the server list anew and so reports the bad port once more.
                EXPECT_FALSE(client->Shows("CloseBtn"));
                client->ExpectError("没有门 has no port");
                client->Tap("ConfirmBtn").Wait(0.5).WaitFor([&] { return !client->Text("areaText").empty(); });
            } else {
                // The server is still silent, so what counts is that the button sends a request
                // again, not that the login succeeds.
                client->Tap(button).WaitFor([&] { return !first.received.empty(); });
            }
        }
    }
}

TEST_F(Login, ANewRoleOutlastsAServerThatIsGone) {
    Begin(GameSet::e_Platform::None);
    client->Open("CreatRoleUI").Tap("NextStepBtn");
    // Relies on nothing listening at port 1, so the connection fails. The form with its BeginBtn
    // must survive that, or the names would have to be entered again.
    DataAccess::loginModel->DefaultServer->PORT = "1";
    client->ExpectError("连接失败");
    client->Tap("BeginBtn").WaitFor([&] { return !client->Shows("LoadingTips"); });
    EXPECT_TRUE(client->Shows("BeginBtn"));
}

TEST_F(Login, AskingForTheRoleAnewEndsTheOldGame) {
    Begin(GameSet::e_Platform::None);
    // An id other than 0 stands for a game in progress; SC_LOGIN then closes the forms that are
    // open. The id is static, so the test puts it back at the end.
    PlayerRoleInfo::PlayerId = 5;
    client->Open("GalleryUI").Receive(SC_LOGIN());
    EXPECT_FALSE(client->Shows("GalleryUI"));
    PlayerRoleInfo::PlayerId = 0;
}

TEST_F(Login, AccountOfTheHostTriesAgainOnAnotherServer) {
    Begin(GameSet::e_Platform::Orvo);
    GameBeginUI::SdkDoing();
    EXPECT_EQ(client->HostCalls().back().method, "login");
    EXPECT_FALSE(client->Shows("BtnUserCenter"));
    // The fields are account, timestamp, signature, verified and age, and they reappear in the
    // login that the second server receives below. The age of 17 brings the notice for minors.
    Host("Message_LoginSuccess", "7|100|signed|1|17");
    EXPECT_TRUE(client->Shows("BtnUserCenter"));
    EXPECT_THAT(client->Text("ToastTop"), testing::HasSubstr("防沉迷"));

    first.Refuse<CS_LOGIN>(ErrorCode::EcLoginVerifyFail);
    client->Tap("ClickPlatBtn");
    Await<CS_LOGIN>(first);
    client->WaitFor([&] { return !client->Shows("LoadingTips"); });
    // The items count from 0 and the entry without a port is left out, so item 1 is the second
    // server.
    client->Tap("btnSelectServer").Tap("GameServerItemUI1");
    EXPECT_EQ(client->Text("areaText"), "二区");
    client->Tap("ClickPlatBtn");
    const auto login = Await<CS_LOGIN>(second);
    EXPECT_EQ(login.ShortDebugString(),
              R"(channel_id: 1 open_id: "7" timestamp: "100" sign: "signed" is_verify: 1 age: 17)");
    // The chosen area is also stored on the device.
    EXPECT_EQ(LocalDataSave::Instance().GetStringData("Login_Server_Area", false), "二区");
}

TEST_F(Login, PlayersHearThatAServerDoesNotAnswer) {
    for (const auto platform : {GameSet::e_Platform::None, GameSet::e_Platform::Orvo}) {
        client.reset();
        Begin(platform);
        DataAccess::loginModel->DefaultServer->PORT = "1";
        client->ExpectError("连接失败");
        client->Tap("ClickPlatBtn");
        // Without a platform there is LoginUI in between, and the connection is tried only from
        // there.
        if (platform == GameSet::e_Platform::None) client->Type("inputField", "32").Tap("button");
        client->WaitFor(
            [&] { return client->Shows("ToastTop") && client->Text("ToastTop") == "连接服务器失败，请稍后再试"; });
    }
}

TEST_F(Login, HostHearsWhoPlaysWhenThatIsKnown) {
    Begin(GameSet::e_Platform::Orvo);
    // The role is confirmed before its id is known, so the host must not hear anything yet. Once
    // the id is there, the calls follow within two seconds.
    client->Receive(SC_SELECT_PLAYER());
    EXPECT_TRUE(client->HostCalls().empty());
    PlayerRoleInfo::PlayerId = 5;
    PlayerRoleInfo::Level = 3;
    client->Wait(2);
    // Cleared before the checks, because a failing ASSERT leaves the test at once and the static
    // role would stay behind.
    PlayerRoleInfo::Clear();
    ASSERT_EQ(client->HostCalls().size(), 2u);
    EXPECT_EQ(client->HostCalls()[0].method, "helpshiftLogin");
    EXPECT_THAT(client->HostCalls()[1].texts, testing::ElementsAre("5", "", "3", "0", "0", "1"));
}

TEST_F(Login, RealNameCheckComesBeforeThePlay) {
    Begin(GameSet::e_Platform::Orvo);
    // The fourth field is 0: the account isn't verified, so the form for the real name comes up.
    // It calls the host only when both name and number are filled in.
    Host("Message_LoginSuccess", "7|100|signed|0|0");
    client->Tap("btnDone").Type("NameInput", "星光").Tap("btnDone");
    EXPECT_TRUE(client->HostCalls().empty());
    client->Type("IdInput", "110101200901010011").Tap("btnDone");
    EXPECT_THAT(client->HostCalls().back().texts, testing::ElementsAre("星光", "110101200901010011"));

    // A failed status, broken JSON, a missing second field and an age that is no number. After
    // each of them the form stays open and the age stays 0.
    for (const char* refused : {"1|", "0|{broken", "0", R"(0|{"age":"old"})"}) {
        if (std::string_view(refused).ends_with('}')) ExpectAnswerInLog();
        Host("Message_RealNameBack", refused);
        EXPECT_TRUE(client->Shows("GameRealNamePop")) << refused;
        EXPECT_EQ(HostMessageBridge::playerAge, 0) << refused;
    }
    ExpectAnswerInLog();
    // Status 0 with an age in digits ends the check. The marked fields let the test see that the
    // answer is logged without them, while the time stays readable.
    Host("Message_RealNameBack", R"(0|{"age":"16","time":"1","idCard":"secret","vsign":"secret","sign":"secret"})");
    EXPECT_FALSE(client->Shows("GameRealNamePop"));
    EXPECT_EQ(HostMessageBridge::playerAge, 16);
    EXPECT_TRUE(client->Logged(R"("time":"1")"));
    // Logging out in the user center makes the game ask the host for a login again.
    Host("Message_UserCenterLogout", "secret");
    EXPECT_EQ(client->HostCalls().back().method, "login");
    EXPECT_FALSE(client->Logged("secret"));
}

TEST_F(Login, MalformedTextsOfTheHostChangeNothing) {
    Begin(GameSet::e_Platform::Orvo);
    Host("Message_LoginSuccess", "7|100|signed|1|30");
    // Nothing, too few fields, an age that is no number, and an empty verified field. Each must be
    // refused as a whole: account 7 stays, and the signature must not show up in the log.
    for (const char* text : {"", "8", "8|100|secret|1", "8|100|secret|1|old", "8|100|secret||30"}) {
        client->ExpectError("LoginSuccess is malformed");
        Host("Message_LoginSuccess", text);
    }
    client->ExpectError("UserCenterChangeAccount is malformed");
    Host("Message_UserCenterChangeAccount", "8|100|secret");
    EXPECT_EQ(HostMessageBridge::orvoplat_uid, "7");
    EXPECT_FALSE(client->Logged("secret"));
    // A change of account has four fields, without the verified one: account, timestamp,
    // signature, age. The text refused above lacked the age.
    Host("Message_UserCenterChangeAccount", "8|200|other|20");
    EXPECT_EQ(HostMessageBridge::orvoplat_uid, "8");
    EXPECT_TRUE(client->Shows("GameBeginUI"));
}

TEST_F(Login, AccountsOfThisMachineNeedNoPublisher) {
    Begin(GameSet::e_Platform::Orvo);
    eng::Host::Use(std::make_shared<AccountHost>());
    GameBeginUI::SdkDoing();
    HostMessageBridge::SdkShowHelpShift();
    client->Wait(0.4).Tap("BtnUserCenter").Tap("CancelBtn");  // stays who he is
    EXPECT_THAT(client->Text("ToastTop"), testing::HasSubstr("客服"));
    client->Tap("BtnUserCenter").Tap("ConfirmBtn").Tap("ClickPlatBtn");
    EXPECT_EQ(Await<CS_LOGIN>(first).open_id(), "32");
    EXPECT_NE(Await<CS_SELECT_PLAYER>(first).player_id(), 0u);
    // A second host object must name the same account as the first one did.
    eng::Host::Use(std::make_shared<AccountHost>());  // as after a restart
    GameBeginUI::SdkDoing();
    EXPECT_EQ(HostMessageBridge::orvoplat_uid, "32");
}

TEST(ServerList, CanBeAskedForAgain) {
    // Three refusals and then the list. Each refusal logs six lines, so 18 errors are announced,
    // while the bad port is reported once, for the one answer that has a list. The ports are mere
    // numbers here, as nothing connects to them.
    eng::TestHttp http{{"/list", {.body = eng::Format(kServers, 1, 2), .refusals = 3}}};
    TestClient client;
    GameSet::ServerPortList = http.Address("/list");
    for (int i = 0; i < 3; ++i) {
        for (const char* line : {"commonUWRBack error", "with status 503", "http:", "isNetworkError False",
                                 "isHttpError True", "responseCode 503"})
            client.ExpectError(line);
    }
    client.ExpectError("没有门 has no port");
    client.Open("GameBeginUI");
    while (!client.Shows("AlertTop"))
        client.Frame();
    // One confirmation has to be enough to get the list.
    client.Wait(0.5).Tap("ConfirmBtn");
    client.WaitFor([&] { return client.Text("areaText") == "一区"; });
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST(RandomNames, TakeTheGivenNameFromTheListOfTheirSex) {
    // A fixed seed keeps the draws the same in every run; a thousand of them for each sex must
    // then reach every name.
    eng::Random::Shared().Seed(1);
    TestClient client;
    const auto& words = ConfigService::Instance().NameRandomExtractCfgList;
    std::set<std::string> seen[2];
    for (int i = 0; i < 1000; ++i) {
        for (const int sex : {0, 1}) {
            const std::string drawn = DataAccess::loginModel->GetRandomSortName(sex);
            // The drawn text is the full name, a bar and the given name, so the part before the
            // bar has to contain the part after it.
            const std::string givenName = drawn.substr(drawn.find('|') + 1);
            EXPECT_NE(drawn.substr(0, drawn.find('|')).find(givenName), std::string::npos) << drawn;
            seen[sex].insert(givenName);
        }
    }
    for (const auto& row : words) {
        // The last row takes no part in the drawing, which is why the count below is one less than
        // the number of rows.
        if (&row == words.GetLast()) continue;
        EXPECT_TRUE(seen[0].contains(row.FirstName2)) << row.FirstName2;
        EXPECT_TRUE(seen[1].contains(row.FirstName1)) << row.FirstName1;
    }
    EXPECT_EQ(seen[0].size(), static_cast<size_t>(words.Count() - 1));
}
