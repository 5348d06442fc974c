/*
 * Checks how a canvas fits the screen, in what order graphics are drawn, how groups and masks
 * change that, and which graphic a touch finds. Tests on Screen1280 start with a camera and an
 * empty canvas, build a small tree under it, and ask DrawnNames what is drawn from back to front
 * and HitTest what lies topmost at a point. Changes show at once, so checks can follow without a
 * frame in between.
 */
#include "engine/ui/canvas.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/base/format.h"
#include "engine/gfx/material.h"
#include "engine/input/pointer.h"
#include "engine/test/test_app.h"
#include "engine/ui/group.h"
#include "engine/ui/hit_test.h"
#include "engine/ui/image.h"
#include "engine/ui/mask.h"

using namespace eng;

namespace {

Image* Box(const char* name, Node* parent, Vec2 position, Vec2 size) {
    Node* node = Node::Create(name, parent);
    node->SetAnchoredPosition(position);
    node->SetSize(size);
    return node->Add<Image>();
}

// Something of a stage: no graphic, and no rectangle of its own.
struct Effect : Drawable {
    void BuildMesh(Mesh& mesh) override { mesh.AddQuad({-1, -1, 2, 2}, {}, {}); }
};

struct Screen1280 : testing::Test {
    // Must stay first: the nodes below are made by member initialisers, which run in the order of
    // declaration.
    TestApp app;
    Camera* camera = Node::Create("camera")->Add<Camera>();
    Canvas* canvas = nullptr;

    void SetUp() override {
        canvas = Node::Create("canvas")->Add<Canvas>();
        canvas->camera = camera;
        app.Frame();
    }

    // What the camera draws, the last one on top.
    std::vector<DrawItem> Drawn() const {
        DrawList list;
        for (DrawSource* source : DrawSources())
            source->Collect(*camera, list);
        // The sources are asked one by one, so the items aren't in drawing order yet. A stable
        // sort leaves equal keys as they were collected.
        std::stable_sort(list.items.begin(), list.items.end(), [](const DrawItem& a, const DrawItem& b) {
            return std::tie(a.order, a.queue, a.sequence) < std::tie(b.order, b.queue, b.sequence);
        });
        return list.items;
    }
    // Recognises a drawable by the address of its mesh; items from outside the canvas match
    // nothing and are left out.
    std::string DrawnNames() const {
        std::string names;
        for (const DrawItem& item : Drawn()) {
            for (Drawable* drawable : canvas->node->Below<Drawable>()) {
                if (&drawable->GetMesh() == item.mesh) names += (names.empty() ? "" : " ") + drawable->node->name;
            }
        }
        return names;
    }
};

}  // namespace

TEST(Canvas, TakesTheSizeOfTheScreen) {
    struct Case {
        Vec2 pixels, units;
    };
    // The scale is the smaller of width / 1280 and height / 720. For 2340 x 1080 that is 1.5, not
    // 1.83, which gives 1560 x 720; for 2048 x 1536 it is 1.6, not 2.13, which gives 1280 x 960.
    const Case cases[] = {{{1280, 720}, {1280, 720}}, {{2340, 1080}, {1560, 720}}, {{2048, 1536}, {1280, 960}}};
    for (const Case& entry : cases) {
        TestApp app(static_cast<int>(entry.pixels.x), static_cast<int>(entry.pixels.y));
        Node* outer = Node::Create("outer");
        // The canvas has to make up for a scaled parent, or the sizes and world positions below
        // would be off.
        outer->SetLocalScale({2, 2, 2});
        Canvas* canvas = Node::Create("canvas", outer)->Add<Canvas>();
        canvas->camera = Node::Create("camera")->Add<Camera>();
        canvas->Fit();
        EXPECT_EQ(canvas->node->Size(), entry.units);

        // Ten world units from the lower to the upper edge, and positions that hold across canvases.
        Node* node = Node::Create("node", canvas->node);
        node->SetPosition({0, 3, 0});
        EXPECT_NEAR(node->AnchoredPosition().y, 3 * entry.units.y / 10, 0.01f);
    }
}

TEST_F(Screen1280, DrawsByOrderThenQueueThenTree) {
    Box("a", canvas->node, {}, {10, 10});
    Image* b = Box("b", canvas->node, {}, {10, 10});
    Node::Create("effect", b->node)->Add<Effect>();
    Node* form = Box("form", canvas->node, {}, {10, 10})->node;
    // Sits on the form's own node, so the form's image belongs to this canvas just as c does.
    Canvas* inner = form->Add<Canvas>();
    Box("c", form, {}, {10, 10});
    EXPECT_EQ(DrawnNames(), "a b effect form c");

    inner->order = -1;
    EXPECT_EQ(DrawnNames(), "form c a b effect");
    // The queue decides within one order, so b rises above its own child, the effect.
    b->OwnMaterial().queue = 3001;
    EXPECT_EQ(DrawnNames(), "form c a effect b");
    Node::FindAnywhere("effect")->Get<Effect>()->order = 5;
    Node::FindAnywhere("a")->Get<Image>()->culled = true;
    EXPECT_EQ(DrawnNames(), "form c b effect");
    b->SetEnabled(false);
    EXPECT_EQ(DrawnNames(), "form c effect");
    // Without their canvas form and c vanish; they don't fall back to the outer one.
    inner->SetEnabled(false);
    EXPECT_EQ(DrawnNames(), "effect");
    // Back on first, so that it is Destroy that keeps form and c away.
    inner->SetEnabled(true);
    Destroy(form);
    EXPECT_EQ(DrawnNames(), "effect");
}

TEST_F(Screen1280, ALayerThatNoCameraDrawsHidesWhatRunsOn) {
    struct Stepper : Component {
        int steps = 0;
        void OnFrame() override { ++steps; }
    };
    Image* box = Box("box", canvas->node, {}, {100, 100});
    box->node->layer = 7;  // only that of the canvas counts
    box->node->Add<Canvas>();
    Stepper* stepper = box->node->Add<Stepper>();
    camera->layers = 1;
    EXPECT_EQ(DrawnNames(), "box");
    EXPECT_EQ(HitTest({640, 360}).graphic, box);

    canvas->node->layer = 7;
    EXPECT_EQ(DrawnNames(), "");
    EXPECT_EQ(HitTest({640, 360}).graphic, nullptr);
    // Hidden components still run: two frames, two steps.
    app.Frame();
    app.Frame();
    EXPECT_EQ(stepper->steps, 2);
}

TEST_F(Screen1280, GroupsFadeGraphicsOnly) {
    Node* outer = Node::Create("outer", canvas->node);
    outer->Add<Group>()->alpha = 0.5f;
    Node* inner = Box("inner", outer, {}, {10, 10})->node;
    Group* group = inner->Add<Group>();
    group->alpha = 0.5f;
    Node::Create("effect", inner)->Add<Effect>();
    const auto items = Drawn();
    ASSERT_EQ(items.size(), 2u);
    // 0.5 * 0.5, exact in a float; the group on inner itself counts for its image too.
    EXPECT_EQ(items[0].tint.a, 0.25f);
    EXPECT_EQ(items[1].tint.a, 1);
    EXPECT_EQ(Group::AlphaAt(inner), 0.25f);
    // At 0 the image leaves the list instead of being drawn invisibly.
    group->alpha = 0;
    EXPECT_EQ(DrawnNames(), "effect");
}

TEST_F(Screen1280, MasksClipDrawingAndTouches) {
    Node* frame = Box("frame", canvas->node, {}, {200, 100})->node;
    frame->Add<Mask>()->showGraphic = false;
    Node* half = Node::Create("half", frame);
    half->SetAnchoredPosition({100, 0});
    half->SetSize({100, 400});
    half->Add<RectMask>();
    Image* big = Box("big", half, {}, {1000, 1000});
    const auto items = Drawn();
    ASSERT_EQ(items.size(), 1u);
    ASSERT_TRUE(items[0].clip);
    // The frame covers x 540 to 740 and y 310 to 410, half covers 690 to 790 and 160 to 560; this
    // is what they share.
    EXPECT_EQ(*items[0].clip, Rect(690, 310, 50, 100));
    EXPECT_EQ(HitTest({700, 360}).graphic, big);
    EXPECT_EQ(HitTest({680, 360}).graphic, frame->Get<Image>()) << "hidden, but there";
    // Inside half, but above the frame's upper edge at 410: a touch has to pass both masks.
    EXPECT_EQ(HitTest({700, 420}).graphic, nullptr);
}

TEST_F(Screen1280, HitTest) {
    struct Refusing : Component, HitFilter {
        bool Accepts(Vec2, const Camera*) override { return false; }
    };
    struct Case {
        const char* name;
        void (*change)(Image* top);
        bool hit;
    };
    const Case cases[] = {
        {"as it is", [](Image*) {}, true},
        {"transparent", [](Image* top) { top->SetAlpha(0); }, true},
        {"tilted",
         [](Image* top) {
             top->node->SetLocalAngles({50, 60, 20});
         },
         true},
        {"mirrored",
         [](Image* top) {
             top->node->SetLocalScale({-1, 1, 1});
         },
         true},
        {"without depth",
         [](Image* top) {
             // Makes the matrix singular, yet the image still covers its area.
             top->node->SetLocalScale({1, 1, 0});
         },
         true},
        {"its back",
         [](Image* top) {
             top->node->SetLocalAngles({0, 180, 0});
         },
         false},
        {"scaled to nothing",
         [](Image* top) {
             top->node->SetLocalScale({0, 0, 0});
         },
         false},
        {"catches none", [](Image* top) { top->catchesTouches = false; }, false},
        {"not enabled", [](Image* top) { top->SetEnabled(false); }, false},
        {"group takes none", [](Image* top) { top->node->Parent()->Add<Group>()->takesTouches = false; }, false},
        {"canvas takes none", [](Image* top) { top->node->Parent()->Add<Canvas>()->takesTouches = false; }, false},
        {"refused above", [](Image* top) { top->node->Parent()->Add<Refusing>(); }, false},
        {"below by order", [](Image* top) { top->order = -1; }, false},
    };
    // New boxes for each row, since some changes reach the parent and none is undone.
    for (const Case& entry : cases) {
        Image* under = Box("under", canvas->node, {}, {200, 200});
        Node* parent = Node::Create("parent", canvas->node);
        Image* top = Box("top", parent, {}, {100, 100});
        entry.change(top);
        // 5 off the middle is within top; 65 is beyond its half width of 50, but within the 100 of
        // under.
        EXPECT_EQ(HitTest({645, 365}).graphic, entry.hit ? top : under) << entry.name;
        EXPECT_EQ(HitTest({705, 365}).graphic, under) << entry.name;
        Destroy(under->node);
        Destroy(parent);
    }
    // With its camera disabled, not even an unchanged box is found.
    camera->SetEnabled(false);
    Box("box", canvas->node, {}, {100, 100});
    EXPECT_EQ(HitTest({640, 360}).graphic, nullptr);
}
