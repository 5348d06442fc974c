#include "engine/input/input.h"

namespace eng {

void Input::FeedTouch(int, Vec2, TouchPhase) {}
void Input::FeedKey(Key) {}
void Input::FeedText(std::string_view) {}
void Input::FeedComposition(std::string_view) {}

}  // namespace eng
