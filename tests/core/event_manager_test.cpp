/*
 * Checks how EventManager calls, refuses and forgets listeners, how GEvent hands out its
 * arguments, and how events queued on another thread wait for Update. Send calls the listeners at
 * once, while SendEventAsync only stores the event. The listeners write into trace or heard, and
 * from that the tests read who was called and in which order.
 */
#include "core/event_manager.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/base/error.h"
#include "engine/test/test_app.h"

namespace {

struct Ware {
    virtual ~Ware() = default;
};
struct Priced {
    int price = 0;
};
struct Dress final : Priced, Ware {};

struct NewsScreen : eng::Object {
    using eng::Object::Retire;
    void OnNews(const GEvent& event) { heard.push_back(event.GetData<int32_t>(0)); }
    std::vector<int> heard;
};

// Builds a new callback on each call. Two of them count as the same listener when object and
// method agree, which is what adding twice and removing rely on.
EventManager::callback News(NewsScreen& screen) {
    return eng::Bind<&NewsScreen::OnNews>(&screen);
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
    // The inner Send already uses the changed list: first, then late. The outer one goes on with
    // the list it began with, so it still calls last, although removed, and leaves out late.
    EXPECT_EQ(trace, "first first late | last ");
}

TEST_F(EventManagerTest, AddsAListenerOnceAndForgetsThoseOfDestroyedScreens) {
    auto closed = std::make_unique<NewsScreen>();
    auto closing = std::make_unique<NewsScreen>();
    NewsScreen open;
    for (NewsScreen* screen : {closed.get(), closing.get(), &open})
        EventManager::AddListener("news", News(*screen));
    closed.reset();
    closing->Retire();  // in this frame; its listener may still be taken back

    app.ExpectError("重复加入了侦听news,");
    app.ExpectError("出现对象已销毁，但事件回调未被remove的情况：news OnNews");
    // Added a second time, which is reported and otherwise ignored: open hears the 5 once.
    EventManager::AddListener("news", News(open));
    NewsScreen opened;
    EventManager::AddListener("news", News(opened));
    EventManager::Send("news", 5);
    EXPECT_EQ(open.heard, std::vector{5});
    EXPECT_EQ(opened.heard, std::vector{5});
    // closing still exists, but once retired it hears nothing.
    EXPECT_TRUE(closing->heard.empty());
}

TEST_F(EventManagerTest, ArgumentsAreReadByTheirExactType) {
    // Nothing is converted: the int 7 read as uint64_t gives 0, and 2.5 read as int gives 0 and
    // not 2. Both are reported, while an index past the end quietly gives an empty value.
    const GEvent event("news", {7, 2.5f, "text"});
    EXPECT_EQ(event.data, eng::Value(7));
    EXPECT_EQ(event.GetData<int32_t>(0), 7);
    app.ExpectError("argument 0 of news is int, but is read as unsigned long");
    EXPECT_EQ(event.data.Get<uint64_t>(), 0u);
    app.ExpectError("argument 1 of news is float, but is read as int");
    EXPECT_EQ(event.GetData<int32_t>(1), 0);
    EXPECT_EQ(event.GetData<std::string>(2), "text");
    EXPECT_EQ(event.GetData<std::string>(3), "");
}

TEST_F(EventManagerTest, SharedArgumentsAreReadAsWhatTheyReallyAre) {
    // Raw pointers are refused at compile time, since a Value could not keep their object alive.
    static_assert(!std::is_constructible_v<eng::Value, Ware*> && !std::is_constructible_v<eng::Value, const Priced*>);
    const auto dress = std::make_shared<Dress>();
    const GEvent event("news", {dress, std::shared_ptr<const Ware>(dress), std::shared_ptr<Ware>(),
                                std::make_shared<Ware>(), eng::Ref<NewsScreen>()});
    // The second argument was stored as a const Ware, yet it is read by the real class of its
    // object. Priced has no virtual methods and lies at another address within Dress than Ware
    // does, so the pointer has to be adjusted.
    for (const size_t index : {0, 1}) {
        EXPECT_EQ(event.GetData<std::shared_ptr<Dress>>(index), dress);
        EXPECT_EQ(event.GetData<std::shared_ptr<const Ware>>(index), dress);
        EXPECT_EQ(event.GetData<std::shared_ptr<Priced>>(index), dress);
    }
    EXPECT_FALSE(event.GetData<std::shared_ptr<Dress>>(2));
    EXPECT_FALSE(event.GetData<eng::Ref<NewsScreen>>(4));
    app.ExpectError("argument 3 of news");
    // This object is a plain Ware and no Dress, which is an error. The null pointer at index 2 is
    // none.
    EXPECT_FALSE(event.GetData<std::shared_ptr<Dress>>(3));
}

TEST_F(EventManagerTest, AMethodIsOneListenerThroughBaseAndDerivedClass) {
    // Ware comes first, so the NewsScreen part has another address than the Shop. Both ways of
    // binding must still give the same listener, or the removal would miss it.
    struct Shop : Ware, NewsScreen {
    } shop;
    EventManager::AddListener("news", News(shop));
    EventManager::RemoveListener("news", eng::Bind<&Shop::OnNews>(&shop));
    EventManager::Send("news", 5);
    EXPECT_TRUE(shop.heard.empty());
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

    // The thread has ended and its three events are stored, but none is delivered before Update.
    EXPECT_EQ(trace, "");
    EXPECT_THROW(EventManager::Update(), eng::Error);
    EXPECT_EQ(trace, "12");
    EventManager::Update();
    // The event that failed is not repeated. The second Update goes on with 3, then takes the 4
    // that was queued behind it.
    EXPECT_EQ(trace, "1234");
}
