/*
 * Makes a melody sample by sample from decaying sine waves. Read watches the length and the loop
 * and takes each sample from Next, which strikes a new note at every multiple of m_NoteLength and
 * sums all that still ring.
 */
#include "engine/media/tone.h"

#include "engine/base/math.h"

namespace eng {

constexpr float kSlowestNotes = 0.5f;  // seconds from one to the next
constexpr float kAttack = 1 / (0.004f * kSampleRate);
constexpr size_t kEnd = kSampleRate / 100;  // a last hundredth of a second without a click

Tone::Tone(ToneLook look) : m_Look(std::move(look)), m_Length(static_cast<size_t>(m_Look.seconds * kSampleRate)) {
    const size_t count = std::max<size_t>(m_Look.notes.size(), 1);
    const auto slowest = static_cast<size_t>(kSlowestNotes * kSampleRate);
    // Three notes in 24 seconds would get 8 seconds each, but are held to 0.5 and so come round 16
    // times. A single note is struck once per pass. At least 1 keeps the remainder in Next from
    // dividing by zero.
    m_NoteLength = std::max<size_t>(count == 1 ? m_Length : std::min(m_Length / count, slowest), 1);
    m_Fading = std::exp(-5 / (m_Look.ringing * kSampleRate));
}

size_t Tone::Read(std::span<StereoSample> samples) {
    for (size_t i = 0; i < samples.size(); ++i) {
        if (m_At == m_Length) {
            if (!m_Look.loop || !m_Length) return i;
            m_At = 0;
        }
        const float sample = Next();
        samples[i] = {sample, sample};
    }
    return samples.size();
}

float Tone::Next() {
    if (m_At % m_NoteLength == 0 && !m_Look.notes.empty()) {
        const float pitch = m_Look.notes[m_At / m_NoteLength % m_Look.notes.size()];
        m_Ringing.push_back({2 * kPi * pitch / kSampleRate});
    }
    float sum = 0;
    for (Note& note : m_Ringing) {
        note.attack = std::min(note.attack + kAttack, 1.f);
        note.level *= m_Fading;
        note.phase += note.step;
        if (note.phase > 2 * kPi) note.phase -= 2 * kPi;
        sum += note.attack * note.level * (0.3f * std::sin(note.phase) + 0.08f * std::sin(2 * note.phase));
    }
    // All notes fade at the same rate, so the oldest, at the front, is the first to be inaudible.
    if (m_Ringing.size() && m_Ringing.front().level < 1e-3f) m_Ringing.erase(m_Ringing.begin());
    const size_t left = m_Length - m_At++;
    return m_Look.loop || left > kEnd ? sum : sum * static_cast<float>(left) / static_cast<float>(kEnd);
}

}  // namespace eng
