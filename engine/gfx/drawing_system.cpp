#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeDrawing(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
