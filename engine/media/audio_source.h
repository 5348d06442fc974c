// Gives sound to the mixer: tunes, files, the sound of videos.
#pragma once

#include <algorithm>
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

    // Passes over what nobody hears; the answer is as above.
    virtual size_t Skip(size_t count) {
        StereoSample unheard[1024];
        size_t done = 0, read = 1;
        while (done < count && read) {
            read = Read(std::span(unheard).first(std::min(count - done, std::size(unheard))));
            done += read;
        }
        return done;
    }
};

}  // namespace eng
