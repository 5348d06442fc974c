// For tours that meet a story.
#pragma once

#include "tours/tour.h"

namespace tours {

// Taps through the lines until the target is shown, or a line that contains the words has been typed.
Tour& ReadUntil(Tour& tour, const Target& target);
Tour& ReadUntilLine(Tour& tour, const std::string& words);

// Waits for a story and taps through it, until its form has gone. It must ask nothing.
Tour& ReadStory(Tour& tour);

}  // namespace tours
