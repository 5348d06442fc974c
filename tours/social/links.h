// Links in chats and letters.
#pragma once

#include <optional>

#include "tours/tour.h"

class LinkImageText;

namespace tours {

std::optional<eng::Vec2> PixelOfLink(LinkImageText& text);  // where a finger reaches its only one

Tour& TapLink(Tour& tour, const Target& text);  // the only one in that LinkImageText

}  // namespace tours
