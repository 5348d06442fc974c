// Scenes: templates that are loaded beside what is open.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/loop/routine.h"

namespace eng {

class SceneOperation final : public Operation {
public:
    bool Done() const override { return progress == 1 || failed; }

    float progress = 0;  // to 0.9 until allowActivation is set, then 1
    bool allowActivation = true;
    bool failed = false;
};

class Scenes {
public:
    // The name is matched without case in the packaged scenes and the open bundles. Nodes are made in a later frame.
    static std::shared_ptr<SceneOperation> Load(std::string_view name);

    // Destroys what the scene brought, persistent nodes excepted.
    static std::shared_ptr<SceneOperation> Unload(std::string_view name);
};

}  // namespace eng
