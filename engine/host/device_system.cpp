/*
 * Ties the lifetime of the host, the device and the store to one system, and has battery and
 * network read again at most every five seconds.
 */
#include "engine/host/device.h"
#include "engine/host/host.h"
#include "engine/host/store.h"
#include "engine/loop/app.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"

namespace eng {

// Host, device and stored values begin and end with the application.
class HostSystem final : public System {
public:
    HostSystem() { Host::Use(std::make_shared<Host>()); }
    ~HostSystem() override {
        Host::Use(nullptr);
        Device::Close();
        Store::Close();
    }

    void Run() override {
        constexpr int64_t kInterval = 5000;
        if (Clock::Ms() < m_NextRefresh) return;
        // Starting from 0, the first run normally refreshes; later ones wait for the interval.
        m_NextRefresh = Clock::Ms() + kInterval;
        Device::RefreshIfUsed();
    }

private:
    int64_t m_NextRefresh = 0;
};

std::unique_ptr<System> MakeDevice(const AppOptions&) {
    return std::make_unique<HostSystem>();
}

}  // namespace eng
