/*
 * Plays UI effects from a small description in text form and looks at the nodes they leave beneath
 * a parent, at their sorting order and at drawn pixels. The fixture provides the description, a
 * client that reads it and the parent; the tests ask UIEffectManager for effects and then let time
 * pass, because an effect's first delivery comes after the call has returned. The number of
 * children tells which effects were delivered and which have ended. Click effects are checked
 * differently: they live in a pool of their own and answer to fingers on the screen.
 */
#include <gtest/gtest.h>

#include "engine/gfx/camera.h"
#include "engine/gfx/particles.h"
#include "engine/test/test_files.h"
#include "engine/ui/mask.h"
#include "tests/test_client.h"
#include "ui/effects/effect_handler.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

using eng::Node;

namespace {

constexpr const char* kEffects = R"(
object dianji: Particles burst=1 life=0.2 atEnd=off
object ui_ring: Particles burst=1
  node Inner off + Particles
object ui_dot: Particles burst=1 life=100 size=40 color=#FF0000
object ui_short: EffectHandler EndTimer=2.7 IsEndDestroy=on
)";

// Members are built in the order written, which matters here: the client needs the folder of
// files, and the parent needs the UI root that exists once the client runs. The constructor body
// comes after them and can size the parent.
class UIEffects : public testing::Test {
protected:
    UIEffects() { parent->SetSize({20, 20}); }

    eng::TestFiles files{{"Android/effect/prefab/ui/uieffect.ui", kEffects}};
    TestClient client{1280, 720, files.Folder()};
    Node* parent = Node::Create("Parent", UINodesManager::NormalUIRoot());
};

void Play(const std::string& name, Node* parent, int sortNum = 3001) {
    UIEffectManager::Instance().PlayEffect(name, parent, {1, 2, 0}, 0.5f, sortNum);
}

}  // namespace

TEST_F(UIEffects, StandAboveTheirFormWhenAskedTo) {
    std::vector<int> orders;
    // Each ring has two Particles, its own and that of Inner. The order 3000 leaves both without
    // one, noted as 0, while 3001 is written to both, hence 0, 0, 3001, 3001.
    for (int order : {3000, 3001}) {
        UIEffectManager::Instance().PlayEffect("ui_ring", parent, {1, 2, 0}, 0.5f, order, [&](Node* effect) {
            EXPECT_EQ(effect->LocalPosition(), eng::Vec3(1, 2, 0));
            EXPECT_EQ(effect->LocalScale().x, 0.5f);
            // Passing true takes in Inner too, which is switched off.
            for (const auto* part : effect->Below<eng::Particles>(true))
                orders.push_back(part->order ? *part->order : 0);
        });
    }
    client.Wait(0.2);
    EXPECT_EQ(orders, (std::vector{0, 0, 3001, 3001}));
}

TEST_F(UIEffects, ComeTogetherAndOnlyToThoseWhoWaitForThem) {
    int placed = 0;
    const auto play = [&](const std::vector<std::string>& names) {
        UIEffectManager::Instance().PlayEffect(names, parent, {}, 1, 3001, [&] { placed = parent->ChildCount(); });
    };
    // The callback comes once for the whole list. The unknown name yields no child and doesn't
    // hold up the others, so two are counted.
    play({"ui_ring", "unknown", "ui_dot"});
    Node* gone = Node::Create("Gone", parent);
    Play("ui_ring", gone);
    // The parent of a requested effect may be destroyed before the effect arrives; the late
    // delivery must cope with that. Gone was itself a child of parent and must not be counted in
    // placed.
    Destroy(gone);
    client.Wait(0.2);
    EXPECT_EQ(placed, 2);
    play({"ui_dot"});
    EXPECT_EQ(placed, 3);  // at once from now on

    // Loaded effects arrive within the call, so an unchanged count right after it means that an
    // inactive parent gets none, not that the effect is late.
    parent->SetActive(false);
    Play("ui_dot", parent);
    EXPECT_EQ(parent->ChildCount(), 3);
}

TEST_F(UIEffects, DontLeaveTheMaskAboveThem) {
    parent->Add<eng::RectMask>();
    Play("ui_dot", parent);
    client.Wait(0.2);
    EXPECT_GT(client.Pixel(640, 360).r, 200);
    // The parent is 20 wide around the middle of the screen and ends at 650, so 653 lies outside
    // its mask and has to stay dark.
    EXPECT_LT(client.Pixel(640 + 13, 360).r, 20);
}

TEST_F(UIEffects, FollowEachFirstFinger) {
    const Node* pool = Node::FindAnywhere("UI_ClickEffect_Pool");
    client.Down(eng::Vec2{100, 200});
    client.Down(eng::Vec2{300, 200}, 1);
    client.Frame();
    // Two fingers are down, but the second adds no effect of its own.
    ASSERT_EQ(pool->ChildCount(), 1);
    EXPECT_NEAR(UINodesManager::UICamera()->WorldToScreen(pool->Child(0)->Position()).x, 100, 0.1);
    client.Up(0);
    client.Up(1);
    client.Wait(0.3);
    EXPECT_FALSE(pool->Child(0)->ActiveSelf());
    client.Down(eng::Vec2{500, 200});
    // The pooled node was switched off, not destroyed, and is used again at the new place, so the
    // pool doesn't grow.
    EXPECT_EQ(pool->ChildCount(), 1);
    EXPECT_NEAR(UINodesManager::UICamera()->WorldToScreen(pool->Child(0)->Position()).x, 500, 0.1);
}

TEST_F(UIEffects, EndWhenTheirTimeIsOver) {
    Play("ui_short", parent);
    // With EndTimer=2.7 the effect is expected to be there after 2 seconds and gone by 2.2, so the
    // fraction doesn't prolong it.
    client.Wait(2);
    EXPECT_EQ(parent->ChildCount(), 1);
    client.Wait(0.2);
    EXPECT_EQ(parent->ChildCount(), 0);
}

TEST(QualityEffects, AreThereForEachQuality) {
    TestClient client;
    Node* parent = Node::Create("Parent", UINodesManager::NormalUIRoot());
    for (int quality = 2; quality <= 6; ++quality) {
        UIEffectManager::Instance().PlayEffect(
            std::vector{UIEffectManager::GetQualityEffect(quality), UIEffectManager::GetQualityEffectZa(quality),
                        UIEffectManager::GetQualityEffectSaomiao(quality)},
            parent, {}, 1, 3001);
    }
    client.Wait(0.2);
    // Five qualities with three effects each make 15. An unknown name would add no child, so a
    // lower count means that one of the names has no effect behind it.
    EXPECT_EQ(parent->ChildCount(), 15);
    EXPECT_EQ(UIEffectManager::GetQualityNameBg(2), "RollsNTitle");
    EXPECT_EQ(UIEffectManager::GetQualityBg(4), "RollsNBg");
}
