// Generated sounds: clicks and small melodies of soft notes.
#pragma once

#include <vector>

#include "engine/media/audio_source.h"

namespace eng {

struct ToneLook {
    std::vector<float> notes;  // in Hertz, one after another until the time is over; none is silence
    float seconds = 1;
    float ringing = 0.4f;  // how long a note takes to fade
    bool loop = false;
};

class Tone final : public AudioSource {
public:
    explicit Tone(ToneLook look);
    size_t Read(std::span<StereoSample> samples) override;

private:
    struct Note {
        float step;  // of the phase, per sample
        float phase = 0;
        float level = 1;
        float attack = 0;
    };

    float Next();

    ToneLook m_Look;
    size_t m_Length;
    size_t m_NoteLength;
    float m_Fading;  // of the level, per sample
    size_t m_At = 0;
    std::vector<Note> m_Ringing;
};

}  // namespace eng
