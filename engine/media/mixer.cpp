/*
 * Adds the samples of all voices into one stream, each with its own volume and fade. Mix, or Skip
 * in its place during silence, moves every voice on and drops those that have ended; their numbers
 * wait in m_Ended until TakeEnded fetches them. One mutex guards all of it, since the device takes
 * samples on its own thread while others add and stop voices.
 */
#include "engine/media/mixer.h"

namespace eng {

constexpr float kInaudible = 1e-4f;
constexpr float kVolumeStep = 1.f / (0.01f * kSampleRate);  // from silent to full within a hundredth of a second

uint32_t Mixer::Add(std::unique_ptr<AudioSource> source, float volume) {
    const std::lock_guard lock(m_Mutex);
    // heard begins at the wanted volume, so only later changes are ramped.
    m_Voices.push_back({++m_LastNumber, std::move(source), volume, volume});
    return m_LastNumber;
}

void Mixer::SetVolume(uint32_t number, float volume) {
    const std::lock_guard lock(m_Mutex);
    for (Voice& voice : m_Voices) {
        if (voice.number == number) voice.volume = volume;
    }
}

void Mixer::Stop(uint32_t number, float seconds) {
    const std::lock_guard lock(m_Mutex);
    for (Voice& voice : m_Voices) {
        // Half a second gives a step of 1/24000; 0 gives 1/480, which still avoids a click. The
        // max below lets a second stop shorten a fade but never lengthen it.
        const float step = seconds > 0 ? std::min(1 / (seconds * kSampleRate), kVolumeStep) : kVolumeStep;
        if (voice.number == number) voice.fadeStep = std::max(voice.fadeStep, step);
    }
}

void Mixer::Mix(std::span<StereoSample> samples) {
    const std::lock_guard lock(m_Mutex);
    std::fill(samples.begin(), samples.end(), StereoSample());
    EndVoices([&](Voice& voice) { return MixVoice(voice, samples); });
    for (StereoSample& sample : samples)
        sample = {std::clamp(sample.left, -1.f, 1.f), std::clamp(sample.right, -1.f, 1.f)};
}

void Mixer::Skip(size_t count) {
    const std::lock_guard lock(m_Mutex);
    EndVoices([count](Voice& voice) {
        voice.heard = voice.volume;
        voice.fade -= voice.fadeStep * static_cast<float>(count);
        // Rounding may leave a remainder just above 0 at the end of a fade, hence kInaudible
        // instead of 0.
        return voice.source->Skip(count) == count && voice.fade > kInaudible;
    });
}

void Mixer::EndVoices(const std::function<bool(Voice&)>& goesOn) {
    // goesOn mixes or skips while it answers, so it has to run exactly once per voice, as it does
    // in erase_if.
    std::erase_if(m_Voices, [&](Voice& voice) {
        if (goesOn(voice)) return false;
        m_Ended.push_back(voice.number);
        return true;
    });
}

// False when nothing more will come.
bool Mixer::MixVoice(Voice& voice, std::span<StereoSample> samples) {
    m_Buffer.resize(samples.size());
    const size_t count = voice.source->Read(m_Buffer);
    for (size_t i = 0; i < count && voice.fade > 0; ++i) {
        voice.heard = std::clamp(voice.volume, voice.heard - kVolumeStep, voice.heard + kVolumeStep);
        voice.fade = std::max(voice.fade - voice.fadeStep, 0.f);
        const float volume = voice.heard * voice.fade;
        samples[i].left += m_Buffer[i].left * volume;
        samples[i].right += m_Buffer[i].right * volume;
    }
    return count == samples.size() && voice.fade > 0;
}

std::vector<uint32_t> Mixer::TakeEnded() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_Ended, {});
}

}  // namespace eng
