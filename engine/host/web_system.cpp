#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeWeb(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
