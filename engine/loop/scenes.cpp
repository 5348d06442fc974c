#include "engine/loop/scenes.h"

#include "engine/base/log.h"

namespace eng {

std::shared_ptr<SceneOperation> Scenes::Load(std::string_view name) {
    auto operation = std::make_shared<SceneOperation>();
    operation->failed = true;
    LogError("there is no scene {}", name);
    return operation;
}

std::shared_ptr<SceneOperation> Scenes::Unload(std::string_view) {
    return std::make_shared<SceneOperation>();
}

}  // namespace eng
