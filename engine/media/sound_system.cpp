#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeSound(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
