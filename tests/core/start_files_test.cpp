/*
 * Feeds start-up settings and first files from a test folder or a test server and checks what
 * becomes of them. The handler given for a needed file also judges it: when it throws, the error
 * is logged and the file is asked for again after a pause. The settings are static members, which
 * outlive the app of a test.
 */
#include <gtest/gtest.h>

#include "core/game_set.h"
#include "core/log.h"
#include "core/needed_files.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "engine/test/test_http.h"

namespace {

std::string ConfigXml(const std::string& attributes) {
    return R"(<config EnableLog="1" EnableSave="0" JumpPlot="1" GMClickEnabled="true" ShowNewGuide="1" )" + attributes +
           "/>";
}

}  // namespace

TEST(GameSet, ReadsTheSettings) {
    struct Case {
        int hostBefore;
        const char* list;
    };
    // Host value 2 replaces the list named in the file, while 0 and 7 keep list.xml.
    for (const Case& c : std::vector<Case>{{0, "list.xml"}, {2, "IPaPortList_ZV.xml"}, {7, "list.xml"}}) {
        const eng::TestFiles files{{"content/1.2.2/Config.xml", ConfigXml(R"(mPlat="2" ServerPortList="list.xml")")}};
        eng::TestApp app(1280, 720, {.dataFolder = files.Folder()});
        GameSet::GameCosBrowserPath = "file:content/";
        GameSet::ServerPlat = c.hostBefore;
        bool done = false;
        GameSet::Init([&] { done = true; });
        app.Run(0.1);
        ASSERT_TRUE(done);
        EXPECT_EQ(GameSet::ServerPortList, "file:content/1.2.2/" + std::string(c.list));
        EXPECT_EQ(static_cast<int>(GameSet::mPlat), 2);
        EXPECT_TRUE(Log::EnableLog && GameSet::JumpPlot && GameSet::ShowNewGuide);
        // GMClickEnabled is written "true" and still reads as false, whereas "1" counts as on.
        EXPECT_FALSE(Log::EnableSave || GameSet::GMClickEnabled);
    }
    // Without this the 7 of the last case would stay for later tests.
    GameSet::ServerPlat = 0;
}

TEST(NeededFiles, AreAskedForThreeTimes) {
    const eng::TestFiles files{{"a.txt", "1"}};
    eng::TestApp app(1280, 720, {.dataFolder = files.Folder()});
    int tries = 0;
    std::string read;
    app.ExpectError("not yet");
    app.ExpectError("not yet");
    NeededFiles::Get("file:a.txt", [&](const std::string& text) {
        if (++tries < 3) throw eng::Error("not yet");
        read = text;
    });
    std::vector<int> seen;
    // The waits end at 0.5, 1.5, 2.5 and 3.7 s; the third try comes between the last two.
    for (const double wait : {0.5, 1.0, 1.0, 1.2}) {
        app.Run(wait);
        seen.push_back(tries);
    }
    EXPECT_EQ(seen, (std::vector{1, 2, 2, 3}));
    EXPECT_EQ(read, "1");
}

TEST(NeededFiles, GoPastCachesWithEachTry) {
    eng::TestHttp http{{"/a.txt", {.body = "1"}}};
    eng::TestApp app;
    int tries = 0;
    app.ExpectError("not yet");
    NeededFiles::GetPastCaches(http.Address("/a.txt"), [&](const std::string&) {
        if (++tries < 2) throw eng::Error("not yet");
    });
    app.WaitFor([&] { return tries == 1; });
    app.Run(1.5);
    app.WaitFor([&] { return tries == 2; });
    // A different path for the second try keeps a cache from answering with the first reply.
    EXPECT_NE(http.Requests().at(0).path, http.Requests().at(1).path);
}
