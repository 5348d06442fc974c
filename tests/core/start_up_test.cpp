// From the first scene to the begin screen.
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "core/timer_heap.h"
#include "engine/host/host.h"
#include "engine/test/test_http.h"
#include "net/base_model.h"
#include "tests/test_client.h"

namespace {

constexpr const char* kConfig = R"(<Config mPlat="0" EnableLog="1" EnableSave="0" JumpPlot="0" GMClickEnabled="1"
    ShowNewGuide="1" ServerPortList="servers.xml"/>)";

// Gives the text table as bytes, saved while the client that loads the tables is alive.
// ConfigService keeps its tables after that client ends, which ChangedTexts relies on.
std::string PackagedTexts() {
    TestClient client;
    return ConfigService::Instance().TextCfgList.Save();
}

// The same table with one text changed, in bytes of the same length.
std::string ChangedTexts(std::string bytes) {
    // Needs a table with at least one row whose text occurs in the bytes; if find failed, replace
    // would throw std::out_of_range.
    const std::string text = ConfigService::Instance().TextCfgList.GetAt(0)->Content;
    return bytes.replace(bytes.find(text), text.size(), text.size(), '#');
}

// "10LoginModel" becomes "Login".
std::string ShortName(std::string type) {
    // With GCC and Clang the typeid name of a class begins with its length. Erasing "10" leaves
    // "LoginModel", where rfind gives 5 and substr keeps "Login"; a name without "Model" stays
    // whole, as rfind then gives npos.
    type.erase(0, type.find_first_not_of("0123456789"));
    return type.substr(0, type.rfind("Model"));
}

// The tests take the existence of the login model as the sign that start-up is through.
bool IsUp() {
    return DataAccess::loginModel;
}

// A refused request logs six lines, so count has to equal the number of refusals that the test
// server gives.
void ExpectRefusals(TestClient& client, int count) {
    for (int i = 0; i < count; ++i) {
        for (const char* line : {"commonUWRBack error", "with status 503", "http:", "isNetworkError False",
                                 "isHttpError True", "responseCode 503"})
            client.ExpectError(line);
    }
}

}  // namespace

TEST(StartUp, GoesOnWhenAllTablesAreThere) {
    const std::string packaged = PackagedTexts();
    eng::TestHttp http{
        {"/1.2.2/Config.xml", {.body = kConfig}},
        {"/1.2.2//GameConfigList.xml", {.body = R"(<List><A><Item Name="TextCfg"/></A><Item Name="Unknown"/></List>)"}},
        {"/1.2.2/config/TextCfg.dat", {.body = ChangedTexts(packaged), .refusals = 2}}};
    TestClient client(http.Address("/"));
    ExpectRefusals(client, 2);
    while (!IsUp())
        client.Frame();
    // Config.xml and GameConfigList.xml take one request apiece and TextCfg.dat three, as two are
    // refused. The name Unknown adds none.
    EXPECT_EQ(http.Requests().size(), 5u);
    EXPECT_TRUE(client.Logged("加载CDN上配置TextCfg"));
    auto& texts = ConfigService::Instance().TextCfgList;
    EXPECT_TRUE(texts.GetAt(0)->Content.starts_with('#'));
    texts.Load(packaged);  // for the other tests
}

// In this order two models begin, clear, and handle a message that both serve.
TEST(StartUp, KeepsTheOrdersOfModelsThatMatter) {
    TestClient client;
    std::vector<std::string> order;
    for (const BaseModel* model : DataAccess::Models())
        order.push_back(ShortName(typeid(*model).name()));
    for (const auto& [first, second] : {std::pair{"Fight", "Guild"}, {"OnHook", "Activity"}, {"LuMao", "Shop"}}) {
        const auto found = std::ranges::find(order, first);
        // The search for the second name begins at the first, so the check fails for a wrong order
        // and also when the first is missing, since found is then end().
        EXPECT_NE(std::find(found, order.end(), second), order.end()) << first << " comes before " << second;
    }
}

TEST(StartUp, LetsThePlayerAskAgain) {
    eng::TestHttp http{{"/1.2.2/Config.xml", {.body = kConfig, .refusals = 3}},
                       {"/1.2.2//GameConfigList.xml", {.body = "<List/>"}}};
    TestClient client(http.Address("/"));
    ExpectRefusals(client, 3);
    // Three refusals use up the tries for Config.xml, and the alert comes instead of a fourth. The
    // tap on ConfirmBtn below then brings the request that is answered.
    while (!client.Shows("AlertTop"))
        client.Frame();
    client.Wait(10);  // nothing happens by itself
    EXPECT_EQ(http.Requests().size(), 3u);
    EXPECT_FALSE(client.Shows("CloseBtn"));

    // The button and the alert are silent yet. Only the first test of a program has no tables either.
    const char* reason = ConfigService::Instance().SoundCfgList.Count() ? "SE还未初始化" : "找不到音效表配置";
    for (int sound = 0; sound < 2; ++sound)
        client.ExpectError(reason);
    client.Tap("ConfirmBtn");
    EXPECT_FALSE(client.Shows("AlertTop"));
    while (!IsUp())
        client.Frame();
}

TEST(StartUp, ShowsTheBusySignWhenItTakesLong) {
    eng::TestHttp http{{"/1.2.2/Config.xml", {.body = kConfig, .held = true}},
                       {"/1.2.2//GameConfigList.xml", {.body = "<List/>"}}};
    TestClient client(http.Address("/"));
    // The held answer keeps start-up waiting; the sign is absent at 0.9 s and there at 1.1 s.
    client.Run(0.9);
    EXPECT_FALSE(client.Shows("LoadingTips"));
    client.Run(0.2);
    EXPECT_TRUE(client.Shows("LoadingTips"));
    http.Release();
    while (!IsUp())
        client.Frame();
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST(GameInit, StopsTimersInTheBackgroundButNotEvents) {
    TestClient client("file:content/");
    while (!IsUp())
        client.Frame();
    int ticks = 0, events = 0;
    EventManager::AddListener("News", [&](const GEvent&) { ++events; });
    TimerHeap::AddTimer(0, 1000, [&] { ++ticks; });
    client.Pause(true);
    EventManager::SendEventAsync(GEvent("News"));
    // One long frame in the background: the event is delivered, the timer waits.
    client.Frame(59.5);
    EXPECT_EQ(events, 1);
    EXPECT_EQ(ticks, 0);
    client.Pause(false);
    client.Frame();
    // The calls due at 0, 1, 2 and so on up to 59 s make 60, caught up in the first frame after
    // the pause.
    EXPECT_EQ(ticks, 60);
}

TEST(StartUp, TakesTheServerListThatTheHostNames) {
    eng::TestHttp http{{"/1.2.2/Config.xml", {.body = kConfig, .held = true}},
                       {"/1.2.2//GameConfigList.xml", {.body = "<List/>"}}};
    TestClient client(http.Address("/"));
    // Once the request is in and its answer held, the host's first two messages arrive before the
    // settings can be read.
    while (http.Requests().empty())
        client.Frame();
    eng::Host::Receive("GameRoot", "SetServerPlat", "2");
    eng::Host::Receive("GameRoot", "SetServerPlat", "4");
    client.Frame();
    http.Release();
    while (!IsUp())
        client.Frame();
    eng::Host::Receive("GameRoot", "SetServerPlat", "3");
    client.Frame();
    // Reads the value and puts 0 back in one step, as the static member would carry 3 into later
    // tests.
    EXPECT_EQ(std::exchange(GameSet::ServerPlat, 0), 3);
    EXPECT_EQ(GameSet::ServerPortList, http.Address("/1.2.2/IPaPortList_ZV.xml"));
}

TEST(StartUp, LeadsThroughTheIntroToTheBeginScreen) {
    TestClient client("file:content/");
    while (!client.Shows("SkipBtn"))
        client.Frame();
    EXPECT_FALSE(LocalDataSave::Instance().HasKey("Login_FirstPlot", false));
    client.Tap("SkipBtn");
    EXPECT_TRUE(LocalDataSave::Instance().HasKey("Login_FirstPlot", false));
    // Shows is asked first, so that Text is not called while areaText isn't on the screen.
    client.WaitFor([&] { return client.Shows("areaText") && !client.Text("areaText").empty(); });
    EXPECT_FALSE(client.Shows("PlotVideo"));
}
