#include "core/event_manager.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/base/error.h"
#include "engine/test/test_app.h"

namespace {

struct Screen final : eng::Object {
    using eng::Object::Retire;
    void OnNews(const GEvent& event) { heard.push_back(event.GetData<int32_t>(0)); }
    std::vector<int> heard;
};

EventManager::callback News(Screen& screen) {
    return eng::Bind<&Screen::OnNews>(&screen);
}

struct EventManagerTest : testing::Test {
    eng::TestApp app;
    std::string trace;
};

}  // namespace

TEST_F(EventManagerTest, ListenersMayChangeTheListThatTheyAreCalledFrom) {
    const EventManager::callback late = [&](const GEvent&) { trace += "late "; };
    const EventManager::callback last = [&](const GEvent&) { trace += "last "; };
    EventManager::AddListener("news", [&](const GEvent&) {
        trace += "first ";
        if (EventManager::IsExistsListener("news", late)) return;
        EventManager::AddListener("news", late);
        EventManager::RemoveListener("news", last);
        EventManager::Send("news");
        trace += "| ";
    });
    EventManager::AddListener("news", last);

    EventManager::Send("news");
    EXPECT_EQ(trace, "first first late | last ");
}

TEST_F(EventManagerTest, AddsAListenerOnceAndForgetsThoseOfDestroyedScreens) {
    auto closed = std::make_unique<Screen>();
    auto closing = std::make_unique<Screen>();
    Screen open;
    for (Screen* screen : {closed.get(), closing.get(), &open})
        EventManager::AddListener("news", News(*screen));
    closed.reset();
    closing->Retire();  // in this frame; its listener may still be taken back

    app.ExpectError("重复加入了侦听news,");
    app.ExpectError("出现对象已销毁，但事件回调未被remove的情况：news OnNews");
    EventManager::AddListener("news", News(open));
    Screen opened;
    EventManager::AddListener("news", News(opened));
    EventManager::Send("news", 5);
    EXPECT_EQ(open.heard, std::vector{5});
    EXPECT_EQ(opened.heard, std::vector{5});
    EXPECT_TRUE(closing->heard.empty());
}

TEST_F(EventManagerTest, ArgumentsAreReadByTheirExactType) {
    const GEvent event("news", {7, 2.5f, "text"});
    EXPECT_EQ(event.data, eng::Value(7));
    EXPECT_EQ(event.GetData<int32_t>(0), 7);
    EXPECT_EQ(event.GetData<uint64_t>(0), 0u);
    EXPECT_EQ(event.GetData<int32_t>(1), 0);
    EXPECT_EQ(event.GetData<std::string>(2), "text");
    EXPECT_EQ(event.GetData<std::string>(3), "");
}

TEST_F(EventManagerTest, QueuedEventsArriveInOneUpdateUnlessAListenerFails) {
    EventManager::AddListener("news", [&](const GEvent& event) {
        const auto number = event.data.Get<int32_t>();
        trace += std::to_string(number);
        if (number == 1) EventManager::SendEventAsync(GEvent("news", 4));
        if (number == 2) throw eng::Error("no");
    });
    std::thread([] {
        for (const int number : {1, 2, 3})
            EventManager::SendEventAsync(GEvent("news", number));
    }).join();

    EXPECT_EQ(trace, "");
    EXPECT_THROW(EventManager::Update(), eng::Error);
    EXPECT_EQ(trace, "12");
    EventManager::Update();
    EXPECT_EQ(trace, "1234");
}
