/*
 * Checks how red dots follow the tips reported to RedTipManager. A notice sets one tip on or off,
 * and the manager carries the change to the entries above it. UI_RedTip shows or hides its node
 * accordingly, while UI_EffectRedTip brings an effect. The manager is a singleton shared by all
 * tests here, and dots can be made before or after the notices that concern them.
 */
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/reddot/red_tip_manager.h"
#include "ui/reddot/ui_effect_red_tip.h"

namespace {

const auto Notice = [](TipType type, bool active, int key = 0) { RedTipManager::Instance().Notice(type, active, key); };

// Type and key are set after the component is added but before its first frame or Init, which is
// when it starts to follow them.
UI_RedTip* Dot(TipType type, int key = 0) {
    auto* dot = eng::Node::Create("Redpoint", UINodesManager::NormalUIRoot())->Add<UI_RedTip>();
    dot->tipType = type;
    dot->key = key;
    return dot;
}

}  // namespace

TEST(RedTips, GoUpToWhatTheyBelongTo) {
    using enum TipType;
    struct Step {
        TipType type;
        bool active;
        int key;
        std::vector<RedTipData> on, off;
    };
    // The steps build on each other, so their order matters. An entry stays on while anything
    // below it is on: the third step puts out the post but the tab stays lit by the follow, and
    // the fourth can't put out the tab by hand for the same reason. Only the fifth, which ends the
    // follow, clears both levels above.
    const Step steps[] = {
        {WeiboNewpost, true, 0, {{WeiboNewpost}, {WeiboTab}, {MyphoneBtn}}, {{WeiboNewfollow}}},
        {WeiboNewfollow, true, 0, {{WeiboNewfollow}, {MyphoneBtn}}, {}},
        {WeiboNewpost, false, 0, {{WeiboTab}, {MyphoneBtn}}, {{WeiboNewpost}}},
        {WeiboTab, false, 0, {{WeiboTab}}, {}},
        {WeiboNewfollow, false, 0, {}, {{WeiboTab}, {MyphoneBtn}}},
        // An item of a list keeps its key, the entry above doesn't.
        {StarVideoBeginCreatUI_Activated,
         true,
         7,
         {{StarVideoCreatUIItem, 7}, {Main_StarVideoBtn}},
         {{Main_StarVideoBtn, 7}}},
        {StarVideoDone_Advertising, true, 8, {{StarVideoCreatUIItem, 8}}, {}},
        {StarVideoBeginCreatUI_Activated, false, 7, {{Main_StarVideoBtn}}, {{StarVideoCreatUIItem, 7}}},
        // Set by itself, an entry goes out with the next news from below.
        {Main_PVE_Btn, true, 0, {{Main_PVE_Btn}}, {}},
        {PlaySweep, false, 0, {}, {{Main_PVE_Btn}}},
    };
    TestClient client;
    for (const Step& step : steps) {
        Notice(step.type, step.active, step.key);
        for (const RedTipData& tip : step.on)
            EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(tip.Type, tip.Index)) << &step - steps;
        // Some steps have nothing to name here, so an empty list has to count as not active. The
        // number printed on failure is the step's index from 0.
        EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(step.off)) << &step - steps;
    }
    Notice(EquipDressSlot, true, 15);
    // Key 15 is met with 10 and 5 but not with 15 and 5, so the first number alone is not taken as
    // the key.
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(EquipDressSlot, 10, 5));
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(EquipDressSlot, 15, 5));
}

TEST(RedTips, DotsShowWhatHolds) {
    TestClient client;
    // The notice comes before the dots exist, so they must look up the current state on their
    // first frame instead of waiting for news.
    Notice(TipType::PropItem, true, 3);
    UI_RedTip* entry = Dot(TipType::BackpackBtn);
    UI_RedTip* item = Dot(TipType::PropItem, 3);
    UI_RedTip* unbound = Dot(TipType::None);
    client.Frame();
    EXPECT_TRUE(entry->node->ActiveSelf());
    EXPECT_TRUE(item->node->ActiveSelf());
    EXPECT_FALSE(unbound->node->ActiveSelf());

    item->Show(TipType::PropItem, 4);  // its item in the list shows another thing now
    EXPECT_FALSE(item->node->ActiveSelf());
    Notice(TipType::PropItem, true, 4);
    // Key 3 going out must not touch the dot, which now stands for key 4. The dot was hidden a
    // moment ago, so hidden dots have to go on hearing notices.
    Notice(TipType::PropItem, false, 3);
    EXPECT_TRUE(item->node->ActiveSelf());

    // The notice after this must cope with a dot whose node has been destroyed and still reach the
    // entry above.
    Destroy(item->node);
    Notice(TipType::PropItem, false, 4);
    EXPECT_FALSE(entry->node->ActiveSelf());
}

TEST(RedTips, AnEffectComesOnlyWhileItsTipIsOn) {
    const eng::TestFiles files{{"Android/effect/prefab/ui/uieffect.ui", "object ui_glow"},
                               {"res/UI/a.ui", "object Entry\n  node Glow + UI_EffectRedTip tipType=GuildBtn"}};
    TestClient client(1280, 720, files.Folder());
    eng::Node* glow = eng::Assets::Load<eng::Template>("UI/Entry")->Make(UINodesManager::NormalUIRoot())->Child(0);
    glow->Get<UI_EffectRedTip>()->BindEffect("ui_glow", {}, 1, UINodesManager::kAbovePops);
    client.Frame();
    Notice(TipType::GuildJoin, true);
    client.Frame();
    // The tip goes off one frame after it came on. An effect that would only arrive later must
    // then not appear at all.
    Notice(TipType::GuildJoin, false);
    client.Wait(0.2);
    EXPECT_EQ(glow->ChildCount(), 0);

    // The tip comes on twice within three frames, yet only one effect may remain.
    for (bool on : {true, false, true}) {
        Notice(TipType::GuildJoin, on);
        client.Frame();
    }
    client.Wait(0.2);
    // Stops the test here on failure, since the next line reads the child.
    ASSERT_EQ(glow->ChildCount(), 1);
    EXPECT_EQ(glow->Child(0)->name, "ui_glow");
}

TEST(RedTips, ADotFollowsItsNewKey) {
    TestClient client;
    UI_RedTip* dot = Dot(TipType::PropItem, 1);
    // Init runs by hand because no frame passes in this test. The key changes afterwards, so the
    // dot must compare with its present key, not the one it started with.
    dot->Init();
    dot->key = 2;
    Notice(TipType::PropItem, true, 1);
    EXPECT_FALSE(dot->IsActive);
    Notice(TipType::PropItem, true, 2);
    EXPECT_TRUE(dot->IsActive);
}

TEST(RedTips, ADotThatOutlivesThePlayerServesTheNext) {
    TestClient client;
    UI_RedTip* dot = Dot(TipType::Friend);
    client.Frame();
    for (int player = 1; player <= 2; ++player) {
        Notice(TipType::FriendAdd, true);
        EXPECT_TRUE(dot->node->ActiveSelf()) << player;
        // Clearing puts the dot out but must not forget it: the second round lights the same dot
        // again.
        RedTipManager::Instance().Clear();
        EXPECT_FALSE(dot->node->ActiveSelf()) << player;
    }
}
