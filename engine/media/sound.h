// Sounds are events with a number, described in banks and posted on nodes. Events overlap; a node's sounds end with it.
#pragma once

#include "engine/assets/asset.h"
#include "engine/base/callback.h"
#include "engine/media/sound_bank.h"
#include "engine/scene/node.h"

namespace eng {

class Sound {
public:
    // From data/Audio/GeneratedSoundBanks/Android/. Loading twice does no harm.
    static bool LoadBank(std::string_view name);
    static void ClearBanks();  // everything falls silent

    // Gives the number of this playing, or 0 when no loaded bank has the event. `onEnd` comes once, in a later frame,
    // after the end and after a stop alike, and gets the cookie.
    static uint32_t Post(uint32_t id, Node* node, Callback<Value> onEnd = {}, Value cookie = {});

    static void Stop(uint32_t playing, float fadeMs = 0);
    static void StopAll(Node* node);
    static void SetVolume(Node* node, float volume);  // 0 to 1, of all that sounds on it now and later

    // The names of all events posted so far, when the application is stepped by hand.
    static const std::vector<std::string>& Posted();
};

// Starts the sound device when its node becomes active.
class SoundInit : public Component {
public:
    std::shared_ptr<Asset> settings;

    void OnEnable() override;
};

class SoundListener : public Component {
public:
    int32_t id = 0;
    bool isDefault = true;
};

// Plays the sound of the video player on the same node.
class SoundSource : public Component {
public:
    float volume = 1;
};

}  // namespace eng
