// Gives sound to the mixer: tones, files, the sound of videos.
#pragma once

#include <cstddef>
#include <span>

namespace eng {

constexpr int kSampleRate = 48000;

struct StereoSample {
    float left = 0, right = 0;
};

class AudioSource {
public:
    virtual ~AudioSource() = default;

    // Fills the samples and answers how many there were; less than all is the end. Runs on the thread of the sound
    // device.
    virtual size_t Read(std::span<StereoSample> samples) = 0;
};

}  // namespace eng
