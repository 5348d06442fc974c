// A part of the engine that works once per frame: input, tweens, layout, drawing. systems.cpp lists them all.
#pragma once

#include <memory>
#include <vector>

namespace eng {

struct AppOptions;

class System {
public:
    virtual ~System() = default;
    virtual void Run() = 0;
};

// The steps of a frame in which systems run, in their order.
enum class SystemStep { Events, Results, Input, Animation, Tweens, Layout, Drawing };

struct SystemEntry {
    SystemStep step;
    std::unique_ptr<System> (*make)(const AppOptions& options);
};

// Made in this order at the start, ended in reverse order.
const std::vector<SystemEntry>& AllSystems();

}  // namespace eng
