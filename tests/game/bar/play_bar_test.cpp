/*
 * Runs the midnight bar and the cat form on an online client whose server clock the tests move.
 * Enter turns the clock to nine in the evening, pushes the bar's state and opens the form. The
 * tests then tap through a guest's story, push answers early or late, or cut the visit short, and
 * look at buttons, texts, music and red dots. The cat tests look at the requests that the server
 * has received.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/media/sound.h"
#include "game/account/player_info_model.h"
#include "game/bar/cat/lu_mao_ui.h"
#include "game/bar/midnight/play_bar_ui.h"
#include "game/bar/play_bar_model.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

struct MidnightBar : testing::Test {
    OnlineClient client;
    PlayBarModel& model = *DataAccess::playBarModel;

    // A guest of 0 means that nobody waits. The push comes before the bar opens, so that the form
    // begins with this guest.
    void Enter(int waitingGuest = 0) {
        client.server.AdvanceTo(21, 0);
        // Gives the client time to notice the new hour.
        client.Wait(2);
        NTF_MIDNIGHT_INFO push;
        push.mutable_barinfo()->set_unhandle_event_id(waitingGuest);
        client.Receive(push);
        PlayBarUI::StartBar(/*isdelay*/ false);
        client.Wait(1);
    }

    // The verdict on guest 3's wine. Tests push it themselves to choose whether it comes before or
    // after the story ends.
    void Judge() {
        SC_PLAYBAR_PASSWINE judged;
        judged.set_event_id(3);
        judged.set_fit(1);
        client.Receive(judged);
    }
};

TEST_F(MidnightBar, DotsGoOutAtClosingTime) {
    const RedTipManager& dots = RedTipManager::Instance();
    client.server.AdvanceTo(21, 0);
    client.Wait(2);
    EXPECT_TRUE(dots.IsActiveTip(TipType::PlayBarFeed));
    EXPECT_TRUE(dots.IsActiveTip(TipType::PlayBarBookItem, 3));
    EXPECT_FALSE(dots.IsActiveTip(TipType::PlayBarBookItem, 1));
    // Two at night is after closing time, so even the dot of the bar as a whole must be out.
    client.server.AdvanceTo(2, 0);
    client.Wait(2);
    EXPECT_FALSE(dots.IsActiveTip(TipType::PlayBar));
}

TEST_F(MidnightBar, TheNextPlayerKnowsNoGuestOfTheLast) {
    SC_PLAYBAR_SOLICIT_CUSTOMERS called;
    called.set_event_id(3);
    client.Receive(called);
    // Event 3 leads to this plot. Once cleared, the model has to stand at event 1 again with no
    // treasure open.
    EXPECT_EQ(model.GetCurPlotId(), 807003);
    model.Clear();
    EXPECT_EQ(model.CurEventId, 1);
    EXPECT_FALSE(model.IsOpenTreasure(1));
}

TEST_F(MidnightBar, HintsAtTheGuestWhoWaits) {
    Enter(3);
    client.Tap("SkipBtn").Wait(1).Tap("sendWineBtn");
    EXPECT_EQ(client.Text("banbanTipsTxt"), "他的车还停在门口，一滴酒都不能沾，喵。");
}

TEST_F(MidnightBar, ShowsTipsThatComeAfterTheStory) {
    Enter(3);
    client.Tap("SkipBtn").Wait(1).Tap("sendWineBtn").Tap("ChooseWineBtn").Tap("SkipBtn").Wait(1);
    // The story is over but the verdict is still missing, so the tips must wait for it.
    EXPECT_FALSE(client.Shows("BarRewardPop"));
    Judge();
    EXPECT_EQ(client.Text("descTxt1"), "留下了大量小费:");
}

TEST_F(MidnightBar, ItsMusicComesBackWithTheTips) {
    Enter(3);
    client.Tap("SkipBtn").Wait(1).Tap("sendWineBtn").Tap("ChooseWineBtn");
    // Here the verdict comes while the story is running, and the tips appear only after the story
    // is skipped.
    Judge();
    EXPECT_TRUE(client.Tap("SkipBtn").Wait(1).Shows("BarRewardPop"));
    // Once for entering the bar and once more after the story.
    EXPECT_EQ(std::ranges::count(eng::Sound::Posted(), "BAR"), 2);
}

TEST_F(MidnightBar, GoesOnAfterAGuestWithoutAStory) {
    // Expected before entering, since the error comes while the bar opens. The guest has no story,
    // yet the buttons must come back.
    client.ExpectError("secondPlotId 0");
    Enter(999);
    EXPECT_TRUE(client.Shows("feedBtn"));
    EXPECT_TRUE(client.Shows("BackBtn"));
}

TEST_F(MidnightBar, KeepsItsButtonsWhenTheCalledGuestIsMissing) {
    Enter();
    SC_PLAYBAR_SOLICIT_CUSTOMERS called;
    // The answer names guest 3, but the state pushed on entry knows of nobody waiting. The buttons
    // must stay usable until the later push brings the guest.
    called.set_event_id(3);
    client.Tap("feedBtn").Receive(called);
    EXPECT_TRUE(client.Shows("feedBtn"));

    NTF_MIDNIGHT_INFO late;
    late.mutable_barinfo()->set_unhandle_event_id(3);
    // Half a minute ahead of the client's own clock, so that there is waiting time left to show.
    late.mutable_barinfo()->set_wait_until_ts(DataAccess::playerInfoModel->GetTimestamp() + 30);
    EXPECT_TRUE(client.Receive(late).Shows("timeTxt"));
}

TEST_F(MidnightBar, BeginsAnewAfterAnotherScreen) {
    Enter(3);
    // Leaving for another form and coming back has to bring the guest's dialogue up again.
    client.Open("BackpackUI").Wait(1).Tap("BackBtn").Wait(1);
    EXPECT_EQ(client.Text("rolenameTxt"), "老周");
}

TEST_F(MidnightBar, AReconnectionSendsOutOnlyWhoIsInside) {
    Enter();
    client.Tap("treasureBookBtn");
    // Whoever is in the bar is sent to the main screen, and the book on top of it goes too.
    EventManager::Send(EventConstants::Reconnect_Login_Success);
    EXPECT_TRUE(UIManager::Instance().IsUIShow("MainUI"));
    EXPECT_FALSE(UIManager::Instance().GetUIIfExist("BarTreasureBookPop"));

    Enter();
    client.Open("BackpackUI");
    // With another form in front, that form stays and only the bar beneath it is dropped.
    EventManager::Send(EventConstants::Reconnect_Login_Success);
    EXPECT_TRUE(UIManager::Instance().IsUIShow("BackpackUI"));
    EXPECT_FALSE(UIManager::Instance().GetUIIfExist("PlayBarUI"));
}

TEST(LuMaoUI, IsAskedForOnceAtEachLogin) {
    OnlineClient client;
    // Clearing and initialising again plays a new login. The clock is moved in between, so that
    // the data starts at half past twelve.
    DataAccess::Clear();
    client.server.AdvanceTo(12, 30);
    client.Settle();
    DataAccess::InitData();
    client.Open("MainUI").Wait(2);
    EXPECT_TRUE(client.server.Take(CS_CAN_TOUCH_CAT::descriptor()));
    // The first Take has removed the request, so a second one would mean that it was sent twice.
    EXPECT_FALSE(client.server.Take(CS_CAN_TOUCH_CAT::descriptor()));
}

TEST(LuMaoUI, OpensNoMainScreenWhenTheSessionEnds) {
    OnlineClient client;
    LuMaoUI::OpenUI();
    client.Wait(1).Tap("StartBtn");
    // All forms go while a round is running. Nothing left of it may send a request in the half
    // minute that follows.
    UIManager::Instance().ReleaseAllExcept();
    client.Wait(31);
    EXPECT_FALSE(client.server.Take(CS_CAN_TOUCH_CAT::descriptor()));
    EXPECT_FALSE(client.server.Take(CS_TOUCH_CAT::descriptor()));
}

}  // namespace
