// Which bank has which sound event, and how long the voices of stories are. The build writes it from the banks.
#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>

struct PlotVoiceInfo {
    uint32_t curId = 0;
    std::string curName;
    float curDurtion = 0;  // seconds
};

class SoundDescription {
public:
    // What is broken is logged and left out.
    void Read(const std::string& xml);

    const std::string* FindBank(uint32_t event) const;  // of several the first
    const PlotVoiceInfo* FindVoice(const std::string& name) const;

private:
    void AddVoice(PlotVoiceInfo voice);

    std::unordered_map<uint32_t, std::string> m_Banks;
    std::unordered_map<std::string, PlotVoiceInfo> m_Voices;
};
