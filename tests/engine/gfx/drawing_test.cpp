/*
 * Checks what cameras, sprites and materials put on a 1280 x 720 screen by reading single pixels,
 * with y counted from the bottom. The fixture holds the app and an orthographic camera. Tests add
 * sprites, change one property after another and read again, so later checks build on the state
 * that earlier ones left. Some draw into a texture first and show that on the screen, and one
 * checks that the camera's conversions undo each other.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/gfx/camera.h"
#include "engine/gfx/material.h"
#include "engine/gfx/renderer.h"
#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

using namespace eng;

namespace {

constexpr Rgba kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255}, kWhite{255, 255, 255}, kBlack{0, 0, 0};

std::shared_ptr<Sprite> Plain(int width, int height, Rgba color) {
    const std::vector<Rgba> pixels(static_cast<size_t>(width * height), color);
    return Sprite::Whole(std::make_shared<Texture>(width, height, pixels));
}

// A camera whose world units are 100 pixels, with the origin in the middle of 1280 x 720.
struct StageTest : testing::Test {
    TestApp app;
    Camera* camera = AddCamera();

    static Camera* AddCamera() {
        auto* made = Node::Create("camera")->Add<Camera>();
        made->node->SetLocalPosition({0, 0, -10});
        // 3.6 units for 360 pixels make 100 pixels a unit, the scale at which a sprite shows each
        // pixel of its texture once.
        made->halfHeight = 3.6f;
        return made;
    }
    static SpriteRenderer* Show(std::shared_ptr<Sprite> sprite, Vec3 place = {}) {
        auto* shown = Node::Create("shown")->Add<SpriteRenderer>();
        shown->SetSprite(std::move(sprite));
        shown->node->SetLocalPosition(place);
        return shown;
    }
};

}  // namespace

TEST_F(StageTest, OrdersByOrderQueueAndDistance) {
    // Red spans x 540 to 739, and green lies half a unit further right, at 590 to 789. With
    // nothing else to tell them apart, the nearer red covers the green, which shows alone at 760.
    SpriteRenderer* near = Show(Plain(200, 200, kRed), {0, 0, -5});
    SpriteRenderer* far = Show(Plain(200, 200, kGreen), {0.5f, 0, 5});
    EXPECT_EQ(app.Pixel(640, 360), kRed);
    EXPECT_EQ(app.Pixel(640 + 120, 360), kGreen);
    EXPECT_EQ(app.Pixel(640 - 101, 360), kBlack);
    EXPECT_EQ(app.Pixel(640 - 100, 360 + 99), kRed);

    // The queue outranks distance, so the farther sprite is now drawn last; below, the order
    // outranks the queue in turn.
    far->OwnMaterial().queue = 3001;
    EXPECT_EQ(app.Pixel(640, 360), kGreen);
    near->order = 1;
    EXPECT_EQ(app.Pixel(640, 360), kRed);

    // With its greater depth this camera draws after the first, and as it clears depth alone, the
    // first one's picture stays beneath. Layers are bits: 1 << 5 admits layer 5, and 1 admits
    // layer 0. Green wins although red has the higher order, since the two are now drawn by
    // different cameras.
    Camera* later = AddCamera();
    later->depth = 1;
    later->clear = ClearKind::Depth;
    later->layers = 1 << 5;
    far->node->layer = 5;
    camera->layers = 1;
    EXPECT_EQ(app.Pixel(640, 360), kGreen);
}

TEST_F(StageTest, MirrorsWhatIsTurnedAroundItsVerticalAxis) {
    std::vector<Rgba> pixels(100 * 10, kRed);
    for (size_t i = 0; i < pixels.size(); ++i) {
        if (i % 100 >= 50) pixels[i] = kGreen;
    }
    SpriteRenderer* figure = Show(Sprite::Whole(std::make_shared<Texture>(100, 10, pixels)));
    EXPECT_EQ(app.Pixel(640 - 25, 360), kRed);
    figure->node->SetLocalAngles({0, 180, 0});
    EXPECT_EQ(app.Pixel(640 - 25, 360), kGreen);
    EXPECT_EQ(app.Pixel(640 + 25, 360), kRed);
    EXPECT_EQ(app.Pixel(640 + 49, 360), kRed);
    EXPECT_EQ(app.Pixel(640 + 50, 360), kBlack);

    // Near ones are larger when there is a perspective: at half the distance, twice as large.
    camera->orthographic = false;
    // The tangent of half this angle is 0.36, so 10 units ahead the view still reaches 3.6 units
    // up. At 5 units it reaches 1.8, or 200 pixels a unit, and the picture spans x 540 to 739.
    camera->fieldOfView = 2 * Degrees(std::atan(0.36f));
    figure->node->SetLocalPosition({0, 0, -5});
    EXPECT_EQ(app.Pixel(640 + 98, 360), kRed);  // stretched, with a smooth edge
    EXPECT_EQ(app.Pixel(640 + 101, 360), kBlack);
}

TEST_F(StageTest, DrawsGreyFromAGreyCopy) {
    SpriteRenderer* sprite = Show(Plain(100, 100, {200, 100, 50}));
    sprite->SetColor({1, 0, 0, 1});
    EXPECT_EQ(app.Pixel(640, 360), (Rgba{200, 0, 0}));
    sprite->SetColor({});
    // Grey weighs the channels by their brightness: 0.299 * 200 + 0.587 * 100 + 0.114 * 50 is
    // about 124.
    sprite->material = Material::Create("grey");
    const Rgba grey = app.Pixel(640, 360);
    EXPECT_EQ(grey.r, grey.g);
    EXPECT_EQ(grey.g, grey.b);
    EXPECT_NEAR(grey.r, 124, 2);
    EXPECT_FALSE(Material::Create("gray"));
}

TEST_F(StageTest, TintsSmallAndLargePicturesAlike) {
    for (const int side : {50, 302}) {
        SpriteRenderer* sprite = Show(Plain(side, side, {200, 100, 240}));
        for (const float alpha : {1.f, 0.5f}) {
            sprite->SetColor({1, 0.5f, 0.25f, alpha});
            const Rgba last = app.Pixel(640 + side / 2 - 1, 360);
            EXPECT_NEAR(last.r, 200 * alpha, 2);
            EXPECT_NEAR(last.g, 50 * alpha, 2);
            EXPECT_NEAR(last.b, 60 * alpha, 2);
            EXPECT_EQ(app.Pixel(640 + side / 2, 360), kBlack);
        }
        sprite->node->SetActive(false);
    }
}

TEST_F(StageTest, ShadersRewriteMeshesFromTheirValues) {
    // Leaves only the part of a picture right of a line.
    Shaders::Define("cut", [](Mesh& mesh, const Material& material, const Rect& area) {
        // While "at" isn't set it counts as 0, and the left edge stays at x 540; 0.5 moves it to
        // 640.
        const float left = area.x + area.width * material.GetFloat("at");
        mesh.vertices[0].at.x = mesh.vertices[3].at.x = left;
    });
    SpriteRenderer* sprite = Show(Plain(200, 200, kRed));
    sprite->material = Material::Create("cut");
    EXPECT_EQ(app.Pixel(640 - 50, 360), kRed);
    sprite->OwnMaterial().SetFloat("at", 0.5f);
    EXPECT_EQ(app.Pixel(640 - 50, 360), kBlack);
    EXPECT_EQ(app.Pixel(640 + 50, 360), kRed);
}

TEST_F(StageTest, CamerasDrawIntoTexturesAndPartsOfTheScreen) {
    const auto target = std::make_shared<RenderTexture>(64, 32);
    camera->target = target;
    camera->halfHeight = 0.16f;
    camera->background = {0, 0, 0, 0};
    // Bit 1 stands for layer 1, so this camera sees the small square but not the sprite that later
    // shows the camera's own target.
    camera->layers = 2;
    Show(Plain(10, 10, {255, 0, 0, 128}))->node->layer = 1;
    const Rgba middle = target->Pixels()[16 * 64 + 32];
    EXPECT_EQ(middle.r, 255);  // not mixed with the transparent ground
    EXPECT_NEAR(middle.a, 128, 1);
    EXPECT_EQ(target->Pixels()[0].a, 0);

    Camera* half = AddCamera();
    half->viewport = {0.5f, 0, 0.5f, 1};
    half->background = {0, 0, 1, 1};
    half->layers = 1;
    SpriteRenderer* screen = Show(Sprite::Whole(target));
    // Five times enlarged, the 64 x 32 target covers 320 x 160 pixels around (960, 360), the
    // middle of the right half. Red at alpha 128 over blue leaves 128 red and 127 blue.
    screen->node->SetLocalScale({5, 5, 1});
    EXPECT_EQ(app.Pixel(639, 360), kBlack);
    EXPECT_EQ(app.Pixel(640, 0), kBlue);
    EXPECT_NEAR(app.Pixel(960, 360).r, 128, 1);
    EXPECT_NEAR(app.Pixel(960, 360).b, 127, 1);

    camera->SetEnabled(false);  // the picture stays
    EXPECT_NEAR(app.Pixel(960, 360).r, 128, 1);
    target->Release();
    EXPECT_EQ(app.Pixel(960, 360), kBlue);
}

TEST_F(StageTest, WhatMovesInATextureLeavesNoTrace) {
    // No camera draws to the screen itself here: the sprite gets there through this texture, which
    // the canvas shows at full size.
    camera->target = std::make_shared<RenderTexture>(1280, 720);
    camera->background = {0, 0, 0, 0};
    SpriteRenderer* moves = Show(Plain(100, 100, kRed), {-3, 0, 0});
    Node* canvas = Node::Create("canvas")->Add<Canvas>()->node;
    auto* picture = Node::Create("picture", canvas)->Add<RawImage>();
    picture->node->SetSize({1280, 720});
    picture->SetTexture(camera->target);
    app.Frame();
    EXPECT_EQ(app.Pixel(340, 360), kRed);
    moves->node->SetLocalPosition({3, 2, 0});
    EXPECT_EQ(app.Pixel(340, 360), kBlack);
    EXPECT_EQ(app.Pixel(940 - 50, 560 + 49), kRed);
    EXPECT_EQ(app.Pixel(940 + 49, 560 - 50), kRed);
    moves->SetAlpha(0);
    EXPECT_EQ(app.Pixel(940, 560), kBlack);
    camera->background = {0, 0, 1, 1};
    EXPECT_EQ(app.Pixel(0, 0), kBlue);
}

TEST_F(StageTest, ConvertsBetweenScreenAndWorldAndBack) {
    Node* rectangle = Node::Create("rectangle");
    rectangle->SetSize({2, 2});
    rectangle->SetLocalPosition({1, 0, 5});
    // The z of screen is the distance ahead of the camera: from z -3, a point at z 5 has 8.
    struct Case {
        bool orthographic;
        Vec3 place, turn, world, screen;
    };
    // In perspective, 10 units ahead, half the height is 10 * tan 30 degrees, so a unit takes 36 /
    // tan 30 degrees, about 62 pixels. The last camera looks backwards, which turns the sign of x.
    const Case cases[] = {
        {true, {}, {}, {1, 2, 5}, {740, 560, 5}},
        {true, {1, 2, -3}, {}, {1, 2, 5}, {640, 360, 8}},
        {true, {}, {0, 0, 90}, {0, 1, 5}, {740, 360, 5}},
        {false, {}, {}, {1, 0, 10}, {640 + 36 / std::tan(Radians(30)), 360, 10}},
        {false, {0, 0, 5}, {0, 180, 0}, {1, 0, -5}, {640 - 36 / std::tan(Radians(30)), 360, 10}},
    };
    for (const Case& entry : cases) {
        camera->orthographic = entry.orthographic;
        camera->node->SetLocalPosition(entry.place);
        camera->node->SetLocalAngles(entry.turn);
        const Vec3 screen = camera->WorldToScreen(entry.world);
        EXPECT_LT((screen - entry.screen).Length(), 0.01f) << screen.x << " " << screen.y << " " << screen.z;
        EXPECT_LT((camera->ScreenToWorld(screen) - entry.world).Length(), 0.01f);
        const Vec3 part = camera->WorldToViewport(entry.world);
        EXPECT_NEAR(part.x, screen.x / 1280, 1e-4f);
        EXPECT_NEAR(part.y, screen.y / 720, 1e-4f);
        EXPECT_LT((camera->ViewportToWorld(part) - entry.world).Length(), 0.01f);
        const Ray ray = camera->ScreenRay(screen.Xy());
        EXPECT_LT(Cross(entry.world - ray.origin, ray.direction).Length(), 0.01f);
    }

    camera->node->SetLocalPosition({0, 0, 0});
    camera->node->SetLocalAngles({});
    const Vec2 corner = camera->WorldToScreen({2, 1, 5}).Xy();
    // The corner (2, 1, 5) is one unit right of and one above the rectangle's middle at (1, 0, 5),
    // hence (1, 1).
    const auto local = camera->ScreenToLocal(rectangle, corner);
    ASSERT_TRUE(local);
    EXPECT_LT((*local - Vec2{1, 1}).Length(), 0.01f);
    // Seen edge on, the rectangle's plane runs along the ray through the middle of the screen,
    // which never meets it. A plane behind the camera gives no place either.
    rectangle->SetLocalAngles({0, 90, 0});
    EXPECT_FALSE(camera->ScreenToLocal(rectangle, {640, 360}));
    rectangle->SetLocalAngles({});
    rectangle->SetLocalPosition({0, 0, -5});
    EXPECT_FALSE(camera->ScreenToLocal(rectangle, corner));
}

TEST_F(StageTest, TurnedPicturesHaveSmoothEdges) {
    SpriteRenderer* sprite = Show(Plain(100, 100, kRed));
    sprite->node->SetLocalAngles({0, 0, 30});
    const auto picture = Screen::Capture();
    const auto pixels = picture->Pixels();
    const auto smooth = std::count_if(pixels.begin(), pixels.end(), [](Rgba c) { return c.r > 30 && c.r < 225; });
    EXPECT_GT(smooth, 200);
    EXPECT_LT(smooth, 800);
    // Turned by 30 degrees, the square reaches 50 / cos 30 degrees, about 57 pixels, straight up.
    // The point (48, 48) lies 65 pixels out along one of its turned axes, beyond the 50 of its
    // half side.
    EXPECT_EQ(app.Pixel(640, 360 + 55), kRed);
    EXPECT_EQ(app.Pixel(640 + 48, 360 + 48), kBlack);
}
