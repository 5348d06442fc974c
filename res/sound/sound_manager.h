// Music, sound effects and the voices of stories.
#pragma once

#include <cstdint>

#include "core/singleton_class.h"
#include "engine/base/callback.h"

class SoundManager final : public SingletonClass<SoundManager> {
public:
    void Init(const eng::Callback<>& act);  // calls back when sounds can play

    uint32_t PlayBGMSound(uint32_t soundID);
    void PlaySESound(uint32_t soundID);
};
