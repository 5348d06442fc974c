/*
 * Supplies no system for figures: the result is null whatever the options.
 */
#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeFigures(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
