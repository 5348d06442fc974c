// What is known of the device. Where the system doesn't tell, and in tests, a value stays as it is set here; tests
// write what they need.
#pragma once

#include <cstdint>
#include <string>

#include "engine/base/math.h"

namespace eng {

enum class BatteryState { Unknown, Charging, Discharging, NotCharging, Full };
enum class Network { None, Mobile, Local };

class Device {
public:
    static Device& Instance();

    std::string name = "device";
    std::string model = "PC";
    std::string platform = "Linux";  // "Android" on a phone
    std::string system = "Linux";    // with its version
    std::string id;                  // random, made once and stored
    int32_t memory = 4096;           // MB
    int32_t processors = 4;
    int32_t processorFrequency = 0;  // MHz
    std::string processorType = "unknown";

    bool screenKeyboard = false;  // covers the lower part of the screen while a text is typed

    int32_t graphicsId = 0;
    std::string graphicsName = "software";
    int32_t graphicsVendorId = 0;
    std::string graphicsVendor = "unknown";
    std::string graphicsVersion = "unknown";
    int32_t graphicsMemory = 0;  // MB
    int32_t shaderLevel = 0;
    bool imageEffects = false;
    bool shadows = false;

    // A device without a battery counts as full.
    float batteryLevel = 1;  // 0 to 1, or -1 when unknown
    BatteryState batteryState = BatteryState::Full;
    Network network = Network::Local;

    bool gyroscope = false;  // switched on
    Vec3 rotationRate;       // radians per second about the device's axes

    void SetNeverSleep(bool on);

    std::string Clipboard() const;
    void SetClipboard(const std::string& text);

private:
    friend class HostSystem;
    Device();
    static void Close();
    static void RefreshIfUsed();
    void Ask();      // what never changes
    void Refresh();  // battery and network

    std::string m_Clipboard;
};

}  // namespace eng
