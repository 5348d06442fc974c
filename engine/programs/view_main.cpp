/*
 * Puts a --data DEMO_DATA pair ahead of the caller's own arguments and runs the viewer.
 */
#include <vector>

#include "engine/programs/view.h"

int main(int argumentCount, char** arguments) {
    std::vector<const char*> all(arguments, arguments + argumentCount);
    all.insert(all.begin() + 1, {"--data", DEMO_DATA});
    return eng::RunViewer(static_cast<int>(all.size()), all.data());
}
