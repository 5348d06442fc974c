// The system around the application in tests: it records what it is asked for.
#pragma once

#include <string>
#include <vector>

#include "engine/host/host.h"

namespace eng {

struct HostCall {
    std::string method;
    std::vector<std::string> texts;
    bool operator==(const HostCall&) const = default;
};

class TestHost : public Host {
public:
    std::vector<HostCall> calls;
    std::vector<std::string> opened;  // web addresses

protected:
    void OnCall(const std::string& method, const std::vector<std::string>& texts) override {
        calls.push_back({method, texts});
    }
    void OnOpenAddress(const std::string& address) override { opened.push_back(address); }
};

}  // namespace eng
