#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeInput(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
