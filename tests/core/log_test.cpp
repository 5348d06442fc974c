/*
 * Checks where each log call ends up: in the list of ListBugs, in the app's own log, in the file
 * under DebuggerLog and on the terminal. The switches and the list are static, so the fixture
 * clears the list before each test and resets the switches after it. A fixed clock makes the time
 * stamps and the file name predictable.
 */
#include "core/log.h"

#include <gtest/gtest.h>

#include "engine/host/files.h"
#include "engine/test/test_app.h"

struct LogTest : testing::Test {
    eng::TestApp app;

    LogTest() {
        app.Wall(2019, 6, 1, 9, 5, 3);
        Log::ClearBugs();
    }
    ~LogTest() override {
        Log::EnableLog = true;
        Log::EnableSave = false;
        Log::CloseLog();
    }
};

TEST_F(LogTest, EachLevelReachesItsPlaces) {
    Log::EnableSave = true;
    // Without arguments the text is not treated as a pattern, so the braces stay.
    app.ExpectError("> 09:05:03.000 bad {0}");
    Log::Info("row {0} of {1}", 3, "CardCfg");
    Log::RedInfo("red");
    Log::Error("bad {0}");
    Log::Exception("worse");
    Log::ShowPackageInfo(Log::LogPackageType::ClientToServer, "Send", 112);

    const std::vector<std::pair<Log::LogEnum, std::string>> kept = {
        {Log::LogEnum::INFO, "09:05:03.000 row 3 of CardCfg"},
        {Log::LogEnum::INFO, "09:05:03.000 red"},
        {Log::LogEnum::ERROR, "09:05:03.000 bad {0}"},
        {Log::LogEnum::EXCEPTION, "09:05:03.000 worse"},
        {Log::LogEnum::WARNING, "> <color=#ffff00>Send 112 </color> - 09:05:03.000 "},
    };
    const auto lines = Log::ListBugs();
    ASSERT_EQ(lines.size(), kept.size());
    for (size_t i = 0; i < kept.size(); ++i)
        EXPECT_EQ(std::pair(lines[i].level, lines[i].text), kept[i]);

    EXPECT_TRUE(app.Logged("> <color=#AB2B2B>09:05:03.000 red</color>"));
    // An exception is kept in the list and the file but does not go to the app's log.
    EXPECT_FALSE(app.Logged("worse"));

    const std::string folder = eng::Files::WritableFolder() + "/DebuggerLog/";
    const auto file = eng::Files::Read(folder + "2019_06_01T09_05_03.log");
    ASSERT_TRUE(file);
    size_t at = 0;
    // Each search begins where the last text was found, so the order is checked too. The name of
    // the test's class comes between the error and the exception, as part of the call stack
    // written after an error. CloseLog has not run yet, so the lines must get to the file without
    // it.
    for (const char* text :
         {"start\nBy ", "2019年6月1日  9:5:3\n\n操作系统:  ", "end\nLogInfo:\n\n[I]09:05:03.000 row 3",
          "\n[I]09:05:03.000 red\n[E]09:05:03.000 bad {0}\n", "LogTest_EachLevelReachesItsPlaces",
          "\n[X]09:05:03.000 worse\n", "\n[W]> <color=#ffff00>Send"}) {
        at = file->find(text, at);
        ASSERT_NE(at, std::string::npos) << text << " is missing in\n" << *file;
    }
}

TEST_F(LogTest, KeepsTheLastLinesAndNoPlainOnesWhenSwitchedOff) {
    for (int i = 0; i < 150; ++i)
        Log::RedInfo("{0}", i);
    Log::EnableLog = false;
    Log::Info("nobody reads this");
    ASSERT_EQ(Log::ListBugs().size(), 101u);
    EXPECT_EQ(Log::ListBugs().front().text, "09:05:03.000 49");
    EXPECT_EQ(Log::ListBugs().back().text, "09:05:03.000 149");
    EXPECT_FALSE(app.Logged("nobody"));
}

TEST_F(LogTest, TheTerminalShowsNoTagsAndMayKeepOnlyErrors) {
    const std::string path = eng::Files::WritableFolder() + "/all.log";
    app.ExpectError("bad");
    testing::internal::CaptureStderr();
    eng::LogToConsole(true);
    // A lone < is no tag and must survive, while the colour tags around the text are removed.
    Log::RedInfo("1 < 2");
    EXPECT_TRUE(eng::DivertConsole(path));
    Log::RedInfo("red");
    Log::Error("bad");
    eng::DivertConsole("");
    eng::LogToConsole(false);
    // While diverted, the file gets all lines and the terminal only the errors, so "red" is
    // missing here and "bad" appears in both.
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "info: > 09:05:03.000 1 < 2\nerror: > 09:05:03.000 bad\n");
    EXPECT_EQ(eng::Files::Read(path), "info: > 09:05:03.000 red\nerror: > 09:05:03.000 bad\n");
}
