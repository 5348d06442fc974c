// What accompanies full-screen forms.
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/link_navigation.h"

namespace {

void OpenHeader(TestClient& client, int formId, HeaderState state, const eng::Callback<>& back = {}) {
    // The table entry is dereferenced unchecked, so formId must be in the forms table.
    HeaderUI::OpenHeaderUI(*ConfigService::Instance().UIFormsTableCfgList.GetOne(formId), back, state);
    client.Wait(0.4);
}

}  // namespace

TEST(HeaderUI, ShowsWhatTheTablesSay) {
    TestClient client;
    struct Case {
        int formId;
        HeaderState state;
        const char* shown;
    };
    // The names stand in the order in which the loop below asks for them, each followed by a
    // space. The two cases of 13002 differ only in the state: BackOnly takes away the currencies
    // but leaves the help.
    const Case cases[] = {{10001, HeaderState::Main, "Res1 Res2 Res3 EntranceBtn1 "},
                          {13002, HeaderState::All, "BackBtn HelpInfoBtn Res1 Res2 "},
                          {13002, HeaderState::BackOnly, "BackBtn HelpInfoBtn "},
                          {90014, HeaderState::All, "BackBtn "}};
    // One client serves all cases, so what an earlier form showed must also go away: Res3 and
    // EntranceBtn1 may not outlast the first case.
    for (const Case& each : cases) {
        OpenHeader(client, each.formId, each.state);
        std::string shown;
        for (const char* name : {"BackBtn", "HelpInfoBtn", "Res1", "Res2", "Res3", "EntranceBtn1"})
            shown += client.Shows(name) ? std::string(name) + " " : "";
        EXPECT_EQ(shown, each.shown) << each.formId;
    }
}

TEST(HeaderUI, LeadsBackToHelpAndToCurrencies) {
    TestClient client;
    int wentBack = 0;
    OpenHeader(client, 13002, HeaderState::All, [&] { ++wentBack; });
    EXPECT_EQ(client.Text("BackBtn"), "艺人");
    client.Tap("HelpInfoBtn");
    EXPECT_EQ(client.Text("Head"), "艺人");
    client.Tap("CloseBtn");

    std::string ways;
    // These handlers only note their number, so the taps below tell which link they follow. The
    // loop variable is copied, as it is gone when a handler runs.
    for (const int link : {802001, 17001})
        LinkNavigation::Instance().RegisterUILink(Link{link},
                                                  [&, link](const auto&) { ways += std::to_string(link) + " "; });
    // Belongs to the class, not to the client, hence the Clear() after the taps.
    PlayerRoleInfo::Level = 30;
    // The currency itself leads to 802001, the button on it to 17001.
    client.Tap("Res2").Tap("Res2/addBtn");
    EXPECT_EQ(ways, "802001 17001 ");
    PlayerRoleInfo::Clear();

    client.Tap("BackBtn");
    EXPECT_EQ(wentBack, 1);
    EXPECT_FALSE(client.Shows("HeaderUI"));
}

TEST(HeaderUI, FollowsWhatThePlayerOwns) {
    constexpr int kSilver = 3, kCurrency = 6;
    TestClient client;
    OpenHeader(client, 13002, HeaderState::All);
    EXPECT_EQ(client.Text("Res1"), "0");
    Velmark::NTF_PROP_LIST owned;
    Velmark::PropInfo* silver = owned.add_items();
    silver->mutable_base()->set_cid(kSilver);
    silver->mutable_base()->set_type(kCurrency);
    silver->mutable_base()->set_num(368000);
    // 万 stands for 10000, and 368000 is 36.8 of them: the rest is cut off, not rounded. The open
    // header follows the message without being opened again.
    EXPECT_EQ(client.Receive(owned).Text("Res1"), "36万");
}

TEST(BackgroudUI, ShowsTheLastPictureAskedFor) {
    TestClient client;
    BackgroudUI* background = BackgroudUI::Instance();
    const auto* picture = background->FindComponent<eng::RawImage>("RawImage");
    const auto* next = background->FindComponent<eng::RawImage>("TempImage");
    const auto shown = [&] { return picture->GetTexture() ? picture->GetTexture()->name : ""; };

    // Both are asked for before either has loaded; the later one must win, whichever is ready
    // first.
    background->OpenBackgroupUI("110001");
    background->OpenBackgroupUI("112004");
    // Opaque black covers the time of loading. White, checked below, leaves the picture its own
    // colours.
    EXPECT_EQ(picture->GetColor(), eng::Color(0, 0, 0, 1));
    client.WaitFor([&] { return !shown().empty(); });
    client.Wait(0.1);
    EXPECT_EQ(shown(), "112004");
    EXPECT_EQ(picture->GetColor(), eng::Color(1, 1, 1, 1));

    background->OpenChangeBackgroupUI("112008");
    // The new picture appears on the second image first, while the first one keeps the old until
    // the fade is over.
    client.WaitFor([&] { return next->GetTexture() != nullptr; });
    client.Wait(0.2);
    EXPECT_EQ(shown(), "112004");
    background->OpenChangeBackgroupUI("112009");  // the fade hasn't ended yet
    // Another request ends the running fade at once: 112008 moves to the main image, and 112009
    // fades in over it.
    EXPECT_EQ(shown(), "112008");
    client.WaitFor([&] { return next->GetTexture() != nullptr; });
    client.Wait(0.4);
    EXPECT_EQ(shown(), "112009");
}
