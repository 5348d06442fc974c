#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeAnimation(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
