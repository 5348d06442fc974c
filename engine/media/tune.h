// Music and other sounds made from notes.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/media/audio_source.h"

namespace eng {

struct Instrument;
const Instrument* FindInstrument(std::string_view name);  // none when there is no such one

struct Note {
    float start, seconds;
    float pitch;  // in Hertz
    const Instrument* instrument;
    float level = 1;
};

struct Score {
    std::vector<Note> notes;  // by their start
    float seconds = 0;
};

class Tune final : public AudioSource {
public:
    // In a loop, notes ring on while it begins again.
    Tune(std::shared_ptr<const Score> score, bool loop);
    ~Tune() override;

    size_t Read(std::span<StereoSample> samples) override;
    size_t Skip(size_t count) override;

private:
    class Ringing;

    size_t UntilNextNote() const;
    void AddNotes(std::span<StereoSample> samples);
    void FadeEnd(std::span<StereoSample> samples) const;

    std::shared_ptr<const Score> m_Score;
    bool m_Loop;
    size_t m_Length;
    size_t m_At = 0;    // both within the present pass
    size_t m_Next = 0;  // note
    std::vector<Ringing> m_Ringing;
};

}  // namespace eng
