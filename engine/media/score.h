// Notes as the bank files write them.
#pragma once

#include "engine/base/text_file.h"
#include "engine/media/tune.h"

namespace eng {

// One pitch after another until the time is over. None is silence.
Score ReadTones(const TextValue& pitches, float seconds);
Score Click(float seconds);

// Lines such as `keys 0.5 "D4+F#4+A4:2 . E4"`; a further line of the same instrument goes on with its notes. The tune
// is as long as the longest voice, and the others begin again until then.
Score ReadVoices(std::span<const TextLine> lines, float beatSeconds);

}  // namespace eng
