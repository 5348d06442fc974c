#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeAssets(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
