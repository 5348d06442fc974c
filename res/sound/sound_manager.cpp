#include "res/sound/sound_manager.h"

void SoundManager::Init(const eng::Callback<>& act) {
    act();
}

uint32_t SoundManager::PlayBGMSound(uint32_t) {
    return 0;
}

void SoundManager::PlaySESound(uint32_t) {}
