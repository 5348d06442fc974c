/*
 * Drives the message layer through static MsgCenter calls and checks what the player sees: toasts,
 * loading tips, questions, alerts and announcements. Each test makes its own TestClient first,
 * issues the calls, lets time pass in frames, then taps nodes by name and reads their texts.
 * Callbacks write into local strings or counters, so both the number and the order of the answers
 * can be compared.
 */
#include "ui/overlays/msg_center.h"

#include <gtest/gtest.h>

#include "tests/test_client.h"
#include "ui/framework/ui_pop_event_model.h"

using eng::Value;

namespace {

// Steps of a tenth of a second, so that seconds are met exactly.
void Pass(TestClient& client, double seconds) {
    // Adding a half rounds to the nearest count, so a product just below a whole number loses no
    // frame: 2.5 s gives 25 frames.
    for (int tenths = static_cast<int>(seconds * 10 + 0.5); tenths > 0; --tenths)
        client.Frame(0.1);
}

}  // namespace

TEST(MsgCenter, ShowsAsManyToastsAsThereIsRoomFor) {
    TestClient client;
    MsgCenter::ShowToast(0);
    EXPECT_FALSE(client.Shows("Item1"));
    for (int i = 1; i <= 6; ++i)
        MsgCenter::ShowToast("第" + std::to_string(i), 1);
    client.Frame();
    EXPECT_EQ(client.Text("Item1"), "第1");
    EXPECT_EQ(client.Text("Item5"), "第5");
    // A toast of one second is still there after the first frame and a full second, and gone 0.3 s
    // later.
    Pass(client, 1);
    EXPECT_TRUE(client.Shows("Item5"));
    Pass(client, 0.3);
    EXPECT_FALSE(client.Shows("Item5"));

    MsgCenter::ShowToast("很快", 0);  // must not leave its item higher than before
    Pass(client, 0.5);
    const eng::Node* item = eng::Node::FindAnywhere("Item1");
    // The resting height is read after a toast of no duration has gone, then compared once a
    // normal one has used the same item again.
    const float rest = item->LocalPosition().y;
    MsgCenter::ShowToast("一会儿", 1);
    Pass(client, 2);
    EXPECT_EQ(item->LocalPosition().y, rest);
    EXPECT_EQ(rest, 100);
}

TEST(MsgCenter, ShowsThatThePlayerHasToWait) {
    TestClient client;
    MsgCenter::HideLoadingTips();
    EXPECT_FALSE(client.Shows("LoadingTips"));

    MsgCenter::ShowLoadingTips(3);
    Pass(client, 1);
    MsgCenter::ShowLoadingTips(3);  // in place of the first
    // This is 3.5 s after the first call but 2.5 s after the second, so the tips are still there
    // only if the first call's end no longer counts.
    Pass(client, 2.5);
    EXPECT_TRUE(client.Shows("LoadingTips"));
    Pass(client, 1);
    EXPECT_FALSE(client.Shows("LoadingTips"));

    MsgCenter::ShowLoadingTips();
    // Without a duration the tips go by taps: four leave them in place, the fifth takes them away.
    for (int tap = 1; tap <= 5; ++tap) {
        EXPECT_TRUE(client.Shows("LoadingTips"));
        client.Tap("LoadingTips/Btn");
    }
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST(MsgCenter, TakesNoForAnAnswerAfterAWhile) {
    TestClient client;
    std::string answers;
    const auto note = [&](const Value& answer) { answers += answer.Text() + " "; };
    // The first callback and its value belong to Cancel, the second pair to OK. The number of
    // seconds counts down on the Cancel button.
    const auto ask = [&](int seconds) { MsgCenter::ShowConfirm("确定吗？", note, "no", note, "yes", seconds); };
    ask(3);
    EXPECT_EQ(client.Text("CancelBtn"), "取消(3)");
    // The first frame already takes a second off, however short it is. The answer therefore comes
    // after 2.01 s here, not after 3.
    client.Frame(0.01);
    EXPECT_EQ(client.Text("CancelBtn"), "取消(2)");
    client.Frame(1);
    EXPECT_EQ(client.Text("CancelBtn"), "取消(1)");
    client.Frame(1);
    EXPECT_EQ(answers, "no ");
    EXPECT_FALSE(client.Shows("ConfirmTop"));
}

TEST(MsgCenter, KeepsTheQuestionThatAnAnswerLedTo) {
    TestClient client;
    int answers = 0;
    const auto count = [&](const Value&) { ++answers; };
    // The second question opens from inside the first one's callback. Closing the window after
    // that callback has run would take the new question away with the old one.
    MsgCenter::ShowConfirm("第一问", {}, {}, [&](const Value&) { MsgCenter::ShowConfirm("第二问", {}, {}, count); });
    client.Wait(0.4).Tap("ConfirmBtn");
    EXPECT_EQ(client.Text("Content"), "第二问");
    client.Tap("ConfirmBtn");
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(client.Shows("ConfirmTop"));

    // Everything is released while the answered alert is still inside its callback, and a new
    // alert opens at once. Handling of the old tap must not go on to close the new window.
    const auto startAnew = [&](const Value&) {
        UIManager::Instance().ReleaseAllExcept();
        MsgCenter::ShowAlert("又断开了", count, {}, 0);
    };
    MsgCenter::ShowAlert("连接已断开", startAnew, {}, 10, false);
    client.Wait(0.4);
    EXPECT_FALSE(client.Shows("CloseBtn"));
    client.Tap("ConfirmBtn");
    EXPECT_EQ(client.Text("Content"), "又断开了");
    // The new alert has no countdown, so the button must show its bare label and nothing left of
    // the 10 s given before.
    EXPECT_EQ(client.Text("ConfirmBtn"), "确定");
    client.Tap("CloseBtn");
    // The close button dismisses the alert without calling its callback, so the count stays at 1.
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(client.Shows("AlertTop"));
}

TEST(MsgCenter, AnAlertLeavesTheReasonInSight) {
    TestClient client;
    MsgCenter::ShowToast("服务器正在维护", 5);
    MsgCenter::ShowAlert("连接已断开");
    client.Wait(0.5);
    // A higher index puts the toast in front of the alert. The check after it keeps the toast's
    // centre lower than the button's.
    EXPECT_GT(eng::Node::FindAnywhere("ToastTop")->Index(), eng::Node::FindAnywhere("AlertTop")->Index());
    EXPECT_LT(eng::Node::FindAnywhere("Item1")->WorldCenter().y,
              eng::Node::FindAnywhere("ConfirmBtn")->WorldCenter().y);
}

TEST(MsgCenter, AsksInFrontOfWhatOpenedMeanwhile) {
    TestClient client;
    MsgCenter::ShowConfirm("第一问");
    // This window opens over the first question. The second question has to come to the front
    // again, or the tap would not reach its button.
    client.Open("BoxShowUI");
    int answers = 0;
    MsgCenter::ShowConfirm("第二问", {}, {}, [&](const Value&) { ++answers; });
    client.Wait(0.4).Tap("ConfirmBtn");
    EXPECT_EQ(answers, 1);
}

TEST(MsgCenter, NeverLosesAnAlertThatIsTheOnlyWayOn) {
    TestClient client;
    std::string answers;
    // The text is also passed as the value that the callback gets, so the answers spell out which
    // alerts were confirmed.
    const auto alert = [&](const char* text, bool closable) {
        MsgCenter::ShowAlert(
            text, [&](const Value& answer) { answers += answer.Text(); }, text, 0, closable);
    };
    // Alerts that can't be closed wait beneath newer ones, and the same one asked for twice waits
    // once. A closable alert is dropped when another takes its place, as the third call here
    // shows: its text never comes back.
    alert("甲", false);
    alert("甲", false);
    alert("乙", true);
    alert("丙", false);
    alert("丁", true);
    client.Wait(0.4).Tap("CloseBtn");
    EXPECT_EQ(client.Text("Content"), "丙");
    EXPECT_FALSE(client.Shows("CloseBtn"));
    client.Tap("ConfirmBtn");
    alert("戊", true);
    // The first OK answers the newest alert, the second the one that has waited since the
    // beginning.
    client.Wait(0.4).Tap("ConfirmBtn").Tap("ConfirmBtn");
    EXPECT_EQ(answers, "丙戊甲");
    EXPECT_FALSE(client.Shows("AlertTop"));
}

TEST(MsgCenter, AsksNoMoreWhenThePlayerSaysSo) {
    TestClient client;
    int answers = 0;
    // Tells whether the window came up. When the player has opted out, it stays away and the
    // callback runs at once as if OK had been tapped.
    const auto ask = [&](int id) {
        MsgCenter::ShowAlertWithNeverTipToggle(id, "确定刷新吗？", [&](const Value&) { ++answers; });
        client.Wait(0.4);
        return client.Shows("AlertWithNeverTipToggleTop");
    };
    EXPECT_TRUE(ask(UIPopEventModel::NTTID_RefreshDebris));
    client.Tap("NeverTipToggle").Tap("CloseBtn");  // counts only with OK
    EXPECT_TRUE(ask(UIPopEventModel::NTTID_RefreshDebris));
    client.Tap("NeverTipToggle").Tap("ConfirmBtn");
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(ask(UIPopEventModel::NTTID_RefreshDebris));
    EXPECT_EQ(answers, 2);
    // The choice is kept for each id, so another id still asks.
    EXPECT_TRUE(ask(UIPopEventModel::NTTID_SellDebris));
}

TEST(MsgCenter, RunsAnnouncementsByTheirPriority) {
    TestClient client;
    // The first message starts at once because nothing else is running, and the later, higher
    // priorities don't interrupt it. The rest follow by priority, and equal ones in the order they
    // were asked for.
    const std::pair<const char*, int> messages[] = {{"一", 0}, {"二", 0}, {"三", 5}, {"四", 5}, {"五", 9}};
    for (const auto& [text, priority] : messages)
        MsgCenter::ShowMarquee(text, priority);
    std::string order;
    // Twelve seconds must be enough for one announcement to end and the next to start, but too
    // short for two, or one would be missing from the order.
    for (; client.Shows("MarqueeTop"); Pass(client, 12))
        order += client.Text("MarqueeTop");
    EXPECT_EQ(order, "一五三四二");
    // Once the queue has run dry, a new message must start again without waiting.
    MsgCenter::ShowMarquee("六");
    EXPECT_EQ(client.Text("MarqueeTop"), "六");
}
