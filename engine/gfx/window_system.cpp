#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeWindow(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
