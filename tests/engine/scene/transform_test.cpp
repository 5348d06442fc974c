/*
 * Checks that nodes keep their place in the world when they get a new parent, and that rectangles
 * follow their anchors when the parent is resized.
 */
#include <gtest/gtest.h>

#include "engine/test/test_app.h"

using namespace eng;

namespace {
void ExpectNear(Vec3 a, Vec3 b) {
    EXPECT_LT((a - b).Length(), 1e-3f) << a.x << " " << a.y << " " << a.z;
}
}  // namespace

TEST(Transform, KeepsItsWorldPlaceUnderANewParent) {
    TestApp app;
    Node* parent = Node::Create("parent");
    parent->SetLocalPosition({10, 0, 0});
    parent->SetLocalAngles({0, 0, 90});
    parent->SetLocalScale({2, 2, 2});
    Node* node = Node::Create("node");
    node->SetLocalPosition({10, 4, 0});

    node->SetParent(parent);
    // The node lies (0, 4) from the parent in the world; turned back by 90 degrees that is (4, 0),
    // and halved for the scale it is (2, 0).
    ExpectNear(node->LocalPosition(), {2, 0, 0});
    ExpectNear(node->Position(), {10, 4, 0});
    ExpectNear(node->WorldScale(), {1, 1, 1});

    parent->SetLocalScale({0, 0, 0});
    Node* flat = Node::Create("flat");
    flat->SetLocalPosition({1, 2, 3});
    flat->SetParent(parent);
    // A scale of zero can't be divided out, so the local values stay as they were.
    ExpectNear(flat->LocalPosition(), {1, 2, 3});
    ExpectNear(flat->LocalScale(), {1, 1, 1});
}

TEST(Transform, RectanglesFollowTheirAnchors) {
    TestApp app;
    Node* screen = Node::Create("screen");
    screen->SetSize({1280, 720});

    Node* corner = Node::Create("corner", screen);
    corner->SetAnchors({1, 1}, {1, 1});
    corner->SetPivot({1, 1});
    corner->SetSize({100, 50});
    corner->SetAnchoredPosition({-16, -16});
    Node* filling = Node::Create("filling", screen);
    filling->SetAnchors({0, 0}, {1, 1});
    filling->SetOffsets({10, 20}, {-30, -40});

    // The screen's top right corner is (640, 360) from its middle, less 16 each way.
    ExpectNear(corner->LocalPosition(), {624, 344, 0});
    // The offsets shorten the anchored span: 1280 - 10 - 30 by 720 - 20 - 40.
    EXPECT_EQ(filling->Size(), Vec2(1240, 660));
    screen->SetSize({1600, 900});
    ExpectNear(corner->LocalPosition(), {784, 434, 0});
    EXPECT_EQ(filling->Size(), Vec2(1560, 840));
    ExpectNear(filling->WorldCorners()[0], {-790, -430, 0});
    ExpectNear(filling->WorldCorners()[2], {770, 410, 0});

    filling->SetWidth(100);  // keeps the anchors
    EXPECT_EQ(filling->AnchorMax(), Vec2(1, 1));
    EXPECT_EQ(filling->Width(), 100);
}
