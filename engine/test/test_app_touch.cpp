// Scripted fingers and keys.
#include <gtest/gtest.h>

#include "engine/base/utf8.h"
#include "engine/scene/world.h"
#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"

namespace eng {
namespace {

// The first one that is shown, or else the first one.
Node* FindShown(const std::string& nameOrPath) {
    // For "Menu/Ok" each node named Menu, at whatever depth, is tried as a start and the rest of
    // the path goes to its Find. Without a slash the whole text is the name.
    const size_t slash = nameOrPath.find('/');
    Node* hidden = nullptr;
    const auto search = [&](const auto& self, std::span<Node* const> nodes) -> Node* {
        for (Node* node : nodes) {
            if (node->name == nameOrPath.substr(0, slash)) {
                Node* match = slash == std::string::npos ? node : node->Find(nameOrPath.substr(slash + 1));
                if (match && match->ActiveInTree()) return match;
                // Remembered while the search goes on, so that a caller can report a hidden node
                // instead of a missing one.
                if (!hidden) hidden = match;
            }
            if (Node* found = self(self, node->Children())) return found;
        }
        return nullptr;
    };
    Node* shown = search(search, World::Instance().Roots());
    return shown ? shown : hidden;
}

Vec2 MiddleOf(const Node* node) {
    const Canvas* canvas = Canvas::Of(node);
    const Camera* camera = canvas ? canvas->SeenBy() : nullptr;
    // A node without a canvas, or on a canvas that no camera shows, is measured with the first
    // camera. If there is none, the result is the zero point.
    if (!camera && !Camera::All().empty()) camera = Camera::All().front();
    const Vec2 middle = node->LocalRect().Center();
    return camera ? camera->WorldToScreen(node->ToWorld(Vec3(middle))).Xy() : Vec2();
}

// Why a finger on the node's middle would not reach it; empty when it does.
std::string Obstacle(const Node* node) {
    if (!node->ActiveInTree()) return "is hidden";
    const Graphic* top = HitTest(MiddleOf(node)).graphic;
    if (!top) return "is nowhere touched at its middle";
    // A hit counts in both directions: on a graphic below the node, such as the label of a button,
    // or on one that the node itself lies below.
    const bool reached = top->node->IsBelow(node) || node->IsBelow(top->node);
    return reached ? "" : "is covered by " + top->node->Path();
}

}  // namespace

Vec2 TestApp::Find(const Place& place) const {
    if (const Vec2* pixel = std::get_if<Vec2>(&place)) return *pixel;
    const Node* node = FindShown(std::get<std::string>(place));
    if (!node) throw Error("there is no node " + std::get<std::string>(place));
    return MiddleOf(node);
}

void TestApp::Down(const Place& place, int finger) {
    // Find throws for an unknown name, so the node looked up again below is not null. A place
    // given as a pixel skips the test for obstacles.
    const Vec2 position = Find(place);
    if (const auto* name = std::get_if<std::string>(&place)) {
        const std::string obstacle = Obstacle(FindShown(*name));
        if (!obstacle.empty()) ADD_FAILURE() << *name << " " << obstacle;
    }
    Input::FeedTouch(finger, position, TouchPhase::Began);
    Frame();
}

void TestApp::Move(const Place& place, int finger) {
    Input::FeedTouch(finger, Find(place), TouchPhase::Moved);
    Frame();
}

void TestApp::Up(int finger) {
    // The finger is lifted where it last was. If it isn't down, nothing is fed, but the frame
    // still runs.
    for (const Touch& touch : Input::Touches()) {
        if (touch.finger == finger) Input::FeedTouch(finger, touch.position, TouchPhase::Ended);
    }
    Frame();
}

void TestApp::Tap(const Place& place) {
    Down(place);
    Up();
}

void TestApp::Drag(const Place& from, const Place& to, double seconds) {
    // Both ends are fixed before the finger goes down, because the drag itself may move the nodes
    // they are named after.
    const Vec2 start = Find(from);
    const Vec2 end = Find(to);
    Down(from);
    // The default of 0.2 s makes 6 moves, each a sixth of the way. At least one move is made, so
    // even a drag of no length in time arrives at the end.
    const int steps = std::max(static_cast<int>(seconds * 30), 1);
    for (int i = 1; i <= steps; ++i)
        Move(Lerp(start, end, static_cast<float>(i) / static_cast<float>(steps)));
    Up();
}

void TestApp::Type(std::string_view text) {
    Input::FeedText(text);
    Frame();
}

void TestApp::Press(Key key) {
    Input::FeedKey(key);
    Frame();
}

}  // namespace eng
