#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeTweens(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
