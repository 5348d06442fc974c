/*
 * Connects posted events with the mixer, and the mixer with the SDL device. LoadBank fills the
 * table of events; Post looks one up, makes its source and has Play add it to the mixer, whose
 * number for it is also the key in m_Playing. Run does the regular work: it stops sounds whose
 * node is gone, lets time pass when there is no device, and reports what has ended. Entries leave
 * m_Playing only in TellEnded, so the other methods can walk through it while they stop sounds.
 */
#include "engine/media/sound_system.h"

#include <SDL.h>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/host/files.h"
#include "engine/loop/app.h"
#include "engine/loop/clock.h"
#include "engine/media/sound_file.h"

namespace eng {
namespace {

constexpr int kDeviceSamples = 1024;
SoundSystem* s_System = nullptr;

// SDL calls this from its own audio thread and gives the size in bytes. At two floats for a
// sample, 8192 bytes are 1024 samples.
void FillDevice(void* mixer, Uint8* bytes, int size) {
    const size_t count = static_cast<size_t>(size) / sizeof(StereoSample);
    static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<StereoSample*>(bytes), count});
}

std::unique_ptr<AudioSource> SourceOf(const SoundEvent& event) {
    if (!event.file.empty()) return std::make_unique<SoundFile>(event.file, event.loop);
    return std::make_unique<Tune>(event.score, event.loop);
}

}  // namespace

SoundSystem::SoundSystem(const AppOptions& options) : m_Headless(options.headless), m_Records(options.byHand) {
    s_System = this;
}

SoundSystem::~SoundSystem() {
    // The device has to be closed before the members go, since its callback uses m_Mixer until
    // then.
    if (m_Device) {
        SDL_CloseAudioDevice(m_Device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    s_System = nullptr;
}

SoundSystem& SoundSystem::Instance() {
    if (!s_System) throw Error("there is no application");
    return *s_System;
}

void SoundSystem::StartDevice() {
    if (m_Headless || m_Device) return;
    SDL_AudioSpec wanted{};
    wanted.freq = kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kDeviceSamples;
    wanted.callback = FillDevice;
    wanted.userdata = &m_Mixer;
    // With no changes allowed, SDL converts for the hardware itself, and FillDevice can rely on
    // this very format. A new device is paused until the call below lets it run.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) m_Device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (m_Device) return SDL_PauseAudioDevice(m_Device, m_Silent);
    LogWarning("there is no sound: {}", SDL_GetError());
}

void SoundSystem::Run() {
    const bool silent = App::Instance().Paused();
    if (silent != m_Silent && m_Device) SDL_PauseAudioDevice(m_Device, silent);
    m_Silent = silent;
    for (const auto& [number, playing] : m_Playing) {
        if (playing.node.Gone()) m_Mixer.Stop(number, 0);
    }
    // In the background nothing is skipped, so without a device the sounds stand still just as a
    // paused device would hold them.
    if (!m_Device && !m_Silent) PassTime();
    TellEnded();
}

// Carries the fraction of a sample over to the next call. If 735.4 samples are due, 735 are
// skipped and 0.4 is kept, so that rounding does not add up.
void SoundSystem::PassTime() {
    m_SamplesDue += static_cast<double>(Clock::RealDelta()) * kSampleRate;
    const auto count = static_cast<size_t>(m_SamplesDue);
    m_Mixer.Skip(count);
    m_SamplesDue -= static_cast<double>(count);
}

void SoundSystem::TellEnded() {
    for (const uint32_t number : m_Mixer.TakeEnded()) {
        // The entry is taken out before its callback runs, so the callback may post or stop
        // sounds, and it can't be called twice for one number.
        const auto ended = m_Playing.extract(number);
        if (!ended.empty()) ended.mapped().onEnd.CallSafely(ended.mapped().cookie);
    }
}

bool SoundSystem::LoadBank(std::string_view name) {
    if (m_Banks.contains(name)) return true;
    const auto path = Files::FindPackaged(Format("Audio/GeneratedSoundBanks/Android/{}.bank", name));
    const auto text = path ? Files::Read(*path) : std::nullopt;
    if (!text) {
        LogError("the sound bank {} is missing", name);
        return false;
    }
    // Elements of a std::map stay where they are, so the pointers kept in m_Events hold while more
    // banks are loaded. When two events share an id, the first one loaded keeps it.
    const SoundBank& bank = m_Banks.emplace(name, ReadSoundBank(*path, *text)).first->second;
    for (const SoundEvent& event : bank.events)
        m_Events.try_emplace(SoundId(event.name), &event);
    return true;
}

void SoundSystem::ClearBanks() {
    for (const auto& [number, playing] : m_Playing)
        m_Mixer.Stop(number, 0);
    // The events go first because they point into the banks. Tunes still in the mixer share
    // ownership of their score and don't need the bank.
    m_Events.clear();
    m_Banks.clear();
}

uint32_t SoundSystem::Post(uint32_t id, Node* node, Callback<Value> onEnd, Value cookie) {
    const auto found = m_Events.find(id);
    if (found == m_Events.end()) return 0;
    const SoundEvent& event = *found->second;
    // The source is made before anything is noted, so an event whose file fails leaves no entry
    // and no name in posted.
    std::unique_ptr<AudioSource> source;
    try {
        source = SourceOf(event);
    } catch (const std::exception& error) {
        LogError("{}: {}", event.name, error.what());
        return 0;
    }
    if (m_Records) posted.push_back(event.name);
    const uint32_t number = Play(std::move(source), node, event.gain);
    m_Playing[number].onEnd = std::move(onEnd);
    m_Playing[number].cookie = std::move(cookie);
    return number;
}

uint32_t SoundSystem::Play(std::unique_ptr<AudioSource> source, Node* node, float volume) {
    const Owner owner(node);
    const uint32_t number = m_Mixer.Add(std::move(source), volume * VolumeOf(owner));
    // The gain is stored without the node's volume, so SetVolume can work out the product afresh.
    // A gain of 0.4 on a node at 0.5 sounds at 0.2, and at 0.4 once the node is back at 1.
    m_Playing[number] = {owner, volume, {}, {}};
    return number;
}

void SoundSystem::Stop(uint32_t number, float seconds) {
    m_Mixer.Stop(number, seconds);
}

void SoundSystem::StopAll(Owner node) {
    for (const auto& [number, playing] : m_Playing) {
        if (playing.node == node) m_Mixer.Stop(number, 0);
    }
}

float SoundSystem::VolumeOf(Owner node) const {
    const auto found = m_Volumes.find(node.Id());
    return found == m_Volumes.end() ? 1 : found->second;
}

void SoundSystem::SetVolume(Node* node, float volume) {
    const Owner owner(node);
    m_Volumes[owner.Id()] = Clamp01(volume);
    for (const auto& [number, playing] : m_Playing) {
        if (playing.node == owner) m_Mixer.SetVolume(number, playing.gain * VolumeOf(owner));
    }
}

std::unique_ptr<System> MakeSound(const AppOptions& options) {
    return std::make_unique<SoundSystem>(options);
}

}  // namespace eng
