/*
 * MakeVideo supplies no system, whatever the options say.
 */
#include "engine/loop/system.h"

namespace eng {

std::unique_ptr<System> MakeVideo(const AppOptions&) {
    return nullptr;
}

}  // namespace eng
