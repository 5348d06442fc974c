/*
 * Checks the helpers of ToolKit, above all its delayed calls, which the app drives frame by frame.
 * A call can wait by game time, real time or a number of frames, and it ends through its id,
 * through its callback or with the component that owns the callback. The other tests cover the
 * node tree, tips, and texts made from numbers, times and colours.
 */
#include "core/tool_kit.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/loop/clock.h"
#include "engine/test/test_app.h"
#include "engine/ui/group.h"

using eng::Node;

namespace {

constexpr double kOneFrame = 1.0 / 30;

struct Listener : eng::Component {
    std::vector<std::string> heard;
    void OnCall() { heard.push_back("call"); }
    void OnData(const eng::Value& data) { heard.push_back(data.Get<std::string>()); }
};

struct DelayCalls : testing::Test {
    eng::TestApp app;
    Listener* listener = Node::Create()->Add<Listener>();
    std::string heard;

    auto Say(const std::string& text) {
        return [this, text] { heard += text; };
    }
};

}  // namespace

TEST_F(DelayCalls, FireAfterSecondsOrFrames) {
    struct Case {
        float wait;
        bool realTime;
        float scale;
        int frame;  // in which it fires, counted from 1
    };
    // A negative wait counts frames, rounded up, and ignores the scale: -2.5 fires in the third.
    // At 1/30 s a frame, 0.5 s takes 15 frames; at scale 2 it takes 7.5, so it fires in the
    // eighth. Real time ignores the scale, even 0.
    for (const Case& c : std::vector<Case>{{0, false, 1, 1},
                                           {0.5f, false, 1, 15},
                                           {0.5f, false, 2, 8},
                                           {0.5f, true, 2, 15},
                                           {0.5f, true, 0, 15},
                                           {-1, false, 2, 1},
                                           {-3, true, 1, 3},
                                           {-2.5f, false, 0, 3}}) {
        SCOPED_TRACE(c.wait);
        eng::Clock::SetScale(c.scale);
        heard.clear();
        ToolKit::DelayCall(c.wait, Say("x"), "", c.realTime);
        EXPECT_EQ(heard, "");
        for (int frame = 1; frame < c.frame; ++frame)
            app.Frame(kOneFrame);
        EXPECT_EQ(heard, "");
        app.Frame(kOneFrame);
        EXPECT_EQ(heard, "x");
    }
}

TEST_F(DelayCalls, HaveIdsByWhichTheyEnd) {
    EXPECT_EQ(ToolKit::DelayCall(1, Say("a")), "10001");
    EXPECT_EQ(ToolKit::DelayCall(1, Say("b"), "hint"), "hint");
    EXPECT_EQ(ToolKit::DelayCall(1, Say("c"), "hint"), "hint");  // takes the place of b
    // Calls that bring their own id use up no number, so 10002 follows 10001.
    EXPECT_EQ(ToolKit::DelayCall(1, Say("d")), "10002");
    ToolKit::StopDelayCall("10001");
    ToolKit::StopDelayCall("");
    app.Run(1);
    EXPECT_EQ(heard, "cd");
}

TEST_F(DelayCalls, EndByTheirCallbackAndWithItsOwner) {
    const auto call = eng::Bind<&Listener::OnCall>(listener);
    const auto data = eng::Bind<&Listener::OnData>(listener);
    const auto schedule = [&] {
        ToolKit::DelayCall(0.1f, call);
        ToolKit::DelayCall(0.2f, call, "second");
        ToolKit::DelayCall(0.3f, data, "data");
    };
    schedule();
    // A newly bound callback equals an earlier one with the same object and method. Both of its
    // calls go, the one with a given id too.
    ToolKit::StopDelayCall(eng::Bind<&Listener::OnCall>(listener));
    app.Run(1);
    EXPECT_EQ(listener->heard, std::vector<std::string>{"data"});

    schedule();
    ToolKit::StopDelayCall(data);
    app.Run(1);
    EXPECT_EQ(listener->heard.size(), 3u);

    schedule();
    // The pending calls must go with the listener, since running one would touch a destroyed
    // object.
    Destroy(listener);
    app.Run(1);
}

TEST_F(DelayCalls, CanUseTheirOwnIdAgain) {
    ToolKit::DelayCall(
        0,
        [&] {
            // Within its own callback the id is ended and given out anew; clearing up after the
            // callback must not take the new call with it.
            ToolKit::StopDelayCall("again");
            ToolKit::DelayCall(0, Say("x"), "again");
        },
        "again");
    app.Run(0.5);
    EXPECT_EQ(heard, "x");
}

TEST(ToolKit, FindsDirectChildrenFirst) {
    eng::TestApp app;
    Node* root = Node::Create();
    Node* inner = Node::Create("X", Node::Create("A", root));
    Node* direct = Node::Create("X", root);
    // inner was made first but lies deeper, so the direct child wins.
    EXPECT_EQ(ToolKit::FindChildDeep(root, "X"), direct);
    Destroy(direct);
    EXPECT_EQ(ToolKit::FindChildDeep(root, "X"), inner);
    ToolKit::RemoveAllChild(root);
    EXPECT_EQ(ToolKit::FindChildDeep(root, "X"), nullptr);

    Node::Create("Y", root);
    Destroy(root);
    ToolKit::RemoveAllChild(root);  // both come back
    ToolKit::RemoveAllChild(nullptr);
}

TEST(ToolKit, PlacesCopiesAtTheParentsOrigin) {
    eng::TestApp app;
    Node* parent = Node::Create();
    parent->layer = 5;
    parent->SetLocalPosition({7, 0, 0});
    Node* asset = Node::Create("Item");
    asset->SetActive(false);
    asset->SetLocalPosition({3, 3, 3});

    // The copy takes its layer from the parent, stands at the parent's origin and is switched on,
    // though the asset is off and at 3, 3, 3.
    const Node* copy = ToolKit::AddChildIn(parent, asset);
    EXPECT_EQ(copy->Parent(), parent);
    EXPECT_TRUE(copy->ActiveSelf());
    EXPECT_EQ(copy->LocalPosition(), eng::Vec3());
    EXPECT_EQ(copy->layer, 5);
    // Without a parent there is still a copy, but it stays inactive like the asset.
    EXPECT_FALSE(ToolKit::AddChildIn(nullptr, asset)->ActiveSelf());
}

TEST(ToolKit, LetsTipsRiseAndFade) {
    eng::TestApp app;
    Node* tip = Node::Create();
    auto* group = tip->Add<eng::Group>();
    ToolKit::ShowToastOfEverything(tip, {0, 10, 0}, {0, 50, 0}, 1);
    app.Run(0.5);
    EXPECT_EQ(tip->LocalPosition().y, 50);
    EXPECT_EQ(group->alpha, 1);
    // At 1.15 s the tip has risen past its resting 50 and is fading. By 1.45 s it is hidden, with
    // place and alpha put back for the next use.
    app.Run(0.65);
    EXPECT_GT(tip->LocalPosition().y, 60);
    EXPECT_LT(group->alpha, 0.8f);
    app.Run(0.3);
    EXPECT_EQ(tip->LocalPosition().y, 10);
    EXPECT_FALSE(tip->ActiveSelf());
    EXPECT_EQ(group->alpha, 1);

    ToolKit::ShowToastOfEverything(tip, {}, {0, 50, 0}, 0.5f);
    Destroy(tip);  // no harm later
    app.Run(2);
}

TEST(ToolKit, MeasuresTexts) {
    struct Case {
        const char* text;
        int length, wide;
        const char* lastChinese;
    };
    // A narrow character counts 1 and a wide one 2, so 星a光b gives 6, of which 4 are wide. The
    // emoji is two UTF-16 units and counts 4. Neither it nor the full-width mark is taken as
    // Chinese.
    for (const Case& c : std::vector<Case>{
             {"", 0, 0, ""}, {"ab星", 4, 2, "星"}, {"星a光b", 6, 4, "光"}, {"é！", 3, 2, ""}, {"😀", 4, 4, ""}}) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(ToolKit::GetStringLength(c.text), c.length);
        EXPECT_EQ(ToolKit::GetNoSymbolCharactersLength(c.text), c.wide);
        EXPECT_EQ(ToolKit::GetStringLastOneCharacters(c.text), c.lastChinese);
    }
    EXPECT_EQ(ToolKit::GetChineseDigit(10), "十");
    EXPECT_EQ(ToolKit::GetChineseDigit(11), "11");
    EXPECT_EQ(ToolKit::GetChineseDigit(-1), "-1");
}

TEST(ToolKit, ShowsTimes) {
    EXPECT_EQ(ToolKit::GetTimeString(35999), "09:59:59");
    EXPECT_EQ(ToolKit::GetTimeString(360000), "100:00:00");
    EXPECT_EQ(ToolKit::GetTimeMSString(3725), "02:05");
    EXPECT_EQ(ToolKit::SecondToSF(90000), "25时0分");
    EXPECT_EQ(ToolKit::GetTimestampTime(86400), DateTime(1970, 1, 2, 8));
}

TEST(ToolKit, KnowsWeeksAndChecksums) {
    // A week runs from Monday to Sunday: 1 March is day 7 of one week, and 2 to 8 March form the
    // next.
    const DateTime sunday(2026, 3, 1, 23, 59), monday(2026, 3, 2), nextSunday(2026, 3, 8, 12);
    EXPECT_EQ(ToolKit::GetWeekByCurrentTime(sunday), 7);
    EXPECT_FALSE(ToolKit::IsSameWeek(sunday, monday));
    EXPECT_TRUE(ToolKit::IsSameWeek(monday, nextSunday));

    // This is the well-known MD5 of abc, so the text is put in lower case first.
    EXPECT_EQ(ToolKit::GetStringMD5("ABC"), "900150983cd24fb0d6963f7d28e17f72");
    // With 56 bytes the padding and the length no longer fit in one block of 64.
    EXPECT_EQ(ToolKit::GetStringMD5(std::string(56, 'a')), "3b0c8ac703f828b04c6c197006d17218");
    // 0.5 * 255 = 127.5 is cut to 7f, and the alpha is written as ff although it is 0.
    EXPECT_EQ(ToolKit::GetColorStringByColor({1, 0.5f, 0, 0}), "[ff7f00ff]");
}

TEST(ToolKit, MixesIndices) {
    std::vector<int> all = ToolKit::GetRandomIndicesOfNum(20, 20);
    // Sorted, the mix must equal the full list, which shows that no index is missing or doubled.
    std::sort(all.begin(), all.end());
    EXPECT_EQ(all, ToolKit::GetTotalIndices(20));
    EXPECT_EQ(ToolKit::GetRandomIndicesOfNum(20, 6).size(), 6u);
    EXPECT_EQ(ToolKit::GetRandomIndicesOfNum(3, 6).size(), 3u);
    EXPECT_TRUE(ToolKit::GetRandomIndicesOfNum(5, 0).empty());
}
