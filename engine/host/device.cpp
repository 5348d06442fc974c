/*
 * Collects what the system tells about the machine into one shared Device. The first call of
 * Instance makes it: the stored id is read or created, then Ask fills in the lasting facts and
 * Refresh the battery and network. When headless, only the id is fetched and the other values keep
 * their defaults. Close drops the object, and a later Instance would build a new one.
 */
#include "engine/host/device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

#include <fstream>
#include <random>

#include "engine/base/log.h"
#include "engine/host/files.h"
#include "engine/loop/app.h"

namespace eng {
namespace {

bool Headless() {
    return App::Instance().Options().headless;
}

std::string StoredId() {
    const std::string path = Files::WritableFolder() + "/device_id";
    // A file of another length counts as no id and is replaced.
    if (auto id = Files::Read(path); id && id->size() == 32) return *id;
    std::random_device random;
    std::string id;
    while (id.size() < 32)
        id += "0123456789abcdef"[random() % 16];
    // Failing to store isn't fatal: the id holds for this run, and the next one tries again.
    try {
        Files::Write(path, id);
    } catch (const std::exception& error) {
        LogError("the device's id can't be stored: {}", error.what());
    }
    return id;
}

// The value of the first line that begins with the key; of the first line of all when there is no key.
std::string Fact(const char* path, std::string_view key = "") {
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);) {
        if (key.empty()) return line;
        // The key is only a beginning, and the value starts after the first ": ", so "cpu MHz :
        // 2400.5" gives "2400.5". A missing file has no lines and ends in an empty string.
        const size_t colon = line.find(": ");
        if (line.starts_with(key) && colon != std::string::npos) return line.substr(colon + 2);
    }
    return "";
}

// An empty fact leaves the default in place.
void Replace(std::string& value, std::string fact) {
    if (!fact.empty()) value = std::move(fact);
}

bool HasNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all)) return false;
    bool found = false;
    // An interface can come without an address. Loopback is always there and says nothing of a
    // network.
    for (const ifaddrs* at = all; at; at = at->ifa_next)
        found |= at->ifa_addr && (at->ifa_flags & IFF_RUNNING) && !(at->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(all);
    return found;
}

std::unique_ptr<Device> s_Device;  // made on first use

}  // namespace

Device& Device::Instance() {
    // The constructor is private, out of reach for std::make_unique.
    if (!s_Device) s_Device.reset(new Device);
    return *s_Device;
}

void Device::Close() {
    s_Device.reset();
}

Device::Device() {
    id = StoredId();
    if (Headless()) return;
    Ask();
    Refresh();
}

void Device::Ask() {
    utsname system{};
    if (uname(&system) == 0) {
        name = system.nodename;
        this->system = Format("{} {}", system.sysname, system.release);
    }
    Replace(model, Fact("/sys/class/dmi/id/product_name"));
    platform = SDL_GetPlatform();
    screenKeyboard = SDL_HasScreenKeyboardSupport() == SDL_TRUE;
    memory = SDL_GetSystemRAM();
    processors = SDL_GetCPUCount();
    Replace(processorType, Fact("/proc/cpuinfo", "model name"));
    // atoi stops at the decimal point, and gives 0 when there is no such line.
    processorFrequency = std::atoi(Fact("/proc/cpuinfo", "cpu MHz").c_str());
}

void Device::RefreshIfUsed() {
    // Doesn't make a device just to refresh it.
    if (s_Device && !Headless()) s_Device->Refresh();
}

void Device::Refresh() {
    int percent = -1;
    const SDL_PowerState power = SDL_GetPowerInfo(nullptr, &percent);
    // Without a battery, or an answer, the earlier values stay.
    if (power != SDL_POWERSTATE_UNKNOWN && power != SDL_POWERSTATE_NO_BATTERY) {
        batteryState = power == SDL_POWERSTATE_ON_BATTERY ? BatteryState::Discharging
                       : power == SDL_POWERSTATE_CHARGING ? BatteryState::Charging
                                                          : BatteryState::Full;
        batteryLevel = percent < 0 ? -1 : static_cast<float>(percent) / 100;
    }
    network = HasNetwork() ? Network::Local : Network::None;
}

void Device::SetNeverSleep(bool on) {
    if (Headless()) return;
    on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

std::string Device::Clipboard() const {
    if (Headless()) return m_Clipboard;
    char* text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    // The text belongs to SDL's allocator and is freed after it was copied.
    SDL_free(text);
    return result;
}

void Device::SetClipboard(const std::string& text) {
    m_Clipboard = text;
    if (!Headless() && SDL_SetClipboardText(text.c_str())) LogError("the clipboard is closed: {}", SDL_GetError());
}

}  // namespace eng
