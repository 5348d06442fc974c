/*
 * Passes the static calls of Sound on to the one SoundSystem and registers the sound components
 * with their fields. Enabling a SoundInit component starts the sound device.
 */
#include "engine/media/sound.h"

#include "engine/media/sound_system.h"

// A C++ member can't be called default, which is a keyword, so the field of that name stands for
// isDefault.
ENG_CLASS(eng::SoundInit, eng::Component, FIELD(settings))
ENG_CLASS(eng::SoundListener, eng::Component, FIELD(id), FIELD_AS(default, isDefault))
ENG_CLASS(eng::SoundSource, eng::Component, FIELD(volume))

namespace eng {

bool Sound::LoadBank(std::string_view name) {
    return SoundSystem::Instance().LoadBank(name);
}
void Sound::ClearBanks() {
    SoundSystem::Instance().ClearBanks();
}
uint32_t Sound::Post(uint32_t id, Node* node, Callback<Value> onEnd, Value cookie) {
    return SoundSystem::Instance().Post(id, node, std::move(onEnd), std::move(cookie));
}
void Sound::Stop(uint32_t playing, float fadeMs) {
    // Callers give milliseconds, the system takes seconds: 250 becomes 0.25.
    SoundSystem::Instance().Stop(playing, fadeMs / 1000);
}
void Sound::StopAll(Node* node) {
    SoundSystem::Instance().StopAll(node);
}
void Sound::SetVolume(Node* node, float volume) {
    SoundSystem::Instance().SetVolume(node, volume);
}
const std::vector<std::string>& Sound::Posted() {
    return SoundSystem::Instance().posted;
}

void SoundInit::OnEnable() {
    SoundSystem::Instance().StartDevice();
}

}  // namespace eng
