/*
 * Fingers are fed to Input or moved through TestApp, and components on a small canvas note each
 * event they get in one shared string. Trace hands out the string and empties it, so an
 * expectation covers just what happened since the last call. The order of the words is the order
 * of delivery, which is what most checks are about. The screen measures 1280 x 720 with y pointing
 * up, so a node at {300, 0} on the canvas is hit at (940, 360).
 */
#include "engine/input/pointer.h"

#include <gtest/gtest.h>

#include "engine/base/format.h"
#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

using namespace eng;

namespace {

std::string s_Trace;

void Note(const Node* node, const char* what) {
    s_Trace += (s_Trace.empty() ? "" : " ") + node->name + "." + what;
}

// It takes presses but no drags, so a drag that begins on it is passed up to the nearest parent
// that handles drags, if there is one.
struct Press : Component,
               PointerEnterHandler,
               PointerExitHandler,
               PointerDownHandler,
               PointerUpHandler,
               PointerClickHandler {
    // Both may stay empty. A test sets them to change the scene or the event in the middle of its
    // delivery, after the event has been noted.
    std::function<void(PointerEvent&)> onDown, onEnter;

    void OnPointerEnter(PointerEvent& event) override {
        Note(node, "enter");
        if (onEnter) onEnter(event);
    }
    void OnPointerExit(PointerEvent&) override { Note(node, "exit"); }
    void OnPointerDown(PointerEvent& event) override {
        Note(node, "down");
        if (onDown) onDown(event);
    }
    // The dragging flag is still set when the finger is lifted, so a handler can tell the end of a
    // drag from a tap.
    void OnPointerUp(PointerEvent& event) override { Note(node, event.dragging ? "up(dragging)" : "up"); }
    void OnPointerClick(PointerEvent&) override { Note(node, "click"); }
};

struct Scroll : Component, DragBeginHandler, DragHandler, DragEndHandler {
    void OnDragBegin(PointerEvent&) override { Note(node, "begin"); }
    // The movement is counted from the previous event, not from the beginning of the press.
    void OnDrag(PointerEvent& event) override { Note(node, Format("drag{}", event.movement.x).c_str()); }
    void OnDragEnd(PointerEvent&) override { Note(node, "end"); }
};

struct Selection : Component, SelectHandler, DeselectHandler, SubmitHandler {
    void OnSelect() override { Note(node, "select"); }
    void OnDeselect() override { Note(node, "deselect"); }
    void OnSubmit() override { Note(node, "submit"); }
};

// A list at the left with two buttons, and a button outside at the right.
struct Pointer : testing::Test {
    TestApp app;
    Node* canvas = Node::Create("Canvas");
    Node* list = nullptr;

    Node* Box(const char* name, Node* parent, Vec2 position, Vec2 size) {
        Node* node = Node::Create(name, parent);
        node->SetAnchoredPosition(position);
        node->SetSize(size);
        node->Add<Image>();
        return node;
    }

    void SetUp() override {
        s_Trace.clear();
        canvas->Add<Canvas>();
        // The list is the parent of a and b and carries the Scroll; c hangs directly on the canvas
        // and has no drag handler above it.
        list = Box("list", canvas, {-300, 0}, {400, 400});
        list->Add<Scroll>();
        Box("a", list, {0, 100}, {300, 100})->Add<Press>();
        Box("b", list, {0, -100}, {300, 100})->Add<Press>();
        Box("c", canvas, {300, 0}, {300, 100})->Add<Press>();
    }
    Press* Get(const char* name) { return Node::FindAnywhere(name)->Get<Press>(); }

    // The exchange leaves an empty string behind, so no event is reported twice.
    std::string Trace() { return std::exchange(s_Trace, {}); }
};

}  // namespace

TEST_F(Pointer, TapAndDrag) {
    app.Tap("a");
    EXPECT_EQ(Trace(), "a.enter a.down a.up a.click a.exit");

    app.Down("a");
    const Vec2 start = Input::Touches().front().position;
    app.Move(start + Vec2{4, 0});
    app.Up();
    EXPECT_EQ(Trace(), "a.enter a.down a.up a.click a.exit") << "less than 5 pixels is no drag";

    // The first 4 pixels start nothing. At 10 the drag begins and reports 10 - 4 = 6, and going
    // back to the x of the start gives -10. The press stays with a, which gets the release over b,
    // but no click.
    app.Down("a");
    app.Move(start + Vec2{4, 0});
    app.Move(start + Vec2{10, 0});
    app.Move("b");
    app.Up();
    EXPECT_EQ(Trace(),
              "a.enter a.down list.begin list.drag6 a.exit b.enter list.drag-10 a.up(dragging) list.end b.exit");

    app.Down("c");
    app.Move("b");
    app.Up();
    EXPECT_EQ(Trace(), "c.enter c.down c.exit b.enter c.up b.exit") << "nothing above c is dragged";
}

TEST_F(Pointer, ReleaseGoesWhereHandlersSay) {
    // A handler may hand the press to another node: the release then goes to b instead of c. No
    // click follows, as b was not the node that was pressed.
    Get("b")->onEnter = [&](PointerEvent& event) { event.pressed = Get("b")->node; };
    app.Down("c");
    app.Move("b");
    app.Up();
    EXPECT_EQ(Trace(), "c.enter c.down c.exit b.enter b.up b.exit");
}

TEST_F(Pointer, FingersSideBySide) {
    // Finger 2 is fed first, yet the events of finger 1 come first: within a frame the fingers are
    // handled by number. That also makes finger 1 the first entry of the list.
    Input::FeedTouch(2, {940, 360}, TouchPhase::Began);
    Input::FeedTouch(1, {340, 460}, TouchPhase::Began);
    app.Frame();
    EXPECT_EQ(Trace(), "a.enter a.down c.enter c.down");
    EXPECT_EQ(Input::Touches().size(), 2u);
    app.Up(1);
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Ended) << "still listed";
    app.Up(2);
    EXPECT_EQ(Trace(), "a.up a.click a.exit c.up c.click c.exit");
    app.Frame();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(Pointer, AWholeTapBetweenTwoFramesIsSeen) {
    // Each frame takes one change of a finger and leaves the rest queued. Two taps fed at once
    // therefore need four frames, and neither is lost.
    Input::FeedTouch(0, {340, 460}, TouchPhase::Began);
    Input::FeedTouch(0, {340, 460}, TouchPhase::Ended);
    Input::FeedTouch(0, {340, 460}, TouchPhase::Began);
    Input::FeedTouch(0, {340, 460}, TouchPhase::Ended);
    app.Frame();
    EXPECT_EQ(Trace(), "a.enter a.down");
    app.Frame();
    EXPECT_EQ(Trace(), "a.up a.click a.exit");
    app.Frame();
    app.Frame();
    EXPECT_EQ(Trace(), "a.enter a.down a.up a.click a.exit");
}

TEST_F(Pointer, WhatItsOwnPressClosesOrOpensGetsNothingMore) {
    // The list takes a with it, so the rest of the tap finds no receiver: no release, click or
    // exit.
    Get("a")->onDown = [&](PointerEvent&) { Destroy(list); };
    app.Tap("a");
    EXPECT_EQ(Trace(), "a.enter a.down");

    // The form covers the whole screen while the finger is down. The button still gets its release
    // but no click, and the form is entered without being pressed.
    Get("c")->onDown = [&](PointerEvent&) { Box("form", canvas, {}, {1280, 720})->Add<Press>(); };
    app.Tap("c");
    EXPECT_EQ(Trace(), "c.enter c.down c.exit form.enter c.up form.exit");
}

TEST_F(Pointer, TheSecondOfTwoQuickTapsDoesntHitWhatTheFirstHasOpened) {
    // The form reaches from y 260 to 460 and the button only from 310 to 410, so the second place
    // lies on the form but beside the button that opened it.
    constexpr Vec2 kPlace(940, 360), kBeside(940, 420);
    Get("c")->onDown = [&](PointerEvent&) { Box("form", canvas, {300, 0}, {300, 200})->Add<Press>(); };
    const std::string whole = "form.enter form.down form.up form.click form.exit";
    for (const double frame : {1.0 / 30, 1.0}) {  // a form may take long to come, and the second tap was made before
        app.Down(kPlace);
        // The finger is lifted before the frame that may take long, so the following tap counts as
        // quick even if that frame lasts a second.
        Input::FeedTouch(0, kPlace, TouchPhase::Ended);
        app.Frame(frame);
        Trace();
        app.Tap(kPlace);
        EXPECT_EQ(Trace(), "form.enter form.exit");
        app.Tap(kBeside);
        EXPECT_EQ(Trace(), whole) << "another place is meant";
        app.Tap(kBeside);
        EXPECT_EQ(Trace(), whole) << "and so is what was hit before";
        Destroy(Node::FindAnywhere("form"));
        // The pause keeps the first tap of the next round from being taken for a quick second one.
        app.Run(0.4);
    }
}

TEST_F(Pointer, NeighboursMayBeTappedOneRightAfterTheOther) {
    // The new box lies between y 410 and 430, right above c. The taps are only 10 pixels apart,
    // but both targets existed before the first one, so both count.
    Box("d", canvas, {300, 60}, {300, 20})->Add<Press>();
    app.Tap(Vec2(940, 405));
    app.Tap(Vec2(940, 415));
    EXPECT_EQ(Trace(), "c.enter c.down c.up c.click c.exit d.enter d.down d.up d.click d.exit");
}

TEST_F(Pointer, LockEndsThePress) {
    app.Down("a");
    app.Move("b");
    Trace();
    // Locking ends a press in good order, with release, end of drag and exit, so that no handler
    // is left waiting for them.
    Input::Lock(true);
    app.Frame();
    EXPECT_EQ(Trace(), "a.up(dragging) list.end b.exit");
    Input::Lock(false);
    // A second unlock has no effect; locks and unlocks need not be paired here.
    Input::Lock(false);
    app.Up();
    EXPECT_EQ(Trace(), "") << "the finger was down before";
    app.Tap("a");
    EXPECT_EQ(Trace(), "a.enter a.down a.up a.click a.exit");
}

TEST_F(Pointer, SelectionAndTyping) {
    // Both words "enter" end up in one trace: the one from the pointer comes before "down", the
    // one from OnKey before "submit".
    struct Field : Selection, TypingHandler {
        void OnType(std::string_view text) override { Note(node, std::string(text).c_str()); }
        void OnCompose(std::string_view text) override { Note(node, Format("[{}]", text).c_str()); }
        void OnKey(Key key) override { Note(node, key == Key::Enter ? "enter" : "key"); }
    };
    for (const char* name : {"a", "b"})
        Node::FindAnywhere(name)->Add<Field>();
    app.Tap("a");
    EXPECT_EQ(Trace(), "a.select a.enter a.down a.up a.click a.exit");
    app.Tap("a");
    Trace();
    // The old selection is told before the new one, and both before the pointer events of the
    // press.
    app.Down("b");
    EXPECT_EQ(Trace(), "a.deselect b.select b.enter b.down");
    Input::FeedComposition("xing");
    app.Type("星");
    app.Press(Key::Enter);
    EXPECT_TRUE(Input::KeyDown(Key::Enter));
    EXPECT_EQ(Trace(), "b.[xing] b.星 b.enter b.submit");
    app.Up();
    // A tap on something that can't be selected clears the selection, so the text typed next
    // reaches no component.
    app.Tap("c");
    app.Type("nobody");
    EXPECT_EQ(Trace(), "b.up b.click b.exit b.deselect c.enter c.down c.up c.click c.exit");
}
