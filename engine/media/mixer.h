// Adds up everything that sounds. May be used from any thread: the sound device takes the samples on its own.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/media/audio_source.h"

namespace eng {

class Mixer {
public:
    // Answers the number of the voice, never 0 and never used twice.
    uint32_t Add(std::unique_ptr<AudioSource> source, float volume);
    void SetVolume(uint32_t voice, float volume);
    void Stop(uint32_t voice, float seconds);  // fades out

    void Mix(std::span<StereoSample> samples);
    void Skip(size_t count);  // the same time in silence

    // The voices that have ended since the last call, after their end and after a stop alike.
    std::vector<uint32_t> TakeEnded();

private:
    struct Voice {
        uint32_t number;
        std::unique_ptr<AudioSource> source;
        float volume;        // wanted
        float heard;         // moves towards it without a click
        float fadeStep = 0;  // per sample, once it was stopped
        float fade = 1;
    };

    bool MixVoice(Voice& voice, std::span<StereoSample> samples);
    void EndVoices(const std::function<bool(Voice&)>& goesOn);

    std::mutex m_Mutex;
    std::vector<Voice> m_Voices;
    std::vector<uint32_t> m_Ended;
    std::vector<StereoSample> m_Buffer;
    uint32_t m_LastNumber = 0;
};

}  // namespace eng
