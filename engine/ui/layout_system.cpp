#include "engine/loop/system.h"
#include "engine/ui/layout_mark.h"

namespace eng {

std::unique_ptr<System> MakeLayout(const AppOptions&) {
    return nullptr;
}

void MarkLayout(Node*) {}

}  // namespace eng
