#include "engine/programs/view.h"

int main(int argumentCount, char** arguments) {
    return eng::RunViewer(argumentCount, arguments);
}
