// A step for all tours that follow a link in a chat or a letter.
#pragma once

#include "tours/tour.h"

namespace tours {

Tour& TapLink(Tour& tour, const Target& text);  // the only one in that LinkImageText

}  // namespace tours
