/*
 * Queues pop-up events of several types and checks in which order their listeners are called. A
 * listener notes the event's text in a string and opens a form; closing that form with a tap lets
 * the queue go on to the next event, so the string grows by one letter per tap. The order follows
 * the type first and the time of adding second. Nothing is shown during Add itself, which is why
 * the test waits before it looks.
 */
#include "ui/framework/ui_pop_event_manager.h"

#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/framework/base_event_pop.h"

namespace {

class News : public BaseEventPop {};

}  // namespace

ENG_CLASS(News, BaseEventPop)

TEST(UIPopEventManager, ShowsOneAfterTheOther) {
    const eng::TestFiles files{
        {"res/UI/a.ui", "form Mask2Common: Image + CustomButton\nform News\n  Image CloseBtn 40x40 + CustomButton"}};
    TestClient client(1280, 720, files.Folder());
    auto& queue = UIPopEventManager::Instance();
    std::string shown;
    // It has to open a form: the queue moves on when that is closed.
    const auto open = [&](const GEvent& event) {
        shown += event.GetData<std::string>(0);
        UIManager::Instance().OpenUI("News");
    };
    EventManager::RemoveListenerByType(std::to_string(static_cast<int>(PopEventType::NEW_PROP)));  // the rewards
    for (const int type :
         {PopEventType::PLAYER_LEVELUP, PopEventType::NEW_CARD, PopEventType::FANS_CHANGE, PopEventType::PARTNER_VISIT})
        EventManager::RemoveListenerByType(std::to_string(type));  // the real pop-ups
    queue.AddListener(PopEventType::PLAYER_LEVELUP, open);
    queue.AddListener(PopEventType::NEW_CARD, open);
    queue.AddListener(PopEventType::NEW_PROP, open);

    client.ExpectError("弹窗事件未配置");
    // No pop-up is configured for type 7; it is reported as an error and must not block what is
    // queued after it.
    queue.Add(7, "?");
    queue.Add(PopEventType::NEW_PROP, "p");
    queue.Add(PopEventType::FANS_CHANGE, "f");  // opens nothing, as does the next one
    queue.Add(PopEventType::PARTNER_VISIT, "s");
    queue.Add(PopEventType::NEW_CARD, "1");
    queue.Add(PopEventType::NEW_CARD, "2");
    EXPECT_EQ(shown, "");
    client.Wait(1);
    // The card goes before "p", though that was added earlier. The two events without a listener
    // are passed over.
    EXPECT_EQ(shown, "1");
    // Added while "1" is open, the level-up doesn't interrupt it but overtakes the waiting "2" and
    // "p".
    queue.Add(PopEventType::PLAYER_LEVELUP, "L");
    for (const char* expected : {"1L", "1L2", "1L2p"}) {
        client.Tap("CloseBtn");
        EXPECT_EQ(shown, expected);
    }
    client.Tap("CloseBtn");
    EXPECT_FALSE(queue.IsPlaying);

    queue.Add(PopEventType::PLAYER_LEVELUP, "of the last player");
    // Clearing before any time has passed drops the event while it still waits, so the string
    // stays as it was.
    queue.Clear();
    client.Wait(1);
    EXPECT_EQ(shown, "1L2p");
}
