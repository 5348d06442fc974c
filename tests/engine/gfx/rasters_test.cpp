// How often pictures of shapes are drawn, and that it makes no difference to what is seen.
#include <gtest/gtest.h>

#include <atomic>

#include "engine/base/format.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/drawing.h"
#include "engine/gfx/known_picture.h"
#include "engine/gfx/particles.h"
#include "engine/gfx/svg.h"
#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/draw_ahead.h"
#include "engine/ui/image.h"

using namespace eng;

namespace {

// Counts how often it is drawn. The name is what tells pictures apart: two objects with the same
// name can share one drawing. The count is atomic so that drawing on several threads can't lose
// any.
struct CountedPicture final : KnownPicture {
    CountedPicture(std::string_view name, std::atomic<int>& count) : KnownPicture(name), count(count) {}
    void Draw(int width, int height, Rgba* pixels) const override {
        ++count;
        std::fill_n(pixels, width * height, Rgba{255, 0, 0});
    }
    std::atomic<int>& count;
};

struct Rasters : testing::Test {
    // Declared before the app and so destroyed after it, because a picture that is still being
    // drawn when a test ends goes on to count here.
    std::atomic<int> drawn = 0;
    TestApp app;
    Camera* camera = Node::Create("camera")->Add<Camera>();

    Rasters() { camera->node->SetLocalPosition({0, 0, -10}); }

    std::shared_ptr<Sprite> Load(std::string_view name, int width = 200, int height = 200) {
        return Sprite::Whole(std::make_shared<Texture>(width, height, std::make_shared<CountedPicture>(name, drawn)));
    }
    static SpriteRenderer* Put(std::shared_ptr<Sprite> sprite) {
        auto* shown = Node::Create("shown")->Add<SpriteRenderer>();
        shown->SetSprite(std::move(sprite));
        return shown;
    }
    // Painting is asked for explicitly, since these tests mostly read no pixels that would call
    // for it.
    void Show(int frames) {
        for (int i = 0; i < frames; ++i) {
            app.Frame();
            PaintScreen();
        }
    }
    void GoTo(float distance) {
        camera->node->SetLocalPosition({0, 0, -distance});
        Show(5);
    }
};

}  // namespace

TEST_F(Rasters, ServeACameraUntilItIsTwiceAsNear) {
    camera->orthographic = false;
    Put(Load("fighter"));
    // The nearest of these, 5.5, is less than twice as near as the first 10, so one drawing serves
    // them all. 4 is 2.5 times as near and needs a larger one, which then also serves 10 and 4.2.
    for (const float distance : {10.f, 8.f, 5.5f, 15.f, 10.f})
        GoTo(distance);
    EXPECT_EQ(drawn, 1);
    for (const float distance : {4.f, 10.f, 4.2f})
        GoTo(distance);
    EXPECT_EQ(drawn, 2);
}

TEST_F(Rasters, OutliveTheirTexture) {
    SpriteRenderer* shown = Put(nullptr);
    for (const char* name : {"hall", "street", "hall", "street"}) {
        // Each turn loads a new texture and lets go of the one before. Four textures with two
        // names are still drawn twice in all, as the drawings are found by name.
        shown->SetSprite(Load(name));
        Show(1);
    }
    EXPECT_EQ(drawn, 2);

    for (const int red : {100, 200}) {
        // These two differ in nothing but their colour. If they were taken for the same picture,
        // the second would still show a red of 100.
        shown->SetSprite(Sprite::Whole(
            ReadSvg(Format("<svg width='9' height='9'><rect width='9' height='9' fill='rgb({},0,0)'/></svg>", red))));
        EXPECT_EQ(app.Pixel(640, 360).r, red);
    }
}

TEST_F(Rasters, OfALoneParticleAreDrawnOnce) {
    auto* ring = Node::Create("ring")->Add<Particles>();
    ring->picture = Load("ring");
    ring->burst = 1;
    ring->life = {1, 1};
    ring->size = {0.5f, 4};
    ring->Restart();
    Show(20);
    EXPECT_EQ(drawn, 1);
}

TEST_F(Rasters, ThatWereDrawnAheadAreNotDrawnAgain) {
    camera->orthographic = false;
    Node* fighter = Put(Load("fighter"))->node;
    fighter->SetActive(false);
    auto* backdrop = Node::Create("backdrop", Node::Create("canvas")->Add<Canvas>()->node)->Add<Image>();
    backdrop->node->SetSize({701, 333});
    const auto next = Load("next");

    DrawAhead(fighter, 7);
    app.Frame();
    EXPECT_FALSE(IsDrawingAhead());  // nobody looks
    Show(1);
    DrawAhead(fighter, 2.5f);
    // Two drawings are expected, the fighter for a distance of 2.5 and "next" at the size of the
    // backdrop. What was asked for a destroyed node is dropped.
    DrawAhead(next, backdrop->node);
    Node* gone = Put(Load("gone"))->node;
    DrawAhead(gone);
    Destroy(gone);
    EXPECT_TRUE(IsDrawingAhead());
    while (IsDrawingAhead())
        Show(1);
    EXPECT_EQ(drawn, 2);

    fighter->SetActive(true);
    backdrop->SetSprite(next);
    GoTo(4);
    EXPECT_EQ(drawn, 2);
    // The backdrop reaches 350 pixels from the middle, so this pixel shows that "next" is really
    // there and not merely counted.
    EXPECT_EQ(app.Pixel(640 + 340, 360), (Rgba{255, 0, 0}));

    DrawAhead(Load("still under way at the end"), backdrop->node);
    Show(1);
}

TEST_F(Rasters, ThatWaitForTheirTurnAreDrawnOnceAlsoWhenNeededEarly) {
    constexpr int kBackdrops = 8;
    auto* backdrop = Node::Create("backdrop", Node::Create("canvas")->Add<Canvas>()->node)->Add<Image>();
    backdrop->node->SetSize({1280, 720});
    Show(1);
    for (int number = 1; number <= kBackdrops; ++number)
        DrawAhead(Load(Format("backdrop {}", number)), backdrop->node);
    Show(1);
    EXPECT_LE(drawn, 2);
    // This is a new texture with the name of the last one in the queue. It must be seen at once,
    // and when its turn comes it must not be drawn a second time.
    backdrop->SetSprite(Load("backdrop 8"));
    EXPECT_EQ(app.Pixel(5, 5), (Rgba{255, 0, 0}));
    while (IsDrawingAhead())
        Show(1);
    EXPECT_EQ(drawn, kBackdrops);
}

TEST_F(Rasters, HaveNoSeamsBetweenTheirBands) {
    // Nothing in this picture changes from top to bottom: the gradient runs sideways, and the ends
    // of the line lie outside. Rows can therefore differ only where separately drawn bands meet.
    const auto texture = ReadSvg(
        "<svg width='900' height='900'><linearGradient id='a'><stop offset='0' stop-color='#F00'/>"
        "<stop offset='1' stop-color='#00F' stop-opacity='0.2'/></linearGradient>"
        "<rect x='-50' y='-50' width='1000' height='1000' fill='url(#a)'/>"
        "<path d='M100.5 -9V909' stroke='#0F0' stroke-opacity='0.5' stroke-width='30'/></svg>");
    const auto pixels = texture->Pixels();
    EXPECT_GT(pixels[100].g, 100);
    // Comparing everything from the second row on with the same pixels 900 earlier makes each row
    // equal to the one above it.
    EXPECT_TRUE(std::equal(pixels.begin() + 900, pixels.end(), pixels.begin()));
}

TEST_F(Rasters, OfACameraAreShownWholeWhenStretched) {
    camera->target = std::make_shared<RenderTexture>(640, 360);
    camera->background = {0, 0, 0, 0};
    camera->halfHeight = 1.8f;
    Put(Load("figure", 100, 100))->node->SetLocalPosition({2, 1, 0});
    auto* picture = Node::Create("picture", Node::Create("canvas")->Add<Canvas>()->node)->Add<RawImage>();
    picture->node->SetSize({1280, 720});
    picture->SetTexture(camera->target);
    app.Frame();
    const auto screen = Screen::Capture();
    // The target is shown at twice its size, so 100 x 100 becomes 200 x 200. The exact count fails
    // if an edge is cut off or mixed with the transparent ground.
    EXPECT_EQ(std::ranges::count(screen->Pixels(), Rgba{255, 0, 0}), 200 * 200);
}
