// Keeps what sounds and gives it to the device; without one, time passes for it all the same. For the engine's own use.
#pragma once

#include <map>
#include <unordered_map>

#include "engine/loop/system.h"
#include "engine/media/mixer.h"
#include "engine/media/sound.h"

namespace eng {

class SoundSystem final : public System {
public:
    SoundSystem(const AppOptions& options);
    ~SoundSystem() override;
    static SoundSystem& Instance();

    void Run() override;

    void StartDevice();
    bool LoadBank(std::string_view name);
    void ClearBanks();
    uint32_t Post(uint32_t id, Node* node, Callback<Value> onEnd, Value cookie);
    void Stop(uint32_t playing, float seconds);
    void StopAll(Owner node);
    void SetVolume(Node* node, float volume);

    // Sound that belongs to no event, such as that of a video. Ends with its node.
    uint32_t Play(std::unique_ptr<AudioSource> source, Node* node, float volume);

    std::vector<std::string> posted;

private:
    struct Playing {
        Owner node;
        float gain;
        Callback<Value> onEnd;
        Value cookie;
    };

    float VolumeOf(Owner node) const;
    void PassTime();
    void TellEnded();

    bool m_Headless;
    bool m_Records;
    uint32_t m_Device = 0;
    bool m_Silent = false;  // the application is in the background
    double m_SamplesDue = 0;
    Mixer m_Mixer;
    std::map<std::string, SoundBank, std::less<>> m_Banks;
    std::unordered_map<uint32_t, const SoundEvent*> m_Events;
    std::map<uint32_t, Playing> m_Playing;
    std::map<ObjectId, float> m_Volumes;
};

}  // namespace eng
