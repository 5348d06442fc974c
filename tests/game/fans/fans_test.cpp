/*
 * Checks the fans feature from the level table to the club, with both the client's model and the
 * server's record in view. Tests with a TestClient hand messages straight to the client, while
 * those with an OnlineClient also have a server that answers requests and keeps player 32.
 * References from PlayerOf and Get lead into the server's live record, so a test can prepare it
 * before opening a form and read the outcome from it later. Requests need a Settle or a Wait
 * before their answers can be expected.
 */
#include <gtest/gtest.h>

#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/media/sound.h"
#include "game/fans/fans_add_show_big_grade_pop.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/fans/fans.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

// Builds on 24'000 fans, the number player 32 has on the server. The note gets no time, which
// shows in the history as the first day of the epoch.
static NTF_FANS_CHANGE FansChangeOf(int type, int source, int gained, int lost = 0) {
    NTF_FANS_CHANGE change;
    change.set_cur_fans(24'000 + gained);
    change.mutable_note()->set_notification_type(type);
    change.mutable_note()->set_notification_param(source);
    change.mutable_note()->set_add_fans(gained);
    change.mutable_note()->set_sub_fans(lost);
    return change;
}

static void OpenFansClub(OnlineClient& client) {
    LinkNavigation::UILink(Link::FanClub);
    client.Wait(1);
}

TEST(Fans, EveryCountHasALevel) {
    TestClient client;
    // The pairs sit on both sides of a step: 99 is still level 1 and 100 is level 2, 9999 is level
    // 5 and 10'000 level 6. Negative counts fall to the lowest level, and the largest int stays at
    // 17.
    const std::pair<int, int> cases[] = {{-1, 1}, {0, 1}, {99, 1}, {100, 2}, {9999, 5}, {10'000, 6}, {INT32_MAX, 17}};
    for (const auto& [fans, level] : cases)
        EXPECT_EQ(FansManagerModel::GetFansLevel(fans), level) << fans;
}

TEST(Fans, BirthdaysHaveTheirSigns) {
    // 摩羯座 runs over the turn of the year, so it has to be found both from 12/22 on and up to 1/19.
    // A day that no calendar has, 2/30, still gets the sign of its month's end, while the months 0
    // and 13 give an empty text.
    const std::tuple<int, int, const char*> cases[] = {{1, 19, "摩羯座"},  {1, 20, "水瓶座"},  {2, 30, "双鱼座"},
                                                       {12, 21, "射手座"}, {12, 22, "摩羯座"}, {0, 5, ""},
                                                       {13, 1, ""}};
    for (const auto& [month, day, sign] : cases)
        EXPECT_EQ(FansManagerModel::GetStarName(month, day), sign) << month << "/" << day;
}

TEST(Fans, MessagesBeforeTheProfileDoNoHarm) {
    TestClient client;
    client.Receive(SC_FANS_EDIT_INFO()).Receive(SC_FANS_INVITE_FANS_CLASS()).Receive(NTF_FANS_CLUB_ACTIVITIES());
    client.Receive(FansChangeOf(2, 0, 5)).Wait(0.5);
    EXPECT_TRUE(client.Shows("FansAddDelPop"));
    // The change was announced with a new count of 24'005, but that alone must not create a
    // profile.
    EXPECT_EQ(DataAccess::fansManagerModel->GetPlayerFansInfo(), nullptr);
    EXPECT_EQ(DataAccess::fansManagerModel->GetClassFreeNumByType(4), 0);
}

TEST(Fans, NothingRemainsForTheNextPlayer) {
    OnlineClient client;
    FansManagerModel& model = *DataAccess::fansManagerModel;
    // Shows that there is something to lose; otherwise the zeros after Clear would prove nothing.
    ASSERT_EQ(model.GetClassFreeNumByType(1), 14);
    model.Clear();
    EXPECT_EQ(model.GetPlayerFansInfo(), nullptr);
    EXPECT_EQ(model.GetClassFreeNumByType(1), 0);
    EXPECT_EQ(model.GetClubRound(), 0);
    // A cleared model has to be able to fill itself again from the server.
    model.CsFansInfo();
    client.Settle();
    EXPECT_EQ(model.GetFansNoteList()->size(), 6u);
}

TEST(FansAddDelPop, ShowsChangesInTheirOrderAndPassesOverUnknownOnes) {
    OnlineClient client;
    // All three arrive at once, so they have to queue. Type 99 is the unknown one and must neither
    // be shown nor hold up the one behind it.
    for (const auto& change : {FansChangeOf(3, 201, 600), FansChangeOf(99, 0, 1), FansChangeOf(4, 999, 5, 7)})
        client.server.Push(change);
    client.Wait(0.4);
    EXPECT_EQ(client.Text("NormalDesc"), "巡演首站，灯牌就位");
    // Only 0.4 seconds have passed, and the popup doesn't take a tap so early. The same tap works
    // a second later.
    client.Tap("CloseBtn");
    EXPECT_EQ(client.Text("NormalFans"), "<color=#74fcf4>粉丝+600</color>") << "locked at first";
    client.Wait(1).Tap("CloseBtn").Wait(1.1);
    // This change gains 5 and loses 7. The text gives the loss as it is, not the difference of 2.
    EXPECT_EQ(client.Text("NormalFans"), "<color=#ff7b9d>粉丝-7</color>");
    EXPECT_FALSE(client.Shows("TextRedFansTips"));
    client.Tap("CloseBtn");
    // After the last popup the queue must be idle, which also shows that the unknown change left
    // nothing behind.
    EXPECT_FALSE(UIPopEventManager::Instance().IsPlaying);
    const std::string history = client.Open("FansStatePop").Text("txtDesc");
    EXPECT_NE(history.find("1970.01.01-GM命令方式，<color=#f37e89>粉丝-7</color>\n"), std::string::npos);
    EXPECT_TRUE(history.starts_with("2025.12.31-")) << history;
}

TEST(FansAddDelPop, TellsOfFansAndAntiFansAtOnce) {
    TestClient client;
    NTF_FANS_CHANGE change = FansChangeOf(3, 206, 120);
    // Fewer anti-fans are good news, so the minus stands in the same colour as the gain of fans.
    change.mutable_note()->set_sub_black_ratio(1);
    client.Receive(change).Wait(0.5);
    EXPECT_EQ(client.Text("NormalFans"), "<color=#74fcf4>粉丝+120</color> <color=#74fcf4>黑粉-1%</color>");
}

TEST(FansAddShowBigGradePop, ClosesWithoutItsEffect) {
    TestClient client;
    auto* pop = client.Open("FansAddShowBigGradePop").Form<CUI::View::FansAddShowBigGradePop>("FansAddShowBigGradePop");
    // The effect is switched off before SetData, so it can't play, and closing must not depend on
    // its end. The first tap still comes too early; the one a second later closes the popup.
    pop->node->Find("PopFrame/EffectNode")->SetActive(false);
    pop->SetData(2);
    EXPECT_TRUE(client.Tap("CloseBtn").Shows("FansAddShowBigGradePop"));
    EXPECT_FALSE(client.Wait(1).Tap("CloseBtn").Shows("FansAddShowBigGradePop"));
}

TEST(FansContractPop, SaysWhatIsMissingAndStaysAfterARefusal) {
    OnlineClient client;  // has signed already
    client.Open("FansContractPop").Wait(1.5).Type("InputFieldHeight", "").Type("InputFieldWeight", "");
    // Each tap names the first thing that is missing, and the step then fills in a field, so the
    // toasts follow the order of the checks. A weight of 0 counts as filled in, though the printed
    // message below has no line for it. The last toast asks for the colour, which is chosen after
    // the loop.
    const std::tuple<const char*, const char*, const char*> steps[] = {{"身高没填写", "InputFieldHeight", "170"},
                                                                       {"体重没填写", "InputFieldWeight", "0"},
                                                                       {"粉丝昵称没填写", "InputFieldNick", "回声"},
                                                                       {"没有选择粉丝应援色", "InputFieldSign", "好"}};
    for (const auto& [toast, input, text] : steps) {
        EXPECT_EQ(client.Tap("ClickBtn").Text("ToastTop"), toast);
        // The pause keeps one toast from being mistaken for the next.
        client.Wait(2.5).Type(input, text);
    }
    client.Tap("FansColorBtn").Tap("ConfirmBtn").Tap("ClickBtn").Wait(1);
    EXPECT_EQ(client.Sent<CS_FANS_SIGN_CONTRACT>().Utf8DebugString(),
              "birthday: 101\nheight: 170\ncity_code: 1\nfans_color: 1\nfans_call: \"回声\"\nsignature: \"好\"\n");
    // The server refuses a second contract, so the form has to stay open and the completion popup
    // must not appear.
    EXPECT_TRUE(client.Shows("FansContractPop"));
    EXPECT_FALSE(client.Shows("FansContractCompletePop"));
    // The path picks the button of this form, as other forms have a CloseBtn too.
    client.Tap("FansContractPop/CloseBtn");
    EXPECT_EQ(eng::Sound::Posted().back(), "DAY_MUSIC");
}

TEST(FansContractChangeInfoPop, SendsBackWhatWasNotTouched) {
    OnlineClient client;
    client.Open("FansContractChangeInfoPop").Tap("SaveBtn");
    // Nothing was edited, so these values can only come from the profile. A field the form failed
    // to load would be sent back empty and overwrite it.
    const auto sent = client.Sent<CS_FANS_EDIT_INFO>();
    EXPECT_EQ(sent.province_code(), 2);
    EXPECT_EQ(sent.height(), 165);
    EXPECT_EQ(std::vector(sent.flags().begin(), sent.flags().end()), (std::vector{1, 9, 17}));
}

TEST(FansClub, TooFewMembersBringWhatWasShown) {
    OnlineClient client;
    server::Player& me = client.server.PlayerOf("32");
    FansClubActivityInfo& club = *me.Get<PlayerFansInfo>().mutable_club_activity();
    club.set_club_round(2);
    club.clear_club_activitys();
    club.add_club_activitys()->set_club_activity_id(202);  // 450 with three of the second group
    // Index 1 is the second group. Two free members for three places make 66.7%, shown as 67%, and
    // the reward falls from 450 to 188.
    club.mutable_fans_classes(1)->set_fc_leisure_num(2);
    OpenFansClub(client);
    client.Tap("BtnHire0");
    EXPECT_NE(client.Text("txtDesc").find(">67%<"), std::string::npos);
    EXPECT_EQ(client.Text("txtAddFansNum"), "+188");
    client.Tap("ConfirmBtn").Wait(0.5);
    EXPECT_EQ(client.Text("TxtAddFans"), "+188");
    // Both free members are now at work, so none of the eight is left.
    EXPECT_EQ(client.Text("GroupFree2"), "<color=#D46E81>0</color>/8");

    DataAccess::fansManagerModel->CsFansClubFinish(202);
    client.Settle();
    EXPECT_EQ(server::FansOf(me), 24'000) << "too early";
    client.server.Advance(8 * server::kMinute);
    // The second request finds the task already paid: 24'000 and 188 make 24'188, not 24'376. The
    // two members are free again.
    for (int time = 0; time < 2; ++time)
        DataAccess::fansManagerModel->CsFansClubFinish(202);
    client.Wait(0.5);
    EXPECT_EQ(server::FansOf(me), 24'188);
    EXPECT_EQ(client.Text("GroupFree2"), "2/8");
}

TEST(FansClub, ARefilledTaskStopsCountingDown) {
    OnlineClient client;
    OpenFansClub(client);
    NTF_FANS_CLUB_ACTIVITIES push;
    push.mutable_club_activity_info()->set_club_round(1);
    ClubActivity& task = *push.mutable_club_activity_info()->add_club_activitys();
    task.set_club_activity_id(201);
    task.set_end_time(client.server.now + 4);
    EXPECT_TRUE(client.Receive(push).Wait(0.2).Shows("DoingHire"));
    // The reference leads into the push, so the same message goes out again with just this flag
    // changed. The wait of 6 seconds then passes the end time, and the old countdown must not
    // bring up DoneHire.
    task.set_is_reward(1);
    EXPECT_FALSE(client.Receive(push).Wait(6).Shows("DoneHire"));
    EXPECT_EQ(client.Tap("BtnRefreash").Text("ToastTop"), "没有可刷新的任务");
}

TEST(FansClub, TheDotOfATaskGoesWithItsReward) {
    OnlineClient client;
    NTF_FANS_CLUB_ACTIVITIES push;
    ClubActivity& task = *push.mutable_club_activity_info()->add_club_activitys();
    task.set_club_activity_id(201);
    // The task is over from the start, so the reward flag alone decides about the dot. Taking 0
    // first shows the dot going out and not just staying off.
    task.set_end_time(client.server.now - 1);
    for (const int isRewarded : {0, 1}) {
        task.set_is_reward(isRewarded);
        client.Receive(push).Wait(0.1);
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::FansManagerTaskOver), isRewarded == 0);
    }
}

TEST(Fans, TheCatPaysOnce) {
    OnlineClient client;
    server::Player& me = client.server.PlayerOf("32");
    // Lowers the ratio to 0, the condition for the reward. The items are counted after this, so
    // only the two requests below can add to them.
    server::ChangeFans(me, FansNotificationType::FntFansBenefit, 4, {.blackRatio = -50});
    const int before = server::CountOf(me, 160025);
    for (int time = 0; time < 2; ++time)
        DataAccess::fansManagerModel->CsFansClubZeroblackReward();
    client.Settle();
    EXPECT_EQ(server::CountOf(me, 160025), before + 1);
    EXPECT_EQ(DataAccess::fansManagerModel->GetPlayerFansInfo()->black_ratio(), 0);
}

TEST(Fans, NobodyTalksAboutSomebodyWithoutFans) {
    OnlineClient client;
    PlayerFansInfo& profile = client.server.PlayerOf("32").Get<PlayerFansInfo>();
    profile.set_black_ratio(0);
    // The order matters, as the ratio isn't reset between the rounds: without fans it has to stay
    // 0, and with 60 it has to rise within a day.
    for (const int fans : {0, 60}) {
        profile.set_fans(fans);
        client.server.Advance(server::kDay);
        DataAccess::fansManagerModel->CsFansClubActivities();
        client.Settle();
        EXPECT_EQ(profile.black_ratio() > 0, fans > 0);
    }
}

TEST(Fans, SomeLeaveDuringALongAbsence) {
    OnlineClient client;
    server::Player& me = client.server.PlayerOf("32");
    // The four days count as an absence only if the player isn't playing. The greeting then brings
    // the loss of 50, from 24'000 to 23'950.
    me.playing = false;
    client.server.Advance(4 * server::kDay);
    server::Greeting::SendAll(me);
    client.server.Advance(5);
    EXPECT_EQ(server::FansOf(me), 23'950);
}

TEST(Fans, RefusedPopularityStagesAreNotAnnounced) {
    OnlineClient client;
    // The listeners are not removed here, so they share ownership of the text and can still write
    // to it after the test has ended.
    const auto heard = std::make_shared<std::string>();
    for (const auto name :
         {EventConstants::FansManager_FansPopularityStatus, EventConstants::FansManager_FansPopularityStage,
          EventConstants::FansManager_FansPopularityBuyTimes})
        EventManager::AddListener(name, [heard](const GEvent& event) { *heard += event.type; });
    DataAccess::fansManagerModel->CsFansPopularityStatus();
    DataAccess::fansManagerModel->CsFansPopularityStage(1);
    DataAccess::fansManagerModel->CsFansPopularityBuyTimes(1);
    client.Settle();
    // The names of the events are strung together, so this fails on a refused stage or purchase
    // that is announced as well as on a status announced twice.
    EXPECT_EQ(*heard, EventConstants::FansManager_FansPopularityStatus);
}
