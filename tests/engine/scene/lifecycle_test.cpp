/*
 * Pins down when component hooks run, when references end and how widgets are found by name. Each
 * Tracer appends its node's name and the hook to one global string, which TakeTrace hands out and
 * empties, so an expectation covers what has happened since the last call. The string outlives a
 * single test, so it has to be emptied before a test compares it.
 */
#include <gtest/gtest.h>

#include "engine/loop/calls.h"
#include "engine/loop/routine.h"
#include "engine/scene/widget.h"
#include "engine/test/test_app.h"

namespace {

using namespace eng;

std::string s_Trace;

// Writes down each of its hooks.
class Tracer : public Component {
public:
    void Say(const char* hook) { s_Trace += node->name + "." + hook + " "; }
    void OnCreate() override {
        Say("create");
        // Runs in the middle of activating the tree, so that a test can see what becomes of a node
        // hidden at that moment.
        if (hides) hides->SetActive(false);
    }
    void OnEnable() override { Say("enable"); }
    void OnStart() override { Say("start"); }
    void OnFixed() override { Say("fixed"); }
    void OnFrame() override { Say("frame"); }
    void OnLate() override { Say("late"); }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy"); }

    Ref<Node> hides;
    Ref<Tracer> peer;
    int number = 0;
    Event<int> changed;
    void Note(int value) { number = value; }
};

std::string TakeTrace() {
    return std::exchange(s_Trace, {});
}

struct Family {
    Node* root = Node::Create("root");
    Node* a;
    Node* b;
    Family() {
        // Hooks wait while the tree is inactive, so a test decides when creation happens.
        root->SetActive(false);
        a = Node::Create("a", root);
        b = Node::Create("b", root);
        for (Node* node : {root, a, b})
            node->Add<Tracer>();
        TakeTrace();
    }
};

}  // namespace

ENG_CLASS(Tracer, eng::Component, FIELD(hides), FIELD(peer), FIELD(number), FIELD(changed), METHOD(Note))

TEST(Lifecycle, HooksRunInOrderForATree) {
    TestApp app;
    Family family;
    family.root->Get<Tracer>()->hides = family.b;

    family.root->SetActive(true);  // the parent hides b in its own creation
    // b is still created, but it isn't enabled, and its start waits until it is first shown.
    EXPECT_EQ(TakeTrace(), "root.create a.create b.create root.enable a.enable ");
    app.Frame();
    EXPECT_EQ(TakeTrace(), "root.start a.start root.fixed a.fixed root.frame a.frame root.late a.late ");

    family.a->Get<Tracer>()->SetEnabled(false);
    family.b->SetActive(true);
    EXPECT_EQ(TakeTrace(), "a.disable b.enable ");
    app.Frame();
    EXPECT_EQ(TakeTrace(), "b.start root.fixed b.fixed root.frame b.frame root.late b.late ");

    Destroy(family.root);
    Destroy(family.root);
    EXPECT_EQ(Node::FindAnywhere("root"), nullptr);
    EXPECT_EQ(TakeTrace(), "");
    app.Frame();
    // The second Destroy added nothing. There is no a.disable here because a was already disabled
    // above.
    EXPECT_EQ(TakeTrace(), "root.disable root.destroy a.destroy b.disable b.destroy ");
}

TEST(Lifecycle, CopiesPointIntoThemselves) {
    TestApp app;
    Family family;
    Tracer* tracer = family.a->Get<Tracer>();
    tracer->peer = family.b->Get<Tracer>();
    tracer->hides = nullptr;
    tracer->number = 7;
    // The saved call refers to its target, so the copy must aim at the b in its own tree: 42
    // reaches copiedB, and the original b stays at 0.
    tracer->changed.calls.push_back({Ref<Object>(family.b->Get<Tracer>()), tracer->Class().FindMethod("Note")});

    Node* copy = Instantiate(family.root);
    EXPECT_EQ(copy->name, "root");
    EXPECT_FALSE(copy->ActiveSelf());
    EXPECT_EQ(TakeTrace(), "");
    Tracer* copiedA = copy->Find("a")->Get<Tracer>();
    Tracer* copiedB = copy->Find("b")->Get<Tracer>();
    EXPECT_EQ(copiedA->number, 7);
    EXPECT_EQ(copiedA->peer, copiedB);
    copiedA->changed(42);
    EXPECT_EQ(copiedB->number, 42);
    EXPECT_EQ(family.b->Get<Tracer>()->number, 0);
}

TEST(Lifecycle, ReferencesEndWithTheDestroyCall) {
    TestApp app;
    Node* form = Node::Create("form");
    Tracer* tracer = form->Add<Tracer>();
    tracer->number = 5;
    const Ref<Tracer> ref = tracer;
    const Ref<Tracer> other = tracer;
    int late = 0;
    // This call belongs to the tracer and is dropped with it. It would add 1 and the next one adds
    // 10, so the final 10 tells which of them ran.
    After(0, Callback<>(tracer, [&] { ++late; }));
    After(0, [&] { late += 10; });  // nobody's: always runs

    Destroy(form);
    // The reference is false at once, yet the object can still be read before the next frame;
    // after that, access through it throws.
    EXPECT_FALSE(ref);
    EXPECT_EQ(ref->number, 5);  // the running handler may read on
    Node::Create("form");       // a successor of the same name
    app.Frame();
    EXPECT_THROW(ref->number = 1, Error);
    EXPECT_EQ(ref, other);
    app.Frame();
    EXPECT_EQ(late, 10);
}

TEST(Lifecycle, AnErrorInAHookIsLoggedAndTheFrameGoesOn) {
    struct Broken : Component {
        void OnCreate() override { throw Error("no luck"); }
    };
    TestApp app;
    TakeTrace();
    app.ExpectError("no luck");
    Node* node = Node::Create("node");
    node->Add<Broken>();
    node->Add<Tracer>();
    EXPECT_EQ(TakeTrace(), "node.create node.enable ");
}

TEST(Widgets, BindByNameToTheNearestOfTheirClass) {
    struct Form : Component {
        Widget<Tracer> ok{this, "Ok"};
        Widget<Node> hint{this, "Hint", kOptional};
        WidgetList<Node> stars{this, "Star"};
        Widget<Node> lost{this, "Lost"};
    };
    TestApp app;
    Node* root = Node::Create("form");
    root->SetActive(false);
    Node* panel = Node::Create("Panel", root);
    Node::Create("Ok", Node::Create("Deep", panel))->Add<Tracer>();
    Node::Create("Ok", panel);  // nearer, but of another class
    for (const char* name : {"Star1", "Star2", "Star3"})
        Node::Create(name, panel);
    Form* form = root->Add<Form>();

    // The form binds its widgets when it becomes active, so the error has to be expected before
    // that.
    app.ExpectError("misses widgets: Lost");
    root->SetActive(true);
    EXPECT_EQ(form->ok->node->Path(), "form/Panel/Deep/Ok");
    EXPECT_FALSE(form->hint);
    ASSERT_EQ(form->stars.Size(), 3u);
    EXPECT_EQ(form->stars[2]->name, "Star3");
    // A widget that isn't optional is named in the error and throws when used, while the optional
    // one is just false.
    EXPECT_THROW(form->lost->SetActive(true), Error);
    s_Trace.clear();
}

TEST(Lifecycle, WhatIsPutBelowADestroyedNodeEndsWithIt) {
    TestApp app;
    Node* doomed = Node::Create("doomed");
    Node* moved = Node::Create("moved");
    const Ref<Tracer> before = moved->Add<Tracer>();
    Destroy(doomed);
    moved->SetParent(doomed);
    const Ref<Tracer> below = Node::Create("below", doomed)->Add<Tracer>();
    const Ref<Tracer> added = doomed->Add<Tracer>();
    EXPECT_FALSE(before || below || added);

    Node* living = Node::Create("living");
    doomed->SetParent(living);
    EXPECT_EQ(living->ChildCount(), 0);
    TakeTrace();
    app.Run(0.1);
    // Of the three components, moved's had been enabled before the destruction; the two added
    // afterwards run no closing hooks.
    EXPECT_EQ(TakeTrace(), "moved.disable moved.destroy ");
}
