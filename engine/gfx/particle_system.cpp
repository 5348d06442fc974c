#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeParticles(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
