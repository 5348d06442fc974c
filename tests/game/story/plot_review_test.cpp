/*
 * Opens the review screen in a client with a test server, and checks the progress it shows, which
 * ways can be chosen and what a finished review sends.
 */
#include <gtest/gtest.h>

#include "game/story/plot_cg.h"
#include "game/story/plot_review_ui.h"
#include "server/items/items.h"
#include "tests/online_client.h"

using namespace Velmark;

TEST(PlotReview, ReplaysNoOpeningAndShowsItsChaptersEachTimeItIsMade) {
    OnlineClient client;
    // The form is released after each round, so the second one has to build its chapters anew.
    for (int time = 0; time < 2; ++time) {
        client.Open("PlotReviewUI");
        client.Form<PlotReviewUI>("PlotReviewUI")->TaskSelectToChapter(2);
        client.Wait(1);
        EXPECT_FALSE(PlotCG::IsPlaying());
        EXPECT_EQ(client.Text("txtCurSectionRate"), "66%");
        UIManager::Instance().ReleaseUI("PlotReviewUI");
    }
}

TEST(PlotReview, AWayThatCannotBePaidStaysLocked) {
    OnlineClient client;
    client.Open("PlotReviewUI").Wait(0.5).Tap("TargetNextBtn").Tap("Fork1").Tap("ConfirmBtn").Tap("CustomBtn1").Wait(1);
    server::Player& player = client.server.PlayerOf("32");
    // Leaves 499 silver, one short of the 500 that the review sends as its price below.
    server::Take(player, CurrencyID::CySilver, server::CountOf(player, static_cast<int>(CurrencyID::CySilver)) - 499);
    client.Tap("AutoPlayBtn").Wait(60);
    EXPECT_EQ(client.Sent<CS_FINISH_PLOT_REVIEW>().use_coin(), 500);
    EXPECT_EQ(client.Text("txtCurSectionRate"), "66%");
    client.Tap("Fork1").Tap("ConfirmBtn");
    EXPECT_FALSE(client.Shows("PlotReviewReSelectUI"));
}
