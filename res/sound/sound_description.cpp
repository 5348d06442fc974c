/*
 * Walks the banks of the XML and fills two indexes, from event number to bank name and from voice
 * name to number and length. The Find methods return pointers into them, or null. These pointers
 * hold until the description is replaced or destroyed.
 */
#include "res/sound/sound_description.h"

#include <pugixml.hpp>

#include "core/log.h"
#include "core/texts.h"

constexpr std::string_view kVoiceBanks = "Voice_";  // part of their names

// Leaves number untouched on failure. A missing attribute reads as empty text and is logged that
// way.
template <class T>
static bool ReadNumber(const pugi::xml_node& event, const char* attribute, T& number) {
    const std::string_view text = event.attribute(attribute).value();
    if (const auto read = ParseNumber<T>(text)) {
        number = *read;
        return true;
    }
    Log::Error("SoundbanksInfo.xml: {0} of the event {1} is \"{2}\"", attribute, event.attribute("Name").value(), text);
    return false;
}

void SoundDescription::Read(const std::string& xml) {
    pugi::xml_document document;  // keeps what stands before an error
    const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) Log::Error("SoundbanksInfo.xml, byte {0}: {1}", result.offset, result.description());
    for (const pugi::xpath_node& found : document.select_nodes("//SoundBank")) {
        const std::string bank = found.node().child_value("ShortName");
        for (const pugi::xml_node& event : found.node().child("IncludedEvents").children("Event")) {
            uint32_t id = 0;
            if (!ReadNumber(event, "Id", id)) continue;
            // An event listed in several banks keeps the first.
            m_Banks.try_emplace(id, bank);
            float seconds = 0;
            // The length is read for voice banks only, so other events without one cause no error
            // line. A voice whose length can't be read still has its bank but can't be found by
            // name.
            if (bank.find(kVoiceBanks) != std::string::npos && ReadNumber(event, "DurationMin", seconds))
                AddVoice({id, event.attribute("Name").value(), seconds});
        }
    }
}

void SoundDescription::AddVoice(PlotVoiceInfo voice) {
    // Copied because voice is moved into the map before the error line needs it.
    const uint32_t id = voice.curId;
    const std::string name = voice.curName;
    if (!m_Voices.try_emplace(name, std::move(voice)).second)
        Log::Error("请音频同学注意，声音描述有重复的声音：{0}", id);
}

const std::string* SoundDescription::FindBank(uint32_t event) const {
    const auto found = m_Banks.find(event);
    return found == m_Banks.end() ? nullptr : &found->second;
}

const PlotVoiceInfo* SoundDescription::FindVoice(const std::string& name) const {
    const auto found = m_Voices.find(name);
    return found == m_Voices.end() ? nullptr : &found->second;
}
