/*
 * Runs particle systems for set times and checks their meshes, in which each living particle is
 * one quad, as well as what they do to their node. Settings are made first, and then Restart or
 * switching the node on begins the flight with them. Two tests go further: one reads pixels to see
 * how particles and a canvas cover each other, the other counts allocations.
 */
#include <gtest/gtest.h>

#include "engine/gfx/camera.h"
#include "engine/gfx/particles.h"
#include "engine/test/allocations.h"
#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

using namespace eng;

TEST(Particles, BeginAfreshWhenShownAndSwitchTheirNodeOff) {
    TestApp app;
    Node* node = Node::Create("burst");
    node->SetActive(false);
    auto* particles = node->Add<Particles>();
    particles->burst = 10;
    particles->life = {0.5f, 0.5f};
    particles->atEnd = AtEnd::Off;
    // The second round starts from a node that the particles themselves have switched off, so that
    // they must be able to play again.
    for (int round = 0; round < 2; ++round) {
        node->SetActive(true);
        app.Run(0.4);
        EXPECT_TRUE(particles->Playing());
        EXPECT_EQ(particles->GetMesh().QuadCount(), 10u);
        if (round == 0) {
            node->SetActive(false);
            node->SetActive(true);  // in mid-flight: all lives begin anew
            // 0.8 seconds after the first start the lives of 0.5 would be over; the node is still
            // on because they were begun anew.
            app.Run(0.4);
            EXPECT_TRUE(node->ActiveSelf());
        }
        app.Run(0.2);
        EXPECT_FALSE(node->ActiveSelf());
    }
}

TEST(Particles, ComeForTheirDurationOrForEver) {
    TestApp app;
    const auto count = [&](bool loop) {
        auto* particles = Node::Create("stream")->Add<Particles>();
        particles->rate = 30;
        particles->duration = 0.5f;
        particles->loop = loop;
        particles->Restart();
        // At 30 a second, half a second brings 15 particles and the endless stream 30; those that
        // came first are still alive at the end.
        app.Run(1);
        return particles->GetMesh().QuadCount();
    };
    EXPECT_NEAR(count(false), 15, 1);
    EXPECT_NEAR(count(true), 30, 1);
}

TEST(Particles, BeginWithinAnAreaAndSlowDownInTheAir) {
    TestApp app;
    auto* particles = Node::Create("confetti")->Add<Particles>();
    particles->burst = 50;
    particles->area = {40, 0};
    particles->speed = {100, 100};
    particles->spread = 0;
    particles->drag = 10;
    // Without a size, a particle's corners all lie at its middle, so the mesh tells where the
    // particles themselves are.
    particles->size = {0, 0};
    particles->spin = {90, 180};
    particles->Restart();
    app.Run(0.9);  // it comes to rest a tenth of its speed away
    const auto& corners = particles->GetMesh().vertices;
    const auto [left, right] = std::minmax_element(corners.begin(), corners.end(),
                                                   [](const auto& a, const auto& b) { return a.at.x < b.at.x; });
    EXPECT_GT(right->at.x - left->at.x, 20);
    EXPECT_LE(right->at.x - left->at.x, 40);
    EXPECT_NEAR(corners.front().at.y, 10, 2);
}

TEST(Particles, KeepTheirSizeWhateverTheirCallersSet) {
    TestApp app;
    auto* particles = Node::Create("arrow")->Add<Particles>();
    particles->node->SetLocalScale({0, 0, 0});
    app.Frame();
    EXPECT_EQ(particles->node->LocalScale(), Vec3());
    particles->keepSize = true;
    app.Frame();
    EXPECT_EQ(particles->node->LocalScale(), Vec3(1, 1, 1));
}

TEST(Particles, StandBelowOrAboveACanvasByTheirOrder) {
    TestApp app;
    auto* canvas = Node::Create("canvas")->Add<Canvas>();
    canvas->camera = Node::Create("camera")->Add<Camera>();
    canvas->order = 3000;
    Node* panel = Node::Create("panel", canvas->node);
    panel->SetSize({100, 100});
    panel->Add<Image>()->SetColor({0, 0, 1, 1});
    Node* effect = Node::Create("effect", canvas->node);
    // As the first child it is painted before the panel, whose larger blue square then hides it.
    effect->ToFirst();
    auto* particles = effect->Add<Particles>();
    particles->burst = 1;
    particles->size = {50, 50};
    particles->SetColor({1, 0, 0, 1});
    particles->Restart();
    app.Frame();  // the canvas takes its place

    constexpr Rgba kRed{255, 0, 0}, kBlue{0, 0, 255};
    EXPECT_EQ(app.Pixel(640, 360), kBlue);  // at its place in the tree
    particles->order = 3001;
    EXPECT_EQ(app.Pixel(640, 360), kRed);
    particles->order = 2999;
    EXPECT_EQ(app.Pixel(640, 360), kBlue);
}

TEST(Particles, FlyWithoutAskingForMemory) {
    TestApp app;
    Node::Create("camera")->Add<Camera>();
    auto* particles = Node::Create("snow")->Add<Particles>();
    particles->rate = 2000;
    particles->loop = true;
    particles->speed = {1, 2};
    particles->Restart();
    app.Run(1.5);
    // A steady 2000 at 2000 a second means lives of about one second. After 1.5 seconds as many
    // end as begin, so buffers have reached their size and the next second must not allocate.
    EXPECT_NEAR(particles->GetMesh().QuadCount(), 2000, 70);
    const size_t before = AllocationCount();
    app.Run(1);
    EXPECT_EQ(AllocationCount() - before, 0u);
}
