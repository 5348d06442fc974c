/*
 * Turns the notation of the bank files into a Score, a list of notes with start, length and pitch.
 * ReadVoices gathers its lines into one Voice per instrument, reading words such as D4+A4:2
 * through ReadChord and ReadPitch; AddVoice then lays each voice out in seconds, repeating it
 * until the longest one ends. ReadTones and Click make scores without voices.
 */
#include "engine/media/score.h"

#include <charconv>
#include <sstream>

namespace eng {
namespace {

constexpr float kSlowestTones = 0.5f;  // seconds from one to the next
constexpr float kStrum = 0.012f;       // seconds between the notes of a chord
constexpr float kClickPitch = 880;
constexpr float kRounding = 1e-3f;  // beats

struct Chord {
    std::vector<float> pitches;  // none is a rest
    float beats = 1;
};

// F#4 in Hertz; A4 has 440.
float ReadPitch(std::string_view note, const TextPart& voice) {
    constexpr int kSteps[] = {9, 11, 0, 2, 4, 5, 7};  // of A to G above C
    const bool isSharp = note.size() == 3 && note[1] == '#';
    if (note.size() != (isSharp ? 3 : 2) || note[0] < 'A' || note[0] > 'G' || note.back() < '0' || note.back() > '9')
        voice.Fail("notes such as F#4 or D4+A4:2");
    // Half tones from C0: F#4 is 12 * 4 + 5 + 1 = 54, three below A4 at 57, thus 440 * 2^(-3/12),
    // about 370 Hz.
    const int step = 12 * (note.back() - '0') + kSteps[note[0] - 'A'] + isSharp;
    return 440 * std::exp2(static_cast<float>(step - 57) / 12);
}

Chord ReadChord(std::string_view word, const TextPart& voice) {
    Chord chord;
    const size_t colon = std::min(word.find(':'), word.size());
    if (colon < word.size()) {
        const char* end = word.data() + word.size();
        const auto read = std::from_chars(word.data() + colon + 1, end, chord.beats);
        // Written as a negation to refuse NaN as well. A voice whose lengths were all 0 would
        // never get on in AddVoice beside a longer one.
        if (read.ptr != end || !(chord.beats > 0)) voice.Fail("a length such as D4:1.5");
    }
    std::string_view notes = word.substr(0, colon);
    // A rest keeps its beats: ".:2" is silence for two.
    if (notes == ".") return chord;
    while (true) {
        const size_t plus = notes.find('+');
        chord.pitches.push_back(ReadPitch(notes.substr(0, plus), voice));
        if (plus == std::string_view::npos) return chord;
        notes.remove_prefix(plus + 1);
    }
}

struct Voice {
    const Instrument* instrument = nullptr;
    float level = 1;
    std::vector<Chord> chords;

    float Beats() const {
        float beats = 0;
        for (const Chord& chord : chords)
            beats += chord.beats;
        return beats;
    }
};

// The reference holds only until the next new voice, as the vector may move its elements;
// ReadVoices uses it up at once.
Voice& FindVoice(std::vector<Voice>& voices, const TextLine& line) {
    const Instrument* instrument = FindInstrument(line.word);
    if (!instrument) line.Fail("there is no instrument " + line.word);
    for (Voice& voice : voices) {
        if (voice.instrument == instrument) return voice;
    }
    return voices.emplace_back(Voice{instrument});
}

void ReadVoice(const TextLine& line, Voice& voice) {
    for (const TextPart& part : line.parts) {
        if (part.IsNumber()) {
            // Holds for the whole voice, notes of earlier lines included, because AddVoice reads
            // the level only at the end; the last number wins.
            voice.level = part.value.AsNumber();
        } else if (part.IsText()) {
            std::istringstream words(part.value.text);
            for (std::string word; words >> word;)
                voice.chords.push_back(ReadChord(word, part));
        } else {
            part.Fail("a loudness or notes");
        }
    }
    // Asks the voice and not the line, so a further line may bring nothing but a loudness.
    // AddVoice relies on this check, as it divides by the number of chords.
    if (voice.chords.empty()) line.Fail("the notes are missing");
    line.RefuseLines();
}

void AddVoice(Score& score, const Voice& voice, float beats, float beatSeconds) {
    float at = 0;
    // Beside a voice of 4 beats, one of 3 begins again at beat 3. The rounding keeps three chords
    // of 0.3333 beats, 0.9999 together, from beginning again just before beat 1.
    for (size_t i = 0; at < beats - kRounding; i = (i + 1) % voice.chords.size()) {
        const Chord& chord = voice.chords[i];
        float start = at * beatSeconds;
        for (const float pitch : chord.pitches) {
            score.notes.push_back({start, chord.beats * beatSeconds, pitch, voice.instrument, voice.level});
            start += kStrum;
        }
        at += chord.beats;
    }
}

}  // namespace

Score ReadTones(const TextValue& pitches, float seconds) {
    Score score{{}, seconds};
    const std::span<const TextValue> list = pitches.AsList();
    // Two pitches over 3 seconds get min(1.5, 0.5) = 0.5 each, thus six notes in turn; four over 1
    // second get 0.25 each and sound once.
    const float each = list.size() == 1 ? seconds : std::min(seconds / static_cast<float>(list.size()), kSlowestTones);
    for (size_t i = 0; static_cast<float>(i) * each < seconds; ++i) {
        const float start = static_cast<float>(i) * each;
        score.notes.push_back({start, each, list[i % list.size()].AsNumber(), FindInstrument("bell")});
    }
    return score;
}

Score Click(float seconds) {
    return {{{0, seconds, kClickPitch, FindInstrument("wood")}}, seconds};
}

Score ReadVoices(std::span<const TextLine> lines, float beatSeconds) {
    std::vector<Voice> voices;
    for (const TextLine& line : lines)
        ReadVoice(line, FindVoice(voices, line));
    float beats = 0;
    for (const Voice& voice : voices)
        beats = std::max(beats, voice.Beats());
    Score score{{}, beats * beatSeconds};
    for (const Voice& voice : voices)
        AddVoice(score, voice, beats, beatSeconds);
    // AddVoice appends voice after voice; the sort merges them by start, and notes that begin
    // together keep the order of their voices.
    std::stable_sort(score.notes.begin(), score.notes.end(),
                     [](const Note& one, const Note& other) { return one.start < other.start; });
    return score;
}

}  // namespace eng
