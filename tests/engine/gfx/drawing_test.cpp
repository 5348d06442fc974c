#include <gtest/gtest.h>

#include "engine/gfx/camera.h"
#include "engine/gfx/material.h"
#include "engine/gfx/renderer.h"
#include "engine/test/test_app.h"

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
    SpriteRenderer* near = Show(Plain(200, 200, kRed), {0, 0, -5});
    SpriteRenderer* far = Show(Plain(200, 200, kGreen), {0.5f, 0, 5});
    EXPECT_EQ(app.Pixel(640, 360), kRed);
    EXPECT_EQ(app.Pixel(640 + 120, 360), kGreen);
    EXPECT_EQ(app.Pixel(640 - 101, 360), kBlack);
    EXPECT_EQ(app.Pixel(640 - 100, 360 + 99), kRed);

    far->OwnMaterial().queue = 3001;
    EXPECT_EQ(app.Pixel(640, 360), kGreen);
    near->order = 1;
    EXPECT_EQ(app.Pixel(640, 360), kRed);

    Camera* later = AddCamera();
    later->depth = 1;
    later->clear = ClearKind::Depth;
    later->layers = 1 << 5;
    far->node->layer = 5;
    camera->layers = 1;
    EXPECT_EQ(app.Pixel(640, 360), kGreen);
}
