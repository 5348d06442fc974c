/*
 * Plays a score by adding up its ringing notes. Read cuts the output into blocks that end where
 * the next note starts, so a note begins on its exact sample; AddNotes then lets each Ringing add
 * its share to the block. m_At and m_Next move together: the next note may not start before m_At,
 * or the subtraction in UntilNextNote wraps round. At the end of a looped pass both return to 0
 * while m_Ringing is kept.
 */
#include "engine/media/tune.h"

#include <array>

#include "engine/base/math.h"

namespace eng {

constexpr size_t kParts = 4;

// A part of a sound: its pitch beside that of the note, its share, and the seconds in which it fades to a third.
struct Partial {
    float ratio, level, fading;
};

struct Instrument {
    std::string_view name;
    float attack, release;  // seconds
    float side;             // -1 left, 1 right
    std::array<Partial, kParts> partials;
};

namespace {

constexpr float kEndless = 30;
// The shares of an instrument need not add up to 1, as Ringing divides by their sum.
constexpr Instrument kInstruments[] = {
    {"keys", 0.008f, 0.25f, -0.2f, {{{1, 1, 1.6f}, {2, 0.22f, 0.8f}, {3, 0.05f, 0.4f}, {4, 0.05f, 0.12f}}}},
    {"zheng", 0.004f, 0.7f, 0.25f, {{{1, 1, 0.9f}, {2, 0.45f, 0.5f}, {3, 0.2f, 0.3f}, {4, 0.08f, 0.15f}}}},
    {"bell", 0.004f, 0.5f, 0.1f, {{{1, 1, 0.5f}, {2, 0.15f, 0.3f}, {3, 0.05f, 0.1f}, {5.4f, 0.02f, 0.04f}}}},
    {"flute", 0.07f, 0.12f, 0.15f, {{{1, 1, kEndless}, {2, 0.14f, kEndless}, {3, 0.05f, 2}, {1.003f, 0.3f, 3}}}},
    {"pad", 0.5f, 0.6f, -0.1f, {{{1, 1, kEndless}, {1.004f, 0.7f, kEndless}, {2, 0.25f, kEndless}, {3, 0.06f, 3}}}},
    {"bass", 0.01f, 0.1f, 0, {{{1, 1, 1}, {2, 0.4f, 0.6f}, {3, 0.1f, 0.25f}, {4, 0.03f, 0.1f}}}},
    {"wood", 0.001f, 0.03f, -0.15f, {{{1, 1, 0.018f}, {1.5f, 0.4f, 0.012f}, {2.7f, 0.15f, 0.006f}, {4, 0, 1}}}},
};

// After 7 times its fading a part is down to exp(-7), about a thousandth.
constexpr float kSilent = 7;  // a part is over after so many times its fading
constexpr float kNothing = 1e-6f;
constexpr float kLoudness = 0.3f;
constexpr float kMellow = 440;              // higher notes are softer
constexpr float kHighest = 6000;            // Hertz; nothing shrill
constexpr size_t kEnd = kSampleRate / 100;  // a last hundredth of a second without a click

size_t Samples(float seconds) {
    return static_cast<size_t>(seconds * kSampleRate);
}

float FadingPerSample(float seconds) {
    return std::exp(-1 / (seconds * kSampleRate));
}

}  // namespace

// The result points into a constant table, so a note may keep it as long as it likes.
const Instrument* FindInstrument(std::string_view name) {
    const auto* found = std::find_if(std::begin(kInstruments), std::end(kInstruments),
                                     [name](const Instrument& one) { return one.name == name; });
    return found == std::end(kInstruments) ? nullptr : found;
}

// Each part is a pointer that turns round and shrinks; its height is what is heard.
class Tune::Ringing {
public:
    explicit Ringing(const Note& note) : m_Attack(1 / (note.instrument->attack * kSampleRate)) {
        const Instrument& instrument = *note.instrument;
        float longest = 0, sum = 0;
        for (const Partial& partial : instrument.partials)
            sum += partial.level;
        // Up to 440 Hertz the last factor is 1; at 1760 it is the root of 1/4, so the note has
        // half the level.
        const float level = note.level * kLoudness / sum * std::min(std::sqrt(kMellow / note.pitch), 1.f);
        for (size_t i = 0; i < kParts; ++i) {
            const Partial& partial = instrument.partials[i];
            const float pitch = partial.ratio * note.pitch;
            // A part left out keeps its zeros and stays silent. If all are left out, longest stays
            // 0 and the note is over at once.
            if (pitch > kHighest) continue;
            const float turn = 2 * kPi * pitch / kSampleRate, fading = FadingPerSample(partial.fading);
            // The pointer starts flat, with its height at 0, so the wave rises from silence.
            m_X[i] = level * partial.level;
            m_Cos[i] = fading * std::cos(turn);
            m_Sin[i] = fading * std::sin(turn);
            longest = std::max(longest, partial.fading);
        }
        // The side only takes away from the far channel. Keys at -0.2 give left 1 and right 0.8;
        // zheng at 0.25 gives left 0.75 and right 1.
        m_Left = 1 - std::max(instrument.side, 0.f);
        m_Right = 1 + std::min(instrument.side, 0.f);
        m_Held = Samples(note.seconds);
        m_Release = FadingPerSample(instrument.release);
        // Ends with the release or with the slowest part, whichever is sooner. A note of 1 second
        // on keys lasts 1 + 7 * 0.25 = 2.75 seconds, well below 7 * 1.6 = 11.2.
        m_Rest = Samples(std::min(note.seconds + kSilent * instrument.release, kSilent * longest));
    }

    bool Over() const { return !m_Rest; }

    void AddTo(std::span<StereoSample> samples) {
        DropFaded();
        for (StereoSample& sample : samples.first(std::min(samples.size(), m_Rest))) {
            for (size_t i = 0; i < kParts; ++i) {
                // Turning and shrinking are one step, because m_Cos and m_Sin already contain the
                // fading. The new x waits in a local, since the line for y needs the old one.
                const float x = m_X[i] * m_Cos[i] - m_Y[i] * m_Sin[i];
                m_Y[i] = m_X[i] * m_Sin[i] + m_Y[i] * m_Cos[i];
                m_X[i] = x;
            }
            // The volume rises while the note is held and shrinks afterwards. A note let go during
            // its attack fades from the volume it has reached.
            m_Volume = m_Held ? std::min(m_Volume + m_Attack, 1.f) : m_Volume * m_Release;
            if (m_Held) --m_Held;
            const float height = m_Volume * (m_Y[0] + m_Y[1] + m_Y[2] + m_Y[3]);
            sample.left += m_Left * height;
            sample.right += m_Right * height;
        }
        m_Rest -= std::min(samples.size(), m_Rest);
    }

private:
    // Processors are slow with numbers that are almost nothing.
    void DropFaded() {
        for (size_t i = 0; i < kParts; ++i) {
            if (std::abs(m_X[i]) + std::abs(m_Y[i]) < kNothing) m_X[i] = m_Y[i] = 0;
        }
    }

    std::array<float, kParts> m_X{}, m_Y{}, m_Cos{}, m_Sin{};
    float m_Left, m_Right;
    float m_Volume = 0;
    float m_Attack, m_Release;  // per sample
    size_t m_Held, m_Rest;      // samples
};

Tune::Tune(std::shared_ptr<const Score> score, bool loop)
    : m_Score(std::move(score)), m_Loop(loop), m_Length(Samples(m_Score->seconds)) {}

Tune::~Tune() = default;

size_t Tune::Read(std::span<StereoSample> samples) {
    size_t done = 0;
    while (done < samples.size()) {
        if (m_At == m_Length) {
            if (!m_Loop || !m_Length) break;
            m_At = m_Next = 0;
        }
        // Starts all notes due at this sample, so a chord begins together. Afterwards at least one
        // sample is left until the next note or the end, which keeps the outer loop moving.
        while (m_Next < m_Score->notes.size() && !UntilNextNote())
            m_Ringing.emplace_back(m_Score->notes[m_Next++]);
        const auto block = samples.subspan(done, std::min(samples.size() - done, UntilNextNote()));
        AddNotes(block);
        m_At += block.size();
        done += block.size();
    }
    return done;
}

size_t Tune::UntilNextNote() const {
    const size_t next = m_Next < m_Score->notes.size() ? Samples(m_Score->notes[m_Next].start) : m_Length;
    return std::min(next, m_Length) - m_At;
}

void Tune::AddNotes(std::span<StereoSample> samples) {
    // The notes add to what is there, so the block must be cleared first. The fade comes last and
    // reads m_At as the start of the block, which is why Read advances it only afterwards.
    std::fill(samples.begin(), samples.end(), StereoSample());
    for (Ringing& note : m_Ringing)
        note.AddTo(samples);
    std::erase_if(m_Ringing, [](const Ringing& note) { return note.Over(); });
    if (!m_Loop) FadeEnd(samples);
}

void Tune::FadeEnd(std::span<StereoSample> samples) const {
    for (size_t i = 0; i < samples.size(); ++i) {
        // At least 1 within a pass; while more than kEnd samples are left, the volume is 1.
        const size_t left = m_Length - m_At - i;
        const float volume = static_cast<float>(std::min(left, kEnd)) / static_cast<float>(kEnd);
        samples[i] = {samples[i].left * volume, samples[i].right * volume};
    }
}

// What rings now is forgotten, since nobody hears it.
size_t Tune::Skip(size_t count) {
    m_Ringing.clear();
    // A loop skips all that is asked, while a single pass stops at its end and returns the smaller
    // number.
    const size_t skipped = m_Loop && m_Length ? count : std::min(count, m_Length - m_At);
    m_At += skipped;
    // With a length of 100, skipping 250 from 80 gives 330, which is 30 in a later pass. Exactly
    // at the length, m_At stays, and Read begins the next pass itself.
    if (m_At > m_Length) {
        m_At %= m_Length;
        m_Next = 0;
    }
    // Passes over notes that began earlier. One that starts right at m_At is kept and will be
    // heard.
    while (m_Next < m_Score->notes.size() && Samples(m_Score->notes[m_Next].start) < m_At)
        ++m_Next;
    return skipped;
}

}  // namespace eng
