// Requests that have no connection, or no answer yet.
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/game_set.h"
#include "core/local_data_save.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/items/exchange_item_pop.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/controls/custom_button.h"

using namespace Velmark;

namespace {

struct Requests : testing::Test {
    // The client member is already built and logged in as 32 when this runs, so the stored name
    // matches the player whom the tests look up on the server.
    Requests() { LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false); }

    // Counts without removing anything, so the numbers add up over a whole test.
    template <class Request>
    size_t Received() const {
        return static_cast<size_t>(std::ranges::count(client.server.received, Request::descriptor(),
                                                      [](const auto& message) { return message->GetDescriptor(); }));
    }

    // What the player does while the line is down, and what has arrived once she plays again.
    size_t Lose(bool isForgotten) {
        server::Player& player = client.server.PlayerOf("32");
        client.LoseConnection();
        // Once this is cleared, the wait below holds until a new login has set it again.
        player.playing = !isForgotten;
        // The same request twice while the line is down; a single one may arrive.
        for (int i = 0; i < 2; ++i)
            DataAccess::playerInfoModel->CsReName("星光");
        client.Run(1.1);
        client.WaitFor([&] { return player.playing && player.IsConnected(); });
        client.Settle();
        return Received<CS_RENAME>();
    }

    // It asks for another head.
    CustomButton* OpenButton() {
        client.Open("PlayerNameModifyPop");
        auto* button = client.Form<BaseForms>("PlayerNameModifyPop")->FindComponent<CustomButton>("ConfirmBtn");
        button->ClickInterval = 1000;
        // Replaces the form's own action, so that a press sends exactly one kind of request
        // whatever the form contains.
        button->onClickCustom = [] { DataAccess::playerInfoModel->CsModifyHead(1); };
        return button;
    }

    OnlineClient client;
};

}  // namespace

TEST_F(Requests, WaitForTheNextLoginOfTheSamePlayer) {
    EXPECT_EQ(Lose(/*isForgotten=*/false), 1u);
    EXPECT_EQ(PlayerRoleInfo::Name, "星光");
    // Still 1, because the count includes the request of the first round: what was asked before a
    // forgotten session is not sent after it.
    EXPECT_EQ(Lose(/*isForgotten=*/true), 1u);  // no other one
}

TEST_F(Requests, LetTheirButtonRestUntilTheyAreAnswered) {
    CustomButton* button = OpenButton();
    client.server.silent = true;
    GameSet::StopBeatHeart = true;  // or it would connect anew
    const auto pressAfter = [&](double seconds) {
        // Names the base class to get round the override, which would settle after each second.
        client.TestClient::Wait(seconds);
        button->Press();
        client.Settle();
        return Received<CS_MODIFY_HEAD_ID>();
    };
    EXPECT_EQ(pressAfter(0), 1u);
    // Five seconds are far more than the click interval, yet the missing answer keeps the button
    // at rest.
    EXPECT_EQ(pressAfter(5), 1u);
    client.server.silent = false;
    client.Settle();
    // Only 0.2 s after the answer a press counts again, so the interval runs from the last
    // accepted press and not from the answer.
    EXPECT_EQ(pressAfter(0.2), 2u);
    client.server.silent = true;
    EXPECT_EQ(pressAfter(1.2), 3u);
    EXPECT_EQ(pressAfter(10.2), 4u);  // nobody waits for ever
    // Static, so it would stay set for the tests that follow.
    GameSet::StopBeatHeart = false;
}

TEST_F(Requests, ArePaidOnceWhenTheirQuestionIsConfirmedAgain) {
    constexpr int kTicketShop = 100, kDiamonds = 2, kHalfPrice = 150;
    server::Player& player = client.server.PlayerOf("32");
    ExchangeItemPop::OpenUI(kTicketShop);
    client.Wait(1);
    const int owned = server::CountOf(player, kDiamonds);
    client.server.silent = true;
    for (int times = 0; times < 2; ++times) {
        client.Tap("exchangeButton");
        // The first round needs the question. In the second it may or may not appear again, and
        // either way only one purchase may reach the server.
        if (times == 0 || client.Shows("ConfirmTop")) client.Tap("ConfirmTop/PopFrame/ConfirmBtn");
        client.Settle();
    }
    EXPECT_EQ(Received<CS_SHOP_BUY_ITEM>(), 1u);
    client.server.silent = false;
    client.Wait(0.5);
    EXPECT_EQ(server::CountOf(player, kDiamonds), owned - kHalfPrice);
    EXPECT_TRUE(
        client.Form<BaseForms>("ExchangeItemPop")->FindComponent<CustomButton>("exchangeButton")->IsInteractable());
}

TEST_F(Requests, LetTheirButtonRestAlsoWhileTheyWaitForALogin) {
    CustomButton* button = OpenButton();
    client.LoseConnection();
    button->Press();
    // Answers now take a second of the server's own clock, which gives the test time to look at
    // the button between arrival and answer.
    client.server.manners.delay = 1;
    client.Run(1.2);
    client.WaitFor([&] { return client.server.HasConnections() && NetManager::Instance->IsConnect(); });
    EXPECT_FALSE(button->IsInteractable());
    client.WaitFor([&] {
        // The delayed answers of the login only fall due when the server's clock moves, so the
        // condition itself pushes it on by 0.1 s each time it is checked.
        client.server.time += 0.1;
        return Received<CS_MODIFY_HEAD_ID>() == 1;
    });
    client.Run(0.3);
    EXPECT_FALSE(button->IsInteractable());
    client.server.time += 1;
    client.server.manners.delay = 0;
    client.Settle();
    client.Run(0.2);
    EXPECT_TRUE(button->IsInteractable());
}
