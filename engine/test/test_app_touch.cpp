// Scripted fingers and keys.
#include <gtest/gtest.h>

#include "engine/base/utf8.h"
#include "engine/test/test_app.h"

namespace eng {

Vec2 TestApp::Find(const Place& place) const {
    return std::get<Vec2>(place);
}

void TestApp::Down(const Place& place, int finger) {
    Input::FeedTouch(finger, Find(place), TouchPhase::Began);
    Frame();
}

void TestApp::Move(const Place& place, int finger) {
    Input::FeedTouch(finger, Find(place), TouchPhase::Moved);
    Frame();
}

void TestApp::Up(int finger) {
    Input::FeedTouch(finger, {}, TouchPhase::Ended);
    Frame();
}

void TestApp::Tap(const Place& place) {
    Down(place);
    Up();
}

void TestApp::Drag(const Place& from, const Place& to, double seconds) {
    const Vec2 start = Find(from);
    const Vec2 end = Find(to);
    Down(start);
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
