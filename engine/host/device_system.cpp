#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeDevice(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
