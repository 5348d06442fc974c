/*
 * Drives the command and log panel by fingers, keys and buttons, and runs local command lines
 * directly. The panel opens only while something polls it, so the tests that need it first set up
 * a small component for that. The switches for logging and commands are static and outlive a form,
 * so a test sets the value it relies on.
 */
#include <gtest/gtest.h>

#include "core/game_set.h"
#include "core/log.h"
#include "debug/gm_tools_ui.h"
#include "debug/local_gm_tool.h"
#include "debug/log_view.h"
#include "engine/assets/assets.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "server/commands.h"
#include "tests/online_client.h"

namespace {

// What the application's root does.
class GMWatch final : public eng::Component {
    void OnFrame() override { GMToolsUI::CheckPerFrame(); }
};

}  // namespace

static bool IsGMPanelShown() {
    return UIManager::Instance().IsUIShow("GMToolsUI");
}

static void OpenGMPanel(TestClient& client) {
    eng::Node::Create()->Add<GMWatch>();
    // Runs one frame, so that the new component is at work before the key goes down.
    client.Frame();
    client.Press(eng::Key::Escape);
    client.Wait(0.5);
}

TEST(GMToolsUI, OpensWhenBothFingersSlideOverHalfTheScreen) {
    TestClient client;
    eng::Node::Create()->Add<GMWatch>();
    const auto slide = [&](float first, float second) {
        client.Down(eng::Vec2{400, 100}, 0);
        client.Down(eng::Vec2{800, 100}, 1);
        client.Move(eng::Vec2{400, 100 + first}, 0);
        client.Move(eng::Vec2{800, 100 + second}, 1);
        client.Up(0);
        client.Up(1);
        return IsGMPanelShown();
    };
    // The limit itself is not enough: 360 fails and 361 opens. Both fingers have to pass it, so
    // 500 does not make up for 20.
    EXPECT_FALSE(slide(360, 360));
    EXPECT_FALSE(slide(500, 20));
    Log::EnableLog = false;
    EXPECT_FALSE(slide(361, 361));
    Log::EnableLog = true;
    EXPECT_TRUE(slide(361, 361));
    client.Press(eng::Key::Escape);
    EXPECT_FALSE(IsGMPanelShown());
}

TEST(GMToolsUI, SendsOnlyWhereCommandsAreAllowed) {
    OnlineClient client;
    const int level = PlayerRoleInfo::Level;
    OpenGMPanel(client);
    GameSet::GMClickEnabled = false;
    // The wait leaves time for an answer, so an unchanged level means that neither button had an
    // effect.
    client.Type("gmInputField", "setlevel 50").Tap("sendToServerButton").Tap("sendToLocalGMButton").Wait(0.2);
    EXPECT_EQ(PlayerRoleInfo::Level, level);
    EXPECT_EQ(client.Text("gmLogText"), "");

    GameSet::GMClickEnabled = true;
    client.Tap("sendToServerButton");
    EXPECT_EQ(client.Sent<Velmark::CS_GM>().command(), "setlevel 50");
}

TEST(GMToolsUI, FiltersTheLogAndSizesIt) {
    TestClient client;
    OpenGMPanel(client);
    // The tap on the info tab turns that kind of line off, so only the exception is listed below.
    // The tap on the slider sets the font size.
    client.Tap("logTab").Tap("clearLogButton").Tap("infoLogTab").Tap("logFontSlider");
    Log::Info("灯亮了");
    Log::Exception("灯灭了");
    client.Frame();
    const auto lines = [] { return eng::Node::FindAnywhere("logTextContainerTransform")->Below<eng::Text>(); };
    ASSERT_EQ(lines().size(), 1u);
    EXPECT_TRUE(lines()[0]->GetText().starts_with("<color=red>"));
    EXPECT_EQ(lines()[0]->size, 20);
    client.Tap("netLogTab").Tap("errorLogTab").Tap("exceptionLogTab");
    EXPECT_TRUE(lines().empty());
}

TEST(GMToolsUI, OffersEveryCommandOfTheServer) {
    TestClient client;
    const std::string catalogue = eng::Assets::Load<eng::TextAsset>("GMInfo")->text;
    // The search includes the quotation marks, so a usage counts only as a whole entry and not as
    // part of a longer one.
    for (const std::string& usage : server::Command::Usages())
        EXPECT_NE(catalogue.find('"' + usage + '"'), std::string::npos) << usage << " belongs into data/res/GMInfo.xml";
}

TEST(LocalGMTool, RunsWhatItKnowsAndReportsLinesWithAnArgument) {
    // Upper case is accepted. A game's name with an argument opens nothing but still reports, and
    // showcard needs a number after exactly one space.
    const struct {
        const char *line, *form;
        bool opens, reports;
    } cases[] = {
        {"MOLE0", "WhacAMoleUI", true, false},
        {"card", "CardMatchUI", true, false},
        {"diff0", "DifferenceUI", true, false},
        {"lot", "DrawLotUI", true, false},
        {"piano", "PianoUI", true, false},
        {"mole0 1", "WhacAMoleUI", false, true},
        {"", "WhacAMoleUI", false, false},
        {"showcard 5001 now", "RoleDisplayPop", true, true},
        {"showcard", "RoleDisplayPop", false, false},
        {"showcard abc", "RoleDisplayPop", false, false},
        {"showcard  5001", "RoleDisplayPop", false, false},
    };
    OnlineClient client;
    for (const auto& each : cases) {
        // Stays false if the callback is not called, so the cases do not tell that apart from a
        // reported failure.
        bool reported = false;
        LocalGMTool::LocalGM(each.line, [&](bool success) { reported = success; });
        EXPECT_EQ(UIManager::Instance().IsUIShow(each.form), each.opens) << each.line;
        EXPECT_EQ(reported, each.reports) << each.line;
        // Closes the form, or a later case that expects it shut would find it open, as "mole0 1"
        // would after "MOLE0".
        if (BaseForms* form = UIManager::Instance().GetUIIfExist(each.form)) form->ReleaseSelf();
    }
}

TEST(LogView, PutsCaughtErrorsIntoTheLogAndHidesOnEscape) {
    TestClient client;
    LogView::Init()->AddListener();
    client.ExpectError("保险丝");
    // The safe call catches the error, and the listener set above turns it into a log entry.
    eng::Callback<>([] { throw eng::Error("保险丝"); }).CallSafely();
    EXPECT_EQ(Log::ListBugs().back().level, Log::LogEnum::EXCEPTION);

    LogView::isShow = true;
    client.Run(0.1);
    client.Press(eng::Key::Escape);
    EXPECT_FALSE(LogView::isShow);
}
